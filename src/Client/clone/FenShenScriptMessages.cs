/*
 * Answers the script message ChooseCloneSkills: it stores param2 as the action id, then opens the
 * selection panel.
 */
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
