namespace Qinglan;

sealed class FenShenScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All => [new(ScriptType.ChooseCloneSkills, ChooseSkills)];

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
        if (GetFenShenSkillXmlInfoAllHadEqualOrder().Count == 0)
        {
            ViewHelper.DisplayMessageLanguage("fenshen_select_skill_right_can_not_open_select_skill_panel");
            return;
        }
        if (!UIManager.Instance.isWindowOpen(PersonaeView.BagWindow)) return;
        UIManager.canOpenWindow = true;
        UIManager.Instance.openWindowAsy<FenShenSelectCareerOrSkillView>(FenShenSelectCareerOrSkillView.Window);
    }
}
