namespace Qinglan;

sealed class BtnRechargeMsg : Buttons
{
    const string TabPrefix = "table";

    protected override Dictionary<string, Action> Clicks => new()
    {
        ["normal"] = SelectOwnLabel,
        ["Btn_Close"] = RechargeManager.Instance.CloseRecharge,
        ["button"] = RechargeManager.Instance.BuyRecharge,
        ["Btn_FirstRecharge"] = ClaimFirstGift,
        ["monthcardbuy25"] = () => ShowProductsUnless(RechargeManage.Instance._vipLastDays > 0),
        ["monthcardbuy50"] = () => ShowProductsUnless(RechargeManage.Instance._bUItimateVip),
    };

    static void ClaimFirstGift()
    {
        bool hasPaid = RechargeManager.Instance.SumBuyDiamond != 0;
        if (hasPaid) LuaAction.sendAction(LuaAction.ACTION_Get_FIRST_AWARD, 0, 0);
        ShowProductsUnless(hasPaid);
    }

    static void ShowProductsUnless(bool bought)
    {
        if (!bought) Gate.Send(MsgConstant.MSG_RECHARGE_LAB, RechargeLabs.RechargeLabs1);
    }

    void SelectOwnLabel()
    {
        if (Cells.TryInt(Node.Parent!.Name.Replace(TabPrefix, ""), out int label)) Gate.Send(MsgConstant.MSG_RECHARGE_LAB, (RechargeLabs)label);
    }
}

sealed class RechargeBtn : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["Btn_Close"] = () =>
        {
            UIManager.Instance.closeWindow(RechargeManager.Window);
            UIManager.Instance.closeWindow(FristRechargeview.Window);
        },
        ["Button_AddMoney"] = () =>
        {
            UIManager.Instance.closeAllUI(false, false);
            FastOpenManager.Instance.CleraModelCamera();
        },
    };
}
