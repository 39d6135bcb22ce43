using Qinglan;
using Realm;

namespace Showcase;

static class DraftChapter
{
    const string Whisper = "Send/Input", Words = "还没说完";

    /// <summary>Input fields: the window, the button that shows the field if there is one, and the field's path.</summary>
    static readonly (string Window, string? Button, string Field)[] fields =
    [
        (LoudManager.Window, null, "ui_loud/input"), (FeedBackView.Window, null, "Content/Input"), (RedPapperManager.Window, "btnSend", "beatitudeInput"),
        (GuildManager.Window, null, "down/Input"), (UiNameConst.ui_GiftCode, null, "ui_GiftCode/input"),
    ];

    [Chapter]
    static void UnsentWordsWait(Playing game)
    {
        game.Enter(new(Level: 40, Gold: 99, Diamonds: 150, Items: [(ChatRules.Loudspeaker, 1)], With: PreparedGuild.Lead));
        var friends = game.Residents(2);
        game.Befriend(friends).OpenFriends().Tap(game.RowOf(friends[0])).Type(Whisper, Words);
        game.GoTo(PreparedRole.Meadow).Gone(UiNameConst.ui_friend);
        game.OpenFriends().Tap(game.RowOf(friends[1])).Check(game.TextOf(Whisper) != Words);
        game.Tap(game.RowOf(friends[0])).Check(game.TextOf(Whisper) == Words).Picture("goes on with his whisper").CloseWindows();

        foreach (var field in fields) Open(field).Type(field.Field, Words).CloseWindows();
        foreach (var field in fields) Open(field).Check(game.TextOf(field.Field) == Words, field.Window).CloseWindows();

        // A refused line stays in its field, and a line that was sent is cleared.
        game.OpenFriends().Tap(game.RowOf(friends[0]));
        Silence();
        game.See("Button_Send").Get<BtnFriendMsg>().OnClick();
        UIManager.Instance.closeAllUI(false, false);
        TalkManager.Instance.OpenWindow();
        game.Read("说得太快").Check(game.TextOf("Send/public/Input") != Words).CloseWindows();
        game.OpenFriends().Tap(game.RowOf(friends[0])).Check(game.TextOf(Whisper) == Words).CloseWindows().Wait(3);
        Open(fields[0]);
        Silence();
        game.Tap("ui_loud/button").Read("说得太快").Wait(10);
        Open(fields[0]).Check(game.TextOf(fields[0].Field) == Words).Picture("was refused").Tap("ui_loud/button");
        Open(fields[2]).Tap("button_send").Read("的红包，快去抢吧").CloseWindows();
        Open(fields[3]).Tap("changePost").Read("修改成功").CloseWindows();
        foreach (int sent in (int[])[0, 2]) Open(fields[sent]).Check(game.TextOf(fields[sent].Field) != Words).CloseWindows();

        game.Relogin().OpenFriends().Tap(game.RowOf(friends[0])).Check(game.TextOf(Whisper) != Words).CloseWindows();
        Open(fields[1]).Check(game.TextOf(fields[1].Field) != Words);

        // Uses up all lines that the player may say, and also the next one at the moment in which it is allowed. So the player must be silent for a
        // whole second.
        void Silence()
        {
            while (game.OnRealm.MaySpeak()) { }
            game.Await(game.OnRealm.MaySpeak);
        }

        Playing Open((string Window, string? Button, string Field) field)
        {
            game.Open(field.Window);
            return field.Button is null ? game : game.Tap(field.Button);
        }
    }
}
