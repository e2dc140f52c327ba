namespace Velmoria;

// What one sees of ailments for as long as they last: sleepers and those who doze sink down with shut eyes, and signs rise from whoever suffers.
public sealed partial class gameSystem
{
    /// <summary>The sign of an ailment is the effect with this number and that of its status.</summary>
    const int FirstSign = 700, StatusSlowed = 4;

    static readonly int[] shown_ailments = [StatusSlowed, StatusIdle, StatusPoison, StatusParalysis, StatusSleep, StatusFatigue, StatusVirus, StatusConfusion, StatusRage];

    void ShowAilments(GameLib app, int idx)
    {
        const string sleep = "sleep";
        const int signSteps = 40, apart = 7;
        if (GSYS.cobj_data_obj[ModelSlot(app, idx)]?.Clips is not { } clips) return;
        // The party wakes for its victory; whom it has let be sleeps on.
        var suffers = IsAlive(app, idx) && !(app.btl_end_flg && IsParty(app, idx));
        // It lies over the clip that the rules have chosen, and gives way to a blow.
        var sleeps = suffers && Shows(StatusSleep) && dam_draw_now_chk(app, idx, 0) == 0;
        if (sleeps != clips.IsPlaying(sleep))
            if (sleeps) clips.CrossFade(sleep, 0.25f);
            else clips.Stop(sleep);

        var time = app.sysTim + apart * idx;
        if (!suffers || time % signSteps != 0 || app.btl_chr_alpha[idx] == 0 || app.sys_save[SYS_BATTLE_EFFECTS] == 0) return;
        // Several take turns.
        var own = Array.FindAll(shown_ailments, Shows);
        if (own.Length == 0) return;
        var (place, party) = (tag_pos_vec_get(app, idx), IsParty(app, idx));
        efe_particle_set_sub(FirstSign + own[time / signSteps % own.Length], place.X, place.Y, place.Z, party ? 0 : 180, party ? 1 : -1, 1, 0, place, place, "", idx + 1, false);

        // Who dozes looks like a sleeper.
        bool Shows(int status) => Has(app, idx, status) || status == StatusSleep && !IsParty(app, idx) && IsAsleep(app, idx);
    }
}
