namespace Qinglan;

sealed class GemScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All => [new(62, Transformed)];

    static void Transformed(NotifyClientLuaMsg m)
    {
        if (m.param2 != 1 || UIManager.Instance.ViewOf<GemTransformView>("ui_gem_transform") is not { } view) return;
        view.UpdateLeft();
        view.UpdateRight();
        view.ResetView();
    }
}

/// <summary>What the server's scripts need of the window that turns one gem into another.</summary>
[Unbuilt]
abstract class GemTransformView : UIBase
{
    public abstract void UpdateLeft();
    public abstract void UpdateRight();
    public abstract void ResetView();
}
