namespace Qinglan;

/// <summary>A text that rises and disappears.</summary>
sealed class PowerDisplayLabel : Component
{
    const float FadeSeconds = 0.4f;

    /// <summary>How fast the text rises, in units per second.</summary>
    public float speed = 100;
    /// <summary>Seconds after which the text is removed.</summary>
    public float activetime = 1.2f;

    public string text { set => Node.Get<Label>().Text = value; }

    /// <summary>Shows a text on a copy of a label that is hidden in its window.</summary>
    public static void Show(Node template, Node parent, Vector3 at, string name, string text, float speed, float seconds)
    {
        var copy = template.Clone(parent, name);
        copy.LocalPosition = at;
        copy.LocalScale = Vector3.One;
        copy.Add<PowerDisplayLabel>(label => (label.speed, label.activetime, label.text) = (speed, seconds, text));
        copy.Active = true;
    }

    public override void Wake()
    {
        Node.DestroyLater(activetime);
        // The text fades out at the end. Where there is little room to rise, the template has a fade of its own, which is earlier.
        if (Tween.On(Node, TweenKind.Fade) is null) Tween.Fade(Node, FadeSeconds, 1, 0, delay: MathF.Max(activetime - FadeSeconds, 0));
    }

    public override void Update() => Node.LocalPosition += new Vector3(0, Time.Delta * speed, 0);

    public override void OnDisable()
    {
        if (Node.Name == "Ex") DisMesManager.Instance.isTiaoZi = true;
        else if (Node.Name == "Gold") PowerManager.isTiaoZiJieShu = true;
    }
}
