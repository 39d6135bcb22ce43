namespace Qinglan;

/// <summary>A door that its triggers open and close in turn. Its clip shows the opening, and runs backwards for the closing.</summary>
sealed class Door : LevelEventHandler
{
    const string Opening = "door_anim";

    public bool is_open;

    public override void onTrigger()
    {
        if (!Enabled) return;
        if (is_open) closeDoor();
        else openDoor();
    }

    public void openDoor() => Move(true, UIMusicEffect_Type.UIMusicType_OpenDoor);
    public void closeDoor() => Move(false, UIMusicEffect_Type.UIMusicType_CloseDoor);

    void Move(bool open, UIMusicEffect_Type sound)
    {
        if (Node.GetOrNull<ClipPlayer>() is { } clips && clips[Opening] is { } clip)
        {
            clip.Speed = open ? 1 : -1;
            if (!open) clip.Time = clip.Length;
            clips.Play(Opening);
        }
        is_open = open;
        AudioManager.Instance.PlayAt(Node, sound);
    }
}

/// <summary>A barrier of light that its triggers remove and restore in turn. At first the barrier is there.</summary>
sealed class EffectDoor : LevelEventHandler
{
    const float OpeningSeconds = 2;

    /// <summary>The path of the effect that shows how the barrier opens.</summary>
    public string open_perf = "";
    /// <summary>The node with everything that shows the barrier and blocks the way.</summary>
    public Node? close_effect;
    public bool is_open;

    public override void Start() => is_open = false;

    public override void onTrigger()
    {
        if (!Enabled) return;
        if (is_open) closeDoor();
        else openDoor();
    }

    public void openDoor()
    {
        Bar(false);
        if (open_perf.Length > 0 && BundleMemManager.Instance.getTemplateByName(open_perf)?.Create(at: Node.WorldPosition) is { } effect)
        {
            effect.WorldRotation = Node.WorldRotation;
            effect.DestroyLater(OpeningSeconds);
        }
        is_open = true;
    }

    public void closeDoor()
    {
        Bar(true);
        is_open = false;
    }

    void Bar(bool stands)
    {
        if (!close_effect.Exists) return;
        foreach (var part in close_effect.All<Visual>()) part.Enabled = stands;
        foreach (var area in close_effect.All<HitArea>()) area.Enabled = stands;
        foreach (var cell in close_effect.All<BarredCell>()) cell.Enabled = stands;
    }
}
