/*
 * Handles script message 1 by copying its card index, action id and card text into
 * TreasureMapManager, and only then opens ui_taobao, so the fields are already filled when the
 * window opens.
 */
namespace Qinglan;

sealed class TreasureScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All => [new(1, DealCards)];

    static void DealCards(NotifyClientLuaMsg m)
    {
        var treasure = TreasureMapManager.Instance;
        (treasure.CardIndex, treasure.ActionId, treasure.CardList) = (m.param4, m.param2, m.text);
        treasure.openCard();
    }
}

partial class TreasureMapManager
{
    public uint CardIndex, ActionId;
    public string CardList = "";

    public void openCard() => UIManager.Instance.openWindow("ui_taobao");
}
