using Showcase;

namespace Bench;

/// <summary>The hours of play that a newcomer needs to each tenth level.</summary>
static class Levelling
{
    public static int Print()
    {
        using var game = new Playing(new() { Frame = 1 / 10f, Lenient = true }).Enter(new(Map: PreparedRole.Meadow, Date: LongRoad.Evening));
        var road = new LongRoad(game);
        if (Environment.GetEnvironmentVariable("TRY") is { } tried)
        {
            int[] numbers = [.. tried.Split(',').Select(int.Parse)];
            PreparedRole.RaiseLevel(game.OnRealm, numbers[0]);
            Tracker.SkipTo(game.OnRealm, 99999);
            game.Wait(5).Relogin().Skip(TimeSpan.FromDays(3)).Relogin();
            road.Try(numbers[1..]);
            Console.WriteLine("  " + string.Join(", ", road.Deeds.Select(deed => $"{deed.Key} {deed.Value.Done}/{deed.Value.Done + deed.Value.Failed} ({deed.Value.Minutes:0} min)")));
            return 0;
        }
        for (int level = 10; level <= 100; level += 10)
        {
            road.PlayTo(level);
            Console.WriteLine($"level {level}: {road.Hours:0.0} hours, day {road.Day}, {road.Falls} falls while hunting");
            Console.WriteLine("  " + string.Join(", ", road.Deeds.Select(deed => $"{deed.Key} {deed.Value.Done}/{deed.Value.Done + deed.Value.Failed} ({deed.Value.Minutes:0} min)")));
            game.Texts.Clear();
        }
        return 0;
    }
}
