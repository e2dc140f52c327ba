/*
 * Checks when walking on dangerous ground leads to a battle and what prevents one. Dangerous
 * builds a plain strip of floor whose cells belong to one monster area, and Walk moves the leader
 * over it, calling encounter_chk directly instead of running the whole world. Tests that depend on
 * the battle meters call encounter_init before walking. The outcome is the number of the step that
 * started a battle, or -1.
 */
namespace Velmoria.Tests;

public sealed class EncounterTests
{
    /// <summary>
    /// Fixes all that a battle depends on here: area, level, difficulty and the four words of the
    /// random generator's state. With that state set, the draws repeat and exact step counts can be
    /// expected.
    /// </summary>
    static FieldWorld Dangerous(int map, int area)
    {
        var world = new FieldWorld(new string('.', 40) + "\n" + new string('.', 40), mapNumber: map).Leader(60, 0, 0);
        var app = world.App;
        app.map_emy_flg = 1;
        foreach (var column in app.map_emy_data) Array.Fill(column, (sbyte)area);
        app.scr_hensu[gameSystem.SV_CHR_LEVEL] = 0;
        app.sys_save[54] = 1;
        app.scr_flg[gameSystem.SF_DIFFICULTY] = 1;
        (app.srnd_x[0], app.srnd_y[0], app.srnd_z[0], app.srnd_w[0]) = (123456789, 362436069, 521288629, 88675123);
        return world;
    }

    /// <summary>Steps of 15 pixels until the battle, walking to and fro.</summary>
    static int Walk(FieldWorld world)
    {
        // From x 60 the leader swings between 45 and 645, well inside the 2400 pixels of the
        // strip. The battle mark is not cleared here, so walking again in the same world only
        // makes sense after a walk that returned -1.
        var app = world.App;
        for (var i = 1; i < 1000; i++)
        {
            (app.ply_old_x, app.ply_old_y) = (app.gchr_x[0], app.gchr_y[0]);
            app.gchr_x[0] += (short)(i % 80 < 40 ? 15 : -15);
            world.S.encounter_chk(app);
            if (app.map_effect_mode == 1) return i;
        }
        return -1;
    }

    [Theory]
    [InlineData(24, 19, 1440, 960, 121)]
    [InlineData(0, 0, 896, 704, 89)]
    public void The_first_battle_comes_where_the_meters_say(int map, int area, int period, int trigger, int steps)
    {
        using var world = Dangerous(map, area);
        var app = world.App;
        world.S.encounter_init(app);
        Assert.Equal((period, trigger), (app.scr_hensu[gameSystem.SV_ENC_PERIOD], app.scr_hensu[gameSystem.SV_ENC_TRIGGER]));
        // A step takes 8 off the period, and the battle comes when more than the trigger is used
        // up: 120 steps make 960, which is not enough, and 121 make 968. In the other row 88 steps
        // make 704 and 89 make 712.
        Assert.Equal(steps, Walk(world));
        Assert.Equal(period - 8 * steps, app.scr_hensu[gameSystem.SV_ENC_PERIOD]);
        Assert.Contains(app.scr_hensu[gameSystem.SV_EVENT_ARG], world.S.map_monster_group_tbl[area]);
        Assert.Equal(-1, app.scr_hensu[gameSystem.SV_ENC_TRIGGER]);
    }

    [Theory]
    [InlineData(30, 1, 29, false)]
    [InlineData(30, 1, 31, true)]
    [InlineData(30, 0, 49, false)] // easy: 49 counts as 29
    public void The_guard_turns_weak_monsters_away(int level, int difficulty, int areaLevel, bool meets)
    {
        using var world = Dangerous(24, 19);
        var (s, app) = (world.S, world.App);
        // The level is stored one lower than it is counted, so level 30 is kept as 29.
        app.scr_hensu[gameSystem.SV_CHR_LEVEL] = (short)(level - 1);
        app.scr_flg[gameSystem.SF_DIFFICULTY] = (sbyte)difficulty;
        s.map_monster_lv_tbl[19] = (short)areaLevel;
        s.slv_late[1] = 100;
        Assert.Equal(meets, s.monster_lv_chk(app, 19));
        s.encounter_init(app);
        app.scr_hensu[gameSystem.SV_ENC_GUARD] = 800;
        // A walk may last 999 steps and so outlive the guard of 800. A battle that late does not
        // count as met, hence the upper bound.
        Assert.Equal(meets, Walk(world) is > 0 and < 790);
    }

    [Theory]
    [InlineData(0, "Mighty Salt")]
    [InlineData(1, "Step It Up")]
    public void What_wears_off_is_called_by_its_own_name(int spell, string name)
    {
        // Area -1 brings no battle, so the walk goes on long after the guard of 5 has run out, and
        // still just one message may be waiting.
        using var world = Dangerous(24, -1);
        var (s, app) = (world.S, world.App);
        app.encount_off_mode = (byte)spell;
        app.scr_hensu[gameSystem.SV_ENC_GUARD] = 5;
        Walk(world);
        Assert.Equal((1, spell), (app.eat_keep_max, app.eat_keep_data[0, 0]));
        // The second value of the message is an index whose table depends on the first: items for
        // 0, skills for 1.
        Assert.Equal(name, (spell == 0 ? gameSystem.e_item_nam_tbl : gameSystem.e_skill_name_tbl)[app.eat_keep_data[0, 1]]);
    }

    [Fact]
    public void Safe_ground_airships_and_messages_bring_no_battle()
    {
        // The same world is used for three walks, with one obstacle at a time: no monster area,
        // then a vehicle over area 19, then a waiting message. The vehicle is reset before the
        // last walk so that the message alone has to hold battles off.
        using var world = Dangerous(24, -1);
        Assert.Equal(-1, Walk(world));
        foreach (var column in world.App.map_emy_data) Array.Fill(column, (sbyte)19);
        world.App.scr_flg[gameSystem.SF_VEHICLE] = 2;
        Assert.Equal(-1, Walk(world));
        world.App.scr_flg[gameSystem.SF_VEHICLE] = 0;
        world.App.scr_msg_wait = 1;
        Assert.Equal(-1, Walk(world));
    }
}
