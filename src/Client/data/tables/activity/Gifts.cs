using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The rewards for the money that a player has paid in a month.</summary>
sealed class DataReadTotalRecharge() : TableReader<TotalRechargeVo>(columns, SignInManager.Instance.TotalRechargeHash)
{
    static readonly Columns<TotalRechargeVo> columns = new()
    {
        GiftVo.Columns,
        { "ID", (row, text) => row.id = Int(text) },
        { "TotalRecharge", (row, text) => row.totalRecharge = Int(text) },
        { "award_item", (row, text) => AddAwards(row.award_item, text) },
    };
}

/// <summary>The rewards for the diamonds that a player has spent in a month.</summary>
sealed class DataReadTotalCost() : TableReader<TotalCostVo>(columns, SignInManager.Instance.TotalCostHash)
{
    static readonly Columns<TotalCostVo> columns = new()
    {
        GiftVo.Columns,
        { "ID", (row, text) => row.id = Int(text) },
        { "Cost", (row, text) => row.cost = Int(text) },
        { "award_item", (row, text) => AddAwards(row.award_item, text) },
    };
}

/// <summary>The rewards for the money that a player pays at once.</summary>
sealed class DataReadSingleRecharge() :
    TableReader<SingleRechargeVo>(columns, SignInManager.Instance.SingleRechargeHash)
{
    static readonly Columns<SingleRechargeVo> columns = new()
    {
        GiftVo.Columns,
        { "ID", (row, text) => row.id = Int(text) },
        { "award_item", (row, text) => AddAwards(row.award_item, text) },
    };
}

/// <summary>The rewards for signing in, for each day of a month.</summary>
sealed class DataReadMonthAward() : GiftReader(EAwardType.eMonthAward, SignInManager.Instance.MonthHash);

/// <summary>The rewards for a number of days on which the player has signed in.</summary>
sealed class DataReadAddMonthAward() : GiftReader(EAwardType.eAddupSign, SignInManager.Instance.AddMonthAwardHash);

/// <summary>For scripts: gifts for the first days of a new role. The server does not give them.</summary>
sealed class DataReadNewRoleAward() : GiftReader(EAwardType.eNewRoleAward, SignInManager.Instance.NewRoleHash);

/// <summary>The rewards for the first seven days on which the player plays.</summary>
sealed class DataReadSevenDayAward() : GiftReader(EAwardType.eSevenDayAward, SignInManager.Instance.SevenDayHash);

/// <summary>The rewards for reaching a level.</summary>
sealed class DataReadLevelAward() : GiftReader(EAwardType.eLevelAward, SignInManager.Instance.LevelAwardHash);

/// <summary>The rewards for staying online.</summary>
sealed class DataReadOnLineGift() : GiftReader(EAwardType.eOnLineAward, SignInManager.Instance.OnlineGiftHash);

/// <summary>The rewards for reaching a number of fight points.</summary>
sealed class DataReadFightPointAward() :
    GiftReader(EAwardType.eFightPoint, SignInManager.Instance.FightPointAwardHash);

abstract class GiftReader(EAwardType award, Dictionary<int, GiftVo> home) : TableReader<GiftVo>(columns, home)
{
    static readonly Columns<GiftVo> columns = new()
    {
        GiftVo.Columns,
        { "ID", SetDay },
        { "award_item", AddItems },
        { "grand_total", (row, text) => row.value = Int(text) },
        { "level", (row, text) => row.value = Int(text) },
        { "countdown", (row, text) => row.value = Int(text) },
        { "power", (row, text) => row.value = Int(text) },
    };

    protected override void Added(GiftVo row) => row.type = award;

    /// <summary>Reads the day. The table counts days from 1, but the records of some awards count them from 0.</summary>
    static void SetDay(GiftVo row, string text)
    {
        row.day = Int(text);
        if (row.type is EAwardType.eMonthAward or EAwardType.eNewRoleAward or EAwardType.eSevenDayAward) row.day--;
    }

    /// <summary>Only the awards for signing in every month tell whether the items are bound.</summary>
    static void AddItems(GiftVo row, string text)
    {
        if (row.type is EAwardType.eMonthAward or EAwardType.eAddupSign) AddBoundAwards(row.award_item, text);
        else AddAwards(row.award_item, text);
    }
}

sealed class TotalRechargeVo : GiftVo
{
    public int id, totalRecharge;
}

sealed class TotalCostVo : GiftVo
{
    public int id, cost;
}

sealed class SingleRechargeVo : GiftVo
{
    public int id, singleRecharge, maxTimes;
}

/// <summary>An award, or what the player has received of it.</summary>
class GiftVo
{
    public static readonly Columns<GiftVo> Columns = new()
    {
        { "Tips", (row, text) => row.tips = text },
        { "award_asset", (row, text) => AddAwards(row.award_asset, text) },
        { "ico", (row, text) => row.icos.AddRange(Texts(text)) },
    };

    public EGiftState state;
    public EAwardType type;
    public int day;
    /// <summary>The value that the player must reach for this award, such as a level or a number of minutes online.</summary>
    public int value;
    public string name = "", tips = "";
    public List<ItemInfo> award_asset = [], award_item = [], resign_cost = [];
    public List<string> icos = [];
    public List<Vector3> vecs = [];
    public int showDescType;
}

enum EGiftState { eGiftState_None, eGiftState_CanReceive, eGiftState_HaveReceived, eGiftState_ReReceive }

enum EAwardType
{
    eMonthAward,
    eNewRoleAward,
    eLevelAward,
    eFightPoint,
    eOnLineAward,
    eAddupSign,
    eDailyBuy,
    eSingleRecharge,
    eTotalRechargeAward,
    eTotalCostAward,
    eLuckyDial,
    eMagicBox,
    eExpGetBack,
    eWhiteOrPurpuse,
    eChengZhangJiJin,
    eSevenDayAward = 31,
}
