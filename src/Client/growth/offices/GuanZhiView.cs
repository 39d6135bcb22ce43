/*
 * Shows the window of offices with its three tabs and lets the player take an office or claim a
 * salary. Wake writes the fixed captions, wires the buttons and selects the first tab;
 * RefreshAllPanelState then fills whichever page is chosen. Clicks only send requests through
 * GuanZhiXiTongManager. The server's answer updates that manager and comes back as a Gate message,
 * on which GuanZhiMediator redraws the page. The row helpers at the end serve all pages and reuse
 * rows by their number.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The window of offices. This file has its frame and the page of offices; the others have the ranking and the titles.</summary>
sealed partial class GuanZhiView : UIBase
{
    const string Heads = "GuanZhiPanel/center/title/", List = "GuanZhiPanel/center/guanZhiScroll";
    const string Details = "GuanZhiPanel/bottom/left/", Salary = "GuanZhiPanel/bottom/right/";
    const int RowsInView = 5, moRenGuanZhiID = 1;
    const float OfficeRowHeight = 54, LineHeight = 26;

    /// <summary>
    /// The position in this array is the page number that RefreshAllPanelState tests, so a new
    /// order here needs the same change there.
    /// </summary>
    static readonly (string Button, string Panel, string Title)[] pages =
    [
        ("btnGuanZhi", "GuanZhiPanel", "guanzhi_pagebutton_guanzhi"),
        ("btnBaiGuan", "BaiGuanPanel", "guanzhi_pagebutton_baiguan"),
        ("btnChengHao", "ChengHaoPanel", "guanzhi_pagebutton_chenghao"),
    ];

    /// <summary>
    /// Maps the path of each label to the key of its text. Wake looks up every path once, so an
    /// entry has to match a label in the layout.
    /// </summary>
    static readonly Dictionary<string, string> captions = new()
    {
        [Heads + "label_name"] = "guanzhi_common_guanzhi_name",
        [Heads + "label_needweiwang"] = "guanzhi_common_need_weiwang",
        [Heads + "label_shuxing"] = "guanzhi_common_add_shuxing",
        [Details + "guanZhiName"] = "guanzhi_guanzhi_name",
        [Details + "weiwang"] = "guanzhi_weiwang",
        [Details + "attrALL"] = "guanzhi_all_shuxing",
        [Details + "btnGet/Can/Label"] = "guanzhi_guanzhi_receive_guanzhi",
        [Details + "btnGet/Not/Label"] = "guanzhi_guanzhi_receive_guanzhi",
        [Details + "btnGet/Haved/Label"] = "guanzhi_guanzhi_had_receive_guanzhi",
        [Salary + "guanZhiName"] = "guanzhi_guanzhi_name",
        [Salary + "fengLu"] = "guanzhi_fenglu",
        [Salary + "btnReceiveFengLu/Can/Label"] = "guanzhi_guanzhi_receive_fenglu",
        [Salary + "btnReceiveFengLu/Not/Label"] = "guanzhi_guanzhi_receive_fenglu",
        [Salary + "btnReceiveFengLu/Haved/Label"] = "guanzhi_guanzhi_had_receive_guanzhi",
        [Salary + "btnOpenFengLuShop/Label"] = "guanzhi_guanzhi_open_fenglu_shop",
        ["BaiGuanPanel/center/title/label_name"] = "guanzhi_baiguan_paiming",
        ["BaiGuanPanel/center/title/label_title"] = "guanzhi_baiguan_touxiang",
        ["BaiGuanPanel/center/title/label_wanjianame"] = "guanzhi_baiguan_wanjianame",
        ["BaiGuanPanel/center/title/label_guanzhiname"] = "guanzhi_common_guanzhi_name",
        ["BaiGuanPanel/center/title/label_weiwangzhi"] = "guanzhi_baiguan_weiwangnum",
        ["ChengHaoPanel/center/titleicon/label_attr"] = "guanzhi_chenghao_shuxing",
        ["ChengHaoPanel/bottom/titleicon/label_name"] = "guanzhi_chenghao_jieshao",
        ["ChengHaoPanel/bottom/label_desc"] = "guanzhi_chenghao_jieshao_desc",
    };

    readonly TabPages<int> tabs = new();
    /// <summary>
    /// The ID of the office whose row is lit. The details, the scroll position and the button for
    /// taking an office depend on it.
    /// </summary>
    int selectedOffice;

    static GuanZhiXiTongManager Offices => GuanZhiXiTongManager.Instance;

    public override ViewMediator Register() => new GuanZhiMediator(this);

    public override void Wake()
    {
        foreach (var (path, key) in captions) F<Label>(path).Text = LanguageManager.GetText(key);
        foreach (var (i, page) in pages.Index())
        {
            tabs.Add(i, F("rightbutton/" + page.Button), F(page.Panel));
            F<Label>($"rightbutton/{page.Button}/Label").Text = LanguageManager.GetText(page.Title);
        }
        // The lambda reads selectedOffice at the moment of the click, so the button needs no new
        // registration when the selection changes.
        RegistUIButton(Details + "btnGet/Can", () => Offices.RequestReceiveGuanZhi(selectedOffice));
        RegistUIButton(Salary + "btnReceiveFengLu/Can", Offices.RequestReceiveFengLu);
        RegistUIButton(Salary + "btnOpenFengLuShop", OnClickOpenFengLuWnd);
        // The handler is attached before the first selection, so that this selection can already
        // fill the page.
        tabs.Selected += RefreshAllPanelState;
        tabs.Select(0);
    }

    void RefreshAllPanelState(int page)
    {
        F<Label>("Background/label_title").Text = LanguageManager.GetText(pages[page].Title);
        if (page == 0)
        {
            // A player without an office has 0 here, which is no row, so the first office is
            // selected instead.
            selectedOffice = Math.Max(Offices.currentHadReceivedGuanZhiID, 1);
            RefreshGuanZhiPanel();
        }
        else if (page == 1) AskForRanking();
        else RefreshChengHaoPanel();
    }

    /// <summary>
    /// Redraws the page without changing the selection, so a server answer leaves the player on the
    /// office he was looking at.
    /// </summary>
    public void RefreshGuanZhiPanel()
    {
        DrawOffices(List + "/Grid", "btnGuanZhi", SelectOffice, (office, row) =>
        {
            row.Find("notify").Active = StateOf(office) == ClaimState.Ready;
            row.Get<Label>("btnGuanZhi/label_name").Text = office.name;
            row.Get<Label>("label_needweiwang").Text = $"{office.guanzhi_type_value}";
            // Aggregate without a start value throws on an empty sequence, so an office without
            // bonuses gets one empty text. A single bonus is shown as it is; further ones are
            // joined pair by pair through the language text.
            row.Get<Label>("label_shuxing").Text = BonusesOf(office).DefaultIfEmpty("")
                .Aggregate((before, bonus) => ViewHelper.FormatLanguage("guanzhi_all_attr", before, bonus));
            row.Get<Image>("bg").Sprite = StripeOf(office.ID);
        });
        // Integer division scrolls to the start of a block of five rows. For office 7, (7 - 1) / 5
        // is 1, times 5 rows of 54 gives 270, so office 6 stands at the top; offices 1 to 5 give
        // 0.
        F<ScrollView>(List).ScrollTo(new(0, (selectedOffice - 1) / RowsInView * RowsInView * OfficeRowHeight));
        RefreshGuanZhiRightBottom();
        SelectOffice(selectedOffice);
    }

    void SelectOffice(int id)
    {
        // The new selection is stored inside the call, before the details below are drawn.
        LightRow(List + "/Grid", "btnGuanZhi", selectedOffice = id);
        var office = Offices.GetCurrentSelectGuanZhiVoByID(id);
        // Runs before the null check so that the lines of the previous office vanish even if this
        // ID is unknown.
        ShowLines(Details + "attrGrid", office is null ? [] : BonusesOf(office));
        if (office is null) return;
        ShowLook(Details + "btnGet", StateOf(office));
        F<Label>(Details + "guanZhiNameDesc").Text = office.name;
        F<Label>(Details + "weiwangDesc").Text =
            ViewHelper.FormatLanguage("guanzhi_current_weiwang_and_need_weiwang", Offices.Prestige, office.guanzhi_type_value);
    }

    void RefreshGuanZhiRightBottom()
    {
        ShowLook(Salary + "btnReceiveFengLu", ClaimButton.StateOf(Offices.CanClaimSalary, Offices.isHadReceiveFengLu));
        var paid = Offices.GetCurrentSelectGuanZhiVoByID(Offices.currentLastReceivedGuanZhiID);
        // Without a salaried office the page shows the office with ID 1 as an example; the button
        // above still depends on the real salary state. If that office is missing too, the labels
        // stay as they are.
        if ((paid ?? Offices.GetCurrentSelectGuanZhiVoByID(moRenGuanZhiID)) is not { } office) return;
        F<Label>(Salary + "guanZhiNameDesc").Text = office.name;
        F<Label>(Salary + "goldNum").Text = office.jinbi;
        F<Label>(Salary + "fengLuNum").Text = $"{office.guanzhi_type2_value}";
    }

    static void OnClickOpenFengLuWnd()
    {
        // Does nothing if the shop has no entry for the salary currency.
        if (BagManager.Instance.GetShopActiveNewVo((int)eGoldType.salary) is { } token) LuaAction.sendAction((uint)token.action, 0, 0);
    }

    // ---- shared by the pages

    /// <summary>Draws one row for each office, named by the office's number.</summary>
    void DrawOffices(string grid, string button, Action<int> select, Action<GuanZhiVo, Node> draw)
    {
        foreach (var office in Offices.GuanZhiInfoHash.Values.OrderBy(office => office.ID))
        {
            // The place follows from the ID and not from the count of rows drawn: office 3 stands
            // 2 * 54 = 108 below the template. IDs are therefore expected to start at 1 without
            // gaps.
            var row = RowOf(grid, "itemPre", office.ID, (office.ID - 1) * OfficeRowHeight);
            row.Find(button).Events.Click = _ => select(office.ID);
            draw(office, row);
        }
    }

    void LightRow(string grid, string button, int office)
    {
        foreach (var row in F(grid).Children)
        {
            // Rows are recognised by name, which is the office's number as text. All children are
            // visited, so the template needs the same two backgrounds as the rows.
            bool lit = row.Name == $"{office}";
            row.Find(button + "/bgdark").Active = !lit;
            row.Find(button + "/bglight").Active = lit;
        }
    }

    void ShowLines(string grid, IEnumerable<string> lines, float step = LineHeight)
    {
        // Old rows are hidden first, because a shorter list would otherwise leave the last lines
        // of a longer one on screen.
        HideRows(grid);
        foreach (var (i, line) in lines.Index()) RowOf(grid, "attrPre", i, i * step).Get<Label>().Text = line;
    }

    /// <summary>
    /// The three looks are child nodes of the button, and each claim state switches on its own one.
    /// Click handlers sit on the Can node, so only a ready claim can be clicked.
    /// </summary>
    void ShowLook(string button, ClaimState state)
    {
        F(button + "/Can").Active = state == ClaimState.Ready;
        F(button + "/Not").Active = state == ClaimState.Locked;
        F(button + "/Haved").Active = state == ClaimState.Claimed;
    }

    /// <summary>Shows the row with this number at this distance below its template, which stands among the rows.</summary>
    Node RowOf(string list, string template, int number, float below)
    {
        // A row with this number is reused if there is one; a copy of the template is added only
        // when none is found. Repeated drawing therefore does not pile up rows.
        var row = F(list).FindOrNull($"{number}") ?? ViewHelper.AddItemTemplateObject(F($"{list}/{template}"), F(list), number);
        (row.Active, row.LocalPosition) = (true, F($"{list}/{template}").LocalPosition - new Vector3(0, below, 0));
        return row;
    }

    void HideRows(string list)
    {
        // This hides the template as well, since it is one of the children; RowOf switches on only
        // the row it returns.
        foreach (var row in F(list).Children) row.Active = false;
    }

    /// <summary>
    /// The first argument tells whether the prestige suffices, the second whether the office is
    /// already taken. Holding office 3 counts 1 and 2 as taken too.
    /// </summary>
    static ClaimState StateOf(GuanZhiVo office) =>
        ClaimButton.StateOf(Offices.Prestige >= office.guanzhi_type_value, Offices.currentHadReceivedGuanZhiID >= office.ID);

    static IEnumerable<string> BonusesOf(GuanZhiVo office) => office.guanZhiAttr.Select(pair => Bonus((eFighintPropertyCate)pair.Id, pair.Value));

    static string Bonus(eFighintPropertyCate kind, int value) =>
        ViewHelper.FormatLanguage("guanzhi_single_attr", Global.GetBaseAttributeTypeName(kind, false), value);

    /// <summary>
    /// Odd and even rows take turns with two backgrounds. The ranking passes positions from 0 and
    /// the offices pass IDs from 1, so their first rows differ.
    /// </summary>
    static string StripeOf(int row) => row % 2 == 1 ? "IMG_jichuxuxingshujudikuang" : "IMG_bangpai_hengtiao_qian";
}

/// <summary>
/// Connects the window to Gate: the office message sent after new server data redraws the offices,
/// the ranking message draws the page of holders that has arrived.
/// </summary>
sealed class GuanZhiMediator(GuanZhiView view) : ViewMediator<GuanZhiView>(view, MediatorName.GUANZHIPANEL)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_REFRESH_GUANZHI_PANEL] = _ => View.RefreshGuanZhiPanel(),
        [MSG_REFRESH_BAIGUAN_PANEL] = _ => View.RefreshBaiGuanPanel(),
    };
}
