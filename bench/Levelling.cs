using Showcase;

namespace Bench;

/// <summary>The hours of play that a newcomer needs to each tenth level.</summary>
static class Levelling
{
    public static int Print()
    {
        using var game = Playing.As(new(Map: PreparedRole.Meadow));
        var road = new LongRoad(game);
        for (int level = 10; level <= 100; level += 10)
        {
            road.PlayTo(level);
            Console.WriteLine($"level {level}: {road.Hours:0.0} hours, day {road.Day}, {road.Falls} falls while hunting");
            game.Texts.Clear();
        }
        return 0;
    }
}
