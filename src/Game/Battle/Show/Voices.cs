namespace Velmoria;

// Who calls out in a battle. The four heroes and a few bosses have voices: for each occasion a speaker has one or several in a row
// (btl_voi_start_tbl holds the first and their number), and one of them is drawn.
public sealed partial class gameSystem
{
    /// <summary>Occasions: rows of btl_voi_start_tbl.</summary>
    const int VoiceOpening = 0, VoiceAttack = 1, VoiceItemForOther = 2, VoiceMagic = 3, VoiceWeaponSkill = 4, VoiceVictory = 5, VoiceHurt = 6,
        VoiceDeath = 7, VoiceItemForSelf = 8, VoiceUnisonLeader = 9, VoiceUnisonPartner = 10, VoiceOwnSkill = 11;

    /// <summary>The four heroes and Alex have voices; the numbers of other guests belong to bosses.</summary>
    public bool HasVoices(int occasion, int character) => character <= 4 && VoicesOf(occasion, character) > 0;

    int VoicesOf(int occasion, int speaker) => btl_voi_start_tbl[occasion, 2 * speaker + 1];

    /// <summary>The voices are numbered after the effects.</summary>
    int FirstVoiceOf(int occasion, int speaker) => Def.SeMax + btl_voi_start_tbl[occasion, 2 * speaker];

    int DrawVoice(GameLib app, int occasion, int speaker) => FirstVoiceOf(occasion, speaker) + srnd(app) % VoicesOf(occasion, speaker);

    void CharacterSpeaks(GameLib app, int character, int occasion)
    {
        if (HasVoices(occasion, character)) voice_req(DrawVoice(app, occasion, character));
    }

    void MemberSpeaks(GameLib app, int member, int occasion) => CharacterSpeaks(app, CharacterOf(app, member), occasion);

    /// <summary>A boss with a voice uses it; btl_voi_boss_idx tells who it was, -1 nobody.</summary>
    void BossSpeaks(GameLib app, int idx, int occasion)
    {
        app.btl_voi_boss_idx = (sbyte)boss_voi_tbl_idx_get(app.btl_emy_no[idx - app.btl_ply_max]);
        if (app.btl_voi_boss_idx >= 0 && VoicesOf(occasion, app.btl_voi_boss_idx) != 0) voice_req(DrawVoice(app, occasion, app.btl_voi_boss_idx));
    }

    /// <summary>Set of voices of monster boss_idx, -1 for the many that have none.</summary>
    public int boss_voi_tbl_idx_get(int boss_idx)
    {
        for (var i = 0; i < boss_voi_tbl_idx.Length; i += 2)
            if (boss_voi_tbl_idx[i] == boss_idx) return boss_voi_tbl_idx[i + 1];
        return -1;
    }
}
