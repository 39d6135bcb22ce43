using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class VipMediator(VipView view) : ViewMediator<VipView>(view, MediatorName.VIP_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_VIP_DISPLAY_TABLE] = With<Table>(View.DisplayTable),
        [MSG_VIP_SWTING_VIP_SHOW] = With<int>(ShowLevel),
        [MSG_VIP_SWTING_TABLES] = With<Table>(VipManager.Instance.SwtingTable),
        [MSG_VIP_RECEIVE_AWARD] = _ => VipManager.Instance.ReveiveAward(),
        [MSG_VIP_SHOW_TIP] = With<int>(View.DisplayTip),
        [MSG_VIP_HID_TIP] = _ => View.HiddenAllTip(),
    };

    void ShowLevel(int level)
    {
        if (VipManager.Instance.SetShowVip(level)) View.DisplayInfo();
    }
}

sealed class BtnVipMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["Button_Add"] = OpenRecharge,
        ["Left"] = () => Gate.Send(MSG_VIP_SWTING_VIP_SHOW, VipManager.Instance.ShownLevel - 1),
        ["Right"] = () => Gate.Send(MSG_VIP_SWTING_VIP_SHOW, VipManager.Instance.ShownLevel + 1),
        ["Close"] = VipManager.Instance.CloseWindow,
        ["Table1"] = () => Gate.Send(MSG_VIP_SWTING_TABLES, Table.Table1),
        ["Table2"] = () => Gate.Send(MSG_VIP_SWTING_TABLES, Table.Table2),
        ["Table3"] = () => Gate.Send(MSG_VIP_SWTING_TABLES, Table.Table3),
        ["Button_Receive"] = () => Gate.Send(MSG_VIP_RECEIVE_AWARD),
    };

    /// <summary>A tap on a picture shows its tip. The pictures' nodes are named by their index.</summary>
    protected override Action? NodeClick =>
        Cells.TryInt(Node.Name, out int picture) ? () => Gate.Send(MSG_VIP_SHOW_TIP, picture) : base.NodeClick;

    protected override void Perform(Action click)
    {
        Gate.Send(MSG_VIP_HID_TIP);
        click();
    }

    static void OpenRecharge()
    {
        // The recharge window may be open already, below the VIP window. Then the VIP window closes.
        if (UIManager.Instance.isWindowOpen(RechargeManager.Window)) VipManager.Instance.CloseWindow();
        RechargeManager.Instance.OpenRecharge();
    }
}

/// <summary>A button of another window that leads to the VIP window.</summary>
sealed class OpensVip : Component
{
    public override void OnClick() => VipManager.Instance.OpenWindow(Table.Table1);
}
