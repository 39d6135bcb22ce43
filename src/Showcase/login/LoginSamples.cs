/*
 * Leads a player without an account through the title, from the account window to the list of his
 * roles. The later samples build on the earlier ones: Servers and NewRole begin with Register, and
 * Roles begins with NewRole.
 */
namespace Showcase;

static class LoginSamples
{
    const string Password = "secret_7";

    [Sample("ui_account")]
    static void Account(Playing game) => game.Start().Tap("SureBtn/Sprite").Tap("btnEnter");

    [Sample("ui_notice")]
    static void Notice(Playing game) => game.Start().Tap("SureBtn/Sprite").Tap("btnNotice");

    [Sample("ui_server")]
    static void Servers(Playing game) => Register(game).Tap("serverSelect");

    [Sample("ui_role_create")]
    static void NewRole(Playing game) => Register(game).Tap("btnEnter");

    [Sample("ui_role_list")]
    static void Roles(Playing game)
    {
        NewRole(game);
        // The new account must own a role first, because with none btnEnter leads to
        // ui_role_create, as in NewRole.
        game.Type("bottom/name", "青岚客").Tap("btnCreate").Await(() => Playing.IsInWorld);
        game.Tap("top_right/system").Tap("Button_ReLogin").Confirm().See("btnEnter");
        game.Insist(() => game.Tap("btnEnter"), () => Playing.Find("ui_role_list") is not null, every: 5);
    }

    static Playing Register(Playing game)
    {
        // Returns only when the window has closed and a server is chosen.
        game.Open("ui_account").Tap("btnRegister");
        game.Type("register/account", "qinglanke").Type("register/password", Password).Type("register/again", Password);
        return game.Tap("register/buttons/btnSure").Gone("ui_account").Await(() => ServerManager.Instance.CurrentVo is not null);
    }
}
