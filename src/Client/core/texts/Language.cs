namespace Qinglan;

/// <summary>For layouts of scripts: belongs to a label whose text is only a key, and replaces this key by the text for it.</summary>
sealed class Language : Component
{
    bool isStarted;

    public override void OnEnable()
    {
        if (!isStarted && Node.GetOrNull<Label>() is { } label) LanguageManager.SetText(label, label.Text);
    }

    public override void Start() => isStarted = true;
}
