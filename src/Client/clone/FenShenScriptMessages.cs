namespace Qinglan;

sealed class FenShenScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All => [new(71, ChooseSkills)];

    static void ChooseSkills(NotifyClientLuaMsg m)
    {
        FenShenManager.Instance.requestChangeFenShenSkillsActionId = m.param2;
        FenShenManager.Instance.OpenFenShenCareerOrSkillSelectPanel();
    }
}

partial class FenShenManager
{
    public uint requestChangeFenShenSkillsActionId;

    /// <summary>The choice begins with an item, so it belongs to the bag.</summary>
    public void OpenFenShenCareerOrSkillSelectPanel()
    {
        if (UIManager.Instance.isWindowOpen("ui_bag")) UIManager.Instance.openWindow("ui_fenshen_select_career_or_skill", false);
    }
}
