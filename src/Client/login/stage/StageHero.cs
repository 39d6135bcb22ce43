namespace Qinglan;

/// <summary>One of the heroes on the stage. It waits in its place, or comes to the front and shows its skills.</summary>
sealed class StageHero : Component
{
    const float Fade = 0.18f, WalkSeconds = 0.55f, RestSeconds = 3, TurnSeconds = 7;
    /// <summary>The scale of the skills' effects, which are made for the more distant camera of the world.</summary>
    const float ShowScale = 0.55f;

    /// <summary>For each career, the folder of its effects and the skills that the hero shows.</summary>
    static readonly (string Folder, (string Clip, string Effect)[] Shows)[] careers =
    [
        ("warrior", [("skill_02", "roar"), ("skill_06", "whirl"), ("skill_08", "wall")]),
        ("sword", [("skill_04", "dance"), ("skill_07", "heart"), ("skill_03", "stars")]),
        ("mage", [("skill_06", "breeze"), ("skill_04", "lightning"), ("skill_07", "moonlight")]),
    ];

    Node body = null!;
    ClipPlayer clips = null!;
    Node? aura;
    Routine? acting;
    int show;
    bool touched;

    public RoleLook Look { get; private set; }

    /// <summary>The hero's place in the row, with its size and direction there.</summary>
    public (Vector3 At, float Scale, float Yaw) Home;

    public static StageHero? Enter(RoleLook look, Node stage)
    {
        var place = new Node($"{look.Career}_{look.Sex}", stage) { Layer = stage.Layer };
        if (HeroFigure.Make(look.Complete(), place) is not { } body)
        {
            place.Destroy();
            return null;
        }
        body.SetLayer(stage.Layer);
        place.Add<HitCapsule>(touch => (touch.Center, touch.Radius, touch.Height) = (new(0, 0.4f, 0), 0.15f, 0.9f));
        var hero = place.Add<StageHero>();
        (hero.body, hero.clips, hero.Look) = (body, body.Get<ClipPlayer>(), look);
        hero.LoadClips();
        return hero;
    }

    public void Dress(RoleLook look)
    {
        Look = look;
        HeroFigure.Dress(body, look);
    }

    public void StandAtHome()
    {
        (Node.LocalPosition, Node.LocalScale) = (Home.At, new(Home.Scale));
        SetYaw(Home.Yaw);
    }

    public void SetYaw(float degrees) => body.LocalAngles = new(0, degrees, 0);

    /// <summary>Turns the hero as the player drags. The hero then no longer turns by itself.</summary>
    public void TurnBy(float degrees)
    {
        touched = true;
        body.LocalAngles += new Vector3(0, degrees, 0);
    }

    /// <summary>Comes to the front, and then shows one skill after the other.</summary>
    public void Perform(Vector3 at, float scale)
    {
        acting?.Stop();
        acting = Run(Perform_Routine(at, scale));
    }

    public void GoHome()
    {
        acting?.Stop();
        aura?.Destroy();
        acting = Run(Walk(Home.At, Home.Scale, Home.Yaw));
    }

    IEnumerator Perform_Routine(Vector3 at, float scale)
    {
        touched = false;
        yield return Walk(at, scale, 180);
        aura = Effect("aura");
        while (true)
        {
            if (Effect(Shows[show].Effect) is { } skill)
            {
                skill.LocalScale = new(ShowScale);
                skill.DestroyLater(3);
            }
            yield return Play(Shows[show].Clip);
            show = (show + 1) % Shows.Length;
            clips.Play("idle", Fade);
            yield return Wait.Seconds(RestSeconds);
            yield return ShowAllSides();
            yield return Play("casual");
            clips.Play("idle", Fade);
            yield return Wait.Seconds(RestSeconds);
        }
    }

    /// <summary>Turns the hero once around, unless the player turns it.</summary>
    IEnumerator ShowAllSides()
    {
        for (float passed = 0; passed < TurnSeconds && !touched; passed += Time.Delta)
        {
            SetYaw(180 + 360 * Ease.InOut(passed / TurnSeconds));
            yield return null;
        }
    }

    IEnumerator Walk(Vector3 at, float scale, float turn)
    {
        var way = at - Node.LocalPosition;
        SetYaw(MathF.Atan2(way.X, way.Z) * 180 / MathF.PI);
        clips.Play("run", Fade);
        Tween.Move(Node, WalkSeconds, Node.LocalPosition, at, Ease.InOut);
        Tween.Scale(Node, WalkSeconds, Node.LocalScale, new(scale), Ease.InOut);
        yield return Wait.Seconds(WalkSeconds);
        SetYaw(turn);
        clips.Play("idle", Fade);
    }

    IEnumerator Play(string name)
    {
        if (clips[name] is not { } clip || !clips.Play(name, Fade)) yield break;
        clip.Time = 0;
        yield return Wait.Seconds(clip.Length);
    }

    (string Clip, string Effect)[] Shows => careers[(int)Look.Career - 1].Shows;

    Node? Effect(string name)
    {
        string path = $"Effect/Prefab/Skill/{careers[(int)Look.Career - 1].Folder}/{name}";
        if (BundleMemManager.Instance.getTemplateByName(path)?.Create(Node) is not { } effect) return null;
        effect.SetLayer(Node.Layer);
        return effect;
    }

    void LoadClips()
    {
        string skills = ConfigDataManager.GetInstance().getInitRole().getInitRoleData((int)Look.Career * 10 + Look.Sex).anim_path;
        string usual = Look.Worn?.ClipFolder ?? skills;
        foreach (var (folder, name) in (IEnumerable<(string, string)>)
            [(usual, "idle"), (usual, "run"), (usual, "casual"), .. Shows.Select(one => (skills, one.Clip))])
        {
            if (clips[name] is not null || BundleMemManager.Instance.loadResource<Clip>($"{folder}/{name}") is not { } clip) continue;
            clips.Add(name, clip).Loop = name is "idle" or "run";
        }
        clips.Play("idle");
    }
}
