/*
 * Plays how a player joins with a contact, regains a lost password, and turns a guest into a full
 * account or binds a contact to a named one. The chapters drive the account window and then
 * compare three things: what the form shows, the accounts that the server holds, and the list of
 * logins that the client remembers. A code must be requested and present before the form is sent.
 */
namespace Showcase;

static class PasswordChapter
{
    const string Mail = "mei@example.org";

    [Chapter]
    static void JoiningByMail(Playing game)
    {
        game.Open("ui_account").Tap("btnRegister").Tap("links/contact").Type("form/contact", Mail).Tap("code/btnSend");
        // The code arrives by itself, so the chapter waits for six characters instead of typing
        // them.
        game.Await(() => game.TextOf("code/input").Length == 6).Picture("finds the code filled in");
        game.Type("form/password", "secret_7").Tap("form/buttons/btnSure").Gone("ui_account");
        game.Await(() => ServerManager.Instance.CurrentVo is not null).Tap("account").See("login/recent");
        game.Gone("links/more");
    }

    [Chapter]
    static void ForgottenPassword(Playing game)
    {
        // The stored contact differs from Mail only in its capitals, so the chapter passes only if
        // the search ignores case.
        game.Open("ui_account").Server.Ask(() => game.Server.Accounts.Add("qinglanke", "forgotten").Contact = "Mei@Example.org");
        game.Tap("links/forgot").Type("form/contact", Mail).Tap("code/btnSend").See("ui_dialog");
        game.Picture("reads the code").Check(game.TextOf("code/btnSend").EndsWith('秒'));
        // Takes the last six characters of the dialog's message. This must happen before Confirm,
        // which answers the dialog.
        string code = DialogView._view!.lblMessage.Text[^6..];
        game.Confirm().Type("code/input", code).Type("form/password", "remembered").Tap("form/buttons/btnSure");
        // After the login, no text on the screen may still show the code.
        game.Await(() => SDKLoginManager.LoggedIn).Check(!game.Texts.Exists(text => text.Contains(code)));
        // The pattern demands exactly one remembered login, now with the new password.
        game.Check(AccLoginManager.AccountDataList is [{ userName: "qinglanke", userPassword: "remembered" }]);

        // This account has only a name.
        game.Server.Ask(() => game.Server.Accounts.Add("lanyinghua", "forgotten"));
        game.Tap("account").Tap("links/forgot").Picture("can also give the name").Type("form/contact", "lanyinghua").Tap("code/btnSend").See("ui_dialog");
        code = DialogView._view!.lblMessage.Text[^6..];
        game.Confirm().Type("code/input", code).Type("form/password", "remembered").Tap("form/buttons/btnSure").Gone("ui_account");
        // The second account joins the list behind the first, which is why the pattern skips one
        // entry.
        game.Check(AccLoginManager.AccountDataList is [_, { userName: "lanyinghua", userPassword: "remembered" }]);
    }

    /// <summary>Two accounts have played on this machine. The form names one of them, and whatever the player does in it applies to that
    /// account.</summary>
    [Chapter]
    static void UpgradingAndBinding(Playing game)
    {
        // A constant, because the list pattern below accepts no variable.
        const string member = "qinglanke";
        game.Open("ui_account").Tap("btnGuest").Gone("ui_account").Await(() => SDKLoginManager.LoggedIn);
        // Read while the guest is logged in, since registering the member next changes who is.
        string guest = SDKManager.Instance.GetUserName();
        game.Tap("account").Tap("btnRegister").Type("register/account", member).Type("register/password", "secret_7");
        game.Type("register/again", "secret_7").Tap("register/buttons/btnSure").Gone("ui_account").Tap("account");
        game.Tap($"recent/{guest}").Tap("links/more").Picture("upgrades the guest whom he has chosen");
        game.Check(game.TextOf("form/owner").Contains(guest));
        game.Type("form/contact", Mail).Tap("code/btnSend").Await(() => game.TextOf("code/input").Length == 6);
        game.Type("form/password", "secret_8").Tap("form/buttons/btnSure").Gone("ui_account");
        // The upgrade turns the guest into the account named Mail, so his old name must no longer
        // be found.
        game.Check(game.Server.Accounts.Find(Mail) is not null && game.Server.Accounts.Find(guest) is null);
        game.Check(AccLoginManager.AccountDataList.ConvertAll(one => one.userName) is [member, Mail]);

        game.Tap("account").Tap($"recent/{member}").Gone("links/more").Tap("login/buttons/btnLogin").Gone("ui_account").Tap("account");
        // Binding needs no password here, unlike the guest's upgrade above.
        game.Tap("links/more").Type("form/contact", "13800138000").Tap("code/btnSend").Await(() => game.TextOf("code/input").Length == 6);
        game.Check(game.TextOf("form/owner").Contains(member)).Tap("form/buttons/btnSure").Read("绑定成功").Gone("links/more");
        game.Check(game.Server.Accounts.Find(member)!.Contact == "13800138000");
    }
}
