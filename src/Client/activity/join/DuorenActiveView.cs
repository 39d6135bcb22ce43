/*
 * Fills the window of the selected activity and passes its clicks on to the managers.
 * MSG_ACTIVE_DISPLAY_LEFT_DESC brings an ID to DisplayLeft, which writes the common fields,
 * restarts the matching text and has showPanel switch the parts by kind. Further messages redraw
 * single parts, such as the team, the difficulty marks or the match caption. Selection and match
 * state are read from DuorenActiveManager at each redraw, so they must be set there before a
 * message is sent.
 */
using static Qinglan.ACTIVE_CHILD_TYPE;
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The window of one activity: its rules and awards, what its kind needs besides, and the button that joins it.</summary>
sealed class DuorenActiveView : UIBase
{
    const string Matching = "匹配中";
    const float DotSeconds = 0.4f;
    const int MostDots = 5;
    /// <summary>
    /// The order carries the difficulty: the entry at index 0 stands for LevType 1, the last for 3.
    /// The click actions below set the same numbers.
    /// </summary>
    static readonly string[] difficulties = ["pingfan", "emeng", "diyu"];

    [Child("btn_matching")] Node join = null!;
    [Child("btn_matching/Label")] Label joinText = null!;
    [Child("matching")] Label matching = null!;
    [Child("team")] Node team = null!;

    int dots;

    static DuorenActiveManager Manager => DuorenActiveManager.Instance;

    public override ViewMediator Register() => new DuorenActiveMediator(this);

    public void DisplayLeft(int id)
    {
        // An ID without a row leaves the window as it was.
        if (ActivitysManager.Table.getActivitysData(id) is not { id: not 0 } vo) return;
        F<Image>("icon").Texture = SourceManager.Instance.getTextByIconName(vo.activeIcon, ActiveItem.IconFolder);
        F<Label>("title").Text = F<Label>("name").Text = vo.name;
        F<Label>("count").Text = $"次数: {ActivityCounts.Limit(vo)}";
        F<Label>("liveness/value").Text = $"{vo.activeValue}";
        F<AwardRow>("awards").Show(vo.ConsumeItem);
        // Compares the manager's SelectActiveID with the matched ID and not the id given here;
        // OpenWindow stores the selection before it sends the message.
        setAutoMatch();
        showPanel(vo);
    }

    public void showPanel(ActivitysDataItem vo)
    {
        var kind = vo.childType;
        // The team's visibility steers the rest of the method: the plain rule text shows only
        // without it, and the member list is filled only with it.
        team.Active = F("quick_join").Active = kind is Active_Type_Duoren_match or Active_Type_Duoren_Normal;
        F("rule").Active = !team.Active;
        F("difficulty").Active = kind == Active_Type_Duoren_Single;
        F("treasure").Active = kind == Active_Type_Find_TaoBao;
        F("exorcism").Active = kind == Active_Type_Find_QuMo;
        join.Active = kind is not (Active_Type_Find_QuMo or Active_Type_Find_TaoBao);
        F<Label>("rule/desc").Text = F<Label>("team/rulePanel/desc").Text = Global.showActiveDesc(vo.desc);
        F<Label>("rule/desctwo").Text = vo.desctwo;
        ShowDigs();
        F<Label>("exorcism/count").Text = $"{TaskManager.Instance.fengmo}";
        joinText.Text = kind switch
        {
            Active_Type_Duoren_Normal or Active_Type_Duoren_Single => "开始",
            Active_Type_Daily_Task or Active_Type_Guild_Task =>
                TaskManager.Instance.IsHaveTaskByType(ActivitysManager.LineOf(vo)!.Value) ? "追踪任务" : "接取任务",
            _ => "开   始",
        };
        // Has to follow the caption above, which it replaces for the kinds that have matches.
        setBtnMatchState();
        // The setter's message marks the first difficulty through updateDifficultyBtn, so each
        // showing begins with 1.
        if (kind == Active_Type_Duoren_Single) Manager.LevType = 1;
        // Comes after join.Active is set above, because UpdatePeopleList decides anew whether the
        // button shows.
        if (team.Active) UpdatePeopleList();
    }

    public void ShowDigs()
    {
        var treasure = TreasureMapManager.Instance;
        F<Label>("treasure/joins").Text = $"可使用{treasure.GetTreasurMapRMTime()}次";
        F<Label>("treasure/buys").Text = $"可购买{TreasureMapManager.TreasureTask_Buy_Times - treasure.BuyCount}次";
        F<Cost>("treasure/price").Show(eGoldType.shuijing, TreasureRules.Price);
    }

    public void UpdatePeopleList()
    {
        var teams = TeamManager.Instance;
        ViewHelper.FormatTemplate(team.Find("member"), team.Find("grid"), teams.TeamMemList, (TeamMemVo member, Node cell) =>
        {
            cell.Find("duizhang").Active = member.roleID == teams.leaderID;
            cell.Get<Label>("word/name").Text = member.name;
            cell.Get<Label>("word/level/num").Text = $"{member.lev}";
            cell.Get<Label>("word/zhandouli/num").Text = $"{member.score}";
            cell.Get<Image>("touxiang/playImg").Sprite = ViewHelper.GetStringByCareerAndSex(member.careerID, (eUseSex)member.sex);
        });
        team.Find("none").Active = teams.TeamMemList.Count == 0;
        // A player without a team keeps the button and is told on a click that he needs one; a
        // member who does not lead loses it. The call must stay limited to team kinds, or it would
        // bring back a button that showPanel has hidden.
        join.Active = teams.TeamMemList.Count == 0 || teams.BSelfLeader();
    }

    public void updateDifficultyBtn(int difficulty)
    {
        // A difficulty of 2 marks "emeng" alone, and 0 marks none.
        foreach (var (index, name) in difficulties.Index()) F($"difficulty/{name}/select").Active = index + 1 == difficulty;
    }

    /// <summary>Writes on the button whether the player is being matched. Activities without matches keep their own caption.</summary>
    public void setBtnMatchState()
    {
        if (Manager.getActivitysDataItem()?.childType is Active_Type_Duoren_match or Active_Type_Danren_match)
            joinText.Text = Manager.isMatchingActive() ? "取消匹配" : "开始匹配";
    }

    public void showOrHideRulePanel(bool show) => team.Find("rulePanel").Active = show;
    public void CloseTipsUI() => UIManager.Instance.closeWindow(DuorenActiveManager.Window);

    public void setAutoMatch()
    {
        // The old timer is cancelled even when no match is running, which is how the dots stop at
        // its end. During a match the text starts afresh without dots.
        Cancel(AddDot);
        (matching.Active, matching.Text, dots) = (Manager.isMatchingActive(), Matching, 0);
        if (matching.Active) Every(DotSeconds, DotSeconds, AddDot);
    }

    /// <summary>
    /// The count of dots runs from 1 to 5 and starts over: dots at 0 gives one, at 4 five, at 5 one
    /// again. A round takes 5 * 0.4 = 2 seconds.
    /// </summary>
    void AddDot() => matching.Text = Matching + new string('.', dots++ % MostDots + 1);
}

sealed class DuorenActiveMediator(DuorenActiveView view) : ViewMediator<DuorenActiveView>(view, MediatorName.DUOREN_ACTIVE_MEDIATOR)
{
    /// <summary>
    /// A change of the team takes a detour through updateDuorenTeamList, which answers with
    /// MSG_UPDATE_TEAM_DESC only if the selected activity is of a team kind.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_ACTIVE_DISPLAY_LEFT_DESC] = With<int>(View.DisplayLeft),
        [MSG_UPDATE_TEAMMEM_LIST] = _ => DuorenActiveManager.Instance.updateDuorenTeamList(),
        [MSG_UPDATE_TEAM_DESC] = _ => View.UpdatePeopleList(),
        [MSG_ACTIVE_CLOSE] = _ => View.CloseTipsUI(),
        [MSG_SHOW_OR_HIDE_RULE] = With<bool>(View.showOrHideRulePanel),
        [MSG_ACTIVE_SHOW_MATCHING] = _ => View.setAutoMatch(),
        [MSG_SET_MATCH_BTN_STATE] = _ => View.setBtnMatchState(),
        [MSG_UPDATE_DIFFICULTY_BTN_STATE] = With<int>(View.updateDifficultyBtn),
    };
}

sealed class BtnDuorenActiveMsg : Buttons
{
    static DuorenActiveManager Manager => DuorenActiveManager.Instance;

    /// <summary>
    /// The difficulty buttons set only LevType; their marks move when the setter's message returns
    /// to updateDifficultyBtn.
    /// </summary>
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["button2"] = () => LuaAction.sendAction(LuaAction.ACTION_ASK_QUMO, 0, 0),
        ["buy"] = BuyDig,
        ["pingfan"] = () => Manager.LevType = 1,
        ["emeng"] = () => Manager.LevType = 2,
        ["diyu"] = () => Manager.LevType = 3,
        ["btnRule"] = () => Gate.Send(MSG_SHOW_OR_HIDE_RULE, true),
        ["ruleClose"] = () => Gate.Send(MSG_SHOW_OR_HIDE_RULE, false),
        ["btn_matching"] = () => Manager.matchDuorenActive(),
        ["quick_join"] = SeekTeam,
        ["btnSure"] = () => Gate.Send(MSG_ACTIVE_AWARD_CLOSE),
    };

    /// <summary>
    /// Digs can be bought only once the free joins are used up and while the day's purchases are
    /// below their limit; each failed check shows its own message.
    /// </summary>
    static void BuyDig()
    {
        var treasure = TreasureMapManager.Instance;
        if (treasure.JoinCount < TreasureMapManager.TreasureTask_Times) ViewHelper.DisplayMessage("请用完免费次数再来吧~~");
        else if (treasure.BuyCount >= TreasureMapManager.TreasureTask_Buy_Times) ViewHelper.DisplayMessage("今日次数已耗尽!");
        else LuaAction.sendAction(LuaAction.ACTION_GET_TAOBAO_TASK, 0, 0);
    }

    static void SeekTeam()
    {
        // A teamID of 0 means no team. Such a player may go on to the platform like a leader, and
        // only a plain member is refused.
        if (CharacterPlayer.character_property.teamID != 0 && !TeamManager.Instance.BSelfLeader())
            ViewHelper.DisplayMessageLanguage("eTeam_NotIsTeamLeader");
        else TeamPlatformManager.Instance.openTeamPlatform(Manager.SelectActiveID);
    }
}
