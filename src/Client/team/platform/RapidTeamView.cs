/*
 * Shows the teams found for the chosen target, with buttons to apply, refresh, match, create or
 * quit. Filling the targets on opening selects one and thereby requests its teams. The answer goes
 * through TeamPlatformManager, which sends it by Gate to RapidTeamMediator, and that calls the
 * matching method of the view. Only the countdown on the refresh button is driven by Update.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>Lists the teams that look for members.</summary>
sealed class RapidTeamView : UIBase
{
    public const string Window = "ui_rapidTeam";

    [Child("targets")] Node targets = null!;
    [Child("teams/item")] Node template = null!;
    [Child("teams/grid")] Node grid = null!;
    [Child("empty")] Node empty = null!;
    [Child("refresh")] Node refresh = null!;
    [Child("single")] Node single = null!;
    [Child("createteam")] Node create = null!;
    [Child("quitteam")] Node quit = null!;
    /// <summary>
    /// The seconds last drawn on the refresh button. No real wait is -1, so the first Update draws
    /// the button.
    /// </summary>
    long shownWait = -1;

    static TeamPlatformManager Platform => TeamPlatformManager.Instance;

    public override ViewMediator Register() => new RapidTeamMediator(this);

    public override void OnOpneUI(object? args) => PlatformTargetDisplay.FillList(targets);

    public override void OnDisable()
    {
        base.OnDisable();
        // The next opening starts at the first group again.
        Platform.parentIndex = 0;
        Platform.tmpTargetID = TeamPlatformManager.NoTarget;
    }

    public override void Update() => showWaitRefresh();

    public void updateMatchFlag()
    {
        foreach (var group in targets.Find("grid").All<PlatformTargetDisplay>()) group.updateMatchFlag();
    }

    public void updateTeamBtn()
    {
        (create.Active, quit.Active) = (!TeamManager.InTeam, TeamManager.InTeam);
        // A confirmed target belongs to a team; forgetting it keeps TeamTarget from reporting it
        // for a player who has none.
        if (!TeamManager.InTeam) Platform._selectType = TeamPlatformManager.NoTarget;
    }

    /// <summary>
    /// The caption follows the chosen target, not the team's own one, so it can change with each
    /// click in the list.
    /// </summary>
    public void updateMatchState() => TeamWidgets.ShowButton(single,
        TeamWidgets.MatchCaption(Platform.GetMatchStatue() == TeamPlatformManager.Matching), !TeamManager.InTeam || TeamManager.Instance.BSelfLeader());

    public void updateTeamList(byte target, List<List<PlatformTeamMem>>? teams)
    {
        // A late answer for a target that was left is not drawn. The manager keeps it and sends it
        // again once that target is chosen.
        if (target != Platform.tmpTargetID) return;
        empty.Active = teams is null;
        ViewHelper.FormatTemplate(template, grid, teams ?? [], (List<PlatformTeamMem> team, Node cell) => ShowTeam(target, team, cell));
    }

    public void showWaitRefresh()
    {
        // The cast keeps the subtraction signed: 15 seconds after a refresh it gives -5, which
        // becomes 0, whereas uint would wrap round to a huge wait. After 3 seconds, 7 remain.
        long wait = Math.Max(TeamPlatformManager.RefreshSeconds - (long)Platform.getLastRefreshDis(), 0);
        // Runs on every frame, so the button is touched only when the number of seconds changes.
        if (wait != shownWait) TeamWidgets.ShowButton(refresh, wait > 0 ? $"等待刷新({wait}s)" : "刷新列表", wait == 0);
        shownWait = wait;
    }

    static void ShowTeam(byte target, List<PlatformTeamMem> team, Node cell)
    {
        var leader = team.FindLast(member => member.isLeader);
        // A team in which no member is marked as leader is hidden, since name, picture and
        // application all need him.
        cell.Active = leader is not null;
        if (leader is null) return;
        // In the list of all targets each team has its own, taken from its leader; otherwise the
        // target of the list holds. An unknown target shows the row of AnyTarget.
        var row = TeamPlatformManager.RowOrAny(target == TeamPlatformManager.AnyTarget ? leader.teamType : target);
        cell.Get<Label>("active/activename").Text = row?.name ?? "";
        // Without the cast, integer division would show 0 for every team that is not full.
        cell.Get<Slider>("active/jindu").Value = (float)team.Count / TeamManager.FULL_TEAM;
        cell.Get<Label>("active/jindu/count").Text = $"({team.Count}/{TeamManager.FULL_TEAM})";
        cell.Get<PlayerHead>("leader/Sprite_Head").Show(leader.careerID, (eUseSex)leader.sex, leader.lev);
        cell.Get<Label>("leader/name").Text = leader.name;
        cell.Get<Label>("leader/FightLabel").Text = $"战力 {leader.powerBattle}";
        var apply = cell.Find("applyteam");
        TeamWidgets.ShowButton(apply, "申请", !TeamManager.InTeam);
        apply.Events.Click = _ => TeamManager.Instance.applyTeam(leader.roleID, Platform.tmpTargetID, 0, 0);
    }
}

sealed class RapidTeamMediator(RapidTeamView view) : ViewMediator<RapidTeamView>(view, MediatorName.RAPID_TEAM_MEDIATOR)
{
    /// <summary>
    /// The target of a team list arrives as text in NotificationType and is turned back into a
    /// number. A message without a list yields null, which shows the note that there are no teams.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_UPDATE_TEAMLIST] = teams => View.updateTeamList((byte)Cells.Int(NotificationType!), teams as List<List<PlatformTeamMem>>),
        [MSG_TEAM_MATCH_REFRESH_TARGE] = _ => View.showWaitRefresh(),
        [MSG_TEAM_MATCH_SELECT_TARGE] = marksToo =>
        {
            View.updateMatchState();
            View.updateTeamBtn();
            // Answers from the server send true. A click on a target sends false, as showList
            // renews the marks of the groups itself.
            if (marksToo is true) View.updateMatchFlag();
        },
    };
}
