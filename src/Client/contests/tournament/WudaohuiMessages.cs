/*
 * Turns five server messages about the tournament into state of the shared
 * WudaohuiManager.instance, and from there into something on the screen. In each class Read takes
 * the fields in wire order, and Apply hands them to the manager before it opens or refreshes a
 * view or sends a notice through Gate. That order matters: the result and combat views receive no
 * arguments and read the manager instead.
 */
using static Qinglan.WudaohuiManager;

namespace Qinglan;

/// <summary>One of the tournament's rankings. Each of its modes has three of them, for different levels of the players.</summary>
[ServerMessage(eG2CType.s2c_475_receiveWudaohuiRankData)]
sealed class S2C_475_ReseiveWudaohuiRankData : ServerMessage
{
    /// <summary>
    /// Categories 13 to 15 belong to the teams' mode and 16 to 18 to the race. Apply tells the
    /// modes apart by comparing with FirstOfRace alone, so the two ranges must stay adjacent and in
    /// this order.
    /// </summary>
    const byte FirstOfTeams = 13, FirstOfRace = 16, Last = 18;

    byte category;
    List<(RankInfo Line, byte Rank)> entries = [];

    bool IsOfTournament => category is >= FirstOfTeams and <= Last;

    protected override void Read(ref FrameReader r)
    {
        category = r.U8();
        // The inner U8 is the number of lines and is read first; each line is then followed by its
        // rank. For another category the rest stays unread and entries stays empty.
        if (IsOfTournament) entries = r.List(r.U8(), (ref FrameReader r) => (ReadLine(ref r), r.U8()));
    }

    /// <summary>
    /// Initializers run in the order in which they are written, so this order is the wire format;
    /// swapping two of them would misread the line.
    /// </summary>
    static RankInfo ReadLine(ref FrameReader r) => new()
    {
        roleId = r.U32(), roleLevel = r.I32(), name = r.Text(Global.NameLength), eGender = (eUseSex)r.U8(),
        career = (CHARACTER_CAREER)r.U8(), curUsedTitleKuangID = r.U32(), curUsedTitleID = r.U32(),
    };

    protected override void Apply()
    {
        if (!IsOfTournament) return;
        instance.myRank = -1;
        // An empty ranking leads to the awards notice, and the manager's previous list stays as it
        // was.
        if (entries.Count == 0)
        {
            Gate.Send(MsgConstant.MSG_SHOW_WUDAOHUI_AWARDS, true);
            return;
        }
        var mode = category < FirstOfRace ? instanceType.wudaohui : instanceType.fingerGanghood;
        if (RankManager.Instance.CurRankPageData is { } page)
        {
            page.rankList.Clear();
            // The index continues across pages: the third line (i = 2) of page 1 gets 2 +
            // MaxRankList.
            foreach (var (i, (line, _)) in entries.Index())
            {
                (line.rankIndex, line.type) = (i + RankManager.MaxRankList * page.curPage, (int)mode);
                page.rankList.Add(line);
            }
        }
        instance.wudaohuiRankData =
        [
            .. from entry in entries
               where entry.Line.roleId != 0
               select new WudaohuiRankVo(entry.Line.roleId, entry.Line.name, entry.Rank, (uint)entry.Line.roleLevel, mode, category),
        ];
        if (instance.wudaohuiRankData.Find(line => line.Id == CharacterPlayer.character_property.getRoleID()) is { } own)
        {
            instance.myRank = (int)own.Rank;
            instance.myGroup = (int)own.Group;
        }
        Gate.Send(MsgConstant.MSG_DISPLAY_WUDAOHUI_VIEW);
    }
}

[ServerMessage(eG2CType.s2c_476_notifyWudaohuiMatch)]
sealed class S2C_476_NotifyWudaohuiMatchMsg : ServerMessage
{
    byte stat, onlineNum;
    uint endTime;

    protected override void Read(ref FrameReader r) => (stat, onlineNum, endTime) = (r.U8(), r.U8(), r.U32());
    protected override void Apply() => instance.NotifyWudaohuiMatchStat((Status)stat, onlineNum, endTime);
}

[ServerMessage(eG2CType.s2c_477_notifyWudaohuiResult)]
sealed class S2C_477_ReseiveWudaohuiResult : ServerMessage
{
    uint winnerTeam;
    List<WudaohuiResultVo> winners = [], losers = [];

    protected override void Read(ref FrameReader r)
    {
        // The mode decides how many lines each side has, so it must be read before the lists: the
        // teams' mode has three winners and then three losers, the race one of each.
        int lines = (instanceType)r.U8() switch { instanceType.wudaohui => 3, instanceType.fingerGanghood => 1, _ => 0 };
        (winnerTeam, winners, losers) = (r.U32(), r.List(lines, ReadLine), r.List(lines, ReadLine));
    }

    static WudaohuiResultVo ReadLine(ref FrameReader r) => new(r.Text(Global.NameLength), r.U32());

    protected override void Apply()
    {
        instance.isVic = winnerTeam == CharacterPlayer.character_property.teamID;
        instance.friendData = instance.isVic ? winners : losers;
        instance.enemyData = instance.isVic ? losers : winners;
        // The window comes last because WudaohuiEndView.Wake reads isVic and both lists from the
        // manager.
        UIManager.Instance.openWindow(WudaohuiEndView.Window, isCloseAll: true);
    }
}

[ServerMessage(eG2CType.s2c_478_notifyWudaohuiRemainNum)]
sealed class S2C_478_NotifyWudaohuiRemainNum : ServerMessage
{
    uint team;
    byte remaining;

    protected override void Read(ref FrameReader r) => (team, remaining) = (r.U32(), r.U8());

    protected override void Apply()
    {
        // Any team but the player's own counts as the enemy.
        if (team == CharacterPlayer.character_property.teamID) instance.friendRemain = remaining;
        else instance.enemyRemain = remaining;
        WudaohuiCombatView.Open()?.UpdateRemainNum();
    }
}

[ServerMessage(eG2CType.s2c_479_notifyFingerGanghoodDmg)]
sealed class S2C_479_NotifyFingerGanghoodDmg : ServerMessage
{
    uint role, damage;

    protected override void Read(ref FrameReader r) => (role, damage) = (r.U32(), r.U32());

    protected override void Apply()
    {
        // The sides are told apart by role here, not by team, and the new figure replaces the
        // stored one instead of being added to it.
        if (role == CharacterPlayer.character_property.getRoleID()) instance.friendDmg = damage;
        else instance.enemyDmg = damage;
        WudaohuiCombatView.Open()?.ShowDmg();
    }
}
