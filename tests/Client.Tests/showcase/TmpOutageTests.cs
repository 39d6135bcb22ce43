/*
 * Cuts the network of a fighting player, makes one press after a given time and checks where he is
 * once the link is back. Logging out, going back and confirming must end at the title, while
 * cancel and escape must leave him in the world, still fighting. In each case no dialog may
 * remain, and a new login must work.
 */
using Realm;
namespace Client.Tests;
public class TmpOutageTests
{
    /// <summary>
    /// Logout and back need no dialog, so their times start at 3 seconds. The other three answer
    /// the dialog and start at 46. This makes 2 x 6 x 2 + 3 x 3 x 2 = 42 cases.
    /// </summary>
    public static TheoryData<string, float, bool> Cases()
    {
        var d = new TheoryData<string, float, bool>();
        foreach (string what in new[] { "logout", "back", "sure", "cancel", "escape" })
            foreach (float t in what is "logout" or "back" ? new[] { 3f, 12.7f, 13.1f, 20f, 41f, 50f } : new[] { 46f, 49.9f, 60f })
                foreach (bool returns in new[] { true, false }) d.Add(what, t, returns);
        return d;
    }

    [Theory]
    [MemberData(nameof(Cases))]
    public void Any_press(string what, float at, bool soon)
    {
        using var game = Playing.As(new(Level: 20, Map: PreparedRole.Meadow));
        game.Tap("Skill_Auto_Attack").Await(() => Global.AutoFight);
        game.HasNetwork = false;
        game.Wait(at);
        bool asked = Playing.Find("ui_dialog") is not null;
        switch (what)
        {
            case "logout":
                if (asked) game.Tap("btn_cancel").Wait(0.2f);
                game.Tap("top_right/system").Tap("Button_ReLogin").Confirm();
                break;
            case "back": MainLogic.sMainLogic!.BackToLogin(null); break;
            case "sure": game.Confirm(); break;
            case "cancel": game.Tap("btn_cancel"); break;
            case "escape": game.Press(Key.Escape); break;
        }
        // Otherwise the outage goes on for 70 seconds after the press, at most 60 + 70 = 130 in
        // all.
        if (soon) game.Wait(0.2f); else game.Wait(70);
        string between = $"title {Playing.IsAtTitle} world {Playing.IsInWorld} dialog {DialogManager.Instance.SureType} open {Playing.Find("ui_dialog") is not null}";
        game.HasNetwork = true;
        game.Wait(14);
        bool stays = what is "cancel" or "escape";
        // Written before the checks, so a case that fails leaves its line too.
        File.AppendAllText("/tmp/link-any.txt", $"{what} {at} {soon} asked {asked}; then {between}; end: title {Playing.IsAtTitle} world {Playing.IsInWorld} dialog {DialogManager.Instance.SureType} open {Playing.Find("ui_dialog") is not null} auto {Global.AutoFight}\n");
        game.Check(stays ? Playing.IsInWorld && Global.AutoFight : Playing.IsAtTitle).Check(Playing.Find("ui_dialog") is null);
        // The 35 seconds give a dialog left from the outage time to show up after the new login.
        game.Relogin().Check(Playing.IsInWorld).Wait(35).Check(Playing.Find("ui_dialog") is null);
    }
}
