namespace Velmoria;

// Plates in the floor that hold something open while somebody, or a stone, is on them. Nobody has to remember that he has left
// one: each step looks at who stands there, so it doesn't matter whether he walked, fell, met the others or took a feather.
public sealed partial class gameSystem
{
    const int SoundPush = 19;

    void WeighPlates(GameLib app)
    {
        for (var plate = 2; plate < app.eveChrCnt; plate++)
        {
            if (app.gchr_spc[plate] != SpecialKind.Plate || !gchr_chk_life(app, plate)) continue;
            ref var held = ref app.scr_flg[PlateFlag(app, plate)];
            var now = (sbyte)(IsHeld(app, plate) ? 1 : 0);
            if (held == now) continue;
            held = now;
            app.chrMakChk = true;
            if (app.worpWalk == 0) sound(app, SoundPush); // whoever comes in hears nothing of what was let go when he left
        }
    }

    /// <summary>The flag that a plate keeps: its table entry has it in place of hit points, which count in tens.</summary>
    static int PlateFlag(GameLib app, int plate) => app.gchr_hp[plate] / 10;

    bool IsHeld(GameLib app, int plate)
    {
        var (x, y) = (app.gchr_x[plate] / 60, app.gchr_y[plate] / 60);
        var (right, bottom) = (x + app.gchr_atr_size_x[plate] / 60, y + app.gchr_atr_size_y[plate] / 60);
        for (var num = 0; num < app.eveChrCnt; num++)
        {
            var weighs = num == app.plyIdx || PartyIsApart(app) && num == app.ply_sub_num
                || gchr_chk_life(app, num) && (app.gchr_char_type[num] == ChrKind.Block || app.gchr_char_type[num] == ChrKind.Liftable && num != app.ply_act_num);
            if (weighs && Middle(app, num) is var at && at.X >= x && at.X < right && at.Y >= y && at.Y < bottom) return true;
        }
        return false;
    }
}
