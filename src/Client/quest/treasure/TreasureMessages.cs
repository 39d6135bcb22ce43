/*
 * Takes server news into TreasureMapManager: a count message overwrites the day's used or bought
 * tries and then refreshes their displays, while a script message deals the cards.
 */
namespace Qinglan;

[ServerMessage(eG2CType.GS_UpdateTreasureCount)]
sealed class GSUpdateTreasureCount : ServerMessage
{
    const byte Joined = 1, Bought = 2;

    byte kind, count;

    protected override void Read(ref FrameReader r) => (kind, count) = (r.U8(), r.U8());

    protected override void Apply()
    {
        if (kind == Joined) TreasureMapManager.Instance.JoinCount = count;
        else if (kind == Bought) TreasureMapManager.Instance.BuyCount = count;
        EDispatcher.GetInstance().OnActiveNoticeChange();
        UIManager.Instance.ViewOf<DuorenActiveView>(DuorenActiveManager.Window)?.ShowDigs();
    }
}

sealed class TreasureScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All => [new(ScriptType.DealTreasure, DealCards)];

    static void DealCards(NotifyClientLuaMsg m)
    {
        var treasure = TreasureMapManager.Instance;
        // All three values must be set before the window opens, as its Start reads CardList and a
        // pick sends ActionId with CardIndex.
        treasure.CardIndex = m.param4;
        treasure.ActionId = m.param2;
        treasure.CardList = m.text;
        treasure.openCard();
    }
}
