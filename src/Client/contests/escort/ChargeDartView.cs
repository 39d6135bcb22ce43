using static Qinglan.ChargeDartManager;
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The window in which the player takes a cart. It shows the page for a single player or the page for a team, as the player has
/// chosen.</summary>
sealed partial class ChargeDartView : UIBase
{
    const int Token = 1000038, Grades = EscortRules.BestGrade;
    const string Enough = "37E532", TooFew = "f61515", CloseButton = "close_dungeon";

    [Child("chargedart")] Node own = null!;
    [Child("chargedartTeam")] Node team = null!;
    [Child("dec")] Node rules = null!;
    [Child("fazhen")] FigureStand stand = null!;
    [Child("uiMainBg/double")] Node doubleMark = null!;
    [Child("chargedart/bottom/middle/bottom/select")] Node tokenMark = null!;

    /// <summary>The number of tokens when they were last counted; -1 before that.</summary>
    long tokens = -1;
    FairyLevel teamLevel = FairyLevel.FL_LEVEL_1;

    static ChargeDartManager Escorts => ChargeDartManager.Instance;
    static long Tokens => ItemManager.GetInstance().GetItemNumById(Token);

    public override ViewMediator Register() => new ChargeDartMediator(this);

    public override void Wake()
    {
        own.Active = Escorts.ConvoyTypeCurrent == FairyType.FT_PERSON;
        team.Active = Escorts.ConvoyTypeCurrent == FairyType.FT_TEAM;
        RegistUIButton("dec/close", () => showDesView(false));
        RegistUIButton("chargedart/bottom/middle/bottom/dikuang", ShowOrHideSelect);
        RegistUIButton("chargedart/restart/check1", () => Escorts.qualitySelect = Flip(own.Find("restart/check1/check")));
        RegistUIButton("chargedart/restart/check2", () => Escorts.materialSelect = Flip(own.Find("restart/check2/check")));
        foreach (var level in team.Find("item").Children) level.Events.Click = OnClickTeamConvoy;
    }

    public override void OnEnable()
    {
        base.OnEnable();
        ShowCart(stand);
        WhileShown(() => Every(0, 1, MarkDoubleTime), () => Cancel(MarkDoubleTime));
        FollowLevel(ShowTerms);
        if (own.Active) initView();
        if (team.Active)
        {
            WhileShown(() => Dispatcher.ActiveNotiveChange += RefreshTeamConvoyCount, () => Dispatcher.ActiveNotiveChange -= RefreshTeamConvoyCount);
            RefreshTeamCount();
        }
        FollowDay(ShowDay);
    }

    void ShowDay()
    {
        if (own.Active) own.Get<Label>("bottom/left/lefttime/number").Text = $"{Escorts.GetDartRmTime()}";
        else
        {
            // The server's daily report has replaced the chosen level by the quality of the player's own cart, so the level is set again.
            SelectTeamConvoyByLevel(teamLevel);
            RefreshTeamConvoyCount();
        }
    }

    void MarkDoubleTime() => doubleMark.Active = Escorts.isInDoubleTime();

    /// <summary>Shows the price and the awards, which grow with the player's level.</summary>
    void ShowTerms()
    {
        if (own.Active) updateAwardView(own, "money");
        else SelectTeamConvoyByLevel(teamLevel);
    }

    public static void ShowCart(FigureStand stand) =>
        stand.ShowModel(Escorts.GetFairyModeByTypeAndLevel(default, default), "Models/Animation/biaoche");

    public void showDesView(bool b) => rules.Active = b && Input.Switched(rules.Active);

    static bool Flip(Node mark) => mark.Active = Input.Switched(mark.Active);

    /// <summary>Shows the name of a grade in the same colour as on the grade's card.</summary>
    static void ShowGrade(Node page, string card, string name)
    {
        var label = page.Get<Label>("bottom/left/zhenpinzhi/name");
        (label.Text, label.Color) = (name, page.Get<Label>($"item/{card}/name").Color);
    }

    static void updateAwardView(Node page, string gold)
    {
        if (Escorts.CurChargeDart is not { } row) return;
        foreach (var (path, amounts) in ((string[])[$"left/{gold}", "middle/exp", "right/devote"]).Zip([row.awardNum1, row.awardNum2, row.awardNum3]))
            page.Get<Label>($"bottom/right/top/{path}").Text = $"x{OfGrade(amounts, Escorts.ConvoyQuality)}";
    }

    // ---- alone

    void initView()
    {
        Escorts.qualitySelect = Escorts.materialSelect = false;
        scriptEnabeld(true);
        // The page for teams stores its level in the same value, so the quality of the player's own cart is set again.
        Escorts.ConvoyQuality = Math.Max(Escorts.CurPersonQuality, 1);
        if (Escorts.CurChargeDart is { } row) own.Get<ItemCell>("restart/item").Show(row.itemId);
        if (Escorts.OfferOfMaterial is { } offer) own.Get<Label>("restart/check2/caption").Text = $"自动购买换镖令（{offer.SellPrice}灵玉）";
        FollowWealth(updateItemCount);
        updateSuccess();
    }

    void updateSuccess()
    {
        int quality = Escorts.ConvoyQuality;
        updateEffect(quality);
        ShowRefreshing();
        ShowGrade(own, $"item{quality}", chargeDartPersonName.ElementAtOrDefault(quality - 1) ?? "");
        own.Get<Label>("bottom/left/termini/termininame").Text = Escorts.getEndMapname();
        updateAwardView(own, "money");
    }

    /// <summary>Shows the chance and the price of the next refresh. With a token it costs nothing and always succeeds.</summary>
    void ShowRefreshing()
    {
        var (quality, row, withToken) = (Escorts.ConvoyQuality, Escorts.CurChargeDart, Escorts.isUseShuaXinLing);
        own.Get<Label>("seccess/number").Text = $"{(quality == MAX_QUALITY ? 0 : withToken ? 100 : OfGrade(row?.success, quality))}%";
        own.Get<Label>("bottom/middle/middle/shuaPrice").Text = $"{(withToken ? 0 : row?.itemNum)}";
    }

    void updateEffect(int quality)
    {
        for (int slot = 1; slot <= Grades; slot++) own.Find($"item/item{slot}/xz").Active = slot == quality;
    }

    void updateItemCount()
    {
        long material = ItemManager.GetInstance().GetItemNumById((uint)(Escorts.CurChargeDart?.itemId ?? 0));
        own.Get<Label>("restart/item/itemnum").Text = $"[{(material > 0 ? Enough : TooFew)}]{material}/1[-]";
        // While the number of tokens is the same, the checkbox stays as the player has set it.
        if (tokens == Tokens) return;
        bool opens = tokens < 0;
        tokens = Tokens;
        own.Get<Label>("bottom/middle/bottom/num").Text = $"[{(tokens > 0 ? Enough : TooFew)}]{tokens}[-]";
        // After the last token the checkbox stays set too, so that the next refresh does not cost money without the player's consent.
        if (opens || tokens > 0) Escorts.isUseShuaXinLing = tokenMark.Active = tokens > 0;
        ShowRefreshing();
    }

    void ShowOrHideSelect()
    {
        if (!Escorts.isUseShuaXinLing && Tokens == 0)
        {
            ShopManager.Instance.OfferItem(Token);
            return;
        }
        Escorts.isUseShuaXinLing = Flip(tokenMark);
        ShowRefreshing();
    }

    // ---- with a team

    void OnClickTeamConvoy(Node button) => SelectTeamConvoyByLevel((FairyLevel)(button.Number() + 1));

    void SelectTeamConvoyByLevel(FairyLevel fl)
    {
        int level = (int)(teamLevel = fl);
        Escorts.ConvoyQuality = level;
        Escorts.ConvoyTypeCurrent = FairyType.FT_TEAM;
        team.Get<Label>("bottom/middle/top/num").Text = $"{OfGrade(Escorts.CurChargeDart?.needAssetNum, level)}";
        team.Get<Label>("bottom/left/termini/endAdress").Text = Escorts.getEndMapname();
        ShowGrade(team, $"{level - 1}", chargeDartTeamName[level - 1]);
        for (int i = 0; i < Grades; i++) team.Find($"item/{i}/xz").Active = level == i + 1;
        updateAwardView(team, "gold");
    }

    void RefreshTeamConvoyCount() =>
        team.Get<Label>("bottom/left/lefttime/number").Text = $"{Math.Max(Escorts.RunsLeft(FairyType.FT_TEAM), 0)}";

    public void RefreshTeamCount() => team.Get<Label>("nowdart/teamPeopleCount").Text = $"{TeamManager.Instance.TeamMemList.Count}";
}

sealed class ChargeDartMediator(ChargeDartView view) : ViewMediator<ChargeDartView>(view, MediatorName.CHARGEDART_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_CONVOY_REFRESH] = With<bool>(View.refreshView),
        [MSG_CONVOY_SHOWDES] = _ => View.showDesView(true),
        [MSG_CONVOY_AUTO] = _ => View.startAutoRefresh(),
        [MSG_CONVOY_FREEREFRESH] = _ => View.freeRefresh(),
        [MSG_UPDATE_TEAMMEM_LIST] = _ => View.RefreshTeamCount(),
    };
}

sealed class BtnChargeDartMsg : Buttons
{
    static ChargeDartManager Escorts => ChargeDartManager.Instance;

    protected override Dictionary<string, Action> Clicks => new()
    {
        ["dec"] = showDes,
        ["shua"] = Refresh,
        ["start"] = StartAlone,
        ["btn_team_start"] = StartAsTeam,
        ["close_dungeon"] = close,
    };

    static void Refresh()
    {
        if (Escorts.ConvoyQuality == MAX_QUALITY) ViewHelper.DisplayMessage("已经是最大，无须刷新");
        else if (GetFreeRmTime() > 0) Gate.Send(MSG_CONVOY_FREEREFRESH);
        else if (Escorts.ConvoyCount >= Escorts.MAX_ConvoyCount) ViewHelper.DisplayMessage("押镖次数已耗尽");
        else if (Escorts.qualitySelect) Gate.Send(MSG_CONVOY_AUTO);
        else Escorts.refreshReq(false);
    }

    static void StartAlone()
    {
        if (Escorts.CheckCanAcceptFairyByType(FairyType.FT_PERSON)) Escorts.startReq();
        else ViewHelper.DisplayMessage("个人押镖次数已耗尽");
    }

    static void StartAsTeam()
    {
        if (Escorts.CheckCanAcceptFairyByType(FairyType.FT_TEAM)) Escorts.startReq();
    }
}
