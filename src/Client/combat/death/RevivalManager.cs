namespace Qinglan;

/// <summary>How the defeated player can come back on the present map.</summary>
sealed class RevivalManager
{
    /// <summary>Seconds in which the player sees himself fall.</summary>
    const float Falling = 1.2f;
    const int GloryIsOver = 3;

    public RevivalManager() => EDispatcher.GetInstance().enterScene += OnEnterScene;

    public static RevivalManager Instance => One<RevivalManager>.Instance;

    public revivalData RevivalData { get; set; } = new();
    /// <summary>How often the player has come back in this map.</summary>
    public int RevivalTimes { get; set; }
    /// <summary>Not 0: the next revival is free, and at once.</summary>
    public int BuffRevival { get; set; }

    static MapDataItem? Map => SceneManager.Instance.GetCurMapData();

    /// <summary>The kind of the present map.</summary>
    public static int RevivalIndex => (int)(Map?.mapCate ?? MapCate.None);

    /// <summary>The server, too, begins anew in each map, with its price as well.</summary>
    public void OnEnterScene()
    {
        RevivalTimes = 0;
        BuffRevival = 0;
        Global.ResetBornData();
    }

    /// <summary>Asks the player, unless the map decides by itself.</summary>
    public void showRevival2()
    {
        if (!Global.m_bInGame || IsFinal) return;
        RevivalData = ConfigDataManager.GetInstance().RevivalConfig.getRevivalData(RevivalIndex);
        if (BuffRevival != 0)
        {
            UIManager.Instance.closeAllUI(false, false);
            DeathManager.Instance.ToCity();
            return;
        }
        if (Map is { AllowRevival: true }) MainLogic.sMainLogic?.After(Falling, Ask);
    }

    /// <summary>Duels, the tower and the dreamland end with a death, and nobody rises for a battle that is over.</summary>
    static bool IsFinal => (MapCate)RevivalIndex switch
    {
        MapCate.Arena or MapCate.WudaohuiFight => true,
        MapCate.GuildWar => !GuildWarManager.Instance.IsNotDefeat,
        MapCate.Glory_Field => GloryFieldManager.Instance.uGameStarts == GloryIsOver,
        _ => Global.inTowerMap() || Global.inPetDreamLand(),
    };

    /// <summary>Somebody may have helped him up meanwhile, or the battle may be over.</summary>
    static void Ask()
    {
        if (!Global.m_bInGame || IsFinal || !CharacterAI.IsInState(CharacterPlayer.sPlayerMe, CharacterAI.CHARACTER_STATE.CS_DIE)) return;
        if (!Global.InMapType(MapCate.WorldBoss)) UIManager.Instance.openWindow(UiNameConst.ui_revival, isCloseAll: true);
        else if (!UIManager.Instance.isWindowOpen(BossWinView.Window)) BossManager.Instance.ShowPeopleDeadUI();
    }

    /// <summary>The player lies and has to choose, whatever else opens meanwhile.</summary>
    public static bool IsAsking => !IsFinal && CharacterAI.IsInState(CharacterPlayer.sPlayerMe, CharacterAI.CHARACTER_STATE.CS_DIE);

    /// <summary>In crystals.</summary>
    public int Price => RevivalData.cost is not { Length: > 0 } costs ? 0
        : RevivalData.revivalCostType == RevivalCostType.RevivalCostType_Change ? costs[Math.Min(RevivalTimes, costs.Length - 1)]
        : costs[0];
}
