namespace Velmoria;

// Back from the dead, at the end of the queue and without any status.
public sealed partial class gameSystem
{
    /// <summary>Revives an actor with dat percent of its HP; 0 gives all of them up to 12,000.</summary>
    public void revival_set(GameLib app, int idx, int dat)
    {
        const int mostWithout = 12_000;
        int most = app.btl_chr_hp_max[idx], hp = dat >= 1 ? (int)Math.Clamp((long)most * dat / 100, 1, MostHp) : Math.Min(most, mostWithout);
        app.btl_chr_hp[idx] = app.btl_chr_hp_write[idx] = hp;
        app.btl_chr_flg[idx] &= RevivesOnce;
        app.btl_chr_flg2[idx] &= LastingTraits;
        app.btl_chr_flg3[idx] &= RevivalPromises | NoRevival;
        app.btl_chr_stat[idx] = 0;

        app.btl_act_que_time_cnt[idx] = TurnTime(app);
        var place = app.btl_chr_max - app.btl_chr_death;
        app.btl_chr_death--;
        app.btl_act_que_tbl[place] = (short)idx;
        act_tbl_copy(app);
        app.btl_act_que_tbl_back[place] = (short)idx;
        // An enemy has faded thin and tall, and if it was shrunk it isn't any more; members grow back as they fall.
        if (!IsParty(app, idx)) (app.btl_chr_scale[idx, 0], app.btl_chr_scale[idx, 1]) = (app.btl_chr_scale_kp[idx, 0], app.btl_chr_scale_kp[idx, 1]);
        TurnBack(app, idx);

        if (IsParty(app, idx))
        {
            var character = CharacterOf(app, idx);
            SetCurrentHp(app, character, hp);
            btl_animation_req(character, ClipIdle, 0, 0);
            app.btl_ply_death--;
        }
        else
        {
            var enemy = idx - app.btl_ply_max;
            app.btl_mst_max++;
            app.btl_chr_death_turn[enemy] = 0;
            app.btl_mst_zoku[enemy] = (sbyte)app.monster_dat_tbl[enemy][MonsterElement];
            ShowBossPart(app, enemy, true);
        }
        jskill_chk(app, idx);
    }

    /// <summary>Lets an actor face the fight again, in its own size.</summary>
    void TurnBack(GameLib app, int idx)
    {
        app.btl_chr_vector[idx] = 0;
        M_postScale(ModelSlot(app, idx), app.btl_chr_scale[idx, 0], app.btl_chr_scale[idx, 1], app.btl_chr_scale[idx, 2]);
    }
}
