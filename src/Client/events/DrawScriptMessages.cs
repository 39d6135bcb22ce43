/*
 * Handles script messages about prize draws by storing their content in the manager of the box,
 * dial or turntable, and then, where needed, notifying the interface or opening a window. All ties
 * each script type to its handler. Numbered parameters select the wheel or the kind of draw, and
 * the text carries lists of prizes.
 */
namespace Qinglan;

/// <summary>What the server tells of the magic box and of the wheels of luck.</summary>
sealed class DrawScriptMessages : Entries<ScriptMessage>
{
    static SevenDayDialManager Dial => SevenDayDialManager.Instance;
    static TreasureTurnTableDialManager Table => TreasureTurnTableDialManager.Instance;

    public override IEnumerable<ScriptMessage> All =>
    [
        new(ScriptType.ShowBoxPrizes, OpenBox),
        new(ScriptType.FillWheel, FillDial),
        new(ScriptType.StopWheel, StopDial),
        new(ScriptType.FillTurntable, FillTable),
        new(ScriptType.StopTurntable, TurnTable),
        new(ScriptType.OfferBoxes, m => Gate.Send(MsgConstant.MSG_MAGIC_INIT, m.text)),
    ];

    static void OpenBox(NotifyClientLuaMsg m)
    {
        var box = TransferManager.Instance;
        box.ItemList = m.text;
        // A text without pieces ends here, with the raw text stored but the former prize list
        // kept.
        if (m.Pieces(',') is not [_, ..] pieces) return;
        bool many = pieces.Length >= LotteryRules.ManyChests;
        box.AddItemList.Clear();
        // Below ManyChests pieces only the first counts: if "101,102" is too short for a multiple
        // draw, just 101 is listed.
        foreach (string piece in many ? pieces : pieces[..1]) box.AddItemList.Add(new() { tempId = Cells.UInt(piece), num = 1 });
        Gate.instance.sendNotification(MsgConstant.MSG_MAGIC_SHOWITEN,
            many ? TransferButtunType.DiamondTenButton : TransferButtunType.DiamondNormolButton);
    }

    static void FillDial(NotifyClientLuaMsg m)
    {
        // The pair of parameters selects the wheel: (1, 1) is the sign-in dial, and 2 with Mirror
        // or Boss fills one of two other lists and opens their window. Other pairs are ignored.
        if ((m.param2, m.param3) is (1, 1))
        {
            FillOnce(Dial.dialList);
            Gate.instance.sendNotification(MsgConstant.MSG_SIGNIN_LUCKY_DAIL);
        }
        else if ((m.param2, m.param3) is (2, SevenDayDialManager.Mirror or SevenDayDialManager.Boss))
        {
            Dial.num = m.param3;
            FillOnce(m.param3 == SevenDayDialManager.Mirror ? Dial.bosList : Dial.bossList);
            OpenWheel();
        }

        void FillOnce(List<IdStruct> prizes)
        {
            // Only an empty list is filled, so a repeated message does not double the prizes.
            if (prizes.Count == 0) prizes.AddRange(m.Numbers().Select(id => new IdStruct(id)));
        }
    }

    static void OpenWheel()
    {
        UIManager.canOpenWindow = true;
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.ShopWindow;
        UIManager.Instance.openWindowAsy<SevenDayDialView>(SevenDayDialView.Window, isCloseAll: true);
    }

    static void StopDial(NotifyClientLuaMsg m)
    {
        // Only stores the prize; nothing is announced from here. Without a piece the former award
        // stays.
        if (m.Pieces(',') is [var first, ..]) Dial.ItemAwardId = Cells.Int(first);
    }

    /// <summary>Stores the prizes of the treasure turntable. The text reads "item,count,rare|item,count,rare".</summary>
    static void FillTable(NotifyClientLuaMsg m)
    {
        Table.LuckyValue = (int)m.param2;
        // An empty text updates just the lucky value, without opening the turntable.
        if (m.text.Length == 0) return;
        foreach (int[] entry in m.Pieces('|').Select(piece => Cells.Ints(piece))) Table.treasureTurnTableDial.Add(new(entry[0], entry[1], entry[2]));
        Gate.instance.sendNotification(MsgConstant.MSG_SIGNIN_OPEN_TREASURETURNTABLE, ESignInType.eTurnTableAward);
    }

    /// <summary>Stores the prize of a draw and starts the turntable. The prizes of a fivefold draw arrive one by one; the turntable starts with the
    /// last.</summary>
    static void TurnTable(NotifyClientLuaMsg m)
    {
        if (m.param2 == 1) Table.awardID = (int)m.param3;
        else if (m.param2 == LotteryRules.ManyTurns)
        {
            // The full list is kept after a draw and cleared only when the first prize of the next
            // one arrives.
            if (Table.awardIDs.Count >= LotteryRules.ManyTurns) Table.awardIDs.Clear();
            Table.awardIDs.Add((int)m.param3);
            if (Table.awardIDs.Count < LotteryRules.ManyTurns) return;
        }
        else return;
        Gate.instance.sendNotification(MsgConstant.MSG_UI_STARTTURNTABLE, m.param2 == 1);
        // Reached once per draw: in a multiple draw the earlier messages return above, so only the
        // last one's value is stored, after the start has been announced.
        Table.LuckyValue = (int)m.param4;
    }
}
