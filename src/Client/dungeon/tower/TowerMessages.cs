/*
 * Takes in what the server tells about the tower. GCNotifyTowerInfo copies the player's progress
 * into DemonManager and has the window redrawn, while TowerScriptMessages maps script messages to
 * the climb, the window, the end of a climb and the ranking.
 */
namespace Qinglan;

/// <summary>Tells how far the player has come in the tower, and which entries and awards he has used today.</summary>
[ServerMessage(eG2CType.GCNotifyTowerInfo)]
sealed class GCNotifyTowerInfo : ServerMessage
{
    byte difficulty, freeEntries, paidEntries, awardTaken;
    int reached, yesterday;

    protected override void Read(ref FrameReader r)
    {
        // The reads must keep the order and widths of the message, as each one starts where the
        // last has stopped.
        difficulty = r.U8();
        reached = r.I32();
        yesterday = r.I32();
        freeEntries = r.U8();
        paidEntries = r.U8();
        awardTaken = r.U8();
    }

    protected override void Apply()
    {
        var tower = DemonManager.Instance;
        tower.curTowerID = reached;
        tower.yesterdayTowerID = yesterday;
        tower.freeEnterTimes = freeEntries;
        tower.chargeEnterTimes = paidEntries;
        tower.haveReceivedAward = awardTaken != 0;
        // Has to follow the assignment of curTowerID, because SetLevel checks ReachedNumber:
        // Level1 with gate Top reached becomes Level2. A difficulty of 0 is raised to 1, which is
        // Level1.
        tower.SetLevel((DemonDiffEnum)Math.Max((int)difficulty, 1));
        Gate.Send(MsgConstant.MSG_DEMON_SHOW_GATE);
    }
}

sealed class TowerScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All =>
    [
        new(ScriptType.ClimbTower, Climb),
        new(ScriptType.OpenTower, _ => DemonManager.Instance.OpenWindow()),
        new(ScriptType.EndTower, ShowEnd),
        new(ScriptType.RankTower, m => UIManager.Instance.ViewOf<DemonView>(DemonManager.Window)?.ShowRanks((DemonDiffEnum)m.param2, m.text)),
    ];

    /// <summary>Called when the player comes to the next gate, and when the current gate gives a box.</summary>
    static void Climb(NotifyClientLuaMsg m)
    {
        // With 0, param3 is the new current gate. Any other value gives the box of the gate stored
        // earlier, if it has one.
        if (m.param2 == 0)
        {
            Global.cur_TowerId = m.param3;
            Gate.Send(MsgConstant.MSG_FIGHT_UPDATE_TOWER_WAVE);
        }
        else if (DemonManager.Instance.GetDemonVoById((int)Global.cur_TowerId) is { DropOutBoxId: not 0 } floor)
            BattleEmodongku.GetInstance().ShowTowerAward((uint)floor.DropOutBoxId, floor.BoxType);
    }

    static void ShowEnd(NotifyClientLuaMsg m)
    {
        var gained = AwardManager.Instance.Vo.CurAwardItemList;
        // The list is shared, so old awards are removed first, and it is filled before the window
        // that reads it opens.
        gained.Clear();
        gained.AddRange(DungeonScriptMessages.ItemsOf(m));
        DemonManager.Instance.OpenDemonAnceWindow((DemonAnceView.DemonArceType)m.param2);
    }
}
