/*
 * Pairs the tabs with their pages in Wake and switches pages when ServiceManager raises its
 * events. The mediator hands chosen tabs, report boxes and help topics to ServiceManager instead
 * of the view. Show selects the tab first, then fills its page. Only the submit message goes
 * straight to the view, which opens the report window for the kind last chosen.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>Belongs to the tabs of the settings window: shows the pages of the tabs, and fills those of the customer service.</summary>
sealed class SettingPages : HelperView
{
    const string Medicine = "medicine", Pick = "pick";

    readonly TabPages<string> tabs = new();
    REPORT_TYPE report = REPORT_TYPE.eBug;

    static ServiceManager Service => ServiceManager.Instance;
    static SettingManager Settings => SettingManager.Instance;
    /// <summary>
    /// SettingViewNew adds this view to its "tabs" node, so the pages are looked up from that
    /// node's parent.
    /// </summary>
    Node Window => Node.Parent!;

    public override ViewMediator Register() => new SettingPagesMediator(this);

    public override void Wake()
    {
        Service.gameSetting = Window.Find("setting");
        Service.helpNotice = Window.Find("helpNotice");
        Service.customerService = Window.Find("customerService");
        AddTab(SERVICE_TYPE.eSetting, Service.gameSetting);
        AddTab(SERVICE_TYPE.eNotice, Service.helpNotice);
        // Notice and help share one page; ShowNotice and ShowHelp tell them apart by calling
        // setNotice with true or false.
        AddTab(SERVICE_TYPE.eHelp, Service.helpNotice);
        AddTab(SERVICE_TYPE.eAnnoucement, Window.Find("posts"));
        AddTab(SERVICE_TYPE.eService, Service.customerService);
        var onHook = Window.Find("onHook");
        tabs.Add(Medicine, F(Medicine), onHook);
        tabs.Add(Pick, F(Pick), onHook);
        tabs.Selected += tab =>
        {
            // This runs whichever tab is selected, so the panel does not stay open after a change.
            // The two onHook tabs share a page, and ShowHalf picks the part.
            Window.Find("MedicinePanel").Active = false;
            if (tab is Medicine or Pick) onHook.GetOrAdd<OnHookSettingView>().ShowHalf(medicine: tab == Medicine);
        };
    }

    public override void OnEnable()
    {
        base.OnEnable();
        // Both halves of a pair must name the same method, since -= removes only an equal
        // delegate.
        WhileShown(() => Service.eventSelectService += Show, () => Service.eventSelectService -= Show);
        WhileShown(() => Service.eventSelectReport += ChooseReport, () => Service.eventSelectReport -= ChooseReport);
        WhileShown(() => Settings.PostAdded += ShowPosts, () => Settings.PostAdded -= ShowPosts);
    }

    public void OpenReport() => UIManager.Instance.openWindowUI(FeedBackView.Window, report);

    /// <summary>
    /// Nodes are named by the number of the enum value: number 2 needs a node "Table2", so
    /// renumbering the enum breaks the lookup.
    /// </summary>
    static string TabOf(SERVICE_TYPE type) => $"Table{(int)type}";

    void AddTab(SERVICE_TYPE type, Node page) => tabs.Add(TabOf(type), F(TabOf(type)), page, tapped: false);

    void ChooseReport(REPORT_TYPE type) => report = type;

    void Show(SERVICE_TYPE type)
    {
        if (tabs.Current == TabOf(type)) return;
        tabs.Select(TabOf(type));
        switch (type)
        {
            case SERVICE_TYPE.eNotice: ShowNotice(); break;
            case SERVICE_TYPE.eService: Service.setServiceInfo(); break;
            case SERVICE_TYPE.eHelp: ShowHelp(); break;
            case SERVICE_TYPE.eAnnoucement:
                // Posts already held appear at once; later ones are shown through PostAdded.
                ShowPosts();
                Settings.RequestPost();
                break;
        }
    }

    static void ShowNotice()
    {
        // Without a system post no new data is set, but the notice part is still switched on.
        if (Settings.GetSystemPostVo() is { } post)
            Service.setData(new() { msgType = SERVICE_TYPE.eNotice, msgTime = post.MsgTime, title = post.Title, content = post.Content, author = post.Author });
        Service.setNotice(true);
    }

    void ShowHelp()
    {
        var topics = Window.Find("helpNotice/help_panel/topics");
        Service.setNotice(false);
        ViewHelper.FormatTemplate(topics.Find("item"), topics.Find("grid"), Settings.Helps,
            (HelpInfo help, Node row) => row.Get<SettingDisplayItem>().Display(help.helpID, help.helpTitle));
        // Opens the first topic; an empty list gives the id 0.
        Service.changeHelpData((HELP_TYPE)(Settings.Helps.FirstOrDefault()?.helpID ?? 0));
    }

    void ShowPosts() => ViewHelper.FormatTemplate(Window.Find("posts/list/item"), Window.Find("posts/list/grid"), Settings.PostsOf(PostType.Post),
        (PostVo post, Node row) =>
        {
            (row.Get<Label>("title").Text, row.Get<Label>("time").Text) = (post.Title, post.MsgTime);
            (row.Get<Label>("content").Text, row.Get<Label>("author").Text) = (post.Content, post.Author);
        });
}

sealed class SettingPagesMediator(SettingPages view) : ViewMediator<SettingPages>(view, MediatorName.SETTING_MEDIATOR)
{
    /// <summary>
    /// Report boxes count from eBug: 0 gives eBug itself, 2 the value two above it.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_SETTING_SWTICHING_TABLE] = With<int>(tab => ServiceManager.Instance.OnSelectServiceTab((SERVICE_TYPE)tab)),
        [MSG_SETTING_CHECK_BOX] = With<int>(box => ServiceManager.Instance.OnSelectReportBox(REPORT_TYPE.eBug + (uint)box)),
        [MSG_SETTING_SUBMIT] = _ => View.OpenReport(),
        [MSG_SETTING_SHOW_RULE] = With<int>(id => ServiceManager.Instance.changeHelpData((HELP_TYPE)id)),
    };
}
