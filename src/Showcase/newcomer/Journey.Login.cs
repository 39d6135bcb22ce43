namespace Showcase;

// Into the world, and out of it.
static partial class Journey
{
    const string Account = "qinglanke", Password = "secret_7";

    static int levelAtLogout;

    static Step[] Arrival =>
    [
        new("reads the agreement", p => p.See("SureBtn/Sprite")),
        new("accepts it", p =>
        {
            p.Tap("SureBtn/Sprite");
            p.Await(() => Scenes.Current == "CreateRole", "the login scene");
            p.See("btnEnter");
        }),
        new("is asked for an account", p =>
        {
            p.Tap("btnEnter");
            p.See("btnRegister");
        }),
        new("fills in a new one", p =>
        {
            p.Tap("btnRegister");
            p.Type("register/account", Account);
            p.Type("register/password", Password);
            p.Type("register/again", Password);
        }),
        new("registers and finds a server", p =>
        {
            p.Tap("register/buttons/btnSure");
            p.Gone("ui_account");
            p.Await(() => ServerManager.Instance.CurrentVo is not null, "a server");
        }),
        new("creates a role", p =>
        {
            p.Tap("btnEnter");
            p.See("btnCreate");
            p.Tap("careers/2");
            p.Type("bottom/name", "青岚客");
        }),
        new("enters the world", p =>
        {
            p.Tap("btnCreate");
            p.Await(() => IsIn(Meadow), "the world");
            p.Wait(3);
        }),
    ];

    static Step[] Farewell =>
    [
        new("turns the music off", p =>
        {
            p.Tap("top_right/system");
            p.Tap("Music/music");
            p.Await(() => !AudioManager.Instance.MusicActive, "silence");
        }),
        new("is asked before he logs out", p =>
        {
            levelAtLogout = Record.getLevel();
            p.Tap("Button_ReLogin");
            p.See("ui_dialog");
        }),
        new("returns to the login", p =>
        {
            p.Tap("btn_sure");
            p.See("btnEnter");
        }),
        new("finds his role again", p =>
        {
            p.Tap("btnEnter");
            p.See("ui_role_list");
        }),
        new("plays on where he was", p =>
        {
            p.Tap("button_enter");
            p.Await(() => IsIn(City) && Record.getLevel() == levelAtLogout && Potions > 0, "the city, his level and his potions");
            p.Wait(2);
        }),
    ];
}
