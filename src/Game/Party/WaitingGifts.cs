namespace Velmoria;

// What somebody gives and the party has no room for is never lost: it walks along behind, also in saved games, and comes in
// as soon as there is room. So no scene has to look into the bags, and none has to be seen twice.
public sealed partial class gameSystem
{
    /// <summary>Gifts are the items by number, then these two.</summary>
    const int CoinGift = 344, GoldGift = 345;

    const int CoinsMost = 9999;

    /// <summary>Gives pieces of an item, coins or gold; what doesn't fit waits. Every gift of a script comes this way.</summary>
    void Receive(GameLib app, int gift, int count)
    {
        var fits = Math.Clamp(RoomFor(app, gift), 0, count);
        TakeIn(app, gift, fits);
        if (fits == count) return;
        if (gift < CoinGift) app.code_put_work_str[0] = ItemName(gift);
        SetWaiting(app, gift, -(Math.Abs(Waiting(app, gift)) + count - fits));
    }

    /// <summary>Pieces that wait; below 0 when the player has not heard of it yet.</summary>
    static int Waiting(GameLib app, int gift) => gift == GoldGift ? sint_get(app.scr_hensu, SV_GIFTS + gift) : app.scr_hensu[SV_GIFTS + gift];

    static void SetWaiting(GameLib app, int gift, int count)
    {
        if (gift == GoldGift) sint_set(app.scr_hensu, SV_GIFTS + gift, Math.Max(count, -GoldMost));
        else app.scr_hensu[SV_GIFTS + gift] = (short)Math.Max(count, -short.MaxValue);
    }

    int RoomFor(GameLib app, int gift) => gift switch
    {
        GoldGift => GoldMost - sint_get(app.scr_hensu, SV_GOLD),
        CoinGift => CoinsMost - app.scr_hensu[SV_COINS],
        _ => IsWeapon(gift) ? weapon_capacity(app) - get_have_wep_num(app) : ItemMost - get_have_item_num(app, gift),
    };

    void TakeIn(GameLib app, int gift, int count)
    {
        switch (gift)
        {
            case GoldGift: hen_gold_add(app, count); break;
            case CoinGift: app.scr_hensu[SV_COINS] += (short)count; break;
            default:
                app.item_chk_cnt = count;
                app.scr_flg[SF_ITEM_RESULT] = (sbyte)item_chk(app, gift, 1);
                break;
        }
    }

    /// <summary>The party stands still: whoever waits comes in where there is room, and the player hears of it.</summary>
    void LetGiftsIn(GameLib app)
    {
        if (app.scr_hensu[SV_EVENT_REQ] != 0) return; // something else begins in this step
        for (var gift = 0; gift <= GoldGift; gift++)
        {
            var waiting = Waiting(app, gift);
            if (waiting == 0) continue;
            var (count, room) = (Math.Abs(waiting), RoomFor(app, gift));
            if (room > 0)
            {
                TakeIn(app, gift, Math.Min(count, room));
                count -= Math.Min(count, room);
                SetWaiting(app, gift, Math.Sign(waiting) * count);
            }
            if (count > 0 && waiting > 0) continue; // the rest is known to wait
            SetWaiting(app, gift, count);
            app.code_put_work_str[0] = gift < CoinGift ? ItemName(gift) : gift == CoinGift ? Say("waiting-gifts.coins") : Say("waiting-gifts.gold");
            PostEvent(app, count == 0 ? EventGiftComesIn : IsWeapon(gift) ? EventWeaponWaits : EventGiftWaits);
            return;
        }
    }
}
