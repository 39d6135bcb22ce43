/*
 * Runs client and realm together and lets automatic fighting play by itself. The long test steps
 * both sides frame by frame, harms the player through Strike at fixed times, and has Diary compare
 * the realm's state with that of the previous frame to count what happened. Those counts and the
 * time since the last kill decide whether the hour passes. The short test checks only on which map
 * a return to the fight ends.
 */
using Realm;
using Xunit.Abstractions;
using static Client.Tests.HuntStage;

namespace Client.Tests;

public sealed class AutoPlayTests(ITestOutputHelper output)
{
    const float Frame = 0.05f;
    const uint Pill = 2100001;

    /// <summary>A beginner fights automatically among the mushrooms, with few potions and a bag that is nearly full. From time to time the test
    /// wounds or kills him. After the first click nobody presses anything.</summary>
    [Fact]
    public void He_fights_drinks_picks_up_revives_and_returns_for_an_hour()
    {
        const int Hour = 3600, LongestWithoutKill = 150;
        using var stage = new HuntStage(withWalls: true);
        var (world, there) = (stage.World, stage.OnRealm);
        (Habits.DeathOption, Habits.SelectOne.Level) = (true, 1);
        // Leaves him exactly three pills, so that he soon has to buy new ones.
        there.Pay(new Realm.Goods(Pill, there.Role.Owns(Pill) - 3));
        there.Give(new Realm.Goods(10110510, Realm.Bag.FirstSize - 8));
        HookTaskManager.GoTo(HookTaskManager.Instance.HookList[0]);
        stage.Until(() => Global.AutoFight, 90);

        var diary = new Diary(stage, output);
        for (int second = 1; second <= Hour; second++)
        {
            // The margin of half a frame keeps rounding from adding a step: after 19 steps 0.95 is
            // below 0.975, after 20 steps about 1.0 is not, so a second has 20 frames.
            for (float passed = 0; passed < 1 - Frame / 2; passed += Frame)
            {
                world.Stage.Host.Step(Frame);
                world.Server.Step(Frame);
                diary.Look(second);
            }
            // A blow is due every 120 seconds and each seventh one kills, at 840, 1680, 2520 and
            // 3360. It is left out while he is dead or not fighting automatically, so the numbers
            // expected below are lower than that.
            if (second % 120 == 0 && there.Alive && Global.AutoFight) Strike(stage, fells: second % 840 == 0);
            // LastKill starts at 0, so the first kill must also come within the limit.
            Assert.True(second - diary.LastKill < LongestWithoutKill, $"stuck since second {diary.LastKill}: {diary.State}");
        }

        output.WriteLine(string.Join(", ", diary.Counts.Select(count => $"{count.Key}: {count.Value}")));
        foreach (var (what, least) in ((string, int)[])
            [("kills", 400), ("drinks", 10), ("buys", 1), ("picks up", 300), ("sells", 1), ("falls", 2), ("revives", 2), ("returns", 2)])
            Assert.True(diary.Counts.GetValueOrDefault(what) >= least, $"{what} too seldom");
        // If the realm refuses a leap, the client is right to put the player back. More than a few such cases would mean that client and realm
        // disagree.
        Assert.InRange(diary.Counts.GetValueOrDefault("is put back"), 0, 5);
        Assert.DoesNotContain(world.Stage.Complaints, complaint => complaint.StartsWith("Exception", StringComparison.Ordinal));
    }

    [Fact]
    public void Returning_to_a_fight_beside_a_passage_does_not_take_it()
    {
        using var stage = new HuntStage(withWalls: true);
        (Habits.DeathOption, Habits.MoveToFlag) = (true, true);
        // Stores the place to return to, which MoveToOnHook then uses.
        stage.OnRealm.Role.Level = 12;
        (Global.autoMap, Global.autoFightVec) = ((int)HuntStage.Meadow, PathGrid.Center(2, 31));

        Habits.MoveToOnHook();

        Assert.True(stage.World.Until(() => Global.AutoFight, 60));
        // Fighting again is not enough: the realm must still have him on the meadow, as the
        // passage would have changed his map.
        Assert.Equal(HuntStage.Meadow, stage.OnRealm.Role.Place.Map);
    }

    /// <summary>
    /// Lets the nearest monster deal the blow, so at least one must be on the map. A blow that does
    /// not kill takes two thirds of the health he has left, rounded down: 100 falls to 34.
    /// </summary>
    static void Strike(HuntStage stage, bool fells)
    {
        var (there, monster) = (stage.OnRealm, stage.Instance.Beings.OfType<Monster>().MinBy(monster => MapInstance.Distance(monster, stage.OnRealm))!);
        stage.World.Server.Hits.Deal(monster, there, new(fells ? there.Hp : there.Hp * 2 / 3, 1L << (int)DAMAGE_TYPE.DT_COMMON_DAMAGE));
    }

    /// <summary>Counts what happens to the player, as the realm sees it.</summary>
    sealed class Diary(HuntStage stage, ITestOutputHelper output)
    {
        readonly Realm.Counters counters = new(stage.World.Server, stage.OnRealm.Role);
        /// <summary>
        /// A field initializer cannot read another instance field, so this builds its own counters
        /// instead of using the one above.
        /// </summary>
        long kills = new Realm.Counters(stage.World.Server, stage.OnRealm.Role)[Realm.Hunts.Kills];
        int pills = stage.OnRealm.Role.Owns(Pill), places = stage.OnRealm.Role.Bag.Stacks.Count, gold;
        long things;
        double putBack = stage.OnRealm.ToldBack;
        /// <summary>
        /// Both start as true because the diary is begun only after automatic fighting has started.
        /// </summary>
        bool alive = true, fights = true;

        public SortedDictionary<string, int> Counts { get; } = [];
        public int LastKill { get; private set; }

        public string State => $"{Me.GetAI().GetCharacterState()} at {stage.Cell}, auto {Global.AutoFight}, alive {stage.OnRealm.Alive}, "
            + $"enemy {Me.FightPropert?.m_kLockedEnemy?.mirroPos}, drop {Habits.SearchPoint} {Habits.PickAIPath}, returning {Habits.AIPathFind}";

        /// <summary>
        /// Must be called after each frame. It counts changes and not amounts, so two kills within
        /// one frame are one entry in Counts.
        /// </summary>
        public void Look(int second)
        {
            var role = stage.OnRealm.Role;
            int pillsNow = role.Owns(Pill), goldNow = role.Owns(eGoldType.gold);
            long thingsNow = role.Bag.Stacks.Values.Sum(stack => stack.Count);
            // One stack fewer can mean that something was used up, so only a loss of two or more
            // within a frame is a sale: from 30 stacks, 28 count and 29 do not.
            bool sold = role.Bag.Stacks.Count < places - 1;
            if (counters[Realm.Hunts.Kills] != kills) LastKill = second;
            Note("kills", counters[Realm.Hunts.Kills] != kills, quiet: counters[Realm.Hunts.Kills] % 50 != 0);
            Note("drinks", pillsNow < pills);
            Note("buys", goldNow < gold);
            Note("sells", sold);
            // Gold must not have fallen, as a purchase also adds things. Note raises the count
            // only afterwards, so a count of 49 here makes the 50th find the one that is printed.
            Note("picks up", !sold && goldNow >= gold && (goldNow > gold || thingsNow > things), quiet: Counts.GetValueOrDefault("picks up") % 50 != 49);
            Note("falls", alive && !stage.OnRealm.Alive);
            Note("revives", !alive && stage.OnRealm.Alive);
            Note("returns", !fights && Global.AutoFight);
            // Being put back counts only while he lives, but the old value is renewed in any case,
            // so a change during death is not counted later.
            Note("is put back", stage.OnRealm.Alive && putBack != stage.OnRealm.ToldBack);
            (kills, pills, gold, things, places) = (counters[Realm.Hunts.Kills], pillsNow, goldNow, thingsNow, role.Bag.Stacks.Count);
            (alive, fights, putBack) = (stage.OnRealm.Alive, Global.AutoFight, stage.OnRealm.ToldBack);

            void Note(string what, bool happened, bool quiet = false)
            {
                if (!happened) return;
                Counts[what] = Counts.GetValueOrDefault(what) + 1;
                if (!quiet) output.WriteLine($"{second / 60:00}:{second % 60:00} {what} ({Counts[what]}) at {stage.Cell}, level {role.Level}, {goldNow} gold");
            }
        }
    }
}
