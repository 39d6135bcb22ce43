/*
 * Lets the player choose a kind of draw, shows his tokens and the guarantee, and sends the request
 * to draw. InitTexBg sets the two countdowns, which Update runs down. ClickNormalOrSpecial stores
 * ChouType, from which Kind, the sprites, the boxes and the results take their data. Click_Chou
 * asks the server, and the answer comes back as messages that call the public methods here.
 * OnEnable follows the player's wealth, so that the counts stay current and new parcels are
 * opened.
 */
using static Qinglan.HeroWidgets;

namespace Qinglan;

/// <summary>The page on which the player recruits heroes. This file holds the choice between the normal and the special draw, and the panel for
/// drawing.</summary>
sealed partial class YXZhaoMuView : UIBase
{
    /// <summary>
    /// These numbers are also the row types in the draw table, the end of the cost icon's name and
    /// the argument of the requests, so they can't be renumbered here alone.
    /// </summary>
    const uint Normal = 1, Special = 2;
    const int NormalToken = 80000001, SpecialToken = 80000002, TenSpecialTokens = 80000022;
    const string Once = "bt_onece";

    enum Free { Now, Later, NoMore }

    [Child("TexBg")] Node choice = null!;
    [Child("TexBg/BtnNormal")] Node BtnNormal = null!;
    [Child("TexBg/BtnSpecial")] Node BtnSpecial = null!;
    [Child("ZhaoMuInfoUI")] Node drawing = null!;

    /// <summary>The draw button that was pressed last.</summary>
    Node? AgainChou;
    /// <summary>Seconds until the next free normal draw, until the next free special draw, and until the countdowns are updated next.</summary>
    float blueSyTime, redSyTime, TempTime;
    /// <summary>The number of unopened parcels in the bag. Each holds ten tokens for special draws.</summary>
    long parcels;

    public uint ChouType { get; private set; } = Normal;

    /// <summary>
    /// Found through the roster on each call and possibly null, so the messages test it before they
    /// refresh anything.
    /// </summary>
    public static YXZhaoMuView? instance => YingXiongPuView.Page<YXZhaoMuView>("ZhaoMu");
    static ReadHeroDrawData Draws => ReadHeroDrawData.Instance;

    /// <summary>
    /// Looked up anew on each use, so it follows ChouType at once. The table must have a row for
    /// both kinds.
    /// </summary>
    HeroDrawData Kind => Draws.FindData(ChouType)!;
    string CostIcon => $"IMG_jiang_{ChouType}";

    public override void Wake()
    {
        BtnNormal.Get<Label>("LabelDes").Text = LanguageManager.GetText("YXPzm_des1");
        BtnSpecial.Get<Label>("LabelDes").Text = LanguageManager.GetText("YXPzm_des2");
        RegistUIButton(BtnNormal, ClickNormalOrSpecial);
        RegistUIButton(BtnSpecial, ClickNormalOrSpecial);
        RegistUIButton(F($"ZhaoMuInfoUI/{Once}"), Click_Chou);
        RegistUIButton(F("ZhaoMuInfoUI/bt_tence"), Click_Chou);
        RegistUIButton("ZhaoMuInfoUI/lingyu/addDimond", ClickLingYu);
        RegistUIButton("ZhaoMuInfoUI/blueChou/addDimond", ClickLanChouPlus);
        RegistUIButton("ZhaoMuInfoUI/redChou/addDimond", ClickHongChouPlus);
        RegistUIButton("ZhaoMuInfoUI/bt_YuLan", ClickYuLan);
        RegistUIButton("ZhaoMuInfoUI/YuLanUI/Close", CloseYuLanUI);
        RegistUIButton("GouMaiUI/Close", CloseGouMaiUI);
        RegistUIButton(F("GouMaiUI/buyOne/BtnGoBuyOne"), ClickDuiHuan);
        RegistUIButton(F("GouMaiUI/buyTen/BtnGoBuyTen"), ClickDuiHuan);
        BindBoxes();
        BindResults();
    }

    public override void OnEnable()
    {
        base.OnEnable();
        FollowWealth(ZhaoMuInfoHuoBi);
        // Read before OpenNewParcel is registered, so that parcels which are already in the bag do
        // not count as new and stay closed.
        parcels = Owned(TenSpecialTokens);
        FollowWealth(OpenNewParcel);
    }

    public override void Update()
    {
        ReTime();
        ShowRotate();
    }

    // ---- the choice

    public void ShowChoice()
    {
        InitTexBg();
        (choice.Active, drawing.Active, results.Active) = (true, false, false);
    }

    /// <summary>
    /// TempTime 0 lets ReTime write the countdowns on the next Update; otherwise the labels could
    /// show an old text for up to a second.
    /// </summary>
    public void InitTexBg() => (blueSyTime, redSyTime, TempTime) = (ShowFree(Normal), ShowFree(Special), 0);

    /// <returns>The seconds until the next free draw; 0 if there is nothing to count down.</returns>
    float ShowFree(uint kind)
    {
        var (row, now) = (Draws.FindData(kind)!, Global.getServetTime());
        // The used-up case is tested first: once the free draws are spent, a passed waiting time
        // no longer makes a draw free.
        var state = row.uFreeTimesed >= row.xmlFreeTimes ? Free.NoMore : now >= row.uFreeCDed ? Free.Now : Free.Later;
        TexBgFree(kind, state);
        return state == Free.Later ? row.uFreeCDed - now : 0;
    }

    void TexBgFree(uint kind, Free state)
    {
        var button = ButtonOf(kind);
        // cLabel serves two states: the text for NoMore is written below, while that for Later
        // comes from CountDown at its next tick.
        button.Find("cLabel").Active = button.Find("spend").Active = state != Free.Now;
        button.Find("cLabel/Label").Active = state == Free.Later;
        button.Find("Free").Active = state == Free.Now;
        if (state == Free.NoMore) button.Get<Label>("cLabel").Text = LanguageManager.GetText("YXP_ZM");
    }

    void ReTime()
    {
        // While neither countdown runs, the left side ends the method and TempTime stands still.
        // Otherwise it lets one tick through per second.
        if ((blueSyTime <= 0 && redSyTime <= 0) || (TempTime -= Time.Delta) > 0) return;
        TempTime = 1;
        CountDown(Normal, ref blueSyTime);
        CountDown(Special, ref redSyTime);
    }

    /// <summary>
    /// Takes the field by reference, so that the lowered value is kept for the next tick. At 0 the
    /// button turns to free and the red dots are checked again, without waiting for a message.
    /// </summary>
    void CountDown(uint kind, ref float seconds)
    {
        if (seconds <= 0) return;
        int left = (int)--seconds;
        // Hours, minutes, seconds: 3725 gives 01:02:05.
        ButtonOf(kind).Get<Label>("cLabel").Text = $"{left / 3600:d2}:{left % 3600 / 60:d2}:{left % 60:d2}";
        if (seconds > 0) return;
        TexBgFree(kind, Free.Now);
        Draws.ShowZhaoMuRedPoint();
    }

    Node ButtonOf(uint kind) => kind == Special ? BtnSpecial : BtnNormal;

    public void ClickNormalOrSpecial(Node button)
    {
        (choice.Active, drawing.Active) = (false, true);
        // Must be set before InitZhaoMuInfoUI, as nearly all that it shows is looked up by
        // ChouType.
        ChouType = button.Name == BtnSpecial.Name ? Special : Normal;
        drawing.Find("Special").Active = ChouType == Special;
        InitZhaoMuInfoUI();
    }

    // ---- drawing

    void InitZhaoMuInfoUI()
    {
        ZhaoMuInfoHuoBi();
        ZhaoMuInfoCiShu();
        ZhaoMuInfoSpr();
        ZhangMuInfoLab();
        Draws.ShowZhaoMuRedPoint();
        BoxState();
    }

    /// <summary>
    /// Runs when the panel opens and is also registered with FollowWealth. BtTopLab at the end
    /// keeps the price on the result page in step with the same tokens.
    /// </summary>
    public void ZhaoMuInfoHuoBi()
    {
        drawing.Get<Label>("blueChou/Label").Text = $"{Owned(NormalToken)}";
        drawing.Get<Label>("redChou/Label").Text = $"{Owned(SpecialToken)}";
        drawing.Get<Label>("lingyu/Label").Text = $"{CharacterPlayer.character_asset?.diamond}";
        BtTopLab();
    }

    public void ZhaoMuInfoCiShu() => drawing.Get<Label>("Special/ChouNum").Text = $"{Draws.FindData(Special)!.uTotalCount}";

    void ZhaoMuInfoSpr()
    {
        string look = ChouType == Special ? "" : "_1";
        drawing.Get<Image>(Once).Sprite = "IMG_danchou" + look;
        drawing.Get<Image>("bt_tence").Sprite = "IMG_shenchou" + look;
        drawing.Get<Image>($"{Once}/Sprite").Sprite = drawing.Get<Image>("bt_tence/Sprite").Sprite = CostIcon;
        // Ids that match no hero are dropped, so the later heroes move up. A card whose number
        // lies past the end of the list loses its texture.
        var shown = Kind.HeroDisplay.Select(id => YingXiongPuData.Instance.HeroXmlDataList.Find(hero => hero.HeroItemId == id)).OfType<YXPuXMLData>().ToList();
        foreach (var card in drawing.Find("cards").Children)
            card.Get<Image>().Texture = shown.ElementAtOrDefault(card.Number()) is { } hero ? CardOf(hero) : null;
    }

    public void ZhangMuInfoLab() => drawing.Get<Label>("Label").Text = results.Get<Label>("DownLab").Text = Guarantee(ChouType, Kind.uTotalCount);

    /// <summary>
    /// Counts down to the next guaranteed draw from the remainder of all draws. Special with 7
    /// draws shows 3 and 13; with 33 the remainder is 13, and only 7 is shown. Normal with 27 shows
    /// 3. The first arm must take 10 to 19, because 10 - done is unsigned and would wrap around
    /// there.
    /// </summary>
    public static string Guarantee(uint kind, uint draws) => (kind, draws % 20) switch
    {
        (Special, > 9 and var done) => ViewHelper.FormatLanguage("YXP_ZMLab3", 20 - done),
        (Special, var done) => ViewHelper.FormatLanguage("YXP_ZMLab2", 10 - done, 20 - done),
        (Normal, _) => ViewHelper.FormatLanguage("YXP_ZMLab1", 10 - draws % 10),
        _ => "",
    };

    /// <summary>
    /// The token icon and the free label share the button for one draw, so exactly one of them is
    /// active.
    /// </summary>
    public void NormalFreeRedPoint(bool b) => (drawing.Find($"{Once}/Sprite").Active, drawing.Find($"{Once}/FreeLab").Active) = (!b, b);

    /// <summary>Asks for one draw or for ten. Only the price of a single draw is checked here; the server checks that of ten.</summary>
    void Click_Chou(Node button)
    {
        // Remembered even if no request follows; the repeat button and its price on the result
        // page go by it.
        AgainChou = button;
        bool free = Kind.uFreeTimesed != Kind.xmlFreeTimes && Global.getServetTime() >= Kind.uFreeCDed;
        // The last argument tells the server the size: 0 for one draw, 1 for ten. A player short
        // of special tokens is led to the window that sells them, one short of normal tokens only
        // gets a message.
        if (free || Owned(Kind.needItemId) >= Kind.needItemNum) YingXiongPuData.Ask(HeroAction.Draw, (int)ChouType, button.Name == Once ? 0 : 1);
        else if (ChouType == Special) ClickHongChouPlus();
        else ViewHelper.DisplayMessageLanguage("YXP_NoChouItem");
    }

    void ClickYuLan()
    {
        var preview = drawing.Find("YuLanUI");
        preview.Active = true;
        ViewHelper.FormatTemplate(preview.Find("Scroview/itempre"), preview.Find("Scroview/Items"), Kind.HeroDisplay,
            (int id, Node cell) => cell.Get<item>().ShowNamed(id));
        preview.Get<ScrollView>("Scroview").Reset();
    }

    void CloseYuLanUI() => drawing.Find("YuLanUI").Active = false;

    // ---- buying

    void ClickLanChouPlus() => TipsManager.Instance.ShowCommonInfo(new ItemInfo(NormalToken, 0, 1, 0), Node);
    void ClickHongChouPlus() => F("GouMaiUI").Active = true;
    void CloseGouMaiUI() => F("GouMaiUI").Active = false;

    static void ClickDuiHuan(Node button)
    {
        UIManager.canOpenWindow = true;
        ShopManager.Instance.OfferItem(button.Name == "BtnGoBuyOne" ? SpecialToken : TenSpecialTokens);
    }

    /// <summary>Opens a parcel of tokens as soon as the player has got it. The card that usually offers this would be hidden behind the window, and
    /// the player would lack the tokens until the card's countdown has ended.</summary>
    void OpenNewParcel()
    {
        // The new count is stored whether it rose or fell. From 2 parcels to 3 opens one; the fall
        // back to 2 that follows is stored without opening another, and the next purchase is a
        // rise again.
        long before = parcels;
        parcels = Owned(TenSpecialTokens);
        if (parcels > before && ItemManager.GetInstance().GetItemByTempId(TenSpecialTokens) is { } parcel) SaleManager.Instance.QuickOpenItem(new(parcel));
    }

    static void ClickLingYu()
    {
        UIManager.Instance.closeWindow("ui_bag");
        RechargeManager.Instance.OpenRecharge();
    }

    static long Owned(uint item) => ItemManager.GetInstance().GetItemNumById(item);
}
