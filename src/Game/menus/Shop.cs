namespace Velmoria;

// The shop: its goods, the basket and the sale.
public sealed partial class GameLib
{
    /// <summary>0 buy for gold, 1 sell, 4 exchange for coins.</summary>
    public int shop_mode;

    /// <summary>Selling: 0 held weapons, else other goods.</summary>
    public int shop_sell_type;

    /// <summary>What the shop's step is asking for; 0 the list.</summary>
    public int shop_sel_flg;

    /// <summary>Price of the basket.</summary>
    public int shop_all_price;
}

public sealed partial class gameSystem
{
    /// <summary>Builds the list of kind num (1 buy, 2 sell, 7 exchange) of a shop.</summary>
    public void shop_menu_make(GameLib app, int num, int shop_no)
    {
        // TODO(build): fill the shop's list.
    }

    /// <summary>One step of the open shop.</summary>
    public void select_shop_item(GameLib app, int mode)
    {
        // TODO(build): control of the shop.
    }

    public void shop_draw(GameLib app)
    {
        // TODO(build): draw the shop's screen.
    }
}
