using Realm;

namespace Showcase;

static class KeyChapters
{
    [Chapter]
    static void KeysBeforeTheWorld(Playing game)
    {
        game.Open("ui_notice").Press(Key.Escape).Gone("ui_notice").Check(Playing.Find("ui_dialog") is null);
        game.Press(Key.Escape).See("ui_dialog");
        game.Press(Key.Escape).Gone("ui_dialog");

        game.Tap("btnEnter").Press(Key.Enter).Read("请输入账号").Picture("forgets the account", 0.4f);
        game.Tap("btnRegister").Write("qinglanke").Press(Key.Tab).Write("secret_7").Picture("fills in a form by keys", 3);
        game.Press(Key.Tab).Write("secret_7").Press(Key.Enter).Gone("ui_account");

        game.Await(() => ServerManager.Instance.CurrentVo is not null).Tap("agree").Wait(0.5f).Press(Key.Enter).Read("请先阅读并同意");
        game.Tap("agree").Wait(0.5f).Press(Key.Enter).See("btnCreate");
        // Further presses of Enter, by an impatient player, must not create a role.
        game.Press(Key.Enter).Wait(0.8f).Press(Key.Enter).Wait(1);
        game.Press(Key.Escape).Tap("btn_cancel").Type("bottom/name", "青岚客").Press(Key.Enter).Await(() => Playing.IsInWorld);
    }

    /// <summary>After the logout, Escape asks whether to quit the game, although a menu of the hidden HUD is still unfolded.</summary>
    [Chapter]
    static void QuittingAfterALogOut(Playing game)
    {
        game.Enter(new(Level: 20)).TapFunction("system").TapText("返回登录").Confirm();
        // The old map stays in sight until the login scene is loaded, so that nothing floats on a black screen.
        game.Await(() => !Global.cameraMain.Exists).Check(Scenes.Current == Constant.CREATE_ROLE_SCENE).Await(() => Playing.IsAtTitle).Wait(1);
        game.Press(Key.Escape).Read("确定要退出游戏吗");
    }

    [Chapter]
    static void KeysAnswerQuestions(Playing game)
    {
        List<string> heard = [];
        game.Enter(new(Level: 20));
        EDispatcher.GetInstance().DialogCancel += _ => heard.Add("no");
        EDispatcher.GetInstance().DialogSure += _ => heard.Add("yes");
        foreach (var key in (Key[])[Key.Escape, Key.Enter])
        {
            UIManager.Instance.ShowDialog(eDialogSureType.eLuaDialog, "继续吗？");
            game.Wait(1).Press(key).Gone("ui_dialog");
        }
        game.Check(heard is ["no", "yes"]).Check(Playing.Find("ui_chat") is null);

        // An invitation appears above a question. Escape and Enter answer the upper one first.
        UIManager.Instance.ShowDialog(eDialogSureType.eLuaDialog, "继续吗？");
        CommonUIManager.Instance.ShowMessageBox("", "乙邀请您组队", MessageBox.Style.OKAndCancel, answer => heard.Add($"{answer}"));
        game.Wait(1).Press(Key.Escape).Gone("ui_common").Press(Key.Enter).Gone("ui_dialog").Check(heard is [.., "Cancel", "yes"]);
    }

    /// <summary>If another question appears just before the player answers the first, or presses Enter to open the chat, his key must not answer the
    /// new question.</summary>
    [Chapter]
    static void AFriendAsksInBetween(Playing game)
    {
        var friend = game.Enter(new(Level: 40)).Join(new(Name: "乙", Level: 40, With: PreparedGuild.Lead));
        var stranger = game.Join(new(Name: "丙", Level: 40));
        game.Befriend([friend.OnRealm.Role, stranger.OnRealm.Role]).OpenFriends();
        game.Tap($"{game.RowOf(stranger.OnRealm.Role)}/btn_Tips").Tap("Btns/blackList").Read("丙");
        friend.Send(new C2S_448(game.OnRealm.Role.Id));
        game.Read("乙邀请").TapBlindly("btn_sure").Picture("is asked by a friend", settle: 0.1f).Press(Key.Enter).Press(Key.Escape);
        game.Check(Playing.Find("btn_sure") is not null && game.OnRealm.Guild is null).Wait(1).Press(Key.Enter);
        game.Await(() => game.OnRealm.Guild == friend.OnRealm.Guild).Gone("btn_sure");
    }

    [Chapter]
    static void EnterClosesNothing(Playing game)
    {
        game.Open("ui_pay").Press(Key.Enter).Wait(0.5f);
        // The panel of a boss opens above the window, as it may while the player hunts automatically. Enter must not close the window either.
        game.OpenAsScript("ui_wildboss").Press(Key.Enter).Check(Playing.Find("ui_pay") is not null && Playing.Find("ui_chat") is null);
        game.Press(Key.Escape).Gone("ui_pay").CloseWindows().Press(Key.Enter).See("ui_chat");
    }

    /// <summary>During a talk, attack keys do nothing, as an attack would lead the player away. They work as soon as a monster attacks him.</summary>
    [Chapter]
    static void BlowsDuringATalk(Playing game)
    {
        game.Enter(new(Level: 20, Map: PreparedRole.Meadow)).TalkTo("田有余").Press(Key.Space).Press(Key.D1).Wait(3).See(TaskPage.Window);
        game.Press(Key.Tab).Check(game.Me.FightPropert?.LockedFoe is not null).Press(Key.Space).Press(Key.D1).Wait(3).See(TaskPage.Window);
        var here = game.OnRealm.Instance!;
        var hare = new Monster(game.Server, here, Spots.At(game.Server, 1001, game.OnRealm.X + 1, game.OnRealm.Z) with { Hp = 100_000 });
        here.Add(hare);
        hare.Suffer(1, game.OnRealm);
        game.Await(() => MonsterManager.Instance.Assailant is not null, 10).See(TaskPage.Window);
        int before = hare.Hp;
        game.Press(Key.Tab).Press(Key.Space).Await(() => hare.Hp < before, 5);
    }

    [Chapter]
    static void EscapeWhileDead(Playing game)
    {
        game.Open("ui_revival").Press(Key.Escape).Check(Playing.Find("ui_revival") is not null && Playing.Find("ui_dialog") is null);
        game.Await(() => CharacterPlayer.character_property.getHP() > 0, 70);
    }
}
