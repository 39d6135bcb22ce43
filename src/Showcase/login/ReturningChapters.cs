/*
 * Plays how a player comes back to his roles or to the world: after a logout, a lost link, a
 * refused or mistyped login, a login elsewhere or with an old client. Most chapters log in as a
 * guest or enter with a prepared role, then cause the trouble by changing the server's state or
 * the client's network, and check what the player reads and where he ends up. LogOut brings him to
 * the title, and ToRoles goes on from there once the login is complete, so the two are often
 * chained.
 */
namespace Showcase;

static class ReturningChapters
{
    static RoleListManager Roles => RoleListManager.Instance;

    [Chapter]
    static void ReturningGuest(Playing game)
    {
        game.Open("ui_account").Tap("btnGuest").Gone("ui_account");
        ToRoles(game).Type("bottom/name", "先来客").Tap("btnCreate").Await(() => Playing.IsInWorld);
        game.RiseTo(5);
        LogOut(game).Tap("account").See("ui_account");
        game.Picture("finds his login filled in").Press(Key.Enter).Gone("ui_account");

        ToRoles(game).Tap("ui_role_list/btnCreate").See("careers");
        TapHero(game.Wait(1), "CC_MOMEI_0").Await(() => CreateRoleManager.Instance.Look.Career == CHARACTER_CAREER.CC_MOMEI);
        game.Type("bottom/name", "后到客").Tap("btnCreate").Await(() => Playing.IsInWorld);
        // Name, coat and wing change on the realm's own role while it plays. The list after the
        // logout must show them, not the values with which the role was created.
        game.OnRealm.Role.Name = "改名客";
        uint coat = Realm.Dressing.PieceFor(career: 3, eEquipPart.eSuit, level: 60, quality: 1);
        Realm.Dressing.Put(game.Server, game.OnRealm.Role, EquipmentRules.RolePlaces, eEquipPart.eSuit, coat);
        game.OnRealm.Role.Looks.Wing = 3001;
        ToRoles(LogOut(game)).See("ui_role_list");
        // The wing appears some time after the figure, so its children are awaited before the
        // body's mesh is compared with that of the coat's template.
        game.Await(() => game.See("heroes/CC_MOMEI_0").Search("v_wing")!.Children.Any());
        var worn = game.See("heroes/CC_MOMEI_0").Search(Global.BodyRoot)!.Get<MeshPart>().Mesh;
        game.Check(worn == BundleMemManager.Instance.loadResource<Mesh>(EquipmentManager.GetInstance().GetTemplateByTempId(coat).mesh_name_f));
        game.Press(Key.Escape).Tap("btn_cancel").Picture("finds the role of last time chosen");
        TapHero(game, "CC_WUXUAN_1").Await(() => Roles.SelectedName == "先来客").Wait(1).Picture("has tapped his other role");
        TapHero(game, "CC_MOMEI_0").Await(() => Roles.SelectedName == "改名客");
        // Enter must take the role tapped last, which is the renamed one.
        game.Press(Key.Enter).Await(() => Playing.IsInWorld).Check(game.OnRealm.Role.Name == "改名客");
    }

    /// <summary>The server closes the connection while the player looks at the list of his roles, here after a logout. He must read that at
    /// once.</summary>
    [Chapter]
    static void LosingALinkAtTheRoles(Playing game)
    {
        game.Open("ui_account").Tap("btnGuest").Gone("ui_account");
        ToRoles(game).Type("bottom/name", "先来客").Tap("btnCreate").Await(() => Playing.IsInWorld);
        ToRoles(LogOut(game)).See("ui_role_list");
        // Iterates over a copy, because closing a session may change the collection, and a list
        // that changes during foreach throws.
        foreach (var session in game.Server.Sessions.ToList()) session.Close();
        game.Read("连接已断开").Picture("reads at his roles that the link is lost").Press(Key.Enter).Await(() => Playing.IsAtTitle).Wait(1);
        ToRoles(game).See("ui_role_list");
    }

    /// <summary>Another player takes the chosen name during the opening story. Only then does the window that creates a role open again, with the
    /// player's choices.</summary>
    [Chapter]
    static void LosingANameDuringTheStory(Playing game)
    {
        // The order matters: the name is still free when the button is tapped, and the other
        // player joins only once the story's text shows.
        game.Open("ui_role_create").Type("bottom/name", "先来客").Tap("btnCreate").Read("青岚山下").Join(new(Name: "先来客"));
        game.Tap("btnSkipCreateRole").Read("这个名字已经有人使用了").See("btnCreate");
        // The window must still be there after 22 seconds, so it may not close by itself.
        game.Picture("reads that somebody was faster").Wait(22).Check(Playing.Find("btnCreate") is not null);
        game.Type("bottom/name", "后到客").Tap("btnCreate").Read("青岚山下").Tap("btnSkipCreateRole");
        bool seen = false;
        // The condition runs again and again until the player is in the world, and seen keeps a
        // single sighting of the window. A check at the end alone would miss a window that opened
        // and closed in between.
        game.Await(() =>
        {
            seen |= Playing.Find("ui_role_create") is not null;
            return Playing.IsInWorld;
        }).Check(!seen && CharacterPlayer.character_property.getNickName() == "后到客");
    }

    /// <summary>After a restart, the realm still knows the player's account, but not that he has logged in.</summary>
    [Chapter]
    static void EnteringARestartedRealm(Playing game)
    {
        game.Open("ui_account").Tap("btnGuest").Gone("ui_account").Await(() => ServerManager.Instance.CurrentVo is not null);
        // The accounts stay and only the token changes, so entering is refused while a login with
        // the saved name and password still works.
        foreach (var account in game.Server.Accounts.All) account.Token = "";
        ToRoles(game).Read("登录凭证已失效").See("ui_account");
        game.Picture("finds his login filled in").Press(Key.Enter).Gone("ui_account");
        ToRoles(game).See("ui_role_create");
    }

    /// <summary>Only a successful login or registration changes the account that the client has saved for the next start.</summary>
    [Chapter]
    static void MistypingALogin(Playing game)
    {
        game.Start().Press(Key.Escape).Tap("SureBtn/Sprite").Tap("btnEnter").Tap("btnGuest").Gone("ui_account");
        var file = CacheManager.GetInstance().GetCacheInfo();
        // Copies the three values, while file goes on showing the current ones. Each later
        // comparison thus tells whether an attempt has changed what is saved.
        var guest = (file.UserName, file.UserPassword, file.isTryPlayer);
        game.Await(() => SDKLoginManager.LoggedIn).Tap("account").Type("login/account", "nobody").Type("login/password", "guess");
        game.Tap("login/buttons/btnLogin").Read("账号或密码错误").Check(guest == (file.UserName, file.UserPassword, file.isTryPlayer) && file.isTryPlayer);
        game.Tap("btnRegister").Type("register/account", "qinglanke").Type("register/password", "secret_7").Type("register/again", "secret_7");
        // The name is taken only after the form is filled in, so the refusal comes from the server
        // when the form is sent.
        game.Server.Ask(() => game.Server.Accounts.Add("qinglanke", "taken"));
        game.Tap("register/buttons/btnSure").Read("该账号已被注册").Check(guest == (file.UserName, file.UserPassword, file.isTryPlayer));

        // The service answers slowly, and the player presses the button a second time.
        game.Type("register/account", "qingshanke").See("register/buttons/btnSure").Events.Click!(game.See("register/buttons/btnSure"));
        game.Tap("register/buttons/btnSure").Read("请稍候再试").Gone("ui_account").Wait(1).Check((file.UserName, file.isTryPlayer) == ("qingshanke", false));
        // The one text stems from the refusal of qinglanke above. Had the second press also sent
        // qingshanke, that name would have been refused as taken and the count would be 2.
        game.Check(game.Texts.Count(static text => text.Contains("该账号已被注册")) == 1, "his second press has asked for nothing");
        game.Tap("account").Picture("may choose either account").Tap($"recent/{guest.UserName}").Check(game.TextOf("login/account") == guest.UserName);
    }

    [Chapter]
    static void ReturningAfterALostConnection(Playing game)
    {
        game.Enter(new(Level: 10, Map: PreparedRole.Meadow));
        // Switched on by hand, so that the check below proves that losing the connection switches
        // it off.
        Global.AutoFight = true;
        game.OnRealm.Session!.Close();
        game.HasNetwork = false;
        // Escape answers the first question with waiting on. Enter, at the second question, leads
        // to the title.
        game.Read("连接已断开").Check(!Global.AutoFight).Picture("has lost the connection").Press(Key.Escape).Gone("ui_dialog");
        game.Read("正在重新连接").Picture("waits on", settle: 0.5f).Await(() => Playing.Find("ui_dialog") is not null, 40);
        game.Wait(1).Press(Key.Enter).Await(() => Playing.IsAtTitle).Wait(1).Picture("is at the title").Check(Playing.Find("ui_dialog") is null);
        game.Check(File.ReadAllText(Loger.outpath).Contains("connection to the server is lost"));
    }

    /// <summary>The connection is lost while the screen is locked. The lock opens, so that it does not cover the question whether to wait.</summary>
    [Chapter]
    static void WaitingForALostConnection(Playing game)
    {
        game.Enter(new(Level: 10, Map: PreparedRole.Meadow)).Wait(62).Check(MainView.mainView!.IsLocked);
        game.HasNetwork = false;
        game.Read("正在重新连接").Wait(15).Check(!MainView.mainView.IsLocked).Picture("reads that the game dials");
        game.Await(() => Playing.Find("ui_dialog") is not null, 40);
        // Waits as long as the 62 seconds that locked the screen at the start, which shows that
        // the lock stays away while the question is open.
        game.Wait(62).Check(!MainView.mainView.IsLocked).Picture("may wait or leave");
        // Nobody answers the dialog: it must vanish by itself once the network is back.
        game.HasNetwork = true;
        game.Gone("ui_dialog").Await(() => Playing.IsInWorld).Picture("finds his game going on");
    }

    /// <summary>The realm has removed the player meanwhile, so he enters the world again. His automatic fight must go on.</summary>
    [Chapter]
    static void HuntingBeyondALostConnection(Playing game)
    {
        game.Enter(new(Level: 20, Map: PreparedRole.Meadow)).Tap("Skill_Auto_Attack").Await(() => Global.AutoFight);
        // Chosen before the loss, so that the last check can tell whether the setting outlives
        // entering the world again.
        OnHookSettingManager.Instance.ChooseReturn(true);
        NetBase.GetInstance().ReConnect();
        // The connection is lost a second time while the client reconnects.
        game.Wait(0.1f);
        NetBase.GetInstance().ReConnect();
        game.Await(() => LoadingProgress._instance.Exists).Picture("has found the connection again", settle: 0.5f);
        // Noted during loading, so only a gain after the return ends the wait below.
        ulong before = game.OnRealm.Role.Exp;
        game.Await(() => Playing.IsInWorld).Await(() => Global.AutoFight, 3).Picture("hunts on").Await(() => game.OnRealm.Role.Exp > before);
        game.Check(OnHookSettingManager.Instance.DeathOption);
    }

    [Chapter]
    static void ReturningTooOften(Playing game)
    {
        game.Open("ui_account").Tap("btnGuest").Gone("ui_account");
        ToRoles(game).Type("bottom/name", "常来客").Tap("btnCreate").Await(() => Playing.IsInWorld);
        // Kept in a variable, because UseUp needs the account again at the title, when the session
        // that led to it is gone.
        var account = game.OnRealm.Session!.Account!;
        UseUp();
        NetBase.GetInstance().ReConnect();
        game.Await(() => Playing.IsAtTitle).Read("连接已断开").Picture("reads why he is at the title").Press(Key.Enter).Gone("ui_dialog");
        // Entries become available again with time, so the allowance is emptied once more right
        // before the attempt. The wait of 10 then restores enough for the last one.
        UseUp();
        ToRoles(game).Read("太频繁").Picture("reads that he has to wait").Wait(10);
        ToRoles(game).See("ui_role_list");

        void UseUp()
        {
            // The loop's work is in its condition: it takes entries at the server's present time
            // until one is refused.
            while (account.Enterings.TryTake(game.Server.Timers.Now)) { }
        }
    }

    [Chapter]
    static void ReturningAfterALoginElsewhere(Playing game)
    {
        game.Enter(new()).OnRealm.Session!.Kick();
        game.Await(() => SelectServer.instance.Exists).Wait(5).Read("别处登录").Picture("reads that his account plays elsewhere");
    }

    [Chapter]
    static void ReturningWithAnOldClient(Playing game)
    {
        game.Open("ui_account").Tap("btnGuest").Gone("ui_account");
        // Set after the login, so that the refusal meets the entering and not the login.
        CacheManager.GetInstance().localVersion = 0;
        ToRoles(game).Read("检测到有新版本").Picture("reads that his client is old").Press(Key.Enter).Gone("ui_dialog").See("btnEnter");
    }

    /// <summary>
    /// Waits for the title and a further half second, so callers can tap there at once.
    /// </summary>
    static Playing LogOut(Playing game) =>
        game.Tap("top_right/system").Tap("Button_ReLogin").Confirm().Await(() => SelectServer.instance.Exists).Wait(0.5f);

    /// <summary>Taps the figure of a hero on the stage.</summary>
    static Playing TapHero(Playing game, string name)
    {
        // The hero stands in the scene of the stage's camera, so the centre of his hit area is
        // converted to a point on the screen. A drag that ends where it starts, with 0 as its last
        // argument, serves as the tap.
        var point = RoleStage.Instance!.figureCamera.ToScreen(game.See($"heroes/{name}").Get<HitArea>().WorldCenter).AsVector2();
        return game.Drag(point, point, 0);
    }

    /// <summary>
    /// Holds back the tap until the login is done and the server question is settled. It doesn't
    /// wait for a result, because the tap may lead to the role list, to ui_role_create or to a
    /// refusal, and the caller names which one he expects.
    /// </summary>
    static Playing ToRoles(Playing game) =>
        game.Await(() => SDKLoginManager.LoggedIn && !ServerManager.Instance.bBtnServerAskFirst).Tap("btnEnter");
}
