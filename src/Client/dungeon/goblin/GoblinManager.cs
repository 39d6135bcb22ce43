/*
 * Holds the number of hunts and purchases the player has left and the price of the next purchase,
 * and passes changes on as messages. The server's notice enters through GSNotifyGoblinRemainTimes,
 * whose Apply hands the counts to InitGoblin. Script messages open the window and mark the start
 * and end of a hunt, whose kills and gold live in BattleGoblin.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>How often the player can still hunt the golden goblins today, and what one more hunt costs.</summary>
sealed class GoblinManager
{
    public const string Window = "ui_golden_goblin";

    uint _remainTimes, _canBuyTimes;

    public static GoblinManager Instance => One<GoblinManager>.Instance;

    public uint Price { get; private set; }
    public bool IsCanEnterGoblin => _remainTimes != 0;
    public bool IsCanBuyTimes => _canBuyTimes != 0;
    /// <summary>
    /// False while the player's assets are missing, because comparing null with a number gives
    /// false.
    /// </summary>
    public bool IsDiamondEnough => CharacterPlayer.character_asset?.diamond >= Price;

    public static void OpenWindow()
    {
        if (FastOpenManager.Open(Window)) MessageManager.Instance.SendAskGoldenGoblinTimes();
    }

    public void InitGoblin(uint remainTimes, uint todayBuy)
    {
        _remainTimes = remainTimes;
        Gate.Send(MSG_GOBLIN_UPDATE_ENTER_TIMES, new List<uint> { remainTimes, todayBuy });
        UpdateGoblinCanBuyNum(todayBuy);
        UpdateGoblinBuyPrice(todayBuy);
    }

    void UpdateGoblinCanBuyNum(uint todayBuy)
    {
        _canBuyTimes = (uint)Math.Max(VipManager.Instance.GblBuyCount - todayBuy, 0);
        Gate.Send(MSG_GOBLIN_CAN_BUY_NUM, _canBuyTimes);
    }

    /// <summary>
    /// The row is that of the next purchase: after 2 purchases today, row 3 is read. A row with the
    /// ID 0 counts as missing, and the shown price is then cleared.
    /// </summary>
    void UpdateGoblinBuyPrice(uint todayBuy)
    {
        if (ConfigDataManager.GetInstance().getGBLConfig().getGBLData((int)todayBuy + 1) is { id: not 0 } row)
            Gate.Send(MSG_GOBLIN_BUY_PRICE, Price = row.dia_price);
        else Gate.Send(MSG_CLEAR_GOBLIN_BUY_PRICE);
    }
}

[ServerMessage(eG2CType.G2C_NotifyGoblinRemainTimes)]
sealed class GSNotifyGoblinRemainTimes : ServerMessage
{
    const int Entered = 1, Bought = 2;

    uint m_ui32RemainTimes, m_nTodayBuy;
    int m_nReason;

    protected override void Read(ref FrameReader r) => (m_ui32RemainTimes, m_nReason, m_nTodayBuy) = (r.U32(), r.I32(), r.U32());

    protected override void Apply()
    {
        GoblinManager.Instance.InitGoblin(m_ui32RemainTimes, m_nTodayBuy);
        ActivitysManager.Instance.AddActiveRemainTime(GoblinRules.Activity, (int)m_ui32RemainTimes);
        if (m_nReason is not (Entered or Bought)) return;
        EDispatcher.GetInstance().OnActiveNoticeChange();
        Gate.Send(MSG_ACTIVE_UPDATE_REMAIN_TIMES, GoblinRules.Activity);
    }
}

sealed class GoblinScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All =>
        [new(ScriptType.OpenGoblins, _ => GoblinManager.OpenWindow()), new(ScriptType.BeginGoblins, Begin), new(ScriptType.EndGoblins, End)];

    /// <summary>
    /// ResetData leaves m_nOneMoney alone, so the gold per kill stored here lasts until Settle
    /// multiplies by it.
    /// </summary>
    static void Begin(NotifyClientLuaMsg m)
    {
        BattleGoblin.GetInstance().m_nOneMoney = (int)m.param2;
        BattleGoblin.GetInstance().ResetData();
    }

    static void End(NotifyClientLuaMsg m)
    {
        // Settle must come first, because an open result window reads its numbers from
        // BattleGoblin at once.
        BattleGoblin.GetInstance().Settle((int)m.param2, (int)m.param3, (int)m.param4, (int)m.param5);
        if (UIManager.Instance.ViewOf<UIGoldCalculate>(UIGoldCalculate.Window) is { } open) open.ShowGain();
        else Gate.Send(MSG_FIGHT_STOP_TIME);
    }
}
