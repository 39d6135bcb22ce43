namespace Qinglan;

// The pages of the server's rankings.
partial class RankManager
{
    /// <summary>How many rows a page has.</summary>
    public const int MaxRankList = 20;

    readonly Dictionary<int, RankPageData> rankCache = [];
    readonly Dictionary<int, RankMarryData> marryCache = [];

    /// <summary>The data of the ranking that is shown. Each page that the server sends is written into this object.</summary>
    public RankPageData? CurRankPageData { get; set; }

    public RankPageData getRankDataCache(int table) => rankCache.TryGetValue(table, out var known) ? known : rankCache[table] = new();
    public RankMarryData getRankMarryCache(int table) => marryCache.TryGetValue(table, out var known) ? known : marryCache[table] = new();
    public List<RankInfo> getRankCache(int table) => getRankDataCache(table).rankList;
    public void clearCache(int table) => getRankCache(table).Clear();

    public void requestRankData(int table, int page) => new QueryRankInfo((byte)table, (byte)page).Send();
}

/// <summary>The part of a ranking that has arrived from the server.</summary>
sealed class RankPageData
{
    /// <summary>The player's own place, from 0; -1 if he is not listed.</summary>
    public int rankIndex = -1;
    /// <summary>The number of the ranking, the page that was last requested, and the number of all pages, which is 0 for rankings that load no
    /// further pages by scrolling.</summary>
    public byte rankCate, curPage, totalPage;
    public readonly List<RankInfo> rankList = [];
    /// <summary>True while the next page has been requested by the button for all rows, and has not arrived.</summary>
    public bool reqAll;
}

/// <summary>The ranking of the couples.</summary>
sealed class RankMarryData
{
    /// <summary>The player's own place, from 0; -1 if he is not listed.</summary>
    public sbyte rankIndex = -1;
    public readonly List<RankMarryInfo> rankMarryList = [];
}

/// <param name="enaizhi">The couple's affection.</param>
sealed record RankMarryInfo(int _rankIndex, uint roleId, uint wifeId, string _hubbyName, string _wifeName, uint enaizhi);

sealed class RankInfo
{
    /// <summary>The player's place, from 1. In the tournament's rankings it counts from 0.</summary>
    public int rankIndex;
    public string name = "", guildName = "";
    public uint roleId, curUsedTitleKuangID, curUsedTitleID, petTplId, petLevel;
    public int roleLevel, Fighter, isOnline, value, value2;
    public CHARACTER_CAREER career;
    public eUseSex eGender;
    /// <summary>The mode of the tournament. Other rankings don't set it.</summary>
    public int type;
    public ulong petId;
    public bool isChangePet;

    /// <summary>True for the player himself, about whom no menu opens.</summary>
    public bool IsMe => roleId == CharacterPlayer.character_property.getRoleID();

    /// <summary>Chooses this player for the menu about another player.</summary>
    public void Select() => FriendManager.Instance.SelectWhisperOpt = new()
    {
        RoleId = (int)roleId, Name = name, Level = roleLevel, Career = career, Sex = eGender,
        curUsedTitleKuangID = curUsedTitleKuangID, curUsedTitleID = curUsedTitleID,
    };

    public static RankInfo Read(ref FrameReader r) => new()
    {
        name = r.Text(Global.NameLength), roleId = r.U32(), roleLevel = r.U16(), Fighter = r.I32(), career = (CHARACTER_CAREER)r.U8(),
        eGender = (eUseSex)r.U8(), isOnline = r.U8(), curUsedTitleKuangID = r.U32(), curUsedTitleID = r.U32(),
        value = r.I32(), value2 = r.I32(), guildName = r.Text(Global.NameLength),
        petId = r.U64(), isChangePet = r.Bool(), petTplId = r.U32(), petLevel = r.U16(),
    };
}

/// <summary>One page of a ranking.</summary>
[ServerMessage(eG2CType.GS_GSNewRankList)]
sealed class NewRankList : ServerMessage
{
    const uint NeverListed = 2649;

    byte category, pages;
    int ownPlace;
    List<RankInfo> rows = [];

    protected override void Read(ref FrameReader r)
    {
        category = r.U8();
        byte count = r.U8();
        (pages, ownPlace) = (r.U8(), r.I32());
        rows = r.List(count, RankInfo.Read);
    }

    protected override void Apply()
    {
        if (RankManager.Instance.CurRankPageData is not { } shown) return;
        (shown.rankCate, shown.rankIndex) = (category, ownPlace);
        shown.totalPage = category is >= 8 and <= 12 or GuanZhiXiTongManager.GuanZhiBaiGuanBangTable ? pages : default;
        if (rows.Count > 0 && shown.curPage == 0) shown.rankList.Clear();
        foreach (var (i, row) in rows.Index())
        {
            row.rankIndex = RankManager.MaxRankList * shown.curPage + i + 1;
            if (row.roleId != NeverListed) shown.rankList.Insert(Math.Min(row.rankIndex - 1, shown.rankList.Count), row);
        }
        RankManager.Instance.setReqTime();
        shown.reqAll = false;
        Gate.Send(MsgConstant.MSG_DISPLAY_RANK_VIEW);
        Gate.Send(MsgConstant.MSG_REFRESH_BAIGUAN_PANEL);
    }
}

sealed class QueryRankInfo(byte eRankCate, byte u8Page) : ClientRequest(eC2GType.C2G_GCNewQueryRankInfo)
{
    protected override void Write(FrameWriter w) => w.U8(eRankCate).U8(u8Page);
}
