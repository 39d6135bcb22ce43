/*
 * Reads three tables for the recharge window: its pages, the awards on them and the special
 * offers. All three readers override Row to take their rows from RechargeManager, so parsed cells
 * land directly in the objects that the manager gives out. Awards name their page through the type
 * column, which is cast to RechargeLabs, and may hold several items, while a special offer holds
 * one.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The pages of the window of recharge activities.</summary>
sealed class DataReadRecharge_open() : TableReader<RechargeActivyOpen>(columns)
{
    static readonly Columns<RechargeActivyOpen> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "sort", (row, text) => row.sortId = Int(text) },
        { "start_time", (row, text) => row.startTime = Int(text) },
        { "end_time", (row, text) => row.endTime = Int(text) },
        { "desc", (row, text) => row.des = text },
        { "isFund", (row, text) => row.fund = Int(text) },
        { "fund_cost", (row, text) => row.fundCost = Int(text) },
        { "mask_type", (row, text) => row.maskType = Int(text) },
    };

    readonly RechargeManager manager = RechargeManager.Instance;

    /// <summary>
    /// Passing true must make the manager supply a row for a new key, since the result is taken as
    /// non-null and written to at once.
    /// </summary>
    protected override RechargeActivyOpen Row(int key) => manager.GetOpenData(key, true)!;
}

/// <summary>The awards on the pages of the window of recharge activities.</summary>
sealed class DataReadRecharge_award() : TableReader<RechargeNormlVo>(columns)
{
    static readonly Columns<RechargeNormlVo> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "type", (row, text) => row.ownLab = (RechargeLabs)Int(text) },
        { "param", (row, text) => row.condition = Int(text) },
        { "desc", (row, text) => row.des = text },
        { "mask_type", (row, text) => row.maskType = Int(text) },
        { "award#", 1, 4, AddItem },
    };

    readonly RechargeManager manager = RechargeManager.Instance;

    /// <summary>
    /// As with the pages, the manager must supply a row here, never null.
    /// </summary>
    protected override RechargeNormlVo Row(int key) => manager.GetAwardData(key, true)!;

    /// <summary>Reads an award: "item,count,bound". If a piece is missing, there is no award.</summary>
    static void AddItem(RechargeNormlVo row, int number, string text)
    {
        // The text needs at least three pieces, and further ones are ignored. "31001,5,1" adds one
        // item, while "31001,5" adds nothing, so a position in the list need not match the number
        // of the award column.
        if (Texts(text) is [var item, var count, var bound, ..]) row.item.Add(new(Int(item), Int(count), Int(bound)));
    }
}

/// <summary>Special offers.</summary>
sealed class DataReadRecharge_prompt() : TableReader<RechargeSpecialVo>(columns)
{
    static readonly Columns<RechargeSpecialVo> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "price", (row, text) => row.orginPrice = Int(text) },
        { "cost", (row, text) => row.curPrice = Int(text) },
        { "mask_type", (row, text) => row.maskType = Int(text) },
        { "item", SetItem },
    };

    readonly RechargeManager manager = RechargeManager.Instance;

    /// <summary>
    /// Special offers have their own lookup in the manager, GetAwardData2, apart from the one for
    /// page awards.
    /// </summary>
    protected override RechargeSpecialVo Row(int key) => manager.GetAwardData2(key, true)!;

    static void SetItem(RechargeSpecialVo row, string text)
    {
        // Assigns the item instead of adding to a list. With fewer than three pieces the row keeps
        // the item it had, which is null at first.
        if (Texts(text) is [var item, var count, var bound, ..]) row.item = new(Int(item), Int(count), Int(bound));
    }
}

sealed partial class RechargeActivyOpen
{
    public int id, guideId, sortId, startTime, endTime, calculagraph, fund, fundCost, maskType, mask;
    public string name = "", des = "", label = "";
    /// <summary>1 if the times are days of the role, 2 if they are times of the server.</summary>
    public int type;
}

sealed partial class RechargeNormlVo
{
    public int id, condition, state, maskType, mask;
    public string des = "";
    public RechargeLabs ownLab;
    /// <summary>
    /// Filled in the order in which the award columns are read.
    /// </summary>
    public List<IdStruct> item = [];
}

sealed partial class RechargeSpecialVo
{
    public int id, times, day_limit, orginPrice, curPrice, maskType, mask;
    public string name = "", des = "";
    /// <summary>
    /// Null until an item cell with at least three pieces has been read, so check it before use.
    /// </summary>
    public IdStruct? item;
    public GoldValue? moneyType;
}

/// <summary>The pages of the window of recharge activities.</summary>
enum RechargeLabs
{
    /// <summary>
    /// The members count up from 0 and the award table stores these numbers, so their order must
    /// not change: type 4 means RechargeLabs_lc and type 10 means RechargeLabs_total.
    /// </summary>
    RechargeLabs_none,
    RechargeLabs1,
    RechargeLabs2,
    RechargeLabs3,
    RechargeLabs_lc,
    RechargeLabs_lx,
    RechargeLabs_cj,
    RechargeLabs_dh,
    RechargeLabs_xl,
    RechargeLabs_cf,
    RechargeLabs_total,
}
