namespace Velmoria;

// What a won battle gives.
public sealed partial class gameSystem
{
    // TODO(build): adds the rewards up
    public void btl_pha_result_ini_set(GameLib app) { }

    // TODO(build): 1 while a level-up shows
    public int party_lvup_ani_end_chk(GameLib app, int time) => 0;

    // TODO(build): members with learned skills
    public int party_skill_get_chk(GameLib app, int mode) => 0;
}
