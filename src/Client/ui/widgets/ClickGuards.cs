namespace Qinglan;

/// <summary>For layouts of scripts: makes a button untouchable for a while after each click.</summary>
sealed class UIBoxColliderWaiting : Component
{
    /// <summary>Seconds for which the button can't be touched after a click.</summary>
    public float waittime;

    HitArea? _box;

    public override void Wake() => _box = Node.GetOrNull<HitArea>();

    public override void OnClick()
    {
        if (_box is null) return;
        _box.Enabled = false;
        After(waittime, () => _box.Enabled = true);
    }
}

/// <summary>Tells the handler of a button whether the last click was only a moment ago.</summary>
sealed class UIButtonWaiting : Component
{
    /// <summary>Seconds for which a click counts as recent.</summary>
    public float waittime = 2;

    float _curTime;

    /// <summary>Whether the last click was only a moment ago. The handler sets this, and it is reset after the waiting time.</summary>
    public bool _isStartClick;
    public bool isStartClick { get => _isStartClick; set => _isStartClick = value; }

    public override void Update()
    {
        if (!_isStartClick) return;
        _curTime += Time.Delta;
        if (_curTime <= waittime) return;
        (_curTime, _isStartClick) = (0, false);
    }
}
