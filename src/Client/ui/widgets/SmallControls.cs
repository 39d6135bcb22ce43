namespace Qinglan;

/// <summary>Shows one of two nodes; a click shows the other.</summary>
sealed class UISwtiching : Component
{
    public Node? Tag1, Tag2;
    public bool IsActive;

    public void Initial(bool b) => Swtich(IsActive = b);
    public override void OnClick() => Swtich(IsActive = Input.Switched(IsActive));

    public void Swtich(bool act)
    {
        Global.SetActiveSafe(Tag1, act);
        Global.SetActiveSafe(Tag2, !act);
    }
}

/// <summary>Makes a button shrink and play its sound while it is pressed.</summary>
sealed class MouseAction : Component
{
    static readonly Vector3 pressed = new(0.9f);

    public SoundClip? audioClip;
    public float volume = 1, pitch = 1;

    public override void OnPress(bool down)
    {
        Node.LocalScale = down ? pressed : Vector3.One;
        if (down && audioClip.Exists && AudioManager.Instance.AudioActive) Node.GetOrAdd<Sound>().PlayOnce(audioClip, volume, pitch);
    }
}

/// <summary>For layouts of scripts: knows where the drag of a scroll view began.</summary>
sealed class UIScrollViewExt : Component
{
    public Vector2 StartOffset { get; private set; }

    public override void Wake() => Node.Get<ScrollView>().DragStarted += () => StartOffset = Input.Pointer;
}

/// <summary>A component that only marks its node and does nothing.</summary>
sealed class UICombo : Component;

/// <summary>The archives on which the archive of a window depends.</summary>
sealed class UIDepends
{
    public List<string> depends = [];
    public string path = "";
}
