namespace Qinglan;

/// <summary>Stands beside a label whose text in the layout is a key, and puts the text in its place.</summary>
sealed class Language : Component
{
    bool isStarted;

    public override void OnEnable()
    {
        if (!isStarted && Node.GetOrNull<Label>() is { } label) LanguageManager.SetText(label, label.Text);
    }

    public override void Start() => isStarted = true;
}
