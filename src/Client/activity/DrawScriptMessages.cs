/*
 * Takes the server's script messages about the magic box, the lucky dial and the turntable, and
 * puts their content into three shared managers. All ties each script number to its handler, which
 * reads the numbered parameters and splits the text into pieces. Where a handler notifies through
 * Gate, the prizes are stored first, so that a receiver finds them in the managers.
 */
namespace Qinglan;

/// <summary>What the server's scripts tell of the magic box and of the wheels of luck.</summary>
sealed class DrawScriptMessages : Entries<ScriptMessage>
{
    const int ManyBoxes = 10, ManyTurns = 5;
    /// <summary>The turntable's page in the window of welfare.</summary>
    const int TurnTablePage = 20;

    static SevenDayDialManager Dial => SevenDayDialManager.Instance;
    static TreasureTurnTableDialManager Table => TreasureTurnTableDialManager.Instance;

    public override IEnumerable<ScriptMessage> All => [new(3, OpenBox), new(39, FillDial), new(40, StopDial), new(44, FillTable), new(45, TurnTable)];

    static void OpenBox(NotifyClientLuaMsg m)
    {
        var box = TransferManager.Instance;
        box.ItemList = m.text;
        // The list pattern asks for at least one piece; without one, the items of the last draw
        // stay and no notice goes out.
        if (m.Pieces(',') is not [_, ..] pieces) return;
        // Ten pieces or more count as a draw of ten and are all added. With fewer, say three, only
        // the first is added and the notice names the button for a single draw.
        bool many = pieces.Length >= ManyBoxes;
        box.AddItemList.Clear();
        foreach (string piece in many ? pieces : pieces[..1]) box.AddItemList.Add(new() { tempId = Cells.UInt(piece), num = 1 });
        Gate.instance.sendNotification(MsgConstant.MSG_MAGIC_SHOWITEN,
            many ? TransferButtunType.DiamondTenButton : TransferButtunType.DiamondNormolButton);
    }

    static void FillDial(NotifyClientLuaMsg m)
    {
        // The pair of parameters picks the list: (1, 1) fills dialList, (2, 1) bosList and (2, 2)
        // bossList. Other pairs are ignored.
        if ((m.param2, m.param3) is (1, 1))
        {
            FillOnce(Dial.dialList);
            Gate.instance.sendNotification(MsgConstant.MSG_SIGNIN_LUCKY_DAIL);
        }
        else if ((m.param2, m.param3) is (2, 1 or 2))
        {
            Dial.num = m.param3;
            FillOnce(m.param3 == 1 ? Dial.bosList : Dial.bossList);
            OpenLuckyAward();
        }

        void FillOnce(List<IdStruct> prizes)
        {
            // Only an empty list is filled, so a repeated message adds no duplicates, and the
            // first prizes stay until something else clears the list.
            if (prizes.Count == 0) prizes.AddRange(m.Numbers().Select(id => new IdStruct(id)));
        }
    }

    static void OpenLuckyAward()
    {
        UIManager.canOpenWindow = true;
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.ShopWindow;
        UIManager.Instance.openWindow("ui_dial");
    }

    static void StopDial(NotifyClientLuaMsg m)
    {
        // Only the first piece counts; with no pieces the earlier ItemAwardId stays.
        if (m.Pieces(',') is [var first, ..]) Dial.ItemAwardId = Cells.Int(first);
    }

    /// <summary>"item,count,rare|item,count,rare"</summary>
    static void FillTable(NotifyClientLuaMsg m)
    {
        Table.LuckyValue = (int)m.param2;
        // A message without text brings only the new LuckyValue: the prizes stay as they are and
        // no page is opened.
        if (m.text.Length == 0) return;
        foreach (int[] entry in m.Pieces('|').Select(piece => Cells.Ints(piece))) Table.treasureTurnTableDial.Add(new(entry[0], entry[1], entry[2]));
        Gate.instance.sendNotification(MsgConstant.MSG_SIGNIN_OPEN_TREASURETURNTABLE, TurnTablePage);
    }

    /// <summary>Of five turns each comes by itself; the table turns when all are there.</summary>
    static void TurnTable(NotifyClientLuaMsg m)
    {
        if (m.param2 == 1) Table.awardID = (int)m.param3;
        else if (m.param2 == ManyTurns)
        {
            // Five IDs already there belong to the round before, so they go before the first ID of
            // a new round. Turns one to four return here, without a notice or a new LuckyValue;
            // the fifth falls through to both.
            if (Table.awardIDs.Count >= ManyTurns) Table.awardIDs.Clear();
            Table.awardIDs.Add((int)m.param3);
            if (Table.awardIDs.Count < ManyTurns) return;
        }
        else return;
        // The value sent is true for a single turn and false for five, which tells the receiver
        // whether to read awardID or awardIDs.
        Gate.instance.sendNotification(MsgConstant.MSG_UI_STARTTURNTABLE, m.param2 == 1);
        Table.LuckyValue = (int)m.param4;
    }
}

enum TransferButtunType { GoldNormolButton = 1, GoldTenTransferButton, DiamondNormolButton, DiamondTenButton }

/// <summary>What came out of the magic box.</summary>
[Unbuilt]
sealed class TransferManager
{
    public static TransferManager Instance => One<TransferManager>.Instance;

    public string ItemList { get; set; } = "";
    public List<ItemStruct> AddItemList { get; } = [];

    public void SendAskMagicBoxInfo() { }
}

partial class SevenDayDialManager
{
    /// <summary>The prizes of the seven days, and of the two wheels that bosses give.</summary>
    public readonly List<IdStruct> dialList = [], bosList = [], bossList = [];
    /// <summary>Which of those two is turned.</summary>
    public uint num;
    public int ItemAwardId;
}

partial class TreasureTurnTableDialManager
{
    public readonly List<IdStruct> treasureTurnTableDial = [];
    public readonly List<int> awardIDs = [];
    public int LuckyValue, awardID;
}
