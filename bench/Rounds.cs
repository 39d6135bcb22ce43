using Showcase;

namespace Bench;

/// <summary>Whether the game keeps memory that a window or a map has used. One role goes through all of them again and again.</summary>
static class Rounds
{
    const int Trials = 2, Count = 10, MostEscapes = 6;

    /// <summary>The size of the heap after the last round, as a multiple of its size after the second. Windows that this role cannot open are left
    /// out.</summary>
    public static double HeapGrowth()
    {
        using var game = new Playing(new() { Lenient = true }).Enter(new(Level: 100, Rich: true));
        List<Sample> samples = [.. Sample.All.Where(sample => sample.Feature != "login" && !sample.Stays).DistinctBy(sample => sample.Window)];
        uint[] maps = [.. game.Server.Rows<Realm.WorldMapRow>().Select(row => row.Id)];
        // Windows that do not open are left out before the first round, as all rounds must be alike. While the game waits for such a window, it
        // unloads what it has kept of others.
        for (int i = 0; i < Trials; i++) samples.RemoveAll(sample => !TryAgain(game, sample));
        List<long> heaps = [];
        for (int round = 0; round < Count; round++)
        {
            samples.RemoveAll(sample => !TryAgain(game, sample));
            foreach (uint map in maps) game.GoTo(map).OnRealm.RestoreFully();
            game.GoTo(PreparedRole.City).Texts.Clear();
            heaps.Add(GC.GetTotalMemory(forceFullCollection: true));
        }
        Console.WriteLine($"  {samples.Count} windows, {maps.Length} maps; MB {string.Join(' ', heaps.Select(bytes => $"{bytes / 1e6:0.0}"))}");
        return (double)heaps[^1] / heaps[1];
    }

    /// <summary>Closes what is open and opens the sample's window again; false if that does not work at the moment.</summary>
    public static bool TryAgain(Playing game, Sample sample)
    {
        try
        {
            for (int i = 0; i < MostEscapes && UIManager.Instance._openWindowName.Any(UIManager.ClosesByEscape); i++) game.Press(Key.Escape);
            game.Open(sample.Name);
            return true;
        }
        catch (Exception)
        {
            return false;
        }
    }
}
