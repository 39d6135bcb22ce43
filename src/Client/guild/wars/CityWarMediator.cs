/*
 * Carries clicks in the windows of the city war to the view. CityWarBtnMsg turns the name of a
 * button into a message sent through Gate, and CityWarMediator maps the messages to calls on its
 * CityWarView or to actions of its own. Messages that take the player elsewhere, to the merit shop
 * or to the herald, go through Leave, which closes the windows of the war only once the departure
 * has succeeded.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class CityWarMediator(CityWarView view) : ViewMediator<CityWarView>(view, MediatorName.TOWN_WAR_MEDIATOR)
{
    /// <summary>
    /// Index of the herald in the city map's transId; counted from 0, so the third entry.
    /// </summary>
    const int HeraldsPlace = 2;

    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_SHOW_WAR_AWARD] = _ => View.ShowWarAward(),
        [MSG_SHOW_MILITARY_AWARD] = _ => Leave(static () => FastOpenManager.Open(CityWarShopView.Window)),
        [MSG_SHOW_WAR_RULE] = _ => View.ShowWarDescribe(),
        [MSG_CW_SHOW_UI] = With<string>(View.OpenUI),
        [MSG_JOIN_WAR] = _ => Leave(ReturnToCityConvection),
        [MSG_BID_ADDNUM] = With<string>(View.BidAddNum),
        [MSG_BID_SUBNUM] = _ => View.BidSubNum(),
        [MSG_BID_REQUEST] = _ => View.BidRequest(),
        [MSG_CW_HIDE_UI] = With<string>(View.CloseUI),
        [MSG_BID_LIST_UPDATE] = _ => View.RefreshBidList(),
        [MSG_REFRESH_CITY_INFO] = _ => View.RefreshView(),
        [MSG_GOT_TOWNWAR_GIFT] = _ => LuaAction.sendAction(LuaAction.ACTION_GET_TOWNWAR_GIFT, 0, 0),
        [MSG_HIDE_PRICE_INPUT] = With<string>(View.CloseUI),
    };

    /// <summary>Makes the player walk to the herald, who lets players into the battle, and talk to him.</summary>
    public static bool ReturnToCityConvection()
    {
        uint id = ConfigDataManager.GetInstance().getMapConfig().getMapData(MapIds.City).transId[HeraldsPlace];
        // Both tests come before the current task is stopped, so a refused journey leaves that
        // task running and, through Leave, the windows open.
        if (NPCManager.Instance.getNPCByID(id) is not { } herald || !TaskManager.MaySetOutTo(herald)) return false;
        TaskManager.Instance.StopCurrentTask();
        return TaskManager.Instance.FindPathByNPC(herald);
    }

    /// <summary>
    /// The result of goesOn decides: on false nothing is closed, and the player stays where he was.
    /// </summary>
    static void Leave(Func<bool> goesOn)
    {
        if (!goesOn()) return;
        foreach (string window in (ReadOnlySpan<string>)[CityWarView.Activities, CityWarView.Window, WuChengView.Window])
            if (UIManager.Instance.isWindowOpen(window)) UIManager.Instance.closeWindow(window);
    }
}

sealed class CityWarBtnMsg : Buttons
{
    /// <summary>
    /// The number_select entry takes its digit from the first Label that Node yields, or "0" if
    /// there is none.
    /// </summary>
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["kingStele"] = () => Gate.Send(MSG_CW_SHOW_UI, "kingStele"),
        ["kingBid"] = () => Gate.Send(MSG_CW_SHOW_UI, "bid"),
        ["kingPower"] = OpenEdicts,
        ["number_select"] = () => Gate.Send(MSG_BID_ADDNUM, Node.All<Label>().FirstOrDefault()?.Text ?? "0"),
        ["backspace"] = () => Gate.Send(MSG_BID_SUBNUM),
        ["btnPrice"] = () => Gate.Send(MSG_CW_SHOW_UI, "priceInput"),
        ["btnAward"] = () => Gate.Send(MSG_CW_SHOW_UI, "award"),
        ["btnSure"] = () => Gate.Send(MSG_BID_REQUEST),
        ["bidMask"] = () => Gate.Send(MSG_CW_HIDE_UI, "bid"),
        ["close_Bid"] = () => Gate.Send(MSG_CW_HIDE_UI, "bid"),
        ["steleMask"] = () => Gate.Send(MSG_CW_HIDE_UI, "kingStele"),
        ["priceMask"] = () => Gate.Send(MSG_HIDE_PRICE_INPUT, "priceInput"),
        ["awardMask"] = () => Gate.Send(MSG_CW_HIDE_UI, "award"),
        ["btnShop"] = () => Gate.Send(MSG_SHOW_MILITARY_AWARD),
        ["btnRule"] = () => Gate.Send(MSG_SHOW_WAR_RULE),
        ["btnJoin"] = () => Gate.Send(MSG_JOIN_WAR),
    };

    /// <summary>
    /// The refresh is skipped if there is no WuChengView, but the message that opens the edicts is
    /// sent either way.
    /// </summary>
    static void OpenEdicts()
    {
        WuChengView.Instance?.refrashCity(false);
        Gate.Send(MSG_CW_SHOW_UI, "kingPower");
    }
}
