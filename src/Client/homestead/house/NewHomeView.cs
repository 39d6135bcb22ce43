/*
 * Main window of the home: it shows the state of house and courtyard and opens the windows for
 * raising, prayer, style and furniture. OnOpneUI binds the buttons and then calls Refresh, which
 * fills the general values and both upkeep panels. Repair and cleaning share BindUpkeep and
 * ShowUpkeep, and differ in panel, action, price row and points.
 */
namespace Qinglan;

/// <summary>The state of the player's house and courtyard, and the way to all that can be done with them.</summary>
sealed class NewHomeView : NewHomeWindow
{
    public const string Window = "ui_NewHome";
    const string Repair = "FixedHomeUI", Cleaning = "CleanHomeUI";

    public static NewHomeView? instance => UIManager.Instance.ViewOf<NewHomeView>(Window);

    public override void OnOpneUI(object? args)
    {
        OnTap("HomeViewRight/HomeUpgradeBtn", () => NewHomeBuyView.Open(NewHomeBuyView.RaisingHouse));
        OnTap("HomeViewRight/YuanZiUpgradeBtn", () => NewHomeBuyView.Open(NewHomeBuyView.RaisingCourt));
        OnTap("HomeViewRight/HomeQiFuBtn", () => FastOpenManager.Open(NewHomeQiFuView.Window));
        OnTap("HomeViewRight/HomeStyleBtn", () => FastOpenManager.Open("ui_NewHomeStyle"));
        OnTap("HomeViewRight/HomeZhiZuo", () => FastOpenManager.Open(NewHomeZhiZuo.Window));
        BindUpkeep("HomeViewRight/HomeXiuLiBtn", Repair, HomeAction.Repair);
        BindUpkeep("HomeViewRight/HomeQingJieBtn", Cleaning, HomeAction.Clean);
        Refresh();
    }

    /// <summary>
    /// The panel node itself also reacts to taps and closes, like its cancel button. The handler of
    /// btn_sure only sends the request and doesn't hide the panel.
    /// </summary>
    void BindUpkeep(string button, string panel, HomeAction action)
    {
        OnTap(button, () => F(panel).Active = true);
        OnTap(panel, () => F(panel).Active = false);
        OnTap($"{panel}/btn_cancel", () => F(panel).Active = false);
        OnTap($"{panel}/btn_sure", () => Ask(action));
        OnTap($"{panel}/CoinAddBtn", () => FastOpenManager.Open(CoinChangeView.Window));
    }

    public void Refresh()
    {
        SetHomeInfo();
        RefrashCleanUI();
        RefrashXiuLiUI();
    }

    public void SetHomeInfo()
    {
        // Decides both the text and the action of the same button, so the two must stay in step:
        // leaving while in the home map, entering the player's own home elsewhere.
        bool inside = Global.InMapType(MapCate.HomeNew);
        Write("BackHomeBtn/houseBtnT", inside ? "离开家园" : "回家");
        OnTap("BackHomeBtn", inside ? GoOutHome : () => Ask(HomeAction.Enter, CharacterPlayer.character_property.getRoleID()));
        Write("HomeViewRight/houseLabelT", House?.HomeOrCourtName);
        Write("HomeViewRight/houseLabelT8", House?.Home_Room);
        Write("HomeViewRight/houseLabelT1", Court?.HomeOrCourtName);
        Write("HomeViewRight/houseLabelT9", Court?.Home_Room);
        Write("HomeViewRight/houseLabelT4", Tables.QiFuXML.FindDataByEnvironment(Me.nEnvirPoints)?.Name);
        Write("HomeViewRight/houseLabelT3", Me.nEnvirPoints);
        Write("HomeViewRight/houseLabelT5", Me.nDurability);
        Write("HomeViewRight/houseLabelT6", Me.nTidiness);
        Write("HomeName", Me.sHomeName + LanguageManager.GetText("DeJia"));
        // Without a house the picture stays as it was.
        if (House is { } house) F<Image>("HousePic").Texture = Picture(house.Home_HomePicture);
    }

    public void RefrashXiuLiUI() => ShowUpkeep(Repair, HomeRules.RepairRow, Me.nDurability);
    public void RefrashCleanUI() => ShowUpkeep(Cleaning, HomeRules.CleaningRow, Me.nTidiness);

    /// <summary>
    /// The row of the public data holds the price of one point and the highest number of points.
    /// </summary>
    public static (int PricePerPoint, int Most) GetNeedMoney(int row) => HomeRules.Upkeep(Tables.GetPublicDataConfig().getPublicData(row).type1List);

    void ShowUpkeep(string panel, int row, int points)
    {
        var (price, most) = GetNeedMoney(row);
        ViewHelper.ShowProgress(F<Slider>($"{panel}/sliderContent"), F<Label>($"{panel}/sliderContent/Label"), points, most);
        // Only the missing points are paid for: at a price of 10 and a maximum of 100, 70 points
        // cost 10 * (100 - 70) = 300, and full points cost 0.
        Write($"{panel}/coinBg/CoinT", price * (most - points));
    }
}
