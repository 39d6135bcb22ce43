namespace Qinglan;

/// <summary>The energy that the player spends on gates and sweeps. It comes back with time, and can be bought a few times a day.</summary>
static class Energy
{
    public static int Current => CharacterPlayer.character_property.currentEngery;

    public static string Text(int energy) => $"{energy}/{GateRules.FullEnergy}";

    /// <summary>Names the price of the next portion, and asks the player whether he will pay it.</summary>
    public static void OfferPurchase()
    {
        int bought = CharacterPlayer.character_property.buyEngeryNum;
        if (bought >= VipManager.Instance.TiliCount)
        {
            ViewHelper.DisplayMessageLanguage("tili_buycount");
            return;
        }
        if (!SweepManager.Instance.EnergyHash.TryGetValue(bought + 1, out var row)) return;
        if (CharacterPlayer.character_asset?.diamond >= row.needDiamond)
            UIManager.Instance.ShowDialog(eDialogSureType.eSureBuyEngery,
                LanguageManager.GetText("buy_energy_sure").Replace("%1", $"{row.needDiamond}").Replace("%2", $"{row.addEngeryNum}"),
                about: new(static () => CharacterPlayer.character_property.buyEngeryNum, OfferPurchase));
        else UIManager.Instance.ShowDialog(eDialogSureType.eShowVipPanel, "当前钻石不足,是否需要充值");
    }
}

sealed class GCAskBuyEngery() : ClientRequest(eC2GType.C2G_AskBuyPower);

sealed class EnergyAnswers : Entries<DialogAnswer>
{
    public override IEnumerable<DialogAnswer> All =>
        [new(eDialogSureType.eShowVipPanel, () => UIManager.Instance.OpenAlone(RechargeManager.Instance.OpenRecharge))];
}

sealed class BtnCommonMsg : Buttons
{
    const string BUY_ENGERY = "add_power";

    protected override Dictionary<string, Action> Clicks => new() { [BUY_ENGERY] = Energy.OfferPurchase };
}

/// <summary>Buys energy when the player has agreed to the price. It is registered as long as the main window exists.</summary>
sealed class CommonMediator() : ViewMediator(MediatorName.COMMON_MEDIATOR)
{
    public static void EnsureRegistered()
    {
        if (!Gate.instance.hasMediator(MediatorName.COMMON_MEDIATOR)) Gate.instance.registerMediator(new CommonMediator());
    }

    public override List<int> listReferNotification() => [MsgConstant.MSG_SURE_DIALOG];

    public override void handleNotification(INotification notification)
    {
        if (notification.body is eDialogSureType.eSureBuyEngery) new GCAskBuyEngery().Send();
    }
}
