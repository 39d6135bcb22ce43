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
        // An impatient hand that goes on pressing makes no role.
        game.Press(Key.Enter).Wait(0.8f).Press(Key.Enter).Wait(1);
        game.Press(Key.Escape).Tap("btn_cancel").Type("bottom/name", "青岚客").Press(Key.Enter).Await(() => Playing.IsInWorld);
    }

    /// <summary>What he has unfolded around the world is out of sight there.</summary>
    [Chapter]
    static void QuittingAfterALogOut(Playing game)
    {
        game.Enter(new(Level: 20)).TapFunction("system").TapText("返回登录").Confirm();
        // Nothing floats in the dark: he sees the ground until the title comes.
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

        // An invitation comes over a question.
        UIManager.Instance.ShowDialog(eDialogSureType.eLuaDialog, "继续吗？");
        CommonUIManager.Instance.ShowMessageBox("", "乙邀请您组队", MessageBox.Style.OKAndCancel, answer => heard.Add($"{answer}"));
        game.Wait(1).Press(Key.Escape).Gone("ui_common").Press(Key.Enter).Gone("ui_dialog").Check(heard is [.., "Cancel", "yes"]);
    }

    /// <summary>What comes between a question and its answer, or while he is about to open the chat, does not take the yes for itself.</summary>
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
        // He hunts on behind it, and the panel of a boss comes above it.
        game.OpenAsScript("ui_wildboss").Press(Key.Enter).Check(Playing.Find("ui_pay") is not null && Playing.Find("ui_chat") is null);
        game.Press(Key.Escape).Gone("ui_pay").CloseWindows().Press(Key.Enter).See("ui_chat");
    }

    /// <summary>A blow would lead the player away from the farmer to a hare, also to one that he has chosen. When a hare bites him there, he may strike
    /// it.</summary>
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
