/*
 * Checks how the client announces the features that a new level opens, and how keys open and close
 * windows. Two chapters raise the player on the realm's side and then read on the client's screen
 * what he is told, while the third only presses keys. A step starts from the windows that the step
 * before has left, so the order matters.
 */
using Qinglan;

namespace Showcase;

static class FunctionShowcase
{
    [Chapter]
    static void OpeningFunctions(Playing game)
    {
        game.Enter(new(Level: 9)).Tap("OpenFunSprite").Read("10级开放坐骑").Picture("reads what opens next");
        PreparedRole.RaiseLevel(game.OnRealm, 10);
        game.Wait(2).Check(Playing.Find(NewFunctionView.Window) is null).Press(Key.Escape).Gone(UiNameConst.ui_openFunDes);
        game.Read("坐骑已开放").Picture("is told of a new function", settle: 0.5f).Gone(NewFunctionView.Window);
        game.Tap("btnShowFunc").See("allFunction/mounts");
        game.Picture("finds its button, and the keys on the others").Press(Key.Enter).See("ui_chat");
        PreparedRole.RaiseLevel(game.OnRealm, 12);
        game.Read("打造已开放").Picture("is told beside the chat", settle: 0.5f);
        // A title that the player gets meanwhile is announced only after the new features.
        Realm.Titles.GrantTitle(game.Server, game.OnRealm.Role, 3);
        game.Read("排行已开放").Check(!Playing.Shows("林中行者")).Gone(NewFunctionView.Window).See("ui_chat");
        game.Read("林中行者").Picture("is told of his title");
    }

    /// <summary>By killing the wolf king, most new players get a title and the level of the mounts at once, and both are announced.</summary>
    [Chapter]
    static void AFunctionAfterATitle(Playing game)
    {
        const int wolfKing = 1009;
        var player = game.Enter(new(Level: 9, Map: PreparedRole.Meadow)).OnRealm;
        // One point short of the next level: had he 40 of 100 points, he would get 59. So the kill
        // itself brings level 10.
        player.GainExperience((int)(player.Role.ExpOfLevel(game.Server.Tables) - player.Role.Exp) - 1);
        var wolf = player.Instance!.Monsters.First(monster => monster.Spot.Kind == wolfKing);
        game.Server.Hits.Deal(player, wolf, Realm.Blow.Of(wolf.Hp, DAMAGE_TYPE.DT_COMMON_DAMAGE));
        game.Read("狼口夺路").Read("坐骑已开放").Check(!Playing.Shows("狼口夺路")).Picture("is told of the mounts after his title", settle: 0.5f);
    }

    [Chapter]
    static void KeysOfWindows(Playing game)
    {
        game.Enter(new(Level: 9)).Press(Key.M).See("ui_map");
        game.Press(Key.C).Gone("ui_map").See("ui_role_new1");
        game.Press(Key.C).Gone("ui_role_new1");
        game.Press(Key.Escape).See("ui_dialog");
        // While the dialog is open, the key of the map must do nothing. The second of waiting
        // gives the map time to appear wrongly.
        game.Press(Key.M).Wait(1).Check(Playing.Find("ui_map") is null && Playing.Find("ui_dialog") is not null);
    }
}
