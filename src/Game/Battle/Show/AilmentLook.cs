namespace Velmoria;

// What one sees of ailments for as long as they last: sleepers sink down with shut eyes.
public sealed partial class gameSystem
{
    void ShowAilments(GameLib app, int idx)
    {
        const string sleep = "sleep";
        if (GSYS.cobj_data_obj[ModelSlot(app, idx)]?.Clips is not { } clips) return;
        var suffers = IsAlive(app, idx) && !app.btl_end_flg;
        // It lies over the clip that the rules have chosen, and gives way to a blow.
        var sleeps = suffers && Has(app, idx, StatusSleep) && dam_draw_now_chk(app, idx, 0) == 0;
        if (sleeps != clips.IsPlaying(sleep))
            if (sleeps) clips.CrossFade(sleep, 0.25f);
            else clips.Stop(sleep);
    }
}
