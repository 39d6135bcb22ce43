/*
 * Shows the grade, price, awards and remaining refreshes of the guild's cart. Refresh reads them
 * from BangPaiDartManager and the escort table, when the window opens and again on each
 * MSG_Dart_REFRESH. The buttons only send requests, so the labels change when that message arrives
 * and not on the click.
 */
using static Qinglan.ChargeDartManager;

namespace Qinglan;

/// <summary>The window for the guild's cart: its grade, its price and its awards.</summary>
sealed class BangPaiDartView : UIBase
{
    /// <summary>
    /// The order matters: grade 1 is the first name in grades, and the places follow awardId1 to
    /// awardId3.
    /// </summary>
    static readonly string[] grades = ["primary", "middle", "senior"], awardPlaces = ["left", "middle", "right"];

    [Child("fazhen")] FigureStand stand = null!;
    [Child("bottom/left/zhenpinzhi/Label")] Label biaoqulity = null!;
    [Child("bottom/middle/top/num")] Label leftnum = null!;
    [Child("bottom/middle/middle/num")] Label needyuanbao = null!;
    [Child("bottom/middle/bottom/num")] Label leftrefreshtimes = null!;
    [Child("btn1/Label")] Label refresh = null!;

    /// <summary>
    /// The server's date on which the window was opened or the offer last asked for.
    /// </summary>
    DateTime shownOn;

    public override ViewMediator Register() => new BangPaiDartMediator(this);

    public override void OnEnable()
    {
        base.OnEnable();
        ChargeDartView.ShowCart(stand);
        Refresh();
        // Set before FollowDay, so that AskAnew does nothing until the server's date differs from
        // this one.
        shownOn = Global.getServetDatime().Date;
        FollowDay(AskAnew);
    }

    /// <summary>Asks the server for the offer again on a new day, as only the offer tells the number of free refreshes.</summary>
    void AskAnew()
    {
        if (shownOn == Global.getServetDatime().Date) return;
        // Stored before the request, so later calls on the same day do not ask again while the
        // answer is under way.
        shownOn = Global.getServetDatime().Date;
        BangPaiDartManager.AskOffer();
    }

    public void Refresh()
    {
        var table = ConfigDataManager.GetInstance().GetChargeDartConfig();
        // Without the row, the labels keep their former text.
        if (!table.HasRecord(EscortRules.GuildRow)) return;
        var row = table.getBagData(EscortRules.GuildRow);
        int grade = (int)BangPaiDartManager.Instance.ConvoyQuality;
        // Grades count from 1. Outside 1 to 3 the name and the selection stay as they were, and
        // each award shows x0.
        bool known = grade >= 1 && grade <= grades.Length;
        if (known)
        {
            (biaoqulity.Text, biaoqulity.Color) = (chargeDartTeamName[grade - 1], Node.Get<Label>($"top/right/{grades[grade - 1]}/name").Color);
            // Runs over all the grades to clear the old mark too: for grade 2, index 1 gives 2 and
            // only "middle" is selected.
            foreach (var (i, name) in grades.Index()) Node.Find($"top/right/{name}/select").Active = i + 1 == grade;
        }
        leftnum.Text = $"{OfGrade(row.needAssetNum, grade)}";
        needyuanbao.Text = $"{EscortRules.GuildRefreshPrice}";
        leftrefreshtimes.Text = $"{BangPaiDartManager.Instance.LeftTimes}";
        // With no free refreshes left, the button offers a paid one.
        refresh.Text = BangPaiDartManager.Instance.LeftTimes > 0 ? "免费刷新" : "付费刷新";
        int[] items = [row.awardId1, row.awardId2, row.awardId3];
        // Joins by position, so "middle" shows awardId2 with the amount that awardNum2 holds for
        // the grade.
        foreach (var (place, item, amounts) in awardPlaces.Zip(items, [row.awardNum1, row.awardNum2, row.awardNum3]))
        {
            var award = Node.Find($"bottom/right/top/{place}");
            award.Get<Image>("icon").Texture = SourceManager.Instance.getTextByIconName(ItemTemplate.Of(item)?.icon);
            award.Get<Label>("Label").Text = $"x{(known ? OfGrade(amounts, grade) : 0)}";
        }
    }
}

sealed class BangPaiDartMediator(BangPaiDartView view) : ViewMediator<BangPaiDartView>(view, MediatorName.BANGPAIDART_MEDIATOR)
{
    /// <summary>
    /// The message's content is ignored and the view reads the manager, so refresh_Dart must be
    /// called before the message is sent.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new() { [MsgConstant.MSG_Dart_REFRESH] = _ => View.Refresh() };
}

sealed class BtnBangPaiDartMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["btn_close"] = CloseWindow,
        ["btn1"] = BangPaiDartManager.sendRefresh,
        ["btn2"] = () =>
        {
            // The start is requested only if the check for guild escorts passes; otherwise nothing
            // is sent from here.
            if (ChargeDartManager.Instance.CheckCanAcceptFairyByType(FairyType.FT_GUILD)) BangPaiDartManager.sendStartYaBiao();
        },
    };
}
