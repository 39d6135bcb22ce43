/*
 * Connects the wardrobe's buttons to its view by way of messages. BtnFashionMsg maps button names
 * to actions, most of which only send a message through Gate, and FashionMediator maps each
 * message to a call on the view or its dye panel. FashionManager sends some of the same messages,
 * so a tab can also change after a server answer and not just on a click.
 */
using static Qinglan.FashionFuctionType;
using static Qinglan.FashionType;
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class FashionMediator(FashionView view) : ViewMediator<FashionView>(view, MediatorName.FASHION_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_FASHION_SHOWCAREERMODEL] = _ => View.ShowWornLook(),
        [MSG_FASHION_HIDECAREERMODEL] = _ => View.HideFigure(),
        [MSG_FASHION_RESET] = _ => View.Reset(),
        [MSG_FASHION_CLOSE] = _ => UIManager.Instance.closeWindow(FashionManager.Window),
        [MSG_FASHION_CHANGELABEL] = With<FashionType>(View.ChangeTab),
        [MSG_FASHION_SELECT_ITEM] = With<FashionVo>(View.Pick),
        [MSG_FASHION_COLOR_CONFIRM] = _ => View.Dyes.Confirm(),
        [MSG_FASHION_COLOR_BACKTOFASHION] = _ => View.ChangeFunction(Function_FashionOnOff),
        [MSG_FASHION_TOCOLOR] = _ => View.ChangeFunction(Function_Coloration),
        [MSG_FASHION_EQUIP] = _ => View.Wear(),
        [MSG_FASHION_OFF] = With<FashionType>(View.TakeOff),
        [MSG_FASHHAIR_UPDATE] = _ => View.ShowLists(),
    };
}

sealed class BtnFashionMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["close_role"] = Close,
        [FashionView.FASHION_CLOTH] = () => ShowTab(FashionType_Cloth),
        [FashionView.FASHION_HAIR] = () => ShowTab(FashionType_Hair),
        ["clothTexture"] = () => Gate.Send(MSG_FASHION_OFF, FashionType_Cloth),
        ["hairTexture"] = () => Gate.Send(MSG_FASHION_OFF, FashionType_Hair),
        ["equip"] = Wear,
        ["reset"] = () => Gate.Send(MSG_FASHION_RESET),
        ["btn_confirmColor"] = () => Gate.Send(MSG_FASHION_COLOR_CONFIRM),
        ["btn_backtoFashion"] = () => Gate.Send(MSG_FASHION_COLOR_BACKTOFASHION),
        ["coloration"] = () => Gate.Send(MSG_FASHION_TOCOLOR),
    };

    static void Close()
    {
        UIManager._lastClickName = "Role";
        Gate.Send(MSG_FASHION_CLOSE);
    }

    static void ShowTab(FashionType type)
    {
        Gate.Send(MSG_FASHION_CHANGELABEL, type);
        // The shop offer reads this name to choose between the hair and the cloth id, so it has to
        // follow the tab. The lists are refreshed last, after the tab has changed.
        UIManager._lastFHclickName = FashionManager.TabOf(type);
        Gate.Send(MSG_FASHHAIR_UPDATE);
    }

    static void Wear()
    {
        // Set before the message is sent, because OnWearStatus reads it when the server answers:
        // while it is true, the window stays on its present tab instead of switching to the kind
        // that changed.
        FashionManager.Instance.isInTheFashionModel = true;
        Gate.Send(MSG_FASHION_EQUIP);
    }
}
