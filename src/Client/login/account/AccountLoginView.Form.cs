using System.Text.RegularExpressions;

namespace Qinglan;

// The page for all forms that need a code.
partial class AccountLoginView
{
    const int SecondsBetweenCodes = 60;

    [Child("form")] public Node form = null!;
    [Child("form/owner")] public Label owner = null!;
    [Child("form/contact")] public TextInput contactInput = null!;
    [Child("form/code/input")] public TextInput codeInput = null!;
    [Child("form/code/btnSend")] public Node sendButton = null!;
    [Child("form/password")] public TextInput formPassword = null!;
    [Child("form/buttons/btnBack")] public Node formBack = null!;
    [Child("form/buttons/btnSure")] public Node formSure = null!;

    [GeneratedRegex(@"\b[0-9]{6}\b")]
    private static partial Regex Code { get; }

    AccountForm shown = AccountForm.Join;
    /// <summary>The name of the account that the form changes; empty if the form registers an account or recovers a lost one.</summary>
    string changed = "";
    int secondsLeft;

    void LoadForm()
    {
        RegistUIButton(formBack, _ => GoBack());
        RegistUIButton(sendButton, _ => Ask(SendCode));
        RegistUIButton(formSure, _ => Ask(SubmitForm));
    }

    void ShowForm(AccountForm kind, string account = "")
    {
        shown = kind;
        changed = account;
        ShowPage(form, kind.Title);
        owner.Active = account.Length > 0;
        owner.Text = $"账号　[f6d861]{account}[-]";
        contactInput.Hint = kind.Asks;
        formPassword.Active = kind.HasPassword;
        codeInput.Text = formPassword.Text = "";
    }

    void GoBack()
    {
        if (shown == AccountForm.Join) ShowPage(register, "注册账号");
        else ShowLogin();
    }

    void SendCode()
    {
        if (secondsLeft > 0) return;
        Post(Kind(shown.Send), contactInput.Text.Trim());
    }

    /// <summary>Called when the account service has sent a code. Starts the waiting time before the next one, and fills in the code if the message
    /// contains it.</summary>
    public void UpdateCodeShow(string message)
    {
        if (Code.Match(message) is { Success: true } code) codeInput.Text = code.Value;
        if (secondsLeft > 0) return;
        secondsLeft = SecondsBetweenCodes;
        Every(0, 1, CountDown);
    }

    void CountDown()
    {
        sendButton.Get<Image>().Grey = secondsLeft > 0;
        sendButton.Get<Label>("Label").Text = secondsLeft > 0 ? $"{secondsLeft}秒" : "获取验证码";
        if (secondsLeft-- > 0) return;
        secondsLeft = 0;
        Cancel(CountDown);
    }

    void SubmitForm()
    {
        string contact = contactInput.Text.Trim(), password = formPassword.Text;
        if (contact.Length == 0) Say("请输入" + shown.Asks);
        else if (codeInput.Text.Length == 0) Say("请输入验证码");
        else if (shown.HasPassword && !AccountNames.IsPassword(password)) Say("密码为6到16位字母、数字或下划线");
        else
        {
            // The new account will log in as soon as the service has created it.
            if (shown == AccountForm.Join) AccLoginManager.Use(contact, password);
            // If the form has no password, the token of the login proves that the account belongs to the player.
            Post(Kind(shown.Submit), contact, shown.HasPassword ? password : SDKManager.Instance.UserPassWord, codeInput.Text, changed);
        }
    }

    /// <summary>Sets the new password after the code for it was accepted.</summary>
    public void SetPassword() => Post(7, contactInput.Text.Trim(), formPassword.Text, codeInput.Text);

    /// <summary>Called when a guest's account has been upgraded: its name is the telephone number or mail address from then on.</summary>
    public void BecomeMember()
    {
        AccLoginManager.Forget(changed);
        LogInAgain();
    }

    public void LogInAgain()
    {
        AccLoginManager.Use(contactInput.Text.Trim(), formPassword.Text);
        SDKManager.Instance.AskLoginData(static _ => { });
    }

    int Kind((int Phone, int Mail) kinds) => AccountNames.IsMail(contactInput.Text) ? kinds.Mail : kinds.Phone;
}
