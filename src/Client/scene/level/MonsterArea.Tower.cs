namespace Qinglan;

// In a tower that this client controls, each area is a floor. When it is clear, it is reported to the server, and the next floor is created. The
// server itself controls the tower of the game.
partial class MonsterArea
{
    const uint FloorsOfDifficulty = TowerRules.PerDifficulty, LastFloor = TowerRules.LastGate;
    const float BetweenReports = 1;

    Routine? report;

    static DemonManager Tower => DemonManager.Instance;

    public static uint FloorAfter(uint floor) => (uint)TowerRules.After((int)floor);

    /// <summary>Replaces a monster's kind by the one for the floor's difficulty.</summary>
    public static void setTemplateID(PendingSpawnMonster pending)
    {
        if (Tower.GetDemonVoById((int)Global.cur_TowerId) is { } floor && (int)floor.eTowerType is (2 or 3) and var difficulty)
            pending.template_id += (difficulty - 1) * (int)FloorsOfDifficulty;
    }

    public static IEnumerator SendScore_Routine(uint towerId)
    {
        while (Tower.isWaittingRespond)
        {
            MessageManager.Instance.sendReportTowerScore(towerId);
            yield return Wait.Seconds(BetweenReports);
        }
    }

    /// <summary>Reports that the floor is clear. False until the server has accepted the report.</summary>
    bool FinishFloor()
    {
        uint cleared = Global.cur_TowerId;
        if (!Tower.haveGetRespond && report is null)
        {
            Tower.isWaittingRespond = true;
            report = Run(SendScore_Routine(cleared));
        }
        if (Tower.isWaittingRespond) return false;
        report?.Stop();
        Tower.haveGetRespond = false;
        if (cleared == LastFloor) Tower.OpenDemonAnceWindow(DemonAnceView.DemonArceType.Perfect);
        else Climb(cleared);
        return true;
    }

    static void Climb(uint cleared)
    {
        if (Tower.GetDemonVoById((int)cleared) is { DropOutBoxId: not 0 } floor)
            BattleEmodongku.GetInstance().ShowTowerAward((uint)floor.DropOutBoxId, floor.BoxType);
        uint next = Global.cur_TowerId = FloorAfter(cleared);
        Gate.instance.sendNotification(MsgConstant.MSG_FIGHT_UPDATE_TOWER_WAVE);
        if (!Tower.CheckCanbeGoing((int)next))
        {
            Tower.OpenDemonAnceWindow(DemonAnceView.DemonArceType.NextStop);
            return;
        }
        var stage = LevelStage.Current.Node;
        if (ConfigDataManager.GetInstance().getTowerConfig().getTowerData((int)next).battlePref is { Length: > 0 } layout)
            BundleMemManager.Instance.loadTemplate(layout, template =>
            {
                if (stage.Exists) template?.Create(stage);
            });
    }
}
