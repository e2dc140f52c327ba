using System.Globalization;
using System.Numerics;
using Velmoria.Engine;

namespace Velmoria;

// Effects come to life.
public sealed partial class gameSystem
{
    const int ColdBreath = 263, ChargeGlow = 0;

    readonly Dictionary<string, EffectTemplate?> effect_templates = [];
    readonly List<Node> living_effects = [];

    /// <summary>Places of the enemy areas for steps that move actors, nine for each kind of line-up.</summary>
    static readonly Vector3[] obj_mov_area_tbl =
    [
        new(-5.2f, 0.4f, 1), new(-4.9f, -1.3f, 5), new(-4.9f, -1.3f, 0.7f), new(-3.7f, 0.4f, 0.65f), new(-3.4f, -1.3f, 4.65f),
        new(-3.4f, -1.3f, 0.35f), new(-2.2f, 0.4f, 0.3f), new(-1.9f, -1.3f, 4.3f), new(-1.9f, -1.3f, 0),
        new(-5.2f, 0, 1), new(-5.1f, -1.5f, 5), new(-5.1f, -1.3f, 0.7f), new(3.55f, 0, 0.65f), new(-3.3f, -1.5f, 4.65f),
        new(-3.3f, -1.3f, 0.35f), new(-1.9f, 0, 0.3f), new(-1.5f, -1.5f, 4.3f), new(-1.5f, -1.3f, 0),
        new(4.37f, 0, 1), new(4.27f, -1.3f, 5), new(4.27f, -1.3f, 0.7f), new(2.72f, 0, 0.65f), new(2.12f, -1.3f, 4.65f),
        new(2.12f, -1.3f, 0.35f), new(2.72f, 0, 0.3f), new(2.12f, -1.3f, 4.3f), new(2.12f, -1.3f, 0),
        new(-3.5f, -1.3f, 1), new(-3.5f, -1.3f, 5), new(-3.5f, -1.3f, 0.7f), new(-3.5f, -1.3f, 0.65f), new(-3.5f, -1.3f, 4.65f),
        new(-3.5f, -1.3f, 0.35f), new(-3.5f, -1.3f, 0.3f), new(-3.5f, -1.3f, 4.3f), new(-3.5f, -1.3f, 0),
        new(-3.36f, -0.37f, 1), new(-4.9f, -1, 5), new(-4.9f, -1, 0.7f), new(-3.7f, 0, 0.65f), new(-3.4f, -1.3f, 4.65f),
        new(-3.4f, -1.3f, 0.35f), new(-2.2f, 1, 0.3f), new(-1.6f, -0.5f, 4.3f), new(-1.6f, -1, 0),
    ];

    /// <summary>Starts an effect on nobody in particular.</summary>
    public void efe_particle_set(int no, float x, float y, float z, float rot_y, float z_vec, float size, float wait, Vector3 tag, Vector3 tag2, string par_name) =>
        efe_particle_set_sub(no, x, y, z, rot_y, z_vec, size, wait, tag, tag2, par_name, 0, true);

    /// <summary>
    /// Starts an effect at a place; tag and tag2 are where the acting actor and the target stand, mode is the target + 1.
    /// Without mo_flg it is silent and moves neither actors nor the camera.
    /// </summary>
    public void efe_particle_set_sub(int no, float x, float y, float z, float rot_y, float z_vec, float size, float wait, Vector3 tag, Vector3 tag2,
        string par_name, int mode, bool mo_flg)
    {
        var app = gameLibWork;
        if (no is 125 or 135 or (>= 152 and <= 155) or (>= 338 and <= 355) or (>= 681 and <= 698) or (>= 800 and <= 803)) z += 1000;
        var hurried = HurriesEffects(app);
        (req_efe_delay, req_efe_speed, req_efe_size) = hurried ? (wait / Hurry, Hurry, size) : (wait, 1, size);
        if (mode >= 1)
        {
            now_tag_pos = tag_pos_vec_get(app, mode - 1);
            now_tag_obj = GSYS.cobj_data_obj[ModelSlot(app, mode - 1)];
        }
        make_particle2($"efe/ef{no:D3}", no, new(x, y, z), size, rot_y, tag, tag2, app.sys_save[SYS_EFFECTS] / 100f, par_name, mode, mo_flg);
    }

    const string EffectSheet = "efe/bits";

    /// <summary>What is so large covers the picture; without a camera that looks closer, it has to be larger still.</summary>
    const float WholePicture = 10;

    /// <summary>The first blow would wait for the picture of all effects.</summary>
    static void ExpectEffects()
    {
        var textures = Wk.platform.Stage.Textures;
        if (textures.Load(EffectSheet) is { } sheet) textures.Expect(sheet, shrinks: true);
    }

    void make_particle2(string fname, int no, Vector3 place, float size, float rot_y, Vector3 tag, Vector3 tag2, float vol,
        string par_name, int mode, bool mo_flg)
    {
        var counted = no < FirstUncountedEffect && no is not (ChargeGlow or ColdBreath);
        if (LoadEffect(fname) is not { } template)
        {
            if (counted) req_efe_idx = Math.Max(req_efe_idx - 1, 0);
            return;
        }
        var effect = template.Copy(this, par_name is "" or "2D" ? fname : par_name, Wk.platform.Stage.Textures.Load(EffectSheet));
        if (counted) effect.Add(new star2(this) { blow = template.Blow });
        else if (no != ChargeGlow) effect.Add(new star3(this));

        effect.Rotation = Node.Euler(0, rot_y, 0);
        effect.Position = place;
        effect.Scale = new(size);
        if (par_name != "2D") effect.Position = place with { Z = Math.Min(place.Z + 5, 11) };
        var volume = mo_flg ? vol : 0;
        if (effect.Get<SeWait>() is { } sounds) (sounds.set_vol, sounds.pro_wait, sounds.plyspd) = (volume, req_efe_delay, req_efe_speed);
        effect.ForAll(cam_layer, static (node, layer) => node.Layer = layer);
        AimMovers(effect, place, tag, tag2);
        WireScripts(effect, tag, tag2, mode, mo_flg);
        FitBody(effect, mode - 1);
        if (HurriesEffects(gameLibWork)) effect.ForAll(0, static (node, _) => { if (node is { Particles: { Spray.Size.From: >= WholePicture } particles }) particles.StartSize *= 2; });
        if (mode >= 1 && IsParty(gameLibWork, mode - 1) && Array.Exists(statusWork, work => work.Effect == no) && now_tag_obj is { } member)
            effect.Add(new StaysWith(member, effect.Position - now_tag_pos));
        living_effects.Add(effect);
        Wk.platform.Stage.Nodes.Add(effect);
    }

    /// <summary>Effects are made for people: a giant is hit in the chest, not in the ankles, and by something larger.</summary>
    void FitBody(Node effect, int target)
    {
        var app = gameLibWork;
        if (target < app.btl_ply_max) return;
        var stature = Math.Clamp(StatureOf(app, target), 0.8f, 2.8f);
        effect.Scale *= new Vector3(MathF.Sqrt(stature), stature, 1);
        effect.ForAll(MathF.Sqrt(stature), static (node, larger) => { if (node is { Particles: { } particles, Sheet: not null }) particles.StartSize *= larger; });
    }

    EffectTemplate? LoadEffect(string name)
    {
        if (effect_templates.TryGetValue(name, out var known)) return known;
        var path = Path.Combine(Wk.platform.ContentFolder, "effects", name[(name.LastIndexOf('/') + 1)..] + ".effect");
        EffectTemplate? template = null;
        try
        {
            using var text = File.OpenText(path);
            template = EffectTemplate.Read(text);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or FormatException)
        {
            Wk.platform.Log.Once(string.Create(CultureInfo.InvariantCulture, $"effect {name}: {e.Message}"));
        }
        return effect_templates[name] = template;
    }

    /// <summary>Tells every object of a new effect from whom and to whom it moves, and at whom it looks.</summary>
    public void AimMovers(Node effect, Vector3 place, Vector3 tag, Vector3 tag2) => effect.ForAll((Game: this, Place: place, From: tag, To: tag2), static (node, aim) =>
    {
        if (node.Get<Move>() is { } move and not Move2) aim.Game.SendOff(move, aim.Place, aim.From, aim.To);
        if (node.Get<LookAt>() is { } look) look.trigger += aim.To;
    });

    void SendOff(Move move, Vector3 place, Vector3 tag, Vector3 tag2)
    {
        if (move.worldFlg != 0)
        {
            if (move.trigger.X != 0 || move.target.X != 0) (move.trigger.Y, move.target.Y) = (move.trigger.Y + place.Y, move.target.Y + place.Y);
            else if (move.trigger.Y != 0 || move.target.Y != 0) (move.trigger.X, move.target.X) = (move.trigger.X + place.X, move.target.X + place.X);
            return;
        }
        move.trigger += move.bothTagflg != 0 && move.drainFlg == 0 ? tag2 : tag;
        move.target += move.bothTagflg != 0 && move.drainFlg != 0 ? tag : tag2;
        move.wait += req_efe_delay * req_efe_speed;
        move.plyspd = req_efe_speed;
    }

    void WireScripts(Node effect, Vector3 tag, Vector3 tag2, int mode, bool mo_flg)
    {
        // Steps count x from the target towards the actor, or on from the actor, so that both sides can use an effect.
        var side = tag.X != tag2.X ? MathF.Sign(tag.X - tag2.X) : tag.X < btl_cam_dat[0, 0] ? -1 : 1;
        if (effect.Get<tag_mov>() is { } pushed)
            foreach (var step in pushed.mv_dat) step.Goal = tag2 + step.Goal with { X = step.Goal.X * side };
        var hurried = HurriesEffects(gameLibWork);
        if (!mo_flg || hurried)
        {
            for (var i = 0; i < effect.Behaviours?.Count; i++)
                if (effect.Behaviours[i] is chr_mov or motion or chr_rot or cam_set or cam_set2 || hurried && effect.Behaviours[i] is tag_mov or tag_rot)
                    effect.Behaviours[i].Enabled = false;
            return;
        }
        if (effect.Get<chr_mov>() is { } steps)
        {
            foreach (var step in steps.mv_dat)
                if (step.mode is 0 or 3) step.Goal.X *= side;
            AimSteps(steps.mv_dat, tag, tag2, mode);
        }
        if (effect.Get<CameraScript>() is { } camera)
            foreach (var step in camera.Steps)
            {
                if (step.PosMode is "act" or "tag") step.Position.X *= side;
                if (step.PosMode == "tag" && mode > gameLibWork.btl_ply_max) FrameBody(step, mode - 1);
            }
        if (effect.Get<cam_set>() is { } looking) (looking.act_ver, looking.tag_ver, looking.now_cam_obj) = (looking.act_ver + tag, looking.tag_ver + tag2, gcam);
        if (effect.Get<cam_set2>() is { } turning) (turning.act_ver, turning.tag_ver, turning.now_cam_obj) = (turning.act_ver + tag, turning.tag_ver + tag2, gcam);
        if (effect.Get<ObjStalker>() is { } stalker) stalker.tag_obj = now_act_ply_obj;
    }

    /// <summary>Who doesn't fit into a close picture is seen whole, between the lines at the top and the gauge.</summary>
    void FrameBody(CamData step, int target)
    {
        const float room = 380, belowMiddle = 30;
        var height = gameLibWork.btl_chr_body[target].Height / actor_zoom;
        var whole = Math.Min(WholeView * height / room, WholeView);
        if (step.camFov >= whole) return;
        step.camFov = whole;
        step.Position.Y = (height / 2 + belowMiddle * whole / WholeView) / PointsPerUnit;
    }

    /// <summary>Steps are written relative to the actor, the target, or the row or lane of the target's area.</summary>
    void AimSteps(List<MoveData> steps, Vector3 tag, Vector3 tag2, int mode)
    {
        var area = mode >= 1 ? gameLibWork.btl_chr_area[mode - 1] - 4 : -1;
        foreach (var step in steps)
            step.Goal += step.mode switch
            {
                0 => tag2,
                3 => tag,
                1 when area >= 0 => obj_mov_area_tbl[area - area % 3],
                2 when area >= 0 => obj_mov_area_tbl[area % 3],
                _ => Vector3.Zero,
            };
    }

    /// <summary>The living effect object of this name, null when there is none.</summary>
    public Node? FindEffect(string name) => living_effects.FindLast(effect => effect.Name == name);

    /// <summary>Takes an effect that is over out of the view.</summary>
    public void EndEffect(Node effect)
    {
        living_effects.Remove(effect);
        Wk.platform.Stage.Remove(effect);
        GSYS.res_unload_req_flg = 1;
    }

    /// <summary>Ends an effect that stays on an actor, and forgets it.</summary>
    public void EndKeptEffect(ref Node? effect)
    {
        if (effect != null) EndEffect(effect);
        effect = null;
    }

    void EndAllEffects()
    {
        for (var i = living_effects.Count - 1; i >= 0; i--) EndEffect(living_effects[i]);
        req_efe_idx = 0;
        (cam_shake_flg, cam_shake_set_id, cam_shake_time) = (false, -1, 0);
    }
}
