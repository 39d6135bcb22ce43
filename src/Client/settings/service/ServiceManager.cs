namespace Qinglan;

enum SERVICE_TYPE { eInit, eNotice, eService, eAnnoucement, eHelp, eSetting }

/// <summary>Ids of some pages in the table of help pages.</summary>
enum HELP_TYPE { eInit, eAdvanced, eAffinate, eAnalysis, eInlay, eStrengthen }

sealed class ServiceMsg
{
    public uint msgID;
    public SERVICE_TYPE msgType;
    public string msgTime = "", title = "", content = "", author = "";
}

/// <summary>Keeps the game's notice and the text of the customer service, and fills the pages for both and for the help.</summary>
sealed class ServiceManager
{
    const string Indent = "     ";

    ServiceMsg? _gameNotice, _serviceMsg;

    /// <summary>The pages of the settings window, which sets them when it is created.</summary>
    public Node? helpNotice, customerService, gameSetting;
    /// <summary>True while the player is writing a report. A button that closes all windows then closes only the report.</summary>
    public bool submitOpen;

    public event Action<SERVICE_TYPE>? eventSelectService;
    public event Action<REPORT_TYPE>? eventSelectReport;
    public event Action? eventCloseSend;

    public static ServiceManager Instance => One<ServiceManager>.Instance;

    public ServiceMsg GameNotice => _gameNotice ??= new()
    {
        title = LanguageManager.GetText("title_notice"),
        author = LanguageManager.GetText("Velmora运营团队"),
        content = Paragraphs([LanguageManager.GetText("service_welcome"), .. ContactLines]),
    };

    public ServiceMsg ServiceMsg => _serviceMsg ??= new() { title = LanguageManager.GetText("title_service"), content = Paragraphs(ContactLines) };

    static string[] ContactLines => LanguageManager.GetText("service_contact").Replace("\\n", "\n").Split('\n');

    public void OnSelectServiceTab(SERVICE_TYPE type) => eventSelectService?.Invoke(type);
    public void OnSelectReportBox(REPORT_TYPE type) => eventSelectReport?.Invoke(type);
    public void OnCloseSendMsg() => eventCloseSend?.Invoke();

    public void setData(ServiceMsg record)
    {
        if (record.msgType == SERVICE_TYPE.eNotice) _gameNotice = record;
        if (record.msgType != SERVICE_TYPE.eService) return;
        _serviceMsg = record;
        setServiceInfo();
    }

    public void setServiceInfo()
    {
        if (!customerService.Exists) return;
        customerService.Get<Label>("left_msg").Text = ServiceMsg.content;
        customerService.Get<Label>("right_input/title").Text = ServiceMsg.title;
    }

    public void changeHelpData(HELP_TYPE type)
    {
        if (!helpNotice.Exists) return;
        var help = SettingManager.Instance.GetHelpVoById((int)type);
        helpNotice.Get<Label>("title").Text = help.helpTitle;
        helpNotice.Get<Label>("help_panel/ScrollView/TextList/Label").Text = Paragraphs(help.helpContent);
        helpNotice.Get<ScrollView>("help_panel/ScrollView").Reset();
    }

    /// <param name="isNotice">False shows the help.</param>
    public void setNotice(bool isNotice)
    {
        if (!helpNotice.Exists) return;
        var panel = helpNotice.Find("notice_panel");
        (panel.Active, helpNotice.Find("help_panel").Active) = (isNotice, !isNotice);
        if (!isNotice) return;
        helpNotice.Get<Label>("title").Text = GameNotice.title;
        panel.Get<Label>("contentView/TextList/content").Text = GameNotice.content;
        panel.Get<Label>("author").Text = GameNotice.author;
        panel.Get<Label>("time").Text = GameNotice.msgTime;
    }

    static string Paragraphs(IEnumerable<string> lines) => string.Concat(lines.Select(line => $"{Indent}{line}\n\n"));
}
