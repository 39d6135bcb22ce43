/*
 * Turns the server's messages about teams into changes of the client's state. In each class Read
 * takes the fields off the frame in the order they were sent, and Apply then acts on them. Apply
 * mostly hands them to TeamManager, which owns the member and applicant lists. Some messages also
 * change the dungeon's list of people, a role's team sprite or a figure in sight. Windows learn of
 * a change through Gate, so a notification has to follow the change it reports.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>Brings the player's whole team.</summary>
[ServerMessage(eG2CType.GSNotifyTeamInfo)]
sealed class GSNotifyTeamInfo : ServerMessage
{
    uint teamId, leader;
    List<PeopleInfo> people = [];

    /// <summary>
    /// Operands are evaluated from left to right, which gives the order on the wire: team, leader,
    /// a 16-bit count, then that many members. The leader comes only as an ID, as ReadMember sets
    /// no leader flag.
    /// </summary>
    protected override void Read(ref FrameReader r) => (teamId, leader, people) = (r.U32(), r.U32(), r.List(r.U16(), PeopleInfo.ReadMember));

    protected override void Apply()
    {
        var team = TeamManager.Instance;
        team.SetTeam(teamId, leader, people);
        // Before the player is in the game, the join is only noted in JoinTeamFlag instead of
        // being carried out.
        if (Global.m_bInGame) team.JoinInNewTeam();
        else team.JoinTeamFlag = true;
        team.updateTeamList();
    }
}

[ServerMessage(eG2CType.G2C_NotifyCreateTeamResult)]
sealed class NotifyCreateTeamResult : ServerMessage
{
    int result;
    uint teamId;

    protected override void Read(ref FrameReader r) => (result, teamId) = (r.I32(), r.U32());

    protected override void Apply()
    {
        // The dungeon's list is emptied whatever the result, but only a result of 0 or more counts
        // as a created team.
        DungeonManager.Instance.DungeonVo.PeopleList.Clear();
        if (result >= 0) TeamManager.Instance.OnCreated(teamId);
    }
}

[ServerMessage(eG2CType.G2C_NotifyAddTeamMemberInfo)]
sealed class NotifyAddTeamMemberInfo : ServerMessage
{
    PeopleInfo people = null!;

    protected override void Read(ref FrameReader r) => people = PeopleInfo.ReadMember(ref r);

    protected override void Apply() => TeamManager.Instance.OnJoined(people);
}

[ServerMessage(eG2CType.G2C_NotifyTeamTransInvite)]
sealed class NotifyTeamTransInvite : ServerMessage
{
    uint invitee, guild, inviter;
    string name = "";

    protected override void Read(ref FrameReader r)
    {
        invitee = r.U32();
        guild = r.U32();
        inviter = r.U32();
        name = r.Text(Global.NameLength);
    }

    /// <summary>
    /// responsesTeamInvite drops an invitation meant for another role. Depending on the player's
    /// settings it refuses one from outside his guild or accepts at once; otherwise it asks him.
    /// </summary>
    protected override void Apply() => TeamManager.Instance.responsesTeamInvite(invitee, guild, inviter, name);
}

[ServerMessage(eG2CType.G2C_NotifyTeamTransApple)]
sealed class NotifyTeamTransApply : ServerMessage
{
    uint applicant;

    protected override void Read(ref FrameReader r) => applicant = r.U32();

    /// <summary>
    /// The message brings only the applicant's role ID. His name, level and looks come with
    /// NotifyTeamApplyListRes.
    /// </summary>
    protected override void Apply()
    {
        TeamManager.Instance.teamApplyFlag = true;
        Gate.Send(MSG_SHOW_APPLY_FLAG);
        OnHookSettingManager.Instance.ApplyInfoShow(applicant);
    }
}

[ServerMessage(eG2CType.G2C_NotifyTeamAppleListRes)]
sealed class NotifyTeamApplyListRes : ServerMessage
{
    List<PeopleInfo> applicants = [];

    protected override void Read(ref FrameReader r) => applicants = r.List(r.U16(), PeopleInfo.ReadApplicant);

    protected override void Apply()
    {
        // Replaces the whole list; an empty one also lowers teamApplyFlag.
        TeamManager.Instance.updateApplyList(applicants.ConvertAll(TeamMemVo.tempMem));
        // updateApplyList sends nothing itself for a list with applicants, so the windows are told
        // here.
        Gate.Send(MSG_UPDATE_APPLYLIST);
    }
}

[ServerMessage(eG2CType.G2C_TeamAppleClrRes)]
sealed class TeamApplyClrRes : ServerMessage
{
    int result;

    protected override void Read(ref FrameReader r) => result = r.I32();

    protected override void Apply()
    {
        // The client's list is emptied only once the server reports success; null stands for an
        // empty list.
        if (result >= 0) TeamManager.Instance.updateApplyList(null);
    }
}

[ServerMessage(eG2CType.G2C_TeamKickOutRes)]
sealed class TeamKickOutRes : ServerMessage
{
    uint result, role;

    protected override void Read(ref FrameReader r) => (result, role) = (r.U32(), r.U32());

    /// <summary>
    /// This result is unsigned and is passed on unjudged, so a test for a negative value would
    /// never hold here.
    /// </summary>
    protected override void Apply() => TeamManager.Instance.teamMemOperate(Op.kickOut, role, result);
}

[ServerMessage(eG2CType.G2C_TeamQuitTeam)]
sealed class TeamQuitTeam : ServerMessage
{
    uint role;
    int reason;

    protected override void Read(ref FrameReader r) => (role, reason) = (r.U32(), r.I32());

    protected override void Apply()
    {
        // Set first, so that the reason is already in place while teamMemOperate runs.
        TeamManager.Instance.outTeamType = reason;
        TeamManager.Instance.teamMemOperate(Op.quit, role, 0);
        ChenghaoManager.ChanagTeamSprite(role, false);
    }
}

[ServerMessage(eG2CType.G2C_TeamLeaderUpdate)]
sealed class TeamLeaderUpdate : ServerMessage
{
    uint before, leader;

    protected override void Read(ref FrameReader r) => (before, leader) = (r.U32(), r.U32());

    protected override void Apply()
    {
        // For this operation the second argument is the former leader and the third the new one:
        // if role 5 hands over to role 7, they are 5 and 7. The sprite is then taken from 5 before
        // it is given to 7.
        TeamManager.Instance.teamMemOperate(Op.leaderChange, before, leader);
        ChenghaoManager.ChanagTeamSprite(before, false);
        ChenghaoManager.ChanagTeamSprite(leader, true);
    }
}

/// <summary>The player himself or another one in sight has joined or left a team, or his team has a new leader.</summary>
[ServerMessage(eG2CType.G2C_TeamShow)]
sealed class TeamShow : ServerMessage
{
    uint role, teamId;
    bool leads;

    protected override void Read(ref FrameReader r) => (role, teamId, leads) = (r.U32(), r.U32(), r.Bool());

    protected override void Apply()
    {
        TeamManager.Instance.updateTeamFlag(role, teamId);
        // The role's application is dropped whatever the team ID says.
        TeamManager.Instance.TeamApply.RemoveAll(applicant => applicant.roleID == role);
        ChenghaoManager.ChanagTeamSprite(role, leads);
    }
}

[ServerMessage(eG2CType.G2C_TeamMemberChangeState)]
sealed class TeamMemberChangeState : ServerMessage
{
    uint role;
    bool online;

    protected override void Read(ref FrameReader r) => (role, online) = (r.U32(), r.Bool());

    /// <summary>
    /// The third argument of teamMemOperate is a number whose meaning depends on the operation, so
    /// the online state is passed as 1 or 0.
    /// </summary>
    protected override void Apply() => TeamManager.Instance.teamMemOperate(Op.onLine, role, online ? 1u : 0);
}

/// <summary>A member of the team has changed his clothes.</summary>
[ServerMessage(eG2CType.GSNotifyTeamDisplayInfo)]
sealed class TeamDisplayInfo : ServerMessage
{
    uint role, value;
    byte part;
    ulong colour;

    protected override void Read(ref FrameReader r)
    {
        role = r.U32();
        part = r.U8();
        value = r.U32();
        // The colour is sent for every part and must be read, though only fashion and hair use it.
        colour = r.U64();
    }

    protected override void Apply()
    {
        const byte weapon = 0, coat = 1, fashion = 2, hair = 3;
        // For a role that is no member this is a fresh empty record, so the changes below touch
        // nothing that is kept.
        var member = TeamManager.Instance.GetTeamMem(role);
        if (part == weapon) member.weaponId = value;
        else if (part == coat) member.coatId = value;
        else if (part == fashion) (member.fashionId, member.fashionClothColor) = (value, colour);
        else if (part == hair) (member.hairTypeID, member.fashionHairColor) = (value, colour);
        Gate.Send(MSG_UPDATE_TEAMMEM_LIST);
    }
}

/// <summary>A member has gained a level.</summary>
[ServerMessage(eG2CType.GS_GCNotifyPetPointEX)]
sealed class NotifyTeamFollowUpdateLevel : ServerMessage
{
    uint role, hp, mp, maxHP, maxMP;
    ushort level;

    protected override void Read(ref FrameReader r)
    {
        role = r.U32();
        level = r.U16();
        hp = r.U32();
        mp = r.U32();
        maxHP = r.U32();
        maxMP = r.U32();
    }

    /// <summary>
    /// The same values may be held in three places: the figure in sight, the team's record and the
    /// dungeon's record. Each is updated by itself, as any of them can be absent.
    /// </summary>
    protected override void Apply()
    {
        if (PlayerManager.Instance.getPlayerOtherAndMe((int)role)?.GetProperty() is { } figure)
        {
            figure.setHP((int)hp);
            figure.setMP((int)mp);
            figure.setHPMax((int)maxHP);
            figure.setMPMax((int)maxMP);
            figure.setLevel(level);
        }
        TeamManager.Instance.GetTeamMem(role).lev = level;
        TeamManager.Instance.RefrashBlood(role, (int)hp, (int)maxHP);
        if (DungeonManager.Instance.DungeonVo.PeopleList.Find(one => one.id == role) is { } people)
        {
            people.level = level;
            people.hp = hp;
            people.mp = mp;
            people.maxHP = maxHP;
            people.maxMP = maxMP;
        }
        // Returns at once unless the role has an application in the list; removing the last one
        // also lowers teamApplyFlag.
        TeamManager.Instance.clearApplier(role);
        // The side panel redraws its rows from the records, so both notifications come after the
        // changes above.
        Gate.Send(MSG_TEAM_UPDATE_TEM_BLOOD, role);
        Gate.Send(MSG_UPDATE_TEAMMEM_LIST);
    }
}
