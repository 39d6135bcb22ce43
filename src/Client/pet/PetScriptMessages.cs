namespace Qinglan;

sealed class PetScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All => [new(23, ClimbDreamland)];

    /// <summary>The server names the floor that is done.</summary>
    static void ClimbDreamland(NotifyClientLuaMsg m)
    {
        PetDreamLandManager.Instance.CurFloor = (int)m.param2 + 1;
        PetDreamlandView.DisplayPanel();
    }
}

partial class PetDreamLandManager
{
    public int CurFloor;
}

/// <summary>What the server's scripts need of the window of the dreamland.</summary>
[Unbuilt]
abstract class PetDreamlandView : UIBase
{
    public static void DisplayPanel() => UIManager.Instance.ViewOf<PetDreamlandView>("ui_wanyao")?.ShowStages();

    protected abstract void ShowStages();
}
