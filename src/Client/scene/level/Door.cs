namespace Qinglan;

/// <summary>A door that opens and closes by turns. Its clip plays the opening.</summary>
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

/// <summary>A barrier of light that appears and vanishes by turns. It stands at first.</summary>
sealed class EffectDoor : LevelEventHandler
{
    const float OpeningSeconds = 2;

    /// <summary>Path of the effect that shows the opening.</summary>
    public string open_perf = "";
    /// <summary>What is seen and felt of the barrier.</summary>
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
