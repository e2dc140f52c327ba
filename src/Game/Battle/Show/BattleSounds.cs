namespace Velmoria;

// Sounds, music and voices that wait for their step, and the flash of criticals.
public sealed partial class GameLib
{
    /// <summary>The waiting sound: its number (-1 none) and the steps until it plays.</summary>
    public sbyte[] req_sound = new sbyte[2];
}

public sealed partial class gameSystem
{
    /// <summary>Asks for a sound after some steps; it replaces one that still waits.</summary>
    public void snd_req_set(GameLib app, int no, int wait)
    {
        app.req_sound[0] = (sbyte)no;
        app.req_sound[1] = (sbyte)(app.btl_auto_flg ? wait / 4 : wait);
    }

    /// <summary>Once a step: plays what is due.</summary>
    public void snd_req_chk(GameLib app)
    {
        if (app.req_sound[0] != -1)
        {
            if (app.req_sound[1] < 1)
            {
                snd_req_sub(app, app.req_sound[0], 1);
                app.req_sound[0] = -1;
                app.req_sound[1] = 0;
            }
            else app.req_sound[1]--;
        }
        if (app.keep_bgm_wait != 0 && --app.keep_bgm_wait == 0) bgm_req(app, app.keep_bgm_no);
        if (app.voice_req_wait > 0) app.voice_req_wait--;
        else if (app.voice_req_dat != -1)
        {
            voice_req(app.voice_req_dat);
            app.voice_req_dat = -1;
        }
    }

    /// <summary>Chooses who speaks at the start of a battle: a boss with a voice, else one of the party.</summary>
    public void btl_voi_data_set(GameLib app, int btl_no)
    {
        app.btl_voi_boss_idx = -1;
        app.btl_in_boss_voi_flg = false;
        app.btl_in_voi_idx = -1;
        if (!Audible(app, SYS_VOICES)) return;
        var boss = boss_voi_tbl_idx_get(app.btl_emy_no[0]);
        if (boss >= 0)
        {
            app.btl_voi_boss_idx = (sbyte)boss;
            app.btl_in_boss_voi_flg = true;
            app.btl_in_voi_idx = (short)FirstVoiceOf(VoiceOpening, boss);
            app.btl_start_mov_wait = 35;
        }
        else
        {
            var speaker = CharacterOf(app, srnd(app) % Math.Max((int)app.btl_ply_max, 1));
            if (!HasVoices(VoiceOpening, speaker)) return;
            app.btl_in_voi_idx = (short)DrawVoice(app, VoiceOpening, speaker);
        }
        SndDrv.voi_table_set(GTbl.sample_table, app.btl_in_voi_idx, 1);
    }

    /// <summary>Asks for the flash and shake of a critical after some steps.</summary>
    public void ran_critical_flash_req(GameLib app, int wait) => app.ran_critical_flash_wait = (sbyte)Math.Min(wait, sbyte.MaxValue);

    public void ran_critical_flash_chk(GameLib app)
    {
        if (app.ran_critical_flash_wait == 0 || --app.ran_critical_flash_wait != 0) return;
        FlashOfCritical(app);
    }

    /// <summary>Ends a member's change of pose when it has come about.</summary>
    public void btl_chr_ptn_chg_chk(GameLib app)
    {
        for (var idx = 0; idx < app.btl_ply_max; idx++)
        {
            if ((app.btl_chr_flg[idx] & ChangesPose) == 0) continue;
            if (app.btl_chr_ptn_chg[idx] - app.btl_chr_ptn[idx] is not (4 or 6))
            {
                app.btl_chr_ptn_chg_req[idx] = 5;
                continue;
            }
            app.btl_chr_ptn_chg[idx] = app.btl_chr_ptn_chg_req[idx] = -1;
            app.btl_chr_flg[idx] &= ~ChangesPose;
            app.other_flg |= FlashBit;
        }
    }

    /// <summary>Size of effects.</summary>
    public float btl_efe_size_get(GameLib app, int idx) => 1f;
}
