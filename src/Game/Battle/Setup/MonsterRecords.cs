namespace Velmoria;

// A monster's record has 22 words: 0..5 (looks, size, level) lie in monster_dat_tbl2, 6..21 (statistics, rewards,
// behaviour) in the data file of the monsters.
public sealed partial class gameSystem
{
    const string MonsterFile = "set1_022";
    const int FileWords = 16, FileHeader = 4;

    /// <summary>Words of a record; three kinds of loot begin at MonsterDrop.</summary>
    public const int MonsterLooks = 0, MonsterSize = 1, MonsterScale = 2, MonsterLevel = 3, MonsterLeaderEffect = 4, MonsterHome = 5, MonsterHp = 6,
        MonsterMp = 7, MonsterStrength = 8, MonsterDefence = 9, MonsterMind = 10, MonsterMindDefence = 11, MonsterAgility = 12, MonsterElement = 13,
        MonsterExp = 14, MonsterGold = 15, MonsterDrop = 16, MonsterRoutine = 19, MonsterSkills = 20, MonsterFlags = 21;

    /// <summary>Bits of MonsterFlags: what a monster is by nature. Its row in content/tables/monsters.txt says them in words.</summary>
    const int TraitTenfold = 0x1, TraitTeaches = 0x2, TraitTeachesMuch = 0x4, TraitActsTwice = 0x10, TraitReflects = 0x20, TraitCastsAtOnce = 0x80,
        TraitTreasure = 0x100, TraitSkillsUncounted = 0x200, TraitDragon = 0x400, TraitRichRewards = 0x800, TraitFloats = 0x1000,
        TraitNeverRevived = 0x2000, TraitAppears = 0x4000;

    /// <summary>Loads the records of the rolled monsters; empty slots use none.</summary>
    public void monster_set(GameLib app)
    {
        var length = file_read(MonsterFile, app.any_buff, 0, app.any_buff.Length);
        var record = 0;
        foreach (var monster in app.now_monster_group_tbl)
        {
            if (monster < 0) continue;
            FillRecord(app, app.monster_dat_tbl[record], monster, length);
            app.btl_emy_lv[record++] = monster_dat_tbl2[monster][MonsterLevel];
        }
    }

    /// <summary>Loads the record of a monster that is called into the battle.</summary>
    public void shoukan_mon_set(GameLib app, int mon_no) =>
        FillRecord(app, app.monster_dat_tbl_uni, mon_no, file_read(MonsterFile, app.any_buff, 0, app.any_buff.Length));

    void FillRecord(GameLib app, int[] record, int monster, int fileLength)
    {
        for (var i = 0; i < MonsterHp; i++) record[i] = monster_dat_tbl2[monster][i];
        var at = FileHeader + 4 * FileWords * monster;
        if (fileLength < at + 4 * FileWords || bdat_get(app.any_buff, 2, 2) != FileWords)
        {
            // Without its statistics a monster falls at the first blow, so that the battle can end.
            Wk.platform.Log.Once($"data {MonsterFile}: no statistics of monster {monster}");
            Array.Clear(record, MonsterHp, FileWords);
            record[MonsterHp] = 1;
            return;
        }
        for (var i = 0; i < FileWords; i++) record[MonsterHp + i] = get_i_data_buff(app.any_buff, at + 4 * i);
    }

    /// <summary>Gives enemy chr_idx the first max skills of a skill set.</summary>
    public void monster_skill_tbl_set(GameLib app, int chr_idx, int tbl_idx, int max)
    {
        const short unknownSkill = 120;
        var names = japan ? skill_name_tbl : e_skill_name_tbl;
        for (var i = 0; i < max; i++)
        {
            var skill = monster_skill_tbl[tbl_idx][i];
            app.btl_emy_skill[chr_idx][i] = skill < names.Length ? skill : unknownSkill;
        }
    }
}
