namespace Velmoria;

// What the player has done so far: steps, victories, best blows. Shown by the record screen, saved with the game.
public sealed partial class gameSystem
{
    const int MostCounted = 99_999_999, MostDamage = 999_999, MostSmall = 9_999;

    /// <summary>Counters on which a trophy depends.</summary>
    static readonly int[] trophyCounters = [SV_CNT_CHESTS, SV_CNT_SYNTH_LV];

    /// <summary>Adds to play-record counter idx, or keeps the best value, as the counter demands.</summary>
    public void Update_Counter(GameLib app, int idx, int data)
    {
        var v = app.scr_hensu;
        switch (idx)
        {
            case SV_CNT_ENDLESS_BEST:
                sint_set(v, idx, Math.Min(data, MostCounted));
                break;
            case SV_CNT_COINS_SPENT or SV_CNT_WEAPONS_DROPPED or SV_CNT_UNISONS or SV_CNT_SKILLS or SV_CNT_STEPS or SV_CNT_DEFEATED or SV_CNT_MAGIC:
                sint_set(v, idx, (int)Math.Min((long)sint_get(v, idx) + data, MostCounted));
                break;
            case SV_CNT_OVERKILL or SV_CNT_COMBO:
                if (v[idx] < data) v[idx] = (short)Math.Min(data, MostSmall);
                break;
            case SV_CNT_DAMAGE_TAKEN or SV_CNT_DAMAGE_DEALT:
                sint_set(v, idx, Math.Max(sint_get(v, idx), Math.Min(data, MostDamage)));
                break;
            case SV_CNT_CHESTS:
                v[idx] = (short)Math.Min((long)v[idx] + data, MostSmall);
                break;
            default:
                return;
        }
        trophy_data_chk(app, idx);
    }

    /// <summary>Sets the trophies that counter idx has earned; -1 looks at all.</summary>
    public void trophy_data_chk(GameLib app, int idx)
    {
        if (idx == -1)
        {
            foreach (var counter in trophyCounters) trophy_data_chk(app, counter);
            return;
        }
        if (idx == SV_CNT_SYNTH_LV && app.scr_hensu[idx] >= 999) app.scr_flg[SF_TROPHY + 9] = 1;
        if (idx == SV_CNT_CHESTS && app.scr_hensu[idx] >= ChestsOnAllMaps()) app.scr_flg[SF_TROPHY + 12] = 1;
    }

    int ChestsOnAllMaps()
    {
        var chests = 0;
        foreach (var map in map_item_max_tbl)
            foreach (var count in map)
                if (count > 0) chests += count;
        return chests;
    }
}
