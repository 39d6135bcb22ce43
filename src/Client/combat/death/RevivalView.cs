namespace Qinglan;

/// <summary>Asks the defeated player how he wants to come back. Each kind of map has its own panel; if he does not choose in
/// time, the map does.</summary>
sealed partial class RevivalView : UIBase
{
    [Child("Function")] public Node _normal = null!;
    [Child("Function_king")] public Node _king = null!;
    [Child("Function_war")] public Node _warField = null!;
    [Child("Function/strong")] public Node _strong = null!;
    [Child("Function/Tips")] public Label _tipsLabel = null!;
    [Child("Function/countDown")] public Node _countDown = null!;
    [Child("Function/btnObj/Btn_GoCity")] public Node _btnLeave = null!;
    [Child("Function/btnObj/Btn_GoCity/Label")] public Label _btnLeaveLab = null!;

    Label? _timeLabel;
    int _revivalTime;

    static revivalData Data => RevivalManager.Instance.RevivalData;

    public override ViewMediator Register() => new RevivalMediator(this);

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        foreach (var panel in (ReadOnlySpan<Node>)[_normal, _king])
            foreach (var button in panel.Find("btnObj").Children)
                if (button.Name.StartsWith("Btn_", StringComparison.Ordinal)) RegistUIButton(button, OnRevival);
    }

    public override void OnOpneUI(object? args)
    {
        base.OnOpneUI(args);
        viewShow();
    }

    public void viewShow()
    {
        DeathManager.Instance.Price = RevivalManager.Instance.Price;
        var panel = Data.revivalType switch
        {
            RevivalType.RevivalType_Tree => _warField,
            RevivalType.RevivalType_King => _king,
            _ => _normal,
        };
        foreach (var each in (ReadOnlySpan<Node>)[_normal, _king, _warField]) each.Active = each == panel;
        if (panel == _normal) normalViewShow();
        if (panel != _warField) ShowPrice(panel.Get<Label>(panel == _normal ? "countDown/Price" : "btnObj/Price"), panel.Find("btnObj/GoldIcon"));
        _timeLabel = panel.Get<Label>(panel == _normal ? "countDown/time" : "time");
        StopRoutines();
        if (panel == _warField || Data.revivalDJSType == RevivalDJSType.RevivalDJSType_Show) Run(countDown());
        else _timeLabel.Node.Active = false;
    }

    /// <summary>The server has its own count of the dead: this one only chooses for whoever does not.</summary>
    IEnumerator countDown()
    {
        for (_revivalTime = Data.time; _revivalTime > 0; _revivalTime--)
        {
            _timeLabel!.Text = _revivalTime.ToString();
            yield return Wait.Seconds(1);
        }
        if (_warField.Active) UIManager.Instance.closeWindow(UiNameConst.ui_revival);
        else DeathManager.Instance.ToCity();
    }

    static void ShowPrice(Label label, Node coin)
    {
        int price = DeathManager.Instance.Price;
        label.Text = price > 0 ? price.ToString() : "免费";
        coin.Active = price > 0;
    }

    void normalViewShow()
    {
        _tipsLabel.Text = Data.tips;
        _strong.Active = Data.revivalBQType == RevivalBQType.RevivalBQType_Show;
        _btnLeave.Active = Data.revivalBTNType != RevivalBTNType.RevivalBTNType_Default;
        bool leaves = Data.revivalBTNType == RevivalBTNType.RevivalBTNType_Show_0 || Global.InMapType(MapCate.Single) || Global.InMapType(MapCate.Dungeon)
            || Global.InMapType(MapCate.Prison);
        _btnLeaveLab.Text = LanguageManager.GetText(leaves ? "bronreleve" : "btn_go_home");
    }

    void OnRevival(Node clicked)
    {
        var death = DeathManager.Instance;
        switch (clicked.Name)
        {
            case "Btn_GoCity": death.ToCity(); break;
            case "Btn_Revive": if (death.CanPay()) new ReqLocalRelive().Send(); break;
            case "Btn_borngate": death.SendCityBattleAskRelive(0); break;
            case "Btn_bornleft": death.SendCityBattleAskRelive(1); break;
            case "Btn_bornright": death.SendCityBattleAskRelive(2); break;
            case "Btn_bornin": death.SendCityBattleAskRelive(3); break;
        }
    }
}

/// <summary>Others may ask whether the window is there; it hears of nothing.</summary>
sealed class RevivalMediator(RevivalView view) : ViewMediator(MediatorName.REVIVAL_MEDIATOR, view)
{
    public override List<int> listReferNotification() => [MsgConstant.MSG_DEATH_TO_CITY, MsgConstant.MSG_DEATH_REVIVE];
}
