/*
 * Plays through hunting grounds: their window, the counting of a day's kills, and the way from a
 * talk to a hunt. The long chapter raises the kill counter on the realm to just below a limit and
 * lets one real kill cross it. The client's messages and window are then compared with the
 * experience gained.
 */
using Realm;

namespace Showcase;

static class HuntSamples
{
    [Sample(HookTaskManager.Window)]
    static void HuntingGrounds(Playing game)
    {
        game.Enter(new(Level: 30));
        HookTaskManager.Instance.AskForWindow();
    }

    /// <summary>The player gets the reward for the day's number of kills. Beyond the daily limit, each kill brings less experience.</summary>
    [Chapter]
    static void AFullDayOfHunting(Playing game)
    {
        var player = game.Enter(new(Level: 20, Map: PreparedRole.Forest)).OnRealm;
        var (_, goal, _) = HookTaskManager.Limits;
        player.Counters.Add(Hunts.Kills, goal - 1);
        Gain();
        game.Read("今日修行目标已达成").Check(player.Role.Owns(HookTaskManager.EXP_ID) == 1);
        // The counter stands at the goal now. With a goal of 100 and a maximum of 500, 399 are
        // added, and the next kill is number 500.
        player.Counters.Add(Hunts.Kills, HookTaskManager.Instance.maxKillMonsterCount - goal - 1);
        game.Tap("package").See("ui_bag");
        ulong last = Gain();
        game.Read("降为").Picture("is told while he looks into his bag").Press(Key.Escape).Gone("ui_dialogBig").See("ui_bag");
        game.Press(Key.Escape).Check(Gain() < last * 3 / 4);

        HookTaskManager.Instance.AskForWindow();
        game.Read($"{goal}/{goal}").Picture("has killed enough for today").SkipTo("2026-01-06 00:01");
        game.Picture("begins a new day").Check(game.TextOf("sliderTask/slider/num") == $"0/{goal}");
        Gain();
        game.Await(() => game.TextOf("sliderTask/slider/num") == $"1/{goal}").Press(Key.Escape);
        // The new day already has one kill, so adding the maximum less 2 leaves one to go.
        player.Counters.Add(Hunts.Kills, HookTaskManager.Instance.maxKillMonsterCount - 2);
        Gain();
        game.Read("降为").SkipTo("2026-01-07 00:01").Gone("ui_dialogBig");

        // Kills the weakest ordinary monster with one blow of its full health and returns the
        // experience gained. Taking the lowest level keeps the gains comparable.
        ulong Gain()
        {
            ulong before = player.Role.Exp;
            var prey = player.Instance!.Monsters.Where(monster => monster is { Alive: true, IsElite: false }).MinBy(monster => monster.Spot.Level)!;
            game.Server.Hits.Deal(player, prey, Blow.Of(prey.Hp, DAMAGE_TYPE.DT_COMMON_DAMAGE));
            return player.Role.Exp - before;
        }
    }

    /// <summary>The player's last task was a talk. It must not open again when he arrives at a hunting ground.</summary>
    [Chapter]
    static void HuntingAfterATalk(Playing game)
    {
        const uint Drillmaster = 10029;
        game.Enter(new(Level: 20, With: player => Tracker.SkipTo(player, Drillmaster))).Do(Drillmaster);
        HookTaskManager.GoTo(HookTaskManager.Instance.HookList.First(place => place.mapid == (int)PreparedRole.Meadow));
        // The fight must have begun before the check, as a talk that opens again would do so on
        // arrival.
        game.Await(() => Global.AutoFight, 90).Wait(1).Check(Playing.Find(Tracker.Talk) is null);
    }
}
