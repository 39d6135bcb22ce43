using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The tree of the rankings' tabs, and which of the server's rankings is shown.</summary>
sealed partial class RankManager
{
    public const string Window = "ui_rank";
    /// <summary>A ranking that was requested in another hour counts as old, but not in the first minutes of the new hour.</summary>
    const int RenewalMinutes = 3;

    /// <summary>For each ranking, the hour in which the client has last asked for it or received it.</summary>
    readonly Dictionary<int, int> lastReqTime = [];

    public static RankManager Instance => One<RankManager>.Instance;

    /// <summary>The tab at which the window opens next.</summary>
    public int InitTab;
    /// <summary>The tab whose captions are shown.</summary>
    public int CurTable;

    /// <summary>The tabs of the highest level.</summary>
    public List<int> RankTableList { get; } = [];

    /// <summary>The number of the ranking that is shown; -1 for none.</summary>
    public int CurSeverTable
    {
        get;
        set
        {
            if (value == field) return;
            field = value;
            CurRankPageData = getRankDataCache(value);
            (CurRankPageData.rankCate, CurRankPageData.curPage) = ((byte)value, 0);
        }
    } = -1;

    public RankData? getRankDataByIndex(int id) => ConfigDataManager.GetInstance().GetRankConfig().getData().GetValueOrDefault(id);

    /// <summary>Puts a tab into the tree. The tab above it must have been read before.</summary>
    public void initRankTable(int id)
    {
        int owner = getRankDataByIndex(id)!.ownerId;
        if (owner == -1) RankTableList.Add(id);
        else getRankDataByIndex(owner)?.childIds.Add(id);
    }

    public void OpenWindow()
    {
        if (!FastOpenManager.Instance.CheckFunctionIsOpen(FunctionName.Rank, true)) return;
        UIManager.Instance.openWindowAsy<RankView>(Window, complete: view =>
        {
            // The ranking is requested anew. If the window was not closed by its button, the last ranking still counts as shown, though another
            // window may have received the answers since.
            CurSeverTable = -1;
            changeLabel(0);
            Gate.Send(MSG_DISPLAY_RANK_PANEL);
            Gate.instance.sendNotification(MSG_ACTIVE_FUNC_TAB, null, $"{InitTab}");
            view.ScrollToTab(InitTab);
            InitTab = 0;
        });
    }

    public void changeLabel(int id)
    {
        if (getRankDataByIndex(id) is not { serverIndex: not -1 and var table } || table == CurSeverTable) return;
        CurTable = id;
        CurSeverTable = table;
        requestRankData(table, 0);
        clearCache(table);
    }

    public void setReqTime() => lastReqTime[CurSeverTable] = Global.getServetDatime().Hour;

    /// <summary>True if the client has no data of this ranking, or only old ones.</summary>
    public bool bReq(int table) => !lastReqTime.TryGetValue(table, out int hour)
        || Global.getServetDatime() is var now && now.Hour != hour && now.Minute > RenewalMinutes;

    public void requestAllRanker()
    {
        if (CurRankPageData is not { reqAll: false } shown || shown.curPage + 1 == shown.totalPage) return;
        shown.reqAll = true;
        requestRankData(shown.rankCate, shown.curPage + 1);
        setReqTime();
    }

    public void requestOtherMsg(int index)
    {
        if (CurRankPageData?.rankList.ElementAtOrDefault(index) is not { } row) return;
        if (bReq(CurSeverTable)) clearShowInfo();
        else AskForPlayer(row);
    }

    /// <summary>The player whose data were requested from the rankings; 0 once the window about him was closed. The windows of his pet and his skills
    /// lead back to him.</summary>
    public static uint _roleId;
    /// <summary>What the server has told of players, by the ID of their role.</summary>
    public Dictionary<uint, CheckOtherPlayerBaseInfo> RoleInfoShowData { get; } = [];

    public static void AskForPlayer(RankInfo row) => new GCAskOtherPlayerInfo(_roleId = row.roleId).Send();
    public static void AskForPet(RankInfo row) => new GCAskOtherPlayerInfo(row.roleId, 1, 1, row.petId).Send();
    public void clearShowInfo() => RoleInfoShowData.Clear();
}

/// <summary>Tells the names for the statues of the best players of each career and sex.</summary>
[ServerMessage(eG2CType.s2c_458)]
sealed class s2c_458 : ServerMessage
{
    List<string> names = [];

    protected override void Read(ref FrameReader r) =>
        names = r.List(NPCManager.RANK_NPC_COUNT, (ref FrameReader r) => r.Text(Global.NameLength));

    protected override void Apply()
    {
        NPCManager.Instance.rankNPCList = names;
        NameShow.NameStatues();
    }
}
