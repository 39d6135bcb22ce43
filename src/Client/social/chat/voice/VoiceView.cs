namespace Qinglan;

/// <summary>The bubble of a voice message. It gets wider with the length of the message. While the message plays, its bars light up one after the
/// other.</summary>
sealed class VoiceView : Component
{
    const int Bars = 3;
    const float BarSeconds = 0.2f;

    [Child("talk")] Image _back = null!;
    [Child("NOTIFY")] Node _flag = null!;
    [Child("line")] Node _line = null!;
    [Child("Label")] Label _second = null!;

    bool bPlay;
    double startedAt;

    /// <summary>True as long as the player has not heard the message.</summary>
    public bool played { get; set; }
    /// <summary>True for the player's own messages, which have the portrait at their right.</summary>
    public bool Mirrored { get; set; }
    public Vector2 Size => _back.Size;

    public string VoiceKey
    {
        get;
        set
        {
            OnDisable();
            field = value;
            OnEnable();
        }
    } = "";

    /// <summary>The length of the message in seconds.</summary>
    public int totalTime
    {
        get;
        set
        {
            field = value;
            resetLength();
        }
    }

    static VoiceChatManager Voices => VoiceChatManager.Instance;

    public override void Wake() => _back.Node.Events.Click = _ => OnPlay();

    public override void OnEnable()
    {
        if (VoiceKey != "") Voices.addVoiceView(VoiceKey, this);
    }

    public override void OnDisable()
    {
        Voices.removeVoiceView(VoiceKey, this);
        Stop();
    }

    public void setFlag(bool unheard) => _flag.Active = played = unheard;

    public void OnPlay()
    {
        Voices.AutoPlayState = false;
        Voices.Chosen = VoiceKey;
        if (Voices.play(VoiceKey)) Play();
        else Voices.AutoPlayState = true;
    }

    public void Play()
    {
        if (bPlay) return;
        bPlay = true;
        startedAt = Time.Now;
        Voices.curVV = this;
        setFlag(false);
    }

    public void Stop()
    {
        bPlay = false;
        Light(Bars);
    }

    /// <summary>Lights the bars one after the other, and begins again with none. The last round is always completed.</summary>
    public override void Update()
    {
        if (!bPlay) return;
        const float round = (Bars + 1) * BarSeconds;
        float passed = (float)(Time.Now - startedAt);
        if (passed < MathF.Max(MathF.Ceiling(totalTime / round), 1) * round) Light((int)(passed % round / BarSeconds));
        else
        {
            Stop();
            Voices.autoPlay();
        }
    }

    void Light(int lit)
    {
        for (int i = 0; i < _line.Children.Length; i++) _line.Children[i].Active = i < lit;
    }

    void resetLength()
    {
        float width = Math.Min(totalTime * 100 / 60, 100) + 110, outwards = Mirrored ? -1 : 1;
        _back.Size = _back.Size with { X = width };
        _line.LocalPosition = new((30 - width / 2) * outwards, 0, 0);
        foreach (var bar in _line.Children) bar.Get<Image>().Mirrored = Mirrored;
        _flag.LocalPosition = _flag.LocalPosition with { X = (width / 2 - 4) * outwards };
        _second.Node.LocalPosition = new((width / 2 - 28) * outwards, 0, 0);
        _second.Text = $"{totalTime}″";
    }
}
