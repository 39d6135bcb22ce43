/*
 * Draws the two windows for team dungeons and handles their clicks: a list of waiting teams for a
 * player without a team, and a member window for a player who has one. DungeonManager holds the
 * data and announces changes by notification; each window's mediator passes them to its view,
 * which redraws from the manager's state. Buttons either send a notification or call the manager
 * directly. The list window watches the member list in every update and gives way to the member
 * window once a team appears.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The left half of both windows for team dungeons: a dungeon with its boss, its level and its items.</summary>
abstract class DungeonWindow : UIBase
{
    const int ItemSlots = 4;

    [Child("left/left_top/monName")] Label _bossName = null!;
    [Child("left/left_bg/bossIcon")] Image _bossIcon = null!;
    [Child("left/left_top/levelNum")] Label _needLevel = null!;
    [Child("left/left_top/passNum")] Label _passNum = null!;
    [Child("left/left_jiantou/prev_dungeon")] Node _prevDungeon = null!;
    [Child("left/left_jiantou/next_dungeon")] Node _nextDungeon = null!;

    protected static DungeonManager Dungeons => DungeonManager.Instance;

    /// <summary>
    /// Runs on MSG_UPDATE_DUNGEON. The manager sets CurrentDungeonBtnCanUse just before it sends
    /// that message, so the flag read here belongs to the dungeon in the preview.
    /// </summary>
    public virtual void UpdateDungeon(DungeonPreview preview)
    {
        var map = preview.Map;
        (_bossName.Text, _bossIcon.Texture) = (map.name, GatePictures.Of(map.icon));
        _passNum.Text = $"{preview.PassNum}/{TeamDungeonRules.PassesPerDay}";
        // The colour tag turns the required level red when the player's level is too low, and
        // leaves it white otherwise.
        _needLevel.Text = $"[{(Dungeons.CurrentDungeonBtnCanUse ? "ffffff" : "ff0000")}]{map.nEnterLevel}";
        (_prevDungeon.Active, _nextDungeon.Active) = (Dungeons.CanShowPrevBtn, Dungeons.CanShowNextBtn);
        // Slots are named from 1 but items are indexed from 0. With two items, item1 and item2 are
        // filled and the other two are hidden; items after the fourth are not shown.
        for (int i = 0; i < ItemSlots; i++)
        {
            var cell = F<ItemCell>($"left/item/item{i + 1}");
            cell.Active = i < preview.Items.Count;
            if (cell.Active) cell.Show(preview.Items[i].id);
        }
    }
}

/// <summary>The window for a player without a team. It lists the teams that wait for a dungeon.</summary>
sealed class DungeonView : DungeonWindow
{
    const float HEIGHT = -98.5f;

    [Child("right_bg/teamlist/dragobj/right_duiwu")] Node _teamTemplate = null!;
    [Child("right_bg/teamlist/dragobj/rows")] Node rows = null!;
    [Child("Btn/create_team")] HitBox _createTeam = null!;
    [Child("Btn/quick_join")] HitBox _quickJoin = null!;

    /// <summary>True once the client has no team for the player. After he has left his team, the client still has it until the server
    /// agrees.</summary>
    bool wasAlone;

    public override ViewMediator Register() => new DungeonMediator(this);

    /// <summary>When the player has formed or joined a team, the window of his team replaces this one.</summary>
    public override void Update()
    {
        // The flag must be set before a team counts as new. Otherwise, a player who has just left
        // would be sent back at once, because his old members are still listed. ShowOwnTeam closes
        // this window through SelectDungeon.
        if (Dungeons.DungeonVo.PeopleList.Count == 0) wasAlone = true;
        else if (wasAlone) Dungeons.ShowOwnTeam();
    }

    public override void UpdateDungeon(DungeonPreview preview)
    {
        base.UpdateDungeon(preview);
        // Both buttons follow the level check, so browsing to the dungeon one step above the
        // player's reach disables them.
        _createTeam.Enabled = _quickJoin.Enabled = Dungeons.CurrentDungeonBtnCanUse;
    }

    /// <summary>
    /// RefreshDungeon updates the dungeon before it sends the team list message, so btnCanUse
    /// already fits the shown dungeon when the rows are built.
    /// </summary>
    public void UpdateTeamList(List<DungeonTeamInfo> teams, bool btnCanUse)
    {
        F("right_bg/none").Active = teams.Count == 0;
        ViewHelper.FormatTemplate(_teamTemplate, rows, teams, (DungeonTeamInfo team, int index, Node row) =>
        {
            // The negative height stacks the rows downwards: the third row, index 2, stands at
            // -197.
            row.LocalPosition = new(0, index * HEIGHT, 0);
            // This label is also where the join button gets its team: BtnDungeonMsg.Join parses
            // the text back to a number, so it must hold the bare id.
            row.Get<Label>("join_team/Teamid").Text = $"{team.teamId}";
            (row.Get<Label>("word/name").Text, row.Get<Label>("word/num").Text) = (team.name, $"{team.playerNum}/{TeamDungeonRules.TeamSize}");
            row.Get<HitBox>("join_team").Enabled = btnCanUse;
        });
    }
}

sealed class DungeonMediator(DungeonView view) : ViewMediator<DungeonView>(view, MediatorName.DUNGEON_MEDIATOR)
{
    static DungeonManager Dungeons => DungeonManager.Instance;

    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_OPEN_DUNGEON] = _ => Dungeons.ShowDungeonView(),
        [MSG_UPDATE_DUNGEON] = With<DungeonPreview>(View.UpdateDungeon),
        [MSG_UPDATE_TEAM_LIST] = _ => View.UpdateTeamList(Dungeons.DungeonVo.DungeonTeamList, Dungeons.CurrentDungeonBtnCanUse),
        [MSG_CREATE_TEAM] = _ => Dungeons.AskCreateTeam(),
        [MSG_JOIN_TEAM] = With<uint>(Dungeons.AskAddTeam),
        [MSG_SELECT_DUNGEON] = With<int>(Dungeons.SelectDungeon),
        [MSG_CLOSE_UI] = _ => UIManager.Instance.closeWindow(DungeonManager.InfoWindow),
    };
}

/// <summary>The window for a player in a team: its members, and the seconds until the team sets out.</summary>
sealed class DungeonInfoView : DungeonWindow
{
    [Child("cd")] Node _cd = null!;
    [Child("members/member")] Node template = null!;
    [Child("members/grid")] Node grid = null!;
    [Child("Btn")] Node buttons = null!;

    public override ViewMediator Register() => new DungeonInfoMediator(this);

    public void ShowMembers()
    {
        ViewHelper.FormatTemplate(template, grid, Dungeons.DungeonVo.PeopleList, (PeopleInfo member, Node row) =>
        {
            row.Get<Image>("head").Sprite = ViewHelper.GetStringByCareerAndSex(member.career, (eUseSex)member.gender);
            row.Get<Label>("name").Text = member.name;
            row.Get<Label>("power").Text = ViewHelper.FormatLanguage("dungeon_member", member.level, member.battlePower);
            row.Find("leader").Active = member.leader;
        });
        // Only the leader gets these buttons. A call to setLeader changes just the data; the
        // buttons follow when UpdateDungeonPeopleList next sends its message.
        buttons.Find("start_battle").Active = buttons.Find("recruit").Active = TeamManager.Instance.BSelfLeader();
    }

    /// <summary>
    /// Hides the buttons for the countdown, so the player can no longer leave, recruit or start
    /// from here.
    /// </summary>
    public void ShowCD()
    {
        (_cd.Active, buttons.Active) = (true, false);
        Run(ColdDown(_cd.Get<Label>("time")));
    }

    static IEnumerator ColdDown(Label label)
    {
        // With three seconds to start, the label shows 3, 2 and 1 for a second each. Zero is not
        // shown; the window closes instead, and no request is sent from here.
        for (int left = TeamDungeonRules.SecondsToStart; left > 0; left--)
        {
            label.Text = $"{left}";
            yield return Wait.Seconds(1);
        }
        UIManager.Instance.closeWindow(DungeonManager.InfoWindow);
    }
}

sealed class DungeonInfoMediator(DungeonInfoView view) : ViewMediator<DungeonInfoView>(view, MediatorName.DUNGEONINFO_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_UPDATE_DUNGEON] = With<DungeonPreview>(View.UpdateDungeon),
        [MSG_UPDATE_DUNGEON_PEOPLE_LIST] = _ => View.ShowMembers(),
        [MSG_LEAVE_TEAM] = _ => LeaveTeam(),
        [MSG_SHOW_CD] = _ => View.ShowCD(),
        [MSG_CLOSE_TEAM] = _ => Close(),
        [MSG_CLOSE_UI] = _ => Close(),
    };

    static void Close() => UIManager.Instance.closeWindow(DungeonManager.InfoWindow);

    static void LeaveTeam()
    {
        DungeonManager.AskLeaveTeam();
        // Does not wait for the server's answer. ShowDungeonViewByView is used because
        // ShowDungeonView opens nothing while the member list still has entries.
        DungeonManager.Instance.ShowDungeonViewByView();
    }
}

/// <summary>The buttons of both windows for team dungeons, and of the window after a death there.</summary>
sealed class BtnDungeonMsg : Buttons
{
    static DungeonManager Dungeons => DungeonManager.Instance;

    /// <summary>
    /// Browse checks the ends of the list itself, so the arrow buttons need no check here. Recruit
    /// and start act on whichever dungeon is shown at the time of the click.
    /// </summary>
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["open_dungeon"] = () => Gate.Send(MSG_OPEN_DUNGEON),
        ["close_dungeon"] = Dungeons.CloseDungeonUI,
        ["quick_join"] = () => Gate.Send(MSG_CREATE_TEAM),
        ["join_team"] = Join,
        ["prev_dungeon"] = () => Dungeons.Browse(-1),
        ["next_dungeon"] = () => Dungeons.Browse(1),
        ["recruit"] = () => Dungeons.AskFor(DungeonActions.Recruit),
        ["start_battle"] = () => Dungeons.AskFor(DungeonActions.StartTeam),
        ["leave_team"] = () => Gate.Send(MSG_LEAVE_TEAM),
        ["close_Team"] = () => Gate.Send(MSG_CLOSE_TEAM),
        ["btnRevive"] = () => Gate.Send(MSG_DUNGEON_BUY_REVIVE),
        ["btnRet"] = Dungeons.BackCity,
    };

    void Join()
    {
        // The id comes from the label that UpdateTeamList filled in this row. Text that is not an
        // unsigned number sends nothing.
        if (uint.TryParse(Node.Get<Label>("Teamid").Text, out uint team)) Gate.Send(MSG_JOIN_TEAM, team);
    }
}

/// <summary>The buttons of the main window that lead to dungeons.</summary>
sealed class BtnClickTop : Component
{
    public override void OnClick()
    {
        // The node's name selects the action, so renaming a button in the layout sends it to the
        // default message.
        switch (Node.Name)
        {
            // Keeps this button silent; without the case it would show the wait_open message.
            case "divine": break;
            case "copy": RaidManager.Instance.openCopyMap(); break;
            // Open decides between the two windows: the team list, or the member window if the
            // player has a team.
            case "dragonTreasure": DungeonManager.Instance.Open(); break;
            default: ViewHelper.DisplayMessageLanguage("wait_open"); break;
        }
    }
}
