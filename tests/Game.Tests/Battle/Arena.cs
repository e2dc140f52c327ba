using Velmoria.Tests.Data;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Battle;

/// <summary>Two members against two enemies, with every number at hand.</summary>
public abstract class Arena : IClassFixture<BuiltTables>
{
    protected const int Hero = 0, Priestess = 1, Foe = 2, SecondFoe = 3;

    protected readonly gameSystem game;
    protected readonly GameLib app = new();

    protected Arena(BuiltTables built)
    {
        game = built.Game;
        japan = false;
        Array.Fill(app.scr_hensu, (short)-1, SV_PARTY, 6);
        Array.Fill(app.scr_hensu, (short)-1, SV_EQ_WEAPON, 8);
        (app.scr_hensu[SV_PARTY], app.scr_hensu[SV_PARTY + 1]) = (0, 1);
        game.btl_init(app);
        for (var i = 0; i < 2; i++) game.btl_chr_make(app, 0, 1000, 1000, 100, 100, 41, 0, 40, 14, 16, 16, 19, -1, 0, 0, 1, i, 3, 0);
        for (var i = 0; i < 2; i++) game.btl_chr_make(app, 1, 1000, 1000, 100, 100, 40, 0, 30, 0, 16, 16, 15, -1, 0, 0, 1, 4 + 3 * i, 3, 0);
        foreach (var record in app.monster_dat_tbl) (record[16], record[17], record[18]) = (-1, -1, -1);
        Array.Fill(app.btl_emy_no, (short)40);
        app.btl_esc_flg = true;
        app.btl_mst_max = 2;
        (app.btl_act_que_tbl[0], app.btl_act_que_tbl[1], app.btl_act_que_tbl[2], app.btl_act_que_tbl[3]) = (Hero, Priestess, Foe, SecondFoe);
        app.btl_com_dat = CommandAttack;
        app.btl_act_stn_time = 17;
        app.item_chk_cnt = 1;
    }

    /// <summary>Lets the next number of chance end on this percentage.</summary>
    protected void NextRoll(int percent)
    {
        for (app.srnd_w[0] = 1; ; app.srnd_w[0]++)
        {
            var state = (app.srnd_x[0], app.srnd_y[0], app.srnd_z[0], app.srnd_w[0]);
            var roll = game.srnd(app) % 100;
            (app.srnd_x[0], app.srnd_y[0], app.srnd_z[0], app.srnd_w[0]) = state;
            if (roll == percent) return;
        }
    }

    protected void Wear(int member, int item) =>
        app.scr_hensu[(item < 180 ? SV_EQ_WEAPON : item < 240 ? SV_EQ_ARMOUR : SV_EQ_ACC1) + member] = (short)item;

    /// <summary>Amounts of the queued rows, by target and kind.</summary>
    protected IEnumerable<(int Target, int Kind, int Amount)> Rows =>
        app.req_dam_tbl.Take(app.dam_req_idx_max).Select((row, i) => ((int)row[0], (int)row[2], app.req_dam_tbl_num[i]));
}
