namespace Qinglan;

sealed class PetScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All =>
    [
        new(ScriptType.ClimbDreamland, ClimbDreamland),
        new(ScriptType.OpenDreamland, _ => PetDreamLandManager.Instance.OpenWindow()),
    ];

    /// <summary>The server names the floor that is done.</summary>
    static void ClimbDreamland(NotifyClientLuaMsg m)
    {
        PetDreamLandManager.Instance.Climb((int)m.param2);
        PetDreamlandView.DisplayPanel();
    }
}
