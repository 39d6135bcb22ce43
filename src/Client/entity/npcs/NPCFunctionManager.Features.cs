/*
 * Maps the number of an NPC function to the handler that carries it out. A handler takes the
 * function's row, though few need it, and tests what the client knows of the player, his team or
 * his marriage. It then hands over to the feature's manager or opens a window, or else shows a
 * message that tells why not. Nothing is stored here but the table, so handlers read the managers'
 * state afresh at each call.
 */
namespace Qinglan;

// The functions of type 2, which belong to several features, such as escorts and marriage.
partial class NPCFunctionManager
{
    public const int PERSON_CONVOY_FUNCTION_ID = 403, CONVOY_SUBMIT = 404, GLORY_FIELD_ID = 405, PROPOSE_ID = 410, RESERVE_MARRY = 412,
        DIVORCE_PEACE = 413, DIVORCE_FORCE = 414, QIANGQING_MAP = 415, FUQI_TASK = 416, TEAM_CONVOY_FUNCTION_ID = 424,
        GUILD_CONVOY_FUNCTION_ID = 425, TEAM_QUMO = 445, QUICK_TEAM = 446, SELKACHENG_GOUHUO = 448, GEM_TRANSFORM = 456;
    const int Quiz = 411;

    /// <summary>
    /// Entries are set by index, so a number listed twice would not fail: the later handler would
    /// silently replace the earlier one.
    /// </summary>
    static readonly Dictionary<int, Action<npcFunction>> byFeature = new()
    {
        [PERSON_CONVOY_FUNCTION_ID] = static _ => Escort(FairyType.FT_PERSON),
        [TEAM_CONVOY_FUNCTION_ID] = static _ => Escort(FairyType.FT_TEAM),
        [GUILD_CONVOY_FUNCTION_ID] = static _ => Escort(FairyType.FT_GUILD),
        [CONVOY_SUBMIT] = static _ => HandOver(),
        [GLORY_FIELD_ID] = Alone(static () => GloryFieldManager.Instance.OpenWindowAsy()),
        [PROPOSE_ID] = Propose,
        [Quiz] = static _ => LolManager.Instance.open(),
        [RESERVE_MARRY] = static _ => BookWedding(),
        [DIVORCE_PEACE] = static _ => PartInPeace(),
        [DIVORCE_FORCE] = static _ => PartByForce(),
        [QIANGQING_MAP] = static _ => RobWedding(),
        [FUQI_TASK] = static _ => Tasks.GetMarryTask(),
        [TEAM_QUMO] = static _ => Exorcise(),
        [QUICK_TEAM] = FindTeam,
        [SELKACHENG_GOUHUO] = static _ => Tasks.getTaskByType(TaskType.TaskType_SelkaBonfire),
        [GEM_TRANSFORM] = static _ => GemTransformManager.GetInstance().Open(),
    };

    /// <summary>
    /// Without a player the comparison of null with true gives false, so he counts as not
    /// escorting.
    /// </summary>
    static bool Escorts => CharacterPlayer.sPlayerMe?.HasBuff(BUFF_TYPE.BT_CONVOY) == true;
    static bool Married => MarryManager.Instance.currMarryInfo.marryState != 0;

    static void Escort(FairyType kind)
    {
        // Comes before the test, so it also happens when the escort is refused.
        Leave();
        if (Escorts)
        {
            ViewHelper.DisplayMessageLanguage("convoy_please_submit");
            return;
        }
        // Must be set before the call of open, which takes no argument: the three escort entries
        // differ only in this value.
        ChargeDartManager.Instance.ConvoyTypeCurrent = kind;
        ChargeDartManager.Instance.open();
    }

    static void HandOver()
    {
        Leave();
        ChargeDartManager.Instance.submitReq();
    }

    /// <summary>
    /// The function is performed only if OpenAlone returns true.
    /// </summary>
    static void Propose(npcFunction function)
    {
        if (OpenAlone("ui_marry_propose")) Perform(function);
    }

    static void BookWedding()
    {
        if (Team.leaderID == CharacterPlayer.character_property.getRoleID()) OpenAlone("ui_marry_reserve");
        else ViewHelper.DisplayMessage("只有队长才可以预定婚礼");
    }

    /// <summary>Asks for a divorce by agreement, for which both spouses must come as a team of two.</summary>
    static void PartInPeace()
    {
        var marriage = MarryManager.Instance;
        if (!Married) ViewHelper.DisplayMessageLanguage("divorce_by_agreement_6");
        else if (MarryManager.Partner is { } partner && partner.roleID == marriage.currMarryInfo.RoleId) marriage.AskDivorce(partner.roleID);
        else ViewHelper.DisplayMessageLanguage("divorce_by_agreement_1");
    }

    /// <summary>
    /// Unlike the peaceful way, this needs no partner in the team, and it only brings up a dialog.
    /// </summary>
    static void PartByForce()
    {
        if (Married) UIManager.Instance.ShowDialog(eDialogSureType.eForceAdvorce, LanguageManager.GetText("mandatory_divorce_1"));
        else ViewHelper.DisplayMessageLanguage("divorce_by_agreement_6");
    }

    static void RobWedding()
    {
        if (MarryManager.Instance.isStartRoboMarry) MessageManager.Instance.sendMessageChangeScene(MarriageRules.RobberyMap, true, true);
        else ViewHelper.DisplayMessageLanguage("jingang_issleep");
    }

    /// <summary>
    /// The first failed test picks the message: a leader with too few players and an unfinished
    /// task hears only of the task. The last message names three players in fixed words, so it must
    /// be kept in step with FewestPlayers.
    /// </summary>
    static void Exorcise()
    {
        if (!Team.BSelfLeader()) ViewHelper.DisplayMessage("您不是队长无法接取驱魔任务！");
        else if (Tasks.getTaskType(TaskType.TaskType_QuMo)) ViewHelper.DisplayMessage("请少侠先完成身上的驱魔任务！");
        else if (Team.TeamMemList.Count < ExorcismRules.FewestPlayers) ViewHelper.DisplayMessage("队内人员不足三人，无法驱魔！");
        else Tasks.getTaskByType(TaskType.TaskType_QuMo);
    }

    static void FindTeam(npcFunction function)
    {
        // Closing comes first, so that it cannot affect the platform opened next.
        UIManager.Instance.closeAllUI(false, false);
        TeamPlatformManager.Instance.openTeamPlatform(function.dailyID);
    }
}
