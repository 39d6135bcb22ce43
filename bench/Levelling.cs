/*
 * Lets one newcomer play to level 10, 20 and so on up to 100, and prints his progress at each. One
 * game and one LongRoad serve all the stages, so each goes on where the last one stopped.
 */
using Showcase;

namespace Bench;

/// <summary>The hours of play that a newcomer needs to each tenth level, and what he has done in them.</summary>
static class Levelling
{
    public static int Print()
    {
        using var game = LongRoad.Begin(career: 1);
        var road = new LongRoad(game);
        for (int level = 10; level <= 100; level += 10)
        {
            road.PlayTo(level);
            Console.WriteLine($"level {level}: {road.Hours:0.0} hours, day {road.Day}, "
                + $"fallen {road.Falls} times while hunting and {road.StoryFalls.Count} in the story, {road.LostFights} fights lost");
            Tell(road);
        }
        return 0;
    }

    public static void Tell(LongRoad road)
    {
        var deeds = road.Deeds.Select(deed => $"{deed.Key} {deed.Value.Times} ({deed.Value.Minutes:0} min, {deed.Value.Levels:0.0} levels)");
        Console.WriteLine("  " + string.Join(", ", deeds));
        foreach (string trouble in road.Troubles) Console.WriteLine("  " + trouble);
        // Emptied so that the next call tells only what has gone wrong since; the deeds are left
        // as they are.
        road.Troubles.Clear();
    }
}
