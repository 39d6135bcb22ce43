using Showcase;

namespace Bench;

/// <summary>Whether memory is kept that a window or a map has used: one role goes through all of them again and again.</summary>
static class Rounds
{
    const int Trials = 2, Count = 10, MostEscapes = 6;

    /// <summary>The heap after the last round, as a multiple of that after the second. Windows to which this role has no way are left out.</summary>
    public static double HeapGrowth()
    {
        using var game = new Playing(new() { Lenient = true }).Enter(new(Level: 100, Rich: true));
        List<Sample> samples = [.. Sample.All.Where(sample => sample.Feature != "login" && !sample.Stays).DistinctBy(sample => sample.Window)];
        uint[] maps = [.. game.Server.Rows<Realm.WorldMapRow>().Select(row => row.Id)];
        // Waiting for a window that does not open takes longer than the game keeps what it has shown, and rounds must be alike.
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

    /// <summary>Closes what is open and takes the sample's way in; false if that does not work now.</summary>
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
