namespace Qinglan;

// Pages that have a view of their own: the hub only shows them and passes a few notifications on.
partial class SignInView
{
    const string LuckyPage = "luckyaward", TurnTablePage = "duobaownd";

    public void ShowCode() => ShowPage("code", page => page.GetOrAdd<GiftCodeView>());

    public void ShowDoubleExp()
    {
        if (ShowPage("doubleExp")) curRight!.Get<DoubleExpView>().Init();
    }

    public void OpenLuckyDail() => ShowPage(LuckyPage, page => page.GetOrAdd<LuckyAwardView>());

    public void UpdateLuckyDialInfo() => F(LuckyPage).GetOrNull<LuckyDialView>()?.UpdateLuckyDialInfo();

    public void OpenMagicBox()
    {
        if (ShowPage("magic")) TransferManager.Instance.SendAskMagicBoxInfo();
    }

    /// <summary>Shows the page of the treasure turntable. If its prizes are not known yet, they are only requested; when they arrive, this method is
    /// called again.</summary>
    public void ShowTurnTable()
    {
        msg.Active = false;
        if (TreasureTurnTableDialManager.Instance.treasureTurnTableDial.Count == 0) LuaAction.sendAction(EventActions.AskTurntable, 0, 0);
        else if (ShowPage(TurnTablePage))
        {
            var table = curRight!.GetOrAdd<TreasureTurnTableView>();
            table.InitTreasureTurnTableButtons();
            table.ShowTreasureTurnTable();
        }
    }

    /// <param name="isOneOrFive">True for a single draw, false for a fivefold one.</param>
    public void StartTurnTable(bool isOneOrFive)
    {
        if (curRight?.Name == TurnTablePage) curRight.Get<TreasureTurnTableView>().StartTurnTable(isOneOrFive);
    }
}
