/*
 * Turns an effect number into requests that wait in the shared slots until draw_req_effect
 * launches them. Numbers below 510, and 805, take one slot through efe_req; the others are walked
 * as chains of entry and delay pairs, whose entries ask for slots of their own. The attack and
 * skill methods first let efe_pos_set write the target's place into efe_pos, then pass it on
 * together with the places of actor and target in units. The mode handed to a request is the
 * target's index plus 1.
 */
using System.Numerics;

namespace Velmoria;

// Effects asked for by number: one effect, or a chain of them.
public sealed partial class gameSystem
{
    /// <summary>
    /// Chain n lies at index n - 510, so 513 is chain 3. A chain entry from 512 on stands for the
    /// effect 512 lower, so 530 is effect 18.
    /// </summary>
    const int FirstChain = 510, EnglishCaption = 805, NotOnActor = 512;

    /// <summary>Asks for an effect or a chain; the slot of the last request, -1 none.</summary>
    public int effect_request(int efe_no, int x, int y, int z, int mode, int wait, float size, Vector3 tag, Vector3 tag2) =>
        effect_request_sub(efe_no, x, y, z, mode, wait, size, 0, tag, tag2);

    /// <summary>The same; with another act_mode than 0 the partner of a unison acts.</summary>
    public int effect_request_sub(int efe_no, int x, int y, int z, int mode, int wait, float size, int act_mode, Vector3 tag, Vector3 tag2) =>
        efe_no < FirstChain || efe_no == EnglishCaption ? efe_req(0, efe_no, x, y, z, mode, wait, 0, size, tag, tag2)
        : act_mode == 0 ? ani_link_req(efe_no, x, y, z, mode, wait, size, tag, tag2)
        : ani_link_req2(efe_no, x, y, z, mode, wait, size, tag, tag2);

    public int ani_link_req(int ani_no, int x, int y, int z, int mode, int wait, float size, Vector3 tag, Vector3 tag2) =>
        RequestChain(anime_link_tbl, 0, ani_no, (x, y, z), mode, wait, size, tag, tag2);

    /// <summary>
    /// Skips the first pair of the chain; entries whose delay isn't counted in steps are launched
    /// for the partner.
    /// </summary>
    public int ani_link_req2(int ani_no, int x, int y, int z, int mode, int wait, float size, Vector3 tag, Vector3 tag2) =>
        RequestChain(anime_link_tbl2, 2, ani_no, (x, y, z), mode, wait, size, tag, tag2);

    /// <summary>
    /// Scratch place that pos_mov_efe_chk may overwrite; it is filled again for each entry, so that
    /// a fixed place doesn't carry over to the next.
    /// </summary>
    readonly int[] chain_origin = new int[3];

    /// <summary>
    /// Needs a number of at least FirstChain, as a lower one gives a negative index; one beyond the
    /// table gives an empty chain. The result is that of the last request, so it is -1 when that
    /// one found no slot, even if earlier ones did.
    /// </summary>
    int RequestChain(int[][] chains, int from, int no, (int X, int Y, int Z) origin, int mode, int wait, float size, Vector3 tag, Vector3 tag2)
    {
        var app = gameLibWork;
        // efe_req sets the start slot back to 0, so it is kept here and restored after each
        // request.
        var start = shared_data.efe_req_idx_start;
        var result = -1;
        // At 30 steps a second, 15 steps give 50.
        var hundredths = wait * 100 / 30;
        var chain = no - FirstChain < chains.Length ? chains[no - FirstChain] : [-1];
        for (var i = from; i + 1 < chain.Length && chain[i] != -1; i += 2)
        {
            int entry = chain[i], effect = Math.Abs(entry), delay = chain[i + 1];
            if (one_draw_efe_chk(effect, delay) != 0) continue;
            if (entry < 0)
            {
                // A negative entry plays once in an action: the check above then skips it for
                // further targets. The target's wait is cleared because Launch keeps an effect
                // silent and still while that isn't 0.
                one_draw_efe_no_set(effect, delay);
                if (mode >= 1) app.btl_req_wait_time[mode - 1] = 0;
            }
            (chain_origin[0], chain_origin[1], chain_origin[2]) = origin;
            // The lookup uses the number with the 512 still in it.
            pos_mov_efe_chk(effect, mode, chain_origin);
            // Steps are counted here; hundredths of a second are left to the effect, which starts at once and waits itself.
            var stepped = delay < 0 && entry < NotOnActor;
            if (entry >= NotOnActor)
            {
                if (mode - 1 == app.btl_act_que_tbl[0]) continue;
                effect = entry - NotOnActor;
            }
            // With wait 15, a delay of -10 gives 25 launch passes, while a delay of 20 gives -70,
            // which Launch turns into 0.7 seconds.
            result = efe_req(0, effect, chain_origin[0], chain_origin[1], chain_origin[2], mode, stepped ? wait - delay : -(hundredths + delay),
                from != 0 && !stepped ? 1 : 0, size, tag, tag2);
            shared_data.efe_req_idx_start = start;
        }
        // Otherwise the next request would still search from this chain's start slot.
        shared_data.efe_req_idx_start = 0;
        return result;
    }

    /// <summary>Some effects play at a fixed place of the battle, not at their target.</summary>
    public void pos_mov_efe_chk(int efe_idx, int tag, int[] epos)
    {
        var app = gameLibWork;
        var row = Array.Find(mov_efe_tbl, r => r[0] == efe_idx);
        if (tag < 1 || row == null) return;
        var enemy = tag > app.btl_ply_max;
        // Enemy area 11 becomes 7: kind 0 then takes place 6, the first of its three, and kind 1
        // takes place 1. For a party target kind 0 leaves epos unchanged.
        var area = Math.Max(app.btl_chr_area[tag - 1] - 4, 0);
        switch (row[1])
        {
            case 0 when enemy: AtArea(area - area % 3); break;
            case 1 when enemy: AtArea(area % 3); break;
            case 1:
                for (var i = 0; i < 3; i++) epos[i] = (int)(app.btl_chr_pos_dat[tag - 1, i] * 100);
                break;
            case 2: (epos[0], epos[1], epos[2]) = (0, 0, -90); break;
            case 3: (epos[0], epos[1], epos[2]) = (0, 0, enemy ? -220 : 230); break;
        }

        void AtArea(int place)
        {
            for (var i = 0; i < 3; i++) epos[i] = (int)(btl_mon_pos_dat[place, i] * 100);
        }
    }

    /// <summary>Writes where the effects of an actor play, in hundredths of a unit; with mode 2 where a member's model stands now.</summary>
    public void efe_pos_set(GameLib app, int idx, int mode)
    {
        if (IsParty(app, idx))
        {
            // Without a model, mode 2 falls back to the table as well.
            if (mode == 2 && GSYS.cobj_data_obj[CharacterOf(app, idx)] is { } model) Write(model.WorldPosition * 100);
            else Write(new Vector3(app.btl_chr_pos_dat[idx, 0] - 0.5f * app.btl_chr_pos[idx], app.btl_chr_pos_dat[idx, 1], app.btl_chr_pos_dat[idx, 2]) * 100);
            return;
        }
        if (PartOfBoss(app, idx) != null)
        {
            // Relies on StandsAt having a place for a part of a boss; Value throws on null.
            Write(StandsAt(app, idx)!.Value * 100);
            return;
        }
        var area = app.btl_chr_area[idx] - 4;
        var place = new Vector3(emy_pos_get(app, idx, area, 0), emy_pos_get(app, idx, area, 1), emy_pos_get(app, idx, area, 2) + app.btl_chr_pos_ofsz[idx]) * 100;
        Write(place);

        void Write(Vector3 at) => (app.efe_pos[0], app.efe_pos[1], app.efe_pos[2]) = ((int)at.X, (int)at.Y, (int)at.Z);
    }

    /// <summary>Where the effects of an actor play, in units.</summary>
    public Vector3 tag_pos_vec_get(GameLib app, int idx)
    {
        // efe_pos is restored because callers still use it: skl_ran_efe_req reads it again for its
        // second request.
        var (x, y, z) = (app.efe_pos[0], app.efe_pos[1], app.efe_pos[2]);
        efe_pos_set(app, idx, 0);
        var place = new Vector3(app.efe_pos[0], app.efe_pos[1], app.efe_pos[2]) / 100;
        (app.efe_pos[0], app.efe_pos[1], app.efe_pos[2]) = (x, y, z);
        return place;
    }

    /// <summary>The effect of a normal attack by use_idx on actor tag_idx - 1.</summary>
    public int btl_nor_atk_efe_set(GameLib app, int use_idx, int tag_idx, int wait_ofs)
    {
        const int blow = 10, hurried = 4;
        efe_pos_set(app, tag_idx - 1, 0);
        int effect, wait;
        if (IsParty(app, use_idx))
        {
            effect = get_btl_atk_efe_no(app, get_wep_type(app, CharacterOf(app, use_idx), 0));
            // Stays at 0 or above, since a negative wait would be taken as hundredths of a second.
            wait = Math.Max(wait_ofs + app.atk_btl_wait + (app.btl_auto_flg ? hurried : blow), 0);
        }
        else
        {
            now_act_ply_obj_idx = ModelSlot(app, use_idx);
            now_act_ply_obj = GSYS.cobj_data_obj[now_act_ply_obj_idx];
            // Two numbers for each image, effect and wait: image 3 reads 6 and 7, and a negative
            // one reads the first pair.
            var image = 2 * Math.Max((int)app.btl_chr_img_no[use_idx], 0);
            effect = btl_mon_atk_efe_dat[image];
            wait = btl_mon_atk_efe_dat[image + 1] + blow;
        }
        return effect_request_sub(effect, app.efe_pos[0], app.efe_pos[1], app.efe_pos[2], tag_idx, wait, 1f, 0,
            tag_pos_vec_get(app, use_idx), tag_pos_vec_get(app, tag_idx - 1));
    }

    /// <summary>Attack effect of a weapon type.</summary>
    public int get_btl_atk_efe_no(GameLib app, int ply) => ply is >= 0 and <= 3 ? buki_effect_no_tbl[ply] : 3;

    /// <summary>The effect of one hit of a skill that strikes several times.</summary>
    public void skl_ran_efe_req(GameLib app, int wait, int tag, int atk_num, int max_atk_num)
    {
        if (!ShowsEffects(app)) return;
        efe_pos_set(app, tag, 0);
        Request(ran_efe_draw_tbl, -1);
        // atk_num counts from 0, so of three strikes number 2 also gets the closing effect.
        if (max_atk_num == atk_num + 1) Request(ran_end_efe_draw_tbl, 1);

        void Request(short[][] table, int later)
        {
            foreach (var row in table)
            {
                if (row[0] != app.skillIdxSta) continue;
                // With wait 30 and 6 in the row, the strike's effect comes at 24 and the closing
                // one at 36; unless row[3] is 1, 24 is passed as -80, a delay of 0.8 seconds.
                var steps = wait + later * row[2];
                app.battle_efe_idx = (short)effect_request_sub(row[1], app.efe_pos[0], app.efe_pos[1], app.efe_pos[2], tag + 1,
                    row[3] == 1 ? steps : steps * 100 / -30, 1f, 0, tag_pos_vec_get(app, app.btl_act_que_tbl[0]), tag_pos_vec_get(app, tag));
                return;
            }
        }
    }

    /// <summary>Healing effect of a drain.</summary>
    public int drain_heal_efe_get(int skl_idx) => 4;
}
