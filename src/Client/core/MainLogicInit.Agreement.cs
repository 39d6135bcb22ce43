/*
 * Asks the player to accept the agreement and stores the answer. init calls initXieYiPanel while
 * the stored answer is 0, and otherwise goes straight to hideXieYiPanel. Accepting stores 1,
 * closes the panel, opens the loading window and starts the channel after ChannelDelay. Refusing
 * stores 0 and quits, so the next start asks again. Wake starts the channel itself when the stored
 * answer is already 1.
 */
namespace Qinglan;

// The agreement that a player must accept before anything goes over the network.
partial class MainLogicInit
{
    const string PanelName = "xieYiPanel";
    const float ChannelDelay = 1.5f;

    /// <summary>
    /// The key in the stored preferences. Wake reads it and Remember writes it, so a changed key
    /// makes players answer again.
    /// </summary>
    public string XIEYIISNEEDSHOW = "XIEYIISNEEDSHOW";
    /// <summary>1 once the player has accepted the agreement.</summary>
    public int xieYiIsNeedShow;

    Node? xieYiPanel, xieYiQueRenPanel, xieYiContentPanel;
    XieYiWebView? xyWebView;

    public void initXieYiPanel()
    {
        // Loaded from the built-in pack. Without the panel nobody can accept, so the game quits
        // instead of going on.
        if (Pack.BuiltIn.Load<Template>("Scene/InitLevel/" + PanelName) is not { } template)
        {
            Log.Error("The agreement cannot be shown: install the game again");
            App.Quit();
            return;
        }
        var panel = xieYiPanel = template.Create(Node);
        panel.Name = PanelName;

        xieYiQueRenPanel = panel.Find("xieYiQueRenPanel");
        xieYiQueRenPanel.Active = false;
        xieYiContentPanel = panel.Find("xieYiContentPanel");
        xyWebView = panel.Get<XieYiWebView>("yinsi");
        xyWebView.OnLoaded(HttpWeb.GetAllXieYiWebAddressPrefix, show: true);

        xieYiQueRenPanel.Find("SureBtn/Sprite").Events.Click = OnClickSureXieYi;
        xieYiQueRenPanel.Find("CancelBtn/Sprite").Events.Click = OnClickCancelXieYi;
        xieYiQueRenPanel.Find("btnPrivacyXieYi").Events.Click = OnClickPrivacyXieYi;
        xieYiQueRenPanel.Find("btnUserXieYi").Events.Click = OnClickUserXieYi;
        xieYiContentPanel.Find("close").Events.Click = OnClickCloseXieYiPanel;
        xieYiContentPanel.Find("btnReturn").Events.Click = OnClickLeaveXieYiPanel;
    }

    /// <summary>Goes on once the agreement is accepted: creates the link to the channel, and the window that checks the resources.</summary>
    public void hideXieYiPanel()
    {
        // False when the agreement was accepted in an earlier run, as initXieYiPanel has then not
        // made a panel.
        if (xieYiPanel.Exists)
        {
            xyWebView?.OnClose();
            xieYiPanel.Active = false;
        }
        // The first scene can be loaded again, so an SDKManager that is still there is kept.
        if (!SDKManager.Exists) BundleMemManager.Instance.getTemplateByName("Scene/InitLevel/SDKManager")?.Create();
        if (BundleMemManager.Instance.getTemplateByName("UI/Prefab/Loading/LoadingUI") is { } loading) loading.Create();
        else MainLogic.sMainLogic!.LoadNextLevel();
    }

    public void ShowXieYi(string str)
    {
        if (!xieYiContentPanel.Exists) return;
        xieYiContentPanel.Active = true;
        xieYiContentPanel.Get<ProtocolView>().RefreshProtocolView(str);
    }

    void OnClickSureXieYi(Node clicked)
    {
        // Stored first, so that the answer is kept even if a later step fails.
        Remember(1);
        hideXieYiPanel();
        Run(initChannelSdk());
    }

    void OnClickCancelXieYi(Node clicked)
    {
        xieYiPanel!.Active = false;
        Remember(0);
        App.Quit();
    }

    void OnClickCloseXieYiPanel(Node clicked)
    {
        xieYiContentPanel!.Active = false;
        xieYiQueRenPanel!.Active = true;
    }

    void OnClickLeaveXieYiPanel(Node clicked) => OnClickCloseXieYiPanel(clicked);

    // These two buttons do nothing, as the panel itself shows the texts. Scripts may let them open other texts.
    void OnClickPrivacyXieYi(Node clicked) { }
    void OnClickUserXieYi(Node clicked) { }

    void Remember(int accepted)
    {
        xieYiIsNeedShow = accepted;
        Prefs.Set(XIEYIISNEEDSHOW, accepted);
    }

    static IEnumerator initChannelSdk()
    {
        yield return Wait.Seconds(ChannelDelay);
        Channel.Current.Init();
    }
}
