/*
 * Drives the storyteller's dialogue in the running client, where the chapters play two tales and
 * the maze and restart the game to see that the progress is kept.
 */
using Realm;
using static Showcase.GateShowcase;

namespace Showcase;

/// <summary>Samples and chapters of the storyteller's tales and his maze.</summary>
static class StoryShowcase
{
    const uint Shrine = 100000050, Robbery = 200600010, AdvanceStone = 5000201;

    static Playing Ask(this Playing game, string words) => game.TalkTo(Storyteller).Answer(words);

    [Sample("ui_plot")]
    static void Tales(Playing game) => game.Enter(new(Level: 35)).Ask("江湖旧事");

    [Sample("ui_maze")]
    static void Maze(Playing game) => game.Enter(new(Level: 25)).Ask("八卦迷宫").Wait(3);

    [Chapter]
    static void LivingThroughTales(Playing game)
    {
        game.Enter(OrdinaryPlayer.Of(28));
        foreach (var (index, map) in ((uint[])[Shrine, Robbery]).Index())
        {
            // The index picks the button in the grid, so the maps must stand in the order of the
            // tales.
            game.Ask("江湖旧事").Read("32级解锁").Tap($"grid/{index}/state1").Await(() => Playing.IsIn(map)).FightToTheAward();
            game.Tap("miaoshu/sure").Wait(12.5f).Tap("ui_card/sure").Await(() => Playing.IsIn(PreparedRole.City));
        }
        game.Restart().Ask("江湖旧事").Read("今日已完成").Gone("grid/1/state1").Picture("has heard two tales today");
    }

    [Chapter]
    static void WalkingTheMaze(Playing game)
    {
        // Ends when the step button is gone, which is the case before a guard and at the end.
        void WalkOn()
        {
            while (Playing.Find("side/step") is not null) game.Tap("side/step").Wait(0.5f);
        }

        game.Enter(new(Level: 25, Diamonds: 5)).Ask("八卦迷宫").Wait(3);
        WalkOn();
        game.Read("7/16").Picture("is stopped by a guard").Tap("guarded/pay").See("side/step");
        WalkOn();
        // Five diamonds have paid the guard at 7, but do not suffice at 13. The finished dungeon
        // opens the way there instead.
        game.Read("13/16").Tap("guarded/pay").Read("不足").OnRealm.Finish(Deed.Dungeon, 200100010);
        game.Restart().Ask("八卦迷宫").Read("13/16");
        WalkOn();
        game.Read("明日再来").Check(game.OnRealm.Role.Owns(AdvanceStone) == 3);
    }
}
