/*
 * Reads the offers that cost real money and passes each one to RechargeManage. Cells are parsed
 * into a RechargeItem first; appendOver then hands the row over, so the manager gets the offer
 * with its parsed reward list.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What players can buy with real money.</summary>
sealed class DataReadRecharge() : TableReader<RechargeItem>(columns)
{
    static readonly Columns<RechargeItem> columns = new()
    {
        { "ID", (row, text) => row.m_nID = Int(text) },
        { "Apple_ID", (row, text) => row.product_id = text },
        { "name", (row, text) => row.m_sName = text },
        { "pay", (row, text) => row.m_nPay = Int(text) },
        { "icon", (row, text) => row.iconName = text },
        { "diamond", (row, text) => row.m_Diamond = Int(text) },
        { "firstAwd", (row, text) => row.m_FirstAwd = Int(text) },
        { "extAwd", (row, text) => row.m_nExtAwd = Int(text) },
        { "firstResource", (row, text) => row.m_FirstResource = text },
        { "tips", (row, text) => row.m_sDes = text },
        { "EquipId", (row, text) => row.EquipID = text },
        { "firstItem", SetItems },
    };

    readonly RechargeManage offers = RechargeManage.Instance;

    /// <summary>
    /// The row must already be in data under this key, because it is fetched by index.
    /// </summary>
    public override void appendOver(int key) => offers.ApplyData(data[key]);

    /// <summary>Reads the items of an offer: "item,count,bound|item,count,bound".</summary>
    static void SetItems(RechargeItem row, string text)
    {
        // The raw text is kept even if the list below is rejected.
        row.m_FirstItem = text;
        // Both separators count alike: "101,2,1|102,5,0" gives six pieces and so two rewards, 101
        // with count 2 and 102 with count 5.
        string[] pieces = text.Split(',', '|');
        // An incomplete triple drops the whole list, not just its last item. An empty cell splits
        // into one empty piece and also stops here.
        if (pieces.Length % 3 != 0) return;
        for (int i = 0; i < pieces.Length; i += 3) row.mReward.Add(new(Int(pieces[i]), Int(pieces[i + 1]), Int(pieces[i + 2])));
    }
}

sealed class RechargeItem
{
    public int m_nID, chargeType, m_nPay, m_Diamond, m_FirstAwd, m_nExtAwd;
    public string m_FirstItem = "", m_FirstResource = "", m_sName = "", iconName = "", m_sDes = "", tipsbought = "",
        EquipID = "";
    /// <summary>The group of offers to which this one belongs.</summary>
    public int show;
    /// <summary>The offer's name in the shop of the platform.</summary>
    public string product_id = "";
    public List<IdStruct> mReward = [];
}
