/*
 * Shows the account window one page at a time and turns its buttons into requests. OnLoadUI
 * connects the buttons, and each opening starts at the log-in page, filled from the cache. A
 * log-in stores the account with AccLoginManager.Use and then calls SDKManager.AskLoginData, while
 * registrations and code forms go through Post to MainLogic. Buttons that submit something are
 * wrapped in Ask, which lets nothing through while an answer is pending.
 */
namespace Qinglan;

/// <summary>The account window. It has one page to log in, one to register with a name, one for the player's real name, and one for all forms that
/// need a code, see <see cref="AccountForm"/>.</summary>
sealed partial class AccountLoginView : UIBase
{
    const string Window = "ui_account";

    public static AccountLoginView? instance;

    [Child("title")] public Label title = null!;
    [Child("btn_close")] public Node close = null!;

    [Child("login")] public Node login = null!;
    [Child("login/account")] public TextInput accountInput = null!;
    [Child("login/password")] public TextInput passwordInput = null!;
    [Child("login/links/forgot")] public Node forgot = null!;
    [Child("login/links/more")] public Node more = null!;
    [Child("login/recent")] public Node recent = null!;
    [Child("login/recent/item")] public Node recentItem = null!;
    [Child("login/buttons/btnGuest")] public Node guestButton = null!;
    [Child("login/buttons/btnRegister")] public Node registerButton = null!;
    [Child("login/buttons/btnLogin")] public Node loginButton = null!;

    [Child("register")] public Node register = null!;
    [Child("register/account")] public TextInput newAccount = null!;
    [Child("register/password")] public TextInput newPassword = null!;
    [Child("register/again")] public TextInput newPasswordAgain = null!;
    [Child("register/links/contact")] public Node byContact = null!;
    [Child("register/buttons/btnBack")] public Node registerBack = null!;
    [Child("register/buttons/btnSure")] public Node registerSure = null!;

    public override ViewMediator Register() => new AccountMediator(this);

    public override void Wake()
    {
        instance = this;
        One.AtEnd(static () => instance = null);
    }

    public override void OnDestroy()
    {
        // If another window has taken over instance by now, destroying this one must not clear it.
        if (ReferenceEquals(instance, this)) instance = null;
    }

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        RegistUIButton(close, _ => Close());
        RegistUIButton(loginButton, _ => Ask(LogIn));
        RegistUIButton(guestButton, _ => Ask(static () => Post(8, "")));
        RegistUIButton(registerButton, _ => ShowPage(register, "注册账号"));
        RegistUIButton(forgot, _ => ShowForm(AccountForm.Reset));
        // The name is read at the click, so the form matches what is typed then: a guest's account
        // is upgraded, another one is bound.
        RegistUIButton(more, _ => ShowForm(AccLoginManager.IsGuest(Chosen) ? AccountForm.Upgrade : AccountForm.Bind, Chosen));
        accountInput.Changed += _ => ShowMore();
        RegistUIButton(byContact, _ => ShowForm(AccountForm.Join));
        RegistUIButton(registerBack, _ => ShowLogin());
        RegistUIButton(registerSure, _ => Ask(Join));
        LoadForm();
    }

    public override void OnOpneUI(object? args)
    {
        base.OnOpneUI(args);
        ShowLogin();
    }

    public void ShowLogin()
    {
        ShowPage(login, "账号登录");
        var file = CacheManager.GetInstance().GetCacheInfo();
        accountInput.Text = file.UserName;
        passwordInput.Text = file.UserPassword;
        ShowMore();
        ShowRecent();
    }

    public static void Close() => UIManager.Instance.closeWindow(Window);

    /// <summary>The name of the account that the player has entered in the form.</summary>
    string Chosen => accountInput.Text.Trim();

    /// <summary>Shows the button that upgrades a guest's account or binds a telephone number or mail address. Whether a registered account has either
    /// is known only after its login.</summary>
    void ShowMore()
    {
        bool guest = AccLoginManager.IsGuest(Chosen);
        // isNeedBindPhone describes the account that is logged in, so typing another name hides
        // the button again.
        bool unbound = SDKLoginManager.LoggedIn && AccLoginManager.isNeedBindPhone && Chosen == SDKManager.Instance.GetUserName();
        more.Active = guest || unbound;
        more.Get<Label>("Label").Text = guest ? "升级为正式账号" : "绑定手机或邮箱";
    }

    /// <summary>Shows the newest accounts of this device; a click on one fills in the form.</summary>
    public void ShowRecent()
    {
        // recentItem is the template for the clones below and has to survive each redraw.
        foreach (var old in recent.Children.Where(child => child != recentItem)) old.Destroy();
        const int most = 3, step = 144;
        // The list has the newest last: of A, B, C, D, E this takes E, D, C. Called as an
        // extension, Reverse would pick the list's own method, which reorders the stored accounts
        // in place.
        AccountData[] newest = [.. Enumerable.Reverse(AccLoginManager.AccountDataList).Take(most)];
        foreach (var (place, account) in newest.Index())
        {
            var item = recentItem.Clone(recent, account.userName);
            item.Active = true;
            // Centres the row on 0: three accounts stand at -144, 0 and 144, two at -72 and 72.
            item.LocalPosition = new((place - (newest.Length - 1) / 2f) * step, 0, 0);
            item.Get<Label>("Label").Text = account.userName ?? "";
            item.Events.Click = _ => Gate.instance.sendNotification(MsgConstant.MSG_SELECT_ACCOUNT, account);
        }
    }

    public void Fill(AccountData account)
    {
        accountInput.Text = account.userName ?? "";
        passwordInput.Text = account.userPassword ?? "";
    }

    void LogIn()
    {
        string name = Chosen, password = passwordInput.Text;
        if (name.Length == 0) Say("请输入账号");
        else if (password.Length == 0) Say("请输入密码");
        else
        {
            // The guest mark is looked up again because Use overwrites it in the cache, and
            // Remember later copies it from there into the list.
            AccLoginManager.Use(name, password, AccLoginManager.IsGuest(name));
            SDKManager.Instance.AskLoginData(static _ => { });
        }
    }

    void Join()
    {
        string name = newAccount.Text.Trim(), password = newPassword.Text;
        // The checks form one chain, so the player sees one complaint at a time and nothing is
        // stored or sent until all pass.
        if (!AccountNames.IsName(name)) Say("账号为6到16位字母、数字或下划线");
        else if (!AccountNames.IsPassword(password)) Say("密码为6到16位字母、数字或下划线");
        else if (password != newPasswordAgain.Text) Say("两次输入的密码不一致");
        else
        {
            // Stored before the request, so that the account is in place for the log-in;
            // AccLoginManager.Settle brings back the former one if the service refuses.
            AccLoginManager.Use(name, password);
            Post(12, "", password, account: name);
        }
    }

    void ShowPage(Node page, string heading)
    {
        title.Text = heading;
        // A new page must be added to this array, or it stays visible behind the others.
        foreach (var one in (Node[])[login, register, form, real]) one.Active = one == page;
    }

    /// <summary>Submits a form, unless the account service has not answered the last request yet.</summary>
    static void Ask(Action submit)
    {
        // A refused click is dropped, not queued. Post itself doesn't check this, so a new
        // submitting button has to go through Ask.
        if (MainLogic.sMainLogic!.AwaitsAccount) Say("账号服务尚未答复，请稍候再试");
        else submit();
    }

    /// <summary>
    /// The kind selects the request, and fields that it doesn't need stay empty: a registration by
    /// name has no contact, a guest's has only the kind and the device's code.
    /// </summary>
    static void Post(int kind, string contact, string password = "", string code = "", string account = "") =>
        MainLogic.sMainLogic!.Register_POST(contact, kind, password, code, AccLoginManager.GetIMEICode(), account);

    static void Say(string text) => FloatMessage.GetInstance().PlayNewFloatMessage(text, true, UIManager.Instance.getRootTrans(), false);
}
