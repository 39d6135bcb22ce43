namespace Qinglan;

/// <summary>
/// Shows over a window how an attempt went. A new effect takes the place of the last one, and none outlasts its page.
/// <code>result node 0,0 panel=9 +ResultEffect(Success="Effect/Prefab/UI/…", Failure="Effect/Prefab/UI/…")</code>
/// </summary>
sealed class ResultEffect : Component
{
    public string Success = "Effect/Prefab/UI/tishengchenggong/tishengchenggong";
    public string Failure = "Effect/Prefab/UI/tishengshibai/tishengshibai";

    /// <summary>Counts the requests for effects, so that an effect that is loaded only after a later request is dropped.</summary>
    int wishes;

    /// <summary>The effect on show; null if there is none, or while it is still loading.</summary>
    public Node? Shown { get; private set; }

    public override void OnDisable() => Clear();

    public void Play(bool succeeded) => Play(succeeded ? Success : Failure);

    public void Play(string path)
    {
        Clear();
        int wish = wishes;
        BundleMemManager.Instance.loadTemplate(path, template =>
        {
            if (wish == wishes && Node.Exists) Shown = template?.Create(Node);
        });
    }

    public void Clear()
    {
        wishes++;
        Shown?.Destroy();
        Shown = null;
    }
}
