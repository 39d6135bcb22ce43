using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>Dungeons for teams: which dungeon the windows show, how often the player has passed it today, and which teams wait for it.</summary>
sealed partial class DungeonManager
{
    public const string ListWindow = "ui_duoren", InfoWindow = "ui_dungeoninfo";

    /// <summary>Indexes in the list of dungeons: the one that is shown, and the last one that the player may look at.</summary>
    int _currentKeyIndex, _maxKeyIndex;

    public static DungeonManager Instance => One<DungeonManager>.Instance;

    /// <summary>The dungeons for teams, ordered by level.</summary>
    public List<MapDataItem> DungeonList => field ??=
        [.. Map.Keys.Select(Map.getMapData).Where(map => map.mapCate == MapCate.Dungeon).OrderBy(map => (map.nEnterLevel, map.id))];

    public MapDataItem? CurrentDungeonItem { get; private set; }
    public bool CurrentDungeonBtnCanUse { get; set; }
    /// <summary>The items that the shown dungeon gives.</summary>
    public List<uint> ItemKeyList { get; } = [];
    public bool CanShowPrevBtn => _currentKeyIndex != 0;
    public bool CanShowNextBtn => _currentKeyIndex != _maxKeyIndex;

    static DataReadMap Map => ConfigDataManager.GetInstance().getMapConfig();
    static UIManager Windows => UIManager.Instance;
    static int Level => CharacterPlayer.character_property.getLevel();
    bool HasTeam => DungeonVo.PeopleList.Count > 0;

    // ---- opening

    /// <summary>Opens the list of waiting teams, or the window of the player's own team if he has one.</summary>
    public void Open()
    {
        ShowDungeonView();
        if (!HasTeam) return;
        Windows.closeAllUI(false, false);
        ShowOwnTeam();
    }

    /// <summary>Opens the list of waiting teams. Nothing opens for a player who has a team.</summary>
    public void ShowDungeonView()
    {
        if (DungeonList.Count == 0) return;
        InitKeyListAndCurrentDungeon();
        if (HasTeam) return;
        Windows.openWindow(ListWindow, isCloseAll: true);
        RefreshDungeon();
        ViewDungeonView();
    }

    public void ShowDungeonViewByView()
    {
        Windows.closeWindow(InfoWindow);
        ActivitysManager.Instance.CloseOtherUI(ListWindow);
        Windows.openWindowUI(ListWindow, null);
        RefreshDungeon();
        ViewDungeonView();
    }

    public void ShowDungeonInfoView()
    {
        ActivitysManager.Instance.CloseOtherUI(InfoWindow);
        Windows.openWindowUI(InfoWindow, null);
    }

    public void ShowOwnTeam() => SelectDungeon(_currentKeyIndex);

    /// <summary>Shows the three seconds until the team sets out.</summary>
    /// <param name="map">The map of the dungeon. The leader may have chosen another dungeon than the one that this member has looked at.</param>
    public void ShowCD(uint map)
    {
        if (DungeonList.FindIndex(dungeon => dungeon.id == map) is >= 0 and var index) Choose(index);
        Windows.openWindow(InfoWindow, isCloseAll: true);
        InitDungeonInfo();
        // The leader does not ask for the waiting teams here, as the server would then list his own team again.
        if (!TeamManager.Instance.BSelfLeader()) AskPreviewMulti();
        Gate.Send(MSG_SHOW_CD);
    }

    public void CloseDungeonUI() => Windows.closeWindow(ListWindow);
    public static void CloseAllView() => Gate.Send(MSG_CLOSE_UI);

    // ---- choosing

    /// <param name="step">1 for the next dungeon, -1 for the previous one.</param>
    public void Browse(int step)
    {
        if (step > 0 ? CanShowNextBtn : CanShowPrevBtn) SelectDungeon(_currentKeyIndex += step);
    }

    public void SelectDungeon(int index)
    {
        if (index < 0 || index >= DungeonList.Count) return;
        Choose(index);
        AskPreviewMulti();
        if (!HasTeam) return;
        CloseDungeonUI();
        if (!Windows.isWindowOpen(InfoWindow)) ShowDungeonInfoView();
        InitDungeonInfo();
    }

    /// <summary>Chooses the hardest dungeon that the player may enter. He may also look at the one after it.</summary>
    public void InitKeyListAndCurrentDungeon()
    {
        int reached = DungeonList.FindLastIndex(map => Level >= map.nEnterLevel);
        if (reached >= 0) (_currentKeyIndex, _maxKeyIndex) = (reached, Math.Min(reached + 1, DungeonList.Count - 1));
        if (reached >= 0 || CurrentDungeonItem is null) Choose(_currentKeyIndex);
    }

    void Choose(int index)
    {
        CurrentDungeonItem = DungeonList[index];
        ItemKeyList.Clear();
        ItemKeyList.AddRange(CurrentDungeonItem.DropItems.Select(item => (uint)item));
    }

    // ---- refreshing

    public void ViewDungeonView() => AskPreviewMulti();

    public void AskPreviewMulti()
    {
        if (CurrentDungeonItem is { } map) new GCPreviewMulti((uint)map.id).Send();
    }

    public void InitDungeon()
    {
        if (CurrentDungeonItem is not null) RefreshDungeon();
    }

    public void RefreshDungeon()
    {
        UpdateDungeon();
        Gate.Send(MSG_UPDATE_TEAM_LIST);
    }

    public void InitDungeonInfo()
    {
        if (CurrentDungeonItem is null) return;
        UpdateDungeon();
        UpdateDungeonPeopleList();
    }

    public void UpdateDungeon()
    {
        if (CurrentDungeonItem is not { } map) return;
        CurrentDungeonBtnCanUse = Level >= map.nEnterLevel;
        List<ItemTemplate> items = [.. ItemKeyList.Select(id => ItemTemplate.Of(id)).Where(item => !string.IsNullOrEmpty(item.icon))];
        Gate.Send(MSG_UPDATE_DUNGEON, new DungeonPreview(map, items, DungeonVo.PassNum));
    }
}

/// <summary>The data of a dungeon that both windows show.</summary>
sealed record DungeonPreview(MapDataItem Map, List<ItemTemplate> Items, ushort PassNum);

/// <summary>A team that waits for a dungeon.</summary>
sealed record DungeonTeamInfo(string name, ushort playerNum, uint teamId)
{
    const int NameLength = 20;

    public static DungeonTeamInfo Read(ref FrameReader r) => new(r.Text(NameLength), r.U16(), r.U32());
}

sealed class GCPreviewMulti(uint MultiRaidID) : ClientRequest(eC2GType.C2G_PreviewMulti)
{
    protected override void Write(FrameWriter w) => w.U32(MultiRaidID);
}

[ServerMessage(eG2CType.GSNotifyMultiInfo)]
sealed class GSNotifyMultiInfo : ServerMessage
{
    ushort passes;
    List<DungeonTeamInfo> teams = [];

    protected override void Read(ref FrameReader r) => (passes, teams) = (r.U16(), r.List(r.U16(), DungeonTeamInfo.Read));

    protected override void Apply()
    {
        var dungeons = DungeonManager.Instance;
        dungeons.DungeonVo.PassNum = passes;
        dungeons.DungeonVo.DungeonTeamList = teams;
        dungeons.InitDungeon();
    }
}
