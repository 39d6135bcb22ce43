namespace Qinglan;

/// <summary>How the defeated player can come back on the present map.</summary>
sealed class RevivalManager
{
    /// <summary>Seconds between the player's death and the question how he wants to revive, in which he sees himself fall.</summary>
    const float Falling = 1.2f;
    const int GloryIsOver = 3;

    public RevivalManager() => EDispatcher.GetInstance().enterScene += OnEnterScene;

    public static RevivalManager Instance => One<RevivalManager>.Instance;

    public revivalData RevivalData { get; set; } = new();
    /// <summary>How often the player has revived on the spot since he came to this map. Revivals by a buff don't count.</summary>
    public int RevivalTimes { get; set; }
    /// <summary>Not 0 if the player's next revival is free and immediate.</summary>
    public int BuffRevival { get; set; }

    static MapDataItem? Map => SceneManager.Instance.GetCurMapData();

    /// <summary>The kind of the present map.</summary>
    public static int RevivalIndex => (int)(Map?.mapCate ?? MapCate.None);

    /// <summary>Resets the number and the price of revivals, as the server does on each new map.</summary>
    public void OnEnterScene()
    {
        RevivalTimes = 0;
        BuffRevival = 0;
        Global.ResetBornData();
    }

    /// <summary>Asks the dead player how he wants to revive, unless the map decides by itself.</summary>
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

    /// <summary>Whether a death is final here. Duels, the tower and the dreamland end with it, and nobody revives for a battle that is
    /// over.</summary>
    static bool IsFinal => (MapCate)RevivalIndex switch
    {
        MapCate.Arena or MapCate.WudaohuiFight => true,
        MapCate.GuildWar => !GuildWarManager.Instance.IsNotDefeat,
        MapCate.Glory_Field => GloryFieldManager.Instance.uGameStarts == GloryIsOver,
        _ => Global.inTowerMap() || Global.inPetDreamLand(),
    };

    /// <summary>Opens the window of death. Somebody may have revived the player since his fall, or the battle may be over.</summary>
    static void Ask()
    {
        if (!Global.m_bInGame || IsFinal || !CharacterAI.IsInState(CharacterPlayer.sPlayerMe, CharacterAI.CHARACTER_STATE.CS_DIE)) return;
        if (!Global.InMapType(MapCate.WorldBoss)) UIManager.Instance.openWindow(UiNameConst.ui_revival, isCloseAll: true);
        else if (!UIManager.Instance.isWindowOpen(BossWinView.Window)) BossManager.Instance.ShowPeopleDeadUI();
    }

    /// <summary>Whether the player lies dead and has yet to choose how to revive.</summary>
    public static bool IsAsking => !IsFinal && CharacterAI.IsInState(CharacterPlayer.sPlayerMe, CharacterAI.CHARACTER_STATE.CS_DIE);

    /// <summary>The price of the next revival on the spot, in crystals.</summary>
    public int Price => RevivalData.cost is not { Length: > 0 } costs ? 0
        : RevivalData.revivalCostType == RevivalCostType.RevivalCostType_Change ? costs[Math.Min(RevivalTimes, costs.Length - 1)]
        : costs[0];
}
