/*
 * Reads two tables into dictionaries that PandoraManager owns, so the rows are reached through the
 * manager. Map rows also go into its PandoraList, and their opening times are parsed by
 * DataReadEvent in the same schedule format as other activities. Cost rows split each price cell
 * into two fields.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The maps of the Pandora activity.</summary>
sealed class DataReadPandora() : TableReader<PandoraVo>(columns, PandoraManager.Instance.DicPandora)
{
    static readonly Columns<PandoraVo> columns = new()
    {
        { "MapID", (row, text) => row.MapId = UInt(text) },
        { "OpenTime", (row, text) => XmlHelper.CallTry(() => DataReadEvent.SplitStringByColon(text, row.Schedule)) },
    };

    /// <summary>
    /// Field initializers run before the base constructor, so this is set before any base code can
    /// call Added.
    /// </summary>
    readonly PandoraManager manager = PandoraManager.Instance;

    protected override void Added(PandoraVo row) => manager.PandoraList.Add(row);
}

/// <summary>What each challenge of a day costs. The prices of resets and boxes are only for scripts, as the game sells neither.</summary>
sealed class DataReadPandoraNum() : TableReader<PandoraNumVo>(columns, PandoraManager.Instance.DicPandoraNum)
{
    static readonly Columns<PandoraNumVo> columns = new()
    {
        { "TiaoZhan_resource", (row, text) => SetMoney(text, ref row.TiaoZhanRes, ref row.TiaoZhanResNum) },
        { "TiaoZhan_item", (row, text) => SetItem(text, ref row.TiaoZhanItemId, ref row.TiaoZhanItemNum) },
        { "ChongZhi_resource", (row, text) => SetMoney(text, ref row.ResetRes, ref row.ResetResNum) },
        { "ChongZhi_item", (row, text) => SetItem(text, ref row.ResetItemId, ref row.ResetItemNum) },
        { "Pandora_resource", (row, text) => SetMoney(text, ref row.PandoraRes, ref row.PandoraResNum) },
        { "Pandora_item", (row, text) => SetItem(text, ref row.PandoraItemId, ref row.PandoraItemNum) },
    };

    /// <summary>Reads a price: "currency,amount", or "0" for none.</summary>
    static void SetMoney(string text, ref eGoldType type, ref int amount)
    {
        // Leaves both fields at their defaults, so an amount of 0 means no price.
        if (text == "0") return;
        string[] pieces = Texts(text);
        // "2,50" gives (eGoldType)2 and 50. The cast accepts numbers that the enum doesn't define.
        type = (eGoldType)Int(pieces[0]);
        amount = Int(pieces[1]);
    }

    /// <summary>Reads an item that a purchase takes: "item,count", or "0" for none.</summary>
    static void SetItem(string text, ref uint item, ref int count)
    {
        // As with money, a count of 0 then means that no item is taken.
        if (text == "0") return;
        string[] pieces = Texts(text);
        item = UInt(pieces[0]);
        count = Int(pieces[1]);
    }
}

sealed class PandoraVo
{
    public int ID;
    public uint MapId;
    public string Name = "", MonsterName = "", RuleDesc = "", Desc = "";
    /// <summary>
    /// Must exist before OpenTime is read, because the parser appends to this list and doesn't
    /// create it.
    /// </summary>
    public List<SActivityTime> Schedule = [];
}

sealed class PandoraNumVo
{
    public int ID, TiaoZhanResNum, TiaoZhanItemNum, ResetResNum, ResetItemNum, PandoraResNum, PandoraItemNum;
    public uint TiaoZhanItemId, ResetItemId, PandoraItemId;
    public eGoldType TiaoZhanRes, ResetRes, PandoraRes;
}
