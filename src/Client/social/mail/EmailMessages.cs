/*
 * Carries mail between the server and EmailManager. GSNotifyEMailList reads a list of EmailInfo
 * records, hands each to the manager and redraws the window if it is open. The requests go the
 * other way: one asks for the list, the others name a mail by its ID to read it, take its
 * attachments or remove it.
 */
using System.Globalization;

namespace Qinglan;

/// <summary>A mail as the server sends it.</summary>
sealed record EmailInfo(int id, string title, string content, int honour, int gold, int diamon, int crystal, int binDiamond,
    int itemid, int itemnum, bool isblind, string awardItem, bool isreceive, bool isread, uint createTime, uint endTime)
{
    /// <summary>
    /// Arguments are evaluated from left to right, so the order of these reads is the order of the
    /// fields in the frame and must match the record's parameters.
    /// </summary>
    public static EmailInfo Read(ref FrameReader r) => new(r.I32(), r.Text(30), r.Text(240), r.I32(), r.I32(), r.I32(), r.I32(), r.I32(),
        r.I32(), r.I32(), r.Bool(), r.Text(100), r.Bool(), r.Bool(), r.U32(), r.U32());

    /// <summary>The attachments: first the currencies, then the item, then the pairs of the text "item,count|item,count". Malformed pairs are left
    /// out.</summary>
    public IEnumerable<IdStruct> Awards()
    {
        // The third value is 1 for what is bound, so bound diamonds share the ID of ordinary ones
        // and differ only there.
        IdStruct[] fields =
        [
            new(CurrencyItems.Honour, honour), new(CurrencyItems.Gold, gold), new(CurrencyItems.Diamonds, diamon), new(CurrencyItems.Crystals, crystal),
            new(CurrencyItems.Diamonds, binDiamond, 1),
            new(itemid, itemnum, isblind ? 1 : 0),
        ];
        foreach (var award in fields.Where(award => award.Value != 0)) yield return award;
        // From "101,5|7|x,2" only item 101 with count 5 comes out: "7" has no count and "x" is not
        // a number. An empty text yields nothing.
        foreach (string pair in awardItem.Split('|'))
            if (pair.Split(',') is [var item, var count, ..] && Number(item) is { } kind && Number(count) is { } amount)
                yield return new(kind, amount);
    }

    static int? Number(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : null;
}

/// <summary>Brings mails to add or to update. All other mails stay as they are.</summary>
[ServerMessage(eG2CType.G2C_NotifyEMailList)]
sealed class GSNotifyEMailList : ServerMessage
{
    List<EmailInfo> mails = [];

    protected override void Read(ref FrameReader r) => mails = r.List(r.I32(), EmailInfo.Read);

    protected override void Apply()
    {
        mails.ForEach(EmailManager.Instance.AddEmailInfo);
        // Runs once, after the whole list has been added, and before the window is redrawn.
        EmailManager.Instance.MakeRoom();
        if (UIManager.Instance.isWindowOpen(UiNameConst.ui_email)) EmailManager.Instance.RefreshWindow();
    }
}

sealed class GCAskEMailList() : ClientRequest(eC2GType.C2G_AskEMailList);

sealed class GCAskReadEMail(int m_un32EMailID) : ClientRequest(eC2GType.C2G_AskReadEMail)
{
    protected override void Write(FrameWriter w) => w.I32(m_un32EMailID);
}

sealed class GCAskGetEMailPrize(int m_un32EMailID, bool takesAll) : ClientRequest(eC2GType.C2G_AskGetEMailPrize)
{
    protected override void Write(FrameWriter w) => w.I32(m_un32EMailID).Bool(takesAll);
}

sealed class GCAskRemoveEMail(int m_un32EMailID) : ClientRequest(eC2GType.C2G_AskRemoveEMail)
{
    protected override void Write(FrameWriter w) => w.I32(m_un32EMailID);
}
