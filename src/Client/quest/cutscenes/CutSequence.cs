namespace Qinglan;

/// <summary>The clock of a cut-scene. It shows each <see cref="Shot"/> below it in its time; their tweens do the rest.</summary>
sealed class CutSequence : Component
{
    /// <summary>The length of the cut-scene in seconds.</summary>
    public float Duration;

    Shot[]? shots;

    public float RunningTime { get; private set; }

    public void Play() => (shots, RunningTime) = (Node.All<Shot>(inactive: true), 0);

    public override void Update()
    {
        if (shots is null) return;
        RunningTime += Time.RealDelta;
        foreach (var shot in shots) shot.Active = RunningTime >= shot.From && RunningTime < shot.To;
    }
}

/// <summary>A part of a cut-scene that is only visible between two points of time, in seconds.</summary>
sealed class Shot : Component
{
    public float From, To = float.MaxValue;
    /// <summary>Whether this is a picture that covers the whole screen, whatever the shape of the screen.</summary>
    public bool Covers;

    public override void LateUpdate()
    {
        if (!Covers || Node.Get<Image>() is not { Texture: { Exists: true } picture } image) return;
        var (screen, size) = (Node.Root.Get<UiRoot>().Size, new Vector2(picture.Width, picture.Height));
        image.Size = size * MathF.Max(screen.X / size.X, screen.Y / size.Y);
    }
}

/// <summary>Shows the lines of a cut-scene in its label: <c>+ShowSubtitle(Starts="1,4", Ends="3,7", Lines="one;two")</c>.</summary>
sealed class ShowSubtitle : Component
{
    public string Starts = "", Ends = "", Lines = "";

    readonly Queue<(float Start, float End, string Words)> left = [];
    CutSequence? m_CutScene;
    Label m_words = null!;

    public override void Start()
    {
        (m_words, m_CutScene) = (Node.Get<Label>(), Node.Root.GetOrNull<CutSequence>());
        string[] starts = Starts.Split(','), ends = Ends.Split(','), lines = Lines.Split(';');
        if (starts.Length != lines.Length || ends.Length != lines.Length) Log.Error("SubTitle Config Error!!!");
        else foreach (var (start, end, words) in starts.Zip(ends, lines)) left.Enqueue((Cells.Float(start), Cells.Float(end), words));
    }

    public override void Update()
    {
        if (!m_CutScene.Exists || !left.TryPeek(out var line) || m_CutScene.RunningTime <= line.Start) return;
        bool over = m_CutScene.RunningTime > line.End;
        if (over) left.Dequeue();
        m_words.Text = over ? "" : line.Words;
    }
}
