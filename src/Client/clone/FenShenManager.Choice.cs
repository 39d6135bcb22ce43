namespace Qinglan;

partial class FenShenManager
{
    public uint requestChangeFenShenSkillsActionId;

    /// <summary>The player starts this choice by using an item, so the dialog opens only while the bag is open.</summary>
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
