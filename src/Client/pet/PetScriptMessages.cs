namespace Qinglan;

sealed class PetScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All =>
    [
        new(ScriptType.ClimbDreamland, ClimbDreamland),
        new(ScriptType.OpenDreamland, _ => PetDreamLandManager.Instance.OpenWindow()),
    ];

    /// <summary>Called when the server tells the last floor of the dreamland that the player has cleared.</summary>
    static void ClimbDreamland(NotifyClientLuaMsg m)
    {
        PetDreamLandManager.Instance.Climb((int)m.param2);
        PetDreamlandView.DisplayPanel();
    }
}
