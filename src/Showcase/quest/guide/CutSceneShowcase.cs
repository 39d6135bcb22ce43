/*
 * Plays scenes of the main line and checks that the game goes on after them. Two chapters reach
 * their scene by following a task, and end by doing a task, which proves that the main line is not
 * stuck. The other two call CutSceneManager directly, to break off a vision while it loads or to
 * hide the interface at a chosen moment.
 */
using static Showcase.Playing;

namespace Showcase;

static class CutSceneShowcase
{
    const uint WolfKing = 10013, Tiger = 10023, Tomb = 100000076;
    const string Skip = "btnSkipCreateRole";

    [Sample("ui_juqing")]
    static void BeforeTheTomb(Playing game)
    {
        game.Enter(new(Level: 18, Map: PreparedRole.Forest, Items: [(2100002, 30)], With: player => Tracker.SkipTo(player, Tiger)));
        game.Insist(() => game.TapRow(Tiger), () => Find("ui_juqing") is not null, tries: 3, every: 30);
    }

    [Chapter]
    static void TheVisionAtTheShrine(Playing game)
    {
        game.Enter(new(Level: 20, Map: PreparedRole.Meadow, With: player => Tracker.SkipTo(player, WolfKing)));
        // Follow stops as soon as the vision plays, not at the reward as Do would.
        game.Follow(WolfKing, () => CutSceneManager.Instance.IsPlaying).Read("是山神祠").Picture("has a vision");
        game.Read("挖我的根").Picture("hears the crystal").Gone(Skip).Await(() => IsIn(PreparedRole.Meadow)).Wait(1);
        game.Check(game.Me.Active).Check(game.OnRealm.Role.Place.Z < 20).Picture("is back at the fire").Do(WolfKing + 1);
    }

    /// <summary>The player logs out while a vision is loading.</summary>
    [Chapter]
    static void LeavingBeforeAVision(Playing game)
    {
        const int shrine = 1;
        game.Enter(new(Level: 20));
        var visions = CutSceneManager.Instance;
        visions.curCutSceneVo = ConfigDataManager.GetInstance().getCutScene().getCutSceneVoByID(shrine);
        visions.CreateCutScene(visions.curCutSceneVo!, static made => made.Active = true);
        // Clearing comes right after the request, with no wait between them. The second that
        // follows gives a late load time to start the vision by mistake.
        visions.clearData();
        game.Wait(1).Check(!visions.IsPlaying);
    }

    /// <summary>The vision hides the interface while it shows notices that end after some seconds. They must still end when the interface is
    /// back.</summary>
    [Chapter]
    static void AVisionBetweenNotices(Playing game)
    {
        const uint redPacket = ItemSteps.RedPacket, iron = ItemSteps.Iron;
        const int title = 201;
        game.Enter(new(Level: 20, Map: PreparedRole.Meadow)).Give(redPacket).Give(iron, 5).Read("使用  3秒");
        Realm.Titles.GrantTitle(game.Server, game.OnRealm.Role, title);
        // The notice must be visible before the interface is hidden, or the chapter would not test
        // an interrupted one.
        game.Await(() => MsgWink.getWink() is { Active: true });
        CutSceneManager.Instance.HideUI();
        game.Wait(1);
        CutSceneManager.Instance.ShowUI();
        // Nobody taps the red packet, so its own countdown must have used it up.
        game.Wait(12).Check(MsgWink.getWink() is not { Active: true }).Gone("ui_quickUse").Check(ItemSteps.Owned(redPacket) == 0);
        game.Give(iron).See("ui_new_item/icon");
        game.Picture("goes on after a vision between notices");
    }

    [Chapter]
    static void TheTigersTomb(Playing game)
    {
        game.Open("ui_juqing").Picture("stands before the tomb").Tap("btn/enter").Read("一百年了").Picture("meets the tiger");
        // The tomb stays empty of monsters during the scene. The first Escape skips it, and the
        // second must not bring up a dialog.
        game.Check(IsIn(Tomb) && !game.OnRealm.Instance!.Monsters.Any()).Press(Key.Escape).Gone(Skip).Press(Key.Escape);
        game.Check(Find("ui_dialog") is null).Await(() => game.OnRealm.Instance!.Monsters.Any());
        game.Picture("fights in the tomb", 3).Await(() => Shows("石虎的眼睛"), 60).Picture("sees the tiger come", 1);
        // Finished is not yet rewarded: Do collects the reward once he is back in the forest.
        game.Await(() => game.OnRealm.Tasks.IsFinished(Tiger), 120);
        game.Await(() => IsIn(PreparedRole.Forest)).Do(Tiger);
    }
}
