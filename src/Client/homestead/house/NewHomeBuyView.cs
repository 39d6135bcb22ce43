/*
 * Offers the rows of one type of home as cells and asks the server for the one the player
 * confirms. Open stores the mode in Global.Instance.uiFor, and that shared value then decides the
 * rows, the present level, the prices, the texts and the final request, so it must not change
 * while the window is open. A tap on a cell leads to OpenCertainBuyUI, which checks the balance
 * and remembers the id, and the confirm button leads to JieSuoTheLevelHouse, which sends it.
 */
namespace Qinglan;

/// <summary>Sells a house, or a higher level of the house or the courtyard.</summary>
sealed class NewHomeBuyView : NewHomeWindow
{
    public const string Window = "ui_NewHomeBuy";
    public const int Buying = 1, RaisingHouse = 2, RaisingCourt = 3;
    const int CellStep = 338;

    [Child("CertainBuyUI")] Node CertainBuyUI = null!;
    [Child("CertainBuyUI/lbl_message")] Label CertainBuyUIContent = null!;

    int willBuyOrUpgradeId;

    static int Mode => Global.Instance.uiFor;
    /// <summary>
    /// Null for an unknown mode or when no row is found for the player's id. Callers take null as
    /// owning nothing: the name label is hidden, and no offer is marked as owned.
    /// </summary>
    static HomeNewXMLData? Current => Mode switch { Buying or RaisingHouse => House, RaisingCourt => Court, _ => null };

    public static void Open(int mode, bool closeOthers = false)
    {
        Global.Instance.uiFor = mode;
        FastOpenManager.Open(Window, closeOthers);
    }

    public override void OnOpneUI(object? args)
    {
        OnTap("CertainBuyUI/btn_cancel", () => CertainBuyUI.Active = false);
        OnTap("CertainBuyUI/btn_sure", JieSuoTheLevelHouse);
        BuildHouseForBuy();
    }

    public void BuildHouseForBuy()
    {
        Write("title", Mode switch { RaisingHouse => "家园升级", RaisingCourt => "庭院升级", _ => "家园购买" });
        Write("Label", Current?.HomeOrCourtName);
        F("Label").Active = Current is not null;
        var template = F("list/house");
        int type = Mode == RaisingCourt ? HomeRules.Courtyard : HomeRules.Indoors;
        foreach (var (n, row) in Tables.HomeXML.AllHomeXMLDatas.Where(row => row.Type == type).Index())
        {
            // The cells run from left to right around the second one, at x = -338, 0, 338 and so
            // on.
            var cell = template.Clone(template.Parent!, $"house{n}");
            (cell.LocalPosition, cell.Active) = (new(CellStep * (n - 1), 0, 0), true);
            ShowOffer(cell, row);
        }
    }

    void ShowOffer(Node cell, HomeNewXMLData row)
    {
        // A comparison with null is false, so without a present home nothing counts as owned. With
        // a home of level 2, the rows of levels 1 and 2 are owned and level 3 is for sale.
        bool owned = Current?.XMLHouseOrCourtLevel >= row.XMLHouseOrCourtLevel;
        var (currency, amount) = GetPrice(row);
        cell.Get<Label>("HomeName").Text = row.HomeOrCourtName;
        cell.Get<Image>("HomePicture").Texture = Picture(row.Home_HomePicture);
        cell.Get<Label>("houseLabelT").Text = $"{row.Home_Room}";
        cell.Get<Label>("houselabel1T").Text = $"{row.Home_EnvironmentMax}";
        cell.Find("houselabel1T").Active = row.Home_EnvironmentMax != 0;
        cell.Get<Image>("yuanbaoSpr").Sprite = currency == eGoldType.zuanshi ? "IMG_beibaolingyu" : "IMG_beibaoyuanbao";
        cell.Get<Label>("yuanbaoSpr/yuanbaoSprT").Text = $"{amount}";
        cell.Find("yuanbaoSpr").Active = !owned;
        cell.Get<Label>("1/houseBtnT").Text = owned ? "已拥有" : LanguageManager.GetText($"uiFor_{Mode}");
        var button = cell.Find("1");
        button.Get<Image>().Sprite = owned ? "BTN_tongyonganniu_4_dianjihousuoxiao" : "BTN_tishikuangtongyongquerenanniu_dianjihousuoxiao";
        // The rename comes after the lookups by the path "1", which would no longer find the
        // button.
        button.Name = $"{row.XMLID}";
        if (!owned) button.Events.Click = _ => OpenCertainBuyUI(row);
    }

    /// <summary>The price of a house or of a higher level. It is 0, in no currency, if the present level has no price for that one.</summary>
    public static (eGoldType Currency, int Amount) GetPrice(HomeNewXMLData row)
    {
        if (Mode == Buying) return ((eGoldType)row.Home_Resources1, row.Home_Resources2);
        if (Current is not { } current) return default;
        // The present level's row lists the prices of the levels above it, nearest first. From
        // level 2, level 3 is entry 0 and level 4 is entry 1. An owned level gives a negative
        // entry, for which ElementAtOrDefault returns 0 instead of throwing.
        int entry = row.XMLHouseOrCourtLevel - current.XMLHouseOrCourtLevel - 1;
        return ((eGoldType)current.Home_UpResource1.ElementAtOrDefault(entry), current.Home_UpResource2.ElementAtOrDefault(entry));
    }

    void OpenCertainBuyUI(HomeNewXMLData row)
    {
        var (currency, amount) = GetPrice(row);
        UIManager.canOpenWindow = true;
        // If diamonds or crystal are short, the confirmation is not shown and willBuyOrUpgradeId
        // stays as it was. Diamonds lead to the recharge page, while for crystal only the gap is
        // offered: a price of 500 with 320 owned asks for 180.
        if (currency == eGoldType.zuanshi && Cost.BalanceOf(currency) < amount)
        {
            ViewHelper.DisplayMessageLanguage("msg_diamond_not_enough");
            ShopManager.Instance.AskData();
            ShopManager.Instance.OpenShopWindow(ShopManager.RechargePage, 0);
        }
        else if (currency == eGoldType.shuijing && !ViewHelper.CheckIsHava(currency, amount, true))
            CoinChangeManager.Instance.OfferCrystal(amount - (int)Cost.BalanceOf(currency));
        else
        {
            string deed = LanguageManager.GetText($"uiFor_{Mode}");
            // The text holds a backslash and an n as two characters, which become a real line
            // break before the values are filled in.
            CertainBuyUIContent.Text = ViewHelper.Format(LanguageManager.GetText("CertainBuyHouse").Replace("\\n", "\n"), amount,
                LanguageManager.GetText($"resource_{(int)currency}"), deed, LanguageManager.GetText($"ui_NewHomeBuyForType_{Mode}"), deed, row.HomeOrCourtName);
            (CertainBuyUI.Active, willBuyOrUpgradeId) = (true, (int)row.XMLID);
        }
    }

    void JieSuoTheLevelHouse()
    {
        // House and courtyard share the Upgrade action, so only the row's id tells them apart. A
        // mode outside 1 to 3 sends nothing, yet the window still closes.
        if (Mode is >= Buying and <= RaisingCourt) Ask(Mode == Buying ? HomeAction.Buy : HomeAction.Upgrade, willBuyOrUpgradeId);
        UIManager.Instance.closeWindow(Window);
    }
}
