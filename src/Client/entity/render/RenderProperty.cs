namespace Qinglan;

/// <summary>Who decides whether a figure is drawn: its own component by distance and crowd, or the character whom the figure follows. Only scripts
/// set the latter.</summary>
enum HideMode { HM_DIS, HM_Follower }

/// <summary>Shows, hides and fades the figure of a character or an NPC, with what it rides and what follows it. The other
/// file of this class decides when.</summary>
sealed partial class RenderProperty : Component
{
    const float NeverFaded = -0.1f, FlashShare = 0.3f;

    Character? m_kOwner;
    NPCAction? npcaction;
    ClipPlayer? animation;
    /// <summary>All visible parts of the figure, of its mount and of its pet.</summary>
    Visual[] own = [], mount = [], pet = [];
    /// <summary>The parts that can fade, including those that are hidden at the moment.</summary>
    MeshPart[] fading = [];
    /// <summary>PERF: created only once, as it is scheduled and cancelled with every blow.</summary>
    Action? endFlash;
    float _curAlpha = NeverFaded;
    HideMode _hm;
    bool hidden;

    /// <summary>For scripts: whether the figure is a copy in a window, which nothing in the world fades.</summary>
    public bool isCloneObj;

    public HideMode HM
    {
        get => _hm;
        set
        {
            _hm = value;
            if (value == HideMode.HM_Follower) reLoadMessRender();
        }
    }

    public override void Wake()
    {
        npcaction = Node.GetOrNull<NPCAction>();
        m_kOwner = npcaction is null ? Node.GetOrNull<Character>() : null;
        animation = Node.GetOrNull<ClipPlayer>() ?? Node.FindOrNull("model")?.GetOrNull<ClipPlayer>();
        CalBounds();
    }

    /// <summary>Resets a figure from the pool, which may have been given back hidden, faded or flashing.</summary>
    public override void OnEnable()
    {
        if (hidden)
        {
            Draw(Node.All<Visual>(inactive: true), true);
            TakeTouches(true);
        }
        if (animation.Exists) animation.Enabled = true;
        if (npcaction is null) Work(true);
        (begun, hidden, _hm) = (false, false, HideMode.HM_DIS);
        ChangeMateriaAlpha(1);
        EndFlash();
    }

    /// <summary>Called when the parts of the figure have changed.</summary>
    public void CalBounds() => CalBounds(Node);

    public void CalBounds(Node figure)
    {
        fading = figure.All<MeshPart>(inactive: true);
        if (m_kOwner?.m_mount is { Exists: true } ridden && ridden.owner == m_kOwner) fading = [.. fading, .. ridden.Parts<MeshPart>()];
        float alpha = _curAlpha;
        _curAlpha = NeverFaded;
        if (alpha != NeverFaded) ChangeMateriaAlpha(alpha);
    }

    public void reLoadMessRender() => reLoadMessRender(Node);

    public void reLoadMessRender(Node figure)
    {
        own = [.. figure.All<Visual>(), .. m_kOwner?.Lights.SelectMany(light => light.All<Visual>()) ?? []];
        mount = m_kOwner?.m_mount is { Exists: true } ridden ? ridden.Parts<Visual>() : [];
        pet = m_kOwner?.m_kPet is { } follower && follower.Exists ? follower.Node.All<Visual>() : [];
    }

    public void RefrashMeshRender() => CalBounds();

    public void ShowGameObj() => Show(true);
    public void HideGameObj() => Show(false);
    public void reShowGameObj() => Show(m_kOwner?.m_bVisible ?? npcaction?.m_bVisible ?? true);

    public void ChangeMateriaAlpha(float alpha)
    {
        if (alpha == _curAlpha) return;
        _curAlpha = alpha;
        foreach (var part in fading)
            if (part.Exists)
                foreach (var material in part.Materials) material.Alpha = alpha;
    }

    /// <summary>Lets the figure flash from a blow.</summary>
    public void GenerateEffect(float seconds, Color color)
    {
        foreach (var part in fading)
            if (part.Exists)
                foreach (var material in part.Materials) material.Flash = color with { A = FlashShare };
        endFlash ??= EndFlash;
        Cancel(endFlash);
        After(seconds, endFlash);
    }

    /// <summary>Shows or hides the figure. If it is not shown, its clips, its sounds and its skills stop as well, but it still changes its place. For
    /// a character who is hiding, all of them go on unseen.</summary>
    void Show(bool shown)
    {
        bool comesBack = shown && m_kOwner is { m_bVisible: false };
        m_kOwner?.m_bVisible = shown;
        bool seen = m_kOwner?.IsSeen ?? shown;
        hidden = !seen;
        reLoadMessRender();
        Draw(own, seen);
        Draw(mount, m_kOwner?.m_mount?.IsSeen == true);
        if (m_kOwner?.m_mount is { Exists: true } ridden) ridden.Node.GetOrNull<HitArea>()?.Enabled = ridden.IsSeen;
        Draw(pet, seen);
        if (animation.Exists) animation.Enabled = shown;
        if (npcaction is not null)
        {
            npcaction.Show(shown);
            return;
        }
        Work(shown);
        if (m_kOwner is not { } owner) return;
        if (comesBack && owner.m_eAppearState == Appear.BATTLE_STATE.BS_DIE) owner.playAnimation("die2a");
        TakeTouches(seen);
        foreach (var companion in (ReadOnlySpan<Character?>)
            [owner.m_kPet, owner.m_kFenShen, owner._kFariy, owner.M_fairy, owner.M_Distortion])
            if (companion.Exists) ShowCompanion(companion, seen);
        owner.m_hud?.SetNameShow(seen);
    }

    /// <summary>Lets the figure take touches, or none while nobody sees it. Monsters are left out because they are struck by their areas, and carts
    /// never take touches.</summary>
    void TakeTouches(bool on)
    {
        if (m_kOwner is CharacterPlayerOther or Companion) Node.GetOrNull<HitArea>()?.Enabled = on;
    }

    /// <summary>Shows or hides a companion by its own component, which may have hidden it from the beginning.</summary>
    static void ShowCompanion(Character companion, bool shown)
    {
        if (companion.m_bVisible != shown && companion.Node.GetOrNull<RenderProperty>() is { } its) its.Show(shown);
        companion.m_bVisible = shown;
    }

    void Work(bool on)
    {
        Node.GetOrNull<CharacterAnimCallback>()?.Enabled = on;
        Node.GetOrNull<Sound>()?.Enabled = on;
        Node.GetOrNull<Skill>()?.Enabled = on;
    }

    static void Draw(Visual[] parts, bool shown)
    {
        foreach (var part in parts)
        {
            part.Enabled = shown;
            if (!shown && part is not MeshPart) part.Node.GetOrAdd<HiddenWithFigure>();
        }
    }

    void EndFlash()
    {
        foreach (var part in fading)
            if (part.Exists)
                foreach (var material in part.Materials) material.Flash = Color.Clear;
    }
}

/// <summary>Marks an effect that was hidden together with its figure. The effect may be lent to another figure next, where it must be visible
/// again.</summary>
sealed class HiddenWithFigure : Component
{
    public override void OnDisable() => Node.GetOrNull<Visual>()?.Enabled = true;
}
