using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The ready check before a time-space instance: every member has twenty seconds to agree.</summary>
sealed class ActivityTargetManager : Singleton<ActivityTargetManager>
{
    public const string Window = "ui_copyTarget";
    public const byte Agree = 1, Refuse = 2;
    public const int Seconds = TeamDungeonRules.SecondsToAgree;
    /// <summary>The types of the server's message, and the result that ends a check.</summary>
    const byte Opens = 0, Answers = 1, Cancelled = 2;

    /// <summary>The instance for which this player has asked as the leader of his team; 0 for none.</summary>
    public uint activityType;
    /// <summary>The server's time at which the check began; 0 while no check runs.</summary>
    public uint startTime;

    /// <summary>The team members who take part in the check, the leader first.</summary>
    public List<ActivityTargetVo> TeamTargetList { get => field = [.. field.OrderBy(member => !member.isLeader)]; set; } = [];

    public uint Elapsed => unchecked(Global.getServetTime() - startTime);

    public override void clearData()
    {
        activityType = 0;
        startTime = 0;
        TeamTargetList.Clear();
    }

    public void AskEnter()
    {
        if (activityType != 0) new ReqEnterTimeSpace(activityType).Send();
    }

    public void AskSure(byte answer) => new ReqMatchTimeSpace(answer, activityType).Send();

    public static TeamMemVo? GetRoleName(uint roleId) => TeamManager.Instance.TeamMemList.Find(member => member.roleID == roleId);

    public bool IsAllSure() => TeamTargetList.TrueForAll(member => member.stateSure != 0);

    public bool IsTimeOver()
    {
        if (Elapsed < Seconds && !IsAllSure()) return false;
        startTime = 0;
        return true;
    }

    public void openWindow()
    {
        UIManager.Instance.openWindow(Window, isCloseAll: true);
        if (TeamTargetList.Count == 0) return;
        Gate.Send(MSG_UPDATETEAMSTATE);
        Gate.Send(MSG_UPDATETIME);
    }

    public void Hear(byte type, byte result, List<(uint Role, byte State)> entries)
    {
        TeamTargetList.Clear();
        foreach (var (role, state) in entries) ActivityTargetResult(type, result, role, state);
        if (result == Cancelled) End();
        else if (type != Opens)
        {
            if (startTime == 0 || IsTimeOver()) startTime = Global.getServetTime();
            Gate.Send(MSG_UPDATETIME);
            Gate.Send(MSG_UPDATETEAMSTATE);
        }
        else if (!UIManager.Instance.isWindowOpen(Window)) openWindow();
    }

    /// <summary>Ends the check, so that the player is no longer asked.</summary>
    public void End()
    {
        TeamTargetList.Clear();
        UIManager.Instance.closeWindow(Window);
        Gate.Send(MSG_SHOWWAITTAG, false);
        startTime = 0;
    }

    void ActivityTargetResult(byte type, byte result, uint roleId, byte state)
    {
        if (GetRoleName(roleId) is not { } member) return;
        if (type == Answers && result != Cancelled)
        {
            TeamTargetList.Add(new(roleId, state, member.name, member.careerID, (byte)member.sex, member.isLeader));
            return;
        }
        string? reason = (type, state) switch
        {
            (Answers, 2) => "没有同意",
            (Answers, 3) => "所在地图无法传送至目标场景",
            (Opens, 1) => "等级不符，无法进入副本",
            (Opens, 2) => "已用完副本次数，无法进入副本",
            _ => null,
        };
        if (reason is not null) ViewHelper.DisplayMessage(member.name + reason);
    }
}

/// <param name="stateSure">The member's answer; 0 while he has not answered.</param>
sealed record ActivityTargetVo(uint roleId, byte stateSure, string name, CHARACTER_CAREER careerID, byte sex, bool isLeader);

sealed class ReqMatchTimeSpace(byte u8Agree, uint u32TargetType) : ClientRequest(eC2GType.GC_GCReqMatchTimeSpace)
{
    protected override void Write(FrameWriter w) => w.U8(u8Agree).U32(u32TargetType);
}

sealed class ReqEnterTimeSpace(uint u32TargetType) : ClientRequest(eC2GType.GC_GCReqEnterTimeSpace)
{
    protected override void Write(FrameWriter w) => w.U32(u32TargetType);
}

[ServerMessage(eG2CType.GS_GSNotifyTimeSpaceInfo)]
sealed class NotifyTimeSpaceInfo : ServerMessage
{
    byte u8Type, result;
    List<(uint Role, byte State)> entries = [];

    protected override void Read(ref FrameReader r)
    {
        (u8Type, byte count, result) = (r.U8(), r.U8(), r.U8());
        entries = r.List(count, (ref FrameReader one) => (one.U32(), one.U8()));
    }

    protected override void Apply() => ActivityTargetManager.Instance.Hear(u8Type, result, entries);
}
