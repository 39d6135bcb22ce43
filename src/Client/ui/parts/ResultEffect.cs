namespace Qinglan;

/// <summary>
/// Shows over a window how an attempt went. A new effect takes the place of the last one, and none outlasts its page.
/// <code>result node 0,0 panel=9 +ResultEffect(Success="Effect/Prefab/UI/…", Failure="Effect/Prefab/UI/…")</code>
/// </summary>
sealed class ResultEffect : Component
{
    public string Success = "Effect/Prefab/UI/tishengchenggong/tishengchenggong";
    public string Failure = "Effect/Prefab/UI/tishengshibai/tishengshibai";

    /// <summary>Counts the wishes, so that an effect that comes after a later wish is dropped.</summary>
    int wishes;

    /// <summary>Null while there is none, or it is on its way.</summary>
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
