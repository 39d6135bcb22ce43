/*
 * Keeps the team's state in step in the places that hold it: TeamMemList and leaderID here, the
 * people list of the dungeon manager, and the team id and host flag on Me. SetTeam replaces the
 * whole team, OnJoined adds or renews one member, and teamMemOperate takes the other changes,
 * picks a handler by Op and then sorts and announces the list. The handlers return the line for
 * the team chat, or null for none. outTeamType must be set before a quit is handled, as it decides
 * between the texts for leaving and for expulsion.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

enum Op { kickOut, quit, leaderChange, join, onLine }

// Updates the team when players join or leave it, and when the leader changes.
partial class TeamManager
{
    const int Left = 0, Expelled = 1;

    /// <summary>Why the last member to leave is gone: he has left by himself, or was expelled.</summary>
    public int outTeamType;

    static DungeonManager Dungeons => DungeonManager.Instance;
    static TeamPlatformManager Platform => TeamPlatformManager.Instance;

    /// <summary>Takes over a whole team: the one that the server has sent, or a new one in which the player is alone.</summary>
    public void SetTeam(uint teamId, uint leader, List<PeopleInfo> people)
    {
        Me.teamID = BattleMultiPlay.GetInstance().m_un32TeamID = teamId;
        foreach (var one in people)
        {
            // The flag is derived from the leader argument, so whatever the records carried is
            // overwritten before they are converted below.
            one.leader = one.id == leader;
            if (one.id == MyId) Me.setHostComputer(one.leader);
        }
        Dungeons.DungeonVo.PeopleList = people;
        leaderID = leader;
        TeamMemList = people.ConvertAll(TeamMemVo.tempMem);
        // Comes after the team id is set, as only team mates see hidden figures.
        ShowHiddenMates();
    }

    public void OnCreated(uint teamId)
    {
        SetTeam(teamId, MyId, [PeopleInfo.OfPlayerAsLeader()]);
        updateTeamList();
        TaskManager.Instance.TaskHelp();
        ChenghaoManager.ChanagTeamSprite(MyId, true);
        AddChatLine(MyId, "您成为了队长");
        ViewHelper.DisplayMessage(ViewHelper.FormatLanguage("eTeam_creatTeam", Me.nick_name));
        Platform.autoSearchGo(false);
    }

    /// <summary>Adds a new member. If he is a member already, he has changed his name, and only his record is replaced.</summary>
    public void OnJoined(PeopleInfo people)
    {
        // Must be read before TeamMemUpdate, which adds the member and would make him look known.
        bool isNew = GetTeamMemIndex(people.id) < 0;
        people.leader = people.id == leaderID;
        TeamMemUpdate(TeamMemVo.tempMem(people));
        Dungeons.DungeonVo.PeopleUpdate(people);
        Dungeons.UpdateDungeonPeopleList();
        clearApplier(people.id);
        Gate.Send(MSG_UPDATE_TEAMMEM_LIST);
        Gate.Send(MSG_TEAM_MATCH_SELECT_TARGE);
        Platform.requestTeamMachingList(false);
        if (isNew) AddChatLine(people.id, $"{people.name}加入了队伍");
    }

    public void TeamMemUpdate(TeamMemVo member)
    {
        if (GetTeamMemIndex(member.roleID) is >= 0 and var index)
        {
            // The follow state is carried over from the old record, so that a renewed one does not
            // make a follower look as if he had stopped.
            member.followState = TeamMemList[index].followState;
            TeamMemList[index] = member;
        }
        else TeamMemList.Add(member);
    }

    public void RefrashBlood(uint id, int hp, int maxHp) => (GetTeamMem(id).hp, GetTeamMem(id).maxHP) = (hp, maxHp);

    public void RegsiterEvent() => EDispatcher.GetInstance().PlayerProperty += UpdateTeamInfoOfMine;
    public void RemoveEvent() => EDispatcher.GetInstance().PlayerProperty -= UpdateTeamInfoOfMine;

    public void UpdateTeamInfoOfMine()
    {
        var (mine, now) = (GetTeamMem(MyId), (Me.getLevel(), (uint)Me.getFightPower()));
        // A roleID of 0 means that the player has no record in the team. If level and fight power
        // are unchanged, nothing is sent, so other property changes do not refresh the list.
        if (mine.roleID == 0 || (mine.lev, mine.score) == now) return;
        (mine.lev, mine.score) = now;
        Gate.Send(MSG_UPDATE_TEAMMEM_LIST);
    }

    public void updateTeamList()
    {
        sortList();
        // The list is sorted even while the player has no figure; only the notice is skipped then.
        if (CharacterPlayer.sPlayerMe.Exists) Gate.Send(MSG_UPDATE_TEAMMEM_LIST);
    }

    public void sortList()
    {
        // Index 0 (already first) and -1 (no leader) both leave the list alone. Otherwise two
        // entries swap places: A, B, C with C as leader becomes C, B, A.
        if (TeamMemList.FindIndex(member => member.isLeader) is > 0 and var index)
            (TeamMemList[0], TeamMemList[index]) = (TeamMemList[index], TeamMemList[0]);
    }

    public void updateTeamFlag(uint roleID, uint teamID)
    {
        // The player's own team id lives on Me. Another player's is set only if his figure is
        // found, and is otherwise skipped.
        if (roleID == MyId) Me.teamID = teamID;
        else PlayerManager.Instance.getPlayerOther((int)roleID)?.GetProperty()?.teamID = teamID;
        ShowHiddenMates();
    }

    /// <summary>Draws the figures of hidden players anew: only their team mates can see them.</summary>
    static void ShowHiddenMates()
    {
        foreach (var player in PlayerManager.Instance.player_other_list.Where(one => one.Exists && one.HasBuff(BUFF_TYPE.BT_HIDING)))
            player.HaveHideBuff(true);
    }

    /// <param name="value1">The role of the member. If the leader changes, the former leader.</param>
    /// <param name="value2">The result of a removal, the role of the new leader, or 1 if the member has come online.</param>
    public void teamMemOperate(Op type, uint value1, uint value2)
    {
        // The cast turns large results negative: 4294967295 becomes -1, which counts as a failed
        // removal, so nobody is dropped. Op.onLine yields no chat line and is handled after the
        // switch.
        string? line = type switch
        {
            Op.kickOut when (int)value2 >= 0 => Drop(value1, Op.kickOut, "被请离了队伍"),
            Op.quit when value1 == MyId => LeaveTeam(),
            Op.quit => outTeamType == Expelled ? Drop(value1, Op.kickOut, "被请离队伍") : Drop(value1, Op.quit, "离开了队伍"),
            Op.leaderChange => changeleader(value2, value1),
            _ => null,
        };
        if (type == Op.onLine) updateTeamMemState(value1, value2 == 1);
        updateTeamList();
        if (type != Op.quit || value1 == MyId) Platform.teamMemOperate(type);
        if (line is not null) AddChatLine(type == Op.leaderChange ? value2 : value1, line);
    }

    public static void AddChatLine(uint about, string text) => TalkManager.Instance.AddContentInLua((int)about, EChatChanel.eChatChannel_Team, text);

    string CalledInChat(uint id) => id == MyId ? "您" : GetTeamMem(id).name;

    /// <summary>Removes a member and returns the line for the chat; null if the role was no member.</summary>
    string? Drop(uint id, Op type, string words)
    {
        // The chat line and the message need the member's name, so both are made before his record
        // is removed.
        string? line = GetTeamMemIndex(id) >= 0 ? CalledInChat(id) + words : null;
        if (line is not null) ChangeTeamMessage(GetTeamMem(id), type);
        TeamMemList.RemoveAll(member => member.roleID == id);
        Dungeons.removeMem(id);
        return line;
    }

    string? LeaveTeam()
    {
        // Cleared first, so that SetFollowState below finds no record of the player and writes no
        // line about him into the chat.
        TeamMemList.Clear();
        // Other values of outTeamType clear the team just the same, but give neither a message nor
        // a chat line.
        if (outTeamType is Left or Expelled)
            ViewHelper.DisplayMessage(ViewHelper.FormatLanguage(outTeamType == Left ? "eTeam_Member_Quit" : "eTeam_Player_KickOut", "您"));
        Dungeons.DungeonVo.PeopleList.Clear();
        Me.setHostComputer(false);
        Me.teamID = 0;
        leaderID = 0;
        followedBefore = 0;
        AutoPlay.Part();
        ShowHiddenMates();
        SetFollowState(MyId, TeamFollowState.TFS_NONE, false);
        // A follow question that is still open belongs to the team just left.
        DialogManager.Instance.Withdraw(eDialogSureType.eTeamFollowSure);
        if (TaskManager.Instance.clearAllTaskByType(TaskType.TaskType_QuMo)) TaskFollowListView.Instance?.updateTask(true);
        Platform.clearAllPlatformMatch();
        Gate.Send(MSG_TEAM_MATCH_SELECT_TARGE, true);
        Platform.ForgetChoice();
        ActivityTargetManager.Instance.End();
        return outTeamType switch { Left => "您离开队伍", Expelled => "您被请离队伍", _ => null };
    }

    string changeleader(uint leader, uint before)
    {
        // Read before SetFollowState takes the follower buff away. AskToFollowNewLeader needs the
        // old answer to choose what happens if the player does not reply.
        bool hasFollowed = BFollowState(false);
        leaderID = leader;
        (GetTeamMem(before).isLeader, GetTeamMem(leader).isLeader) = (false, true);
        if (GetTeamMemIndex(leader) >= 0) ChangeTeamMessage(GetTeamMem(leader), Op.leaderChange);
        Dungeons.setLeader(leader, true);
        Dungeons.setLeader(before, false);
        Me.setHostComputer(leader == MyId);
        Dungeons.UpdateDungeonPeopleList();
        SetFollowState(0, TeamFollowState.TFS_NONE, false);
        AskToFollowNewLeader(hasFollowed, before);
        return CalledInChat(leader) + "被任命为队长";
    }

    void updateTeamMemState(uint id, bool online)
    {
        // Set before ChangeTeamMessage, which reads it to choose between the online and the
        // offline text.
        GetTeamMem(id).onLineState = online;
        if (GetTeamMemIndex(id) >= 0) ChangeTeamMessage(GetTeamMem(id), Op.onLine);
        Dungeons.setOnlineState(id, online ? (byte)1 : (byte)0);
        Dungeons.UpdateDungeonPeopleList();
    }

    static void ChangeTeamMessage(TeamMemVo member, Op type)
    {
        // Runs even when the player's own online change returns below without a message.
        Platform.requestTeamMachingList(false);
        bool own = member.roleID == MyId;
        if (own && type == Op.onLine) return;
        string key = type switch
        {
            Op.kickOut => "eTeam_Player_KickOut",
            Op.quit => "eTeam_Member_Quit",
            Op.leaderChange => "eTeam_Change_Leader",
            Op.join => "eTeam_Player_Jion",
            _ => member.onLineState ? "eTeam_Member_OnLine" : "eTeam_Member_LeaveLine",
        };
        ViewHelper.DisplayMessage(ViewHelper.FormatLanguage(key, ColorConst.Format(ColorConst.Color_Red, own ? "你" : member.name)));
    }
}
