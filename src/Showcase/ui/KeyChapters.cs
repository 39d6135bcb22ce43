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

        game.Await(() => ServerManager.Instance.CurrentVo is not null).Tap("btnEnter").See("btnCreate");
        game.Press(Key.Escape).Tap("btn_cancel").Type("bottom/name", "青岚客").Press(Key.Enter).Await(() => Playing.IsInWorld);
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
            game.Wait(0.5f).Press(key).Gone("ui_dialog");
        }
        game.Check(heard is ["no", "yes"]).Check(Playing.Find("ui_chat") is null);
    }

    [Chapter]
    static void EscapeWhileDead(Playing game)
    {
        game.Open("ui_revival").Press(Key.Escape).Check(Playing.Find("ui_revival") is not null && Playing.Find("ui_dialog") is null);
        game.Await(() => CharacterPlayer.character_property.getHP() > 0, 70);
    }
}
