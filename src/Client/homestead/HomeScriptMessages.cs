namespace Qinglan;

sealed class HomeScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All => [new(58, OfferDrinks)];

    static void OfferDrinks(NotifyClientLuaMsg m)
    {
        UIManager.canOpenWindow = true;
        DrinkManager.Instance.NotifyDrinkLuaMsg(m.Pieces('|'));
    }
}

/// <summary>Keeps the drinks that the player is offered.</summary>
[Unbuilt]
sealed class DrinkManager
{
    public static DrinkManager Instance => One<DrinkManager>.Instance;

    public int[] Offered { get; private set; } = [];

    public void NotifyDrinkLuaMsg(string[] ids)
    {
        Offered = Array.ConvertAll(ids, Cells.Int);
        UIManager.Instance.openWindow("ui_drink");
    }
}

/// <summary>What the server's scripts need of the menu of a piece of furniture.</summary>
[Unbuilt]
abstract class NewHomeJiaJuFunction : UIBase
{
    public static NewHomeJiaJuFunction? Instance => UIManager.Instance.ViewOf<NewHomeJiaJuFunction>("ui_NewHomeJiaJuFunction");

    public abstract void SetInfo(NPC furniture);
    public abstract void SetButton(List<LuaNpcData> entries);
}
