namespace Showcase;

static class PasswordChapter
{
    const string Mail = "mei@example.org";

    [Chapter]
    static void JoiningByMail(Playing game)
    {
        game.Open("ui_account").Tap("btnRegister").Tap("links/contact").Type("form/contact", Mail).Tap("code/btnSend");
        game.Await(() => game.TextOf("code/input").Length == 6).Picture("finds the code filled in");
        game.Type("form/password", "secret_7").Tap("form/buttons/btnSure").Gone("ui_account");
        game.Await(() => ServerManager.Instance.CurrentVo is not null).Tap("account").See("login/recent");
        game.Gone("links/more");
    }

    [Chapter]
    static void ForgottenPassword(Playing game)
    {
        game.Open("ui_account").Server.Ask(() => game.Server.Accounts.Add("qinglanke", "forgotten").Contact = "Mei@Example.org");
        game.Tap("links/forgot").Type("form/contact", Mail).Tap("code/btnSend").See("ui_dialog");
        game.Picture("reads the code").Check(game.TextOf("code/btnSend").EndsWith('秒'));
        string code = DialogView._view!.lblMessage.Text[^6..];
        game.Confirm().Type("code/input", code).Type("form/password", "remembered").Tap("form/buttons/btnSure");
        game.Await(() => SDKLoginManager.LoggedIn).Check(!game.Texts.Exists(text => text.Contains(code)));
        game.Check(AccLoginManager.AccountDataList is [{ userName: "qinglanke", userPassword: "remembered" }]);
    }
}
