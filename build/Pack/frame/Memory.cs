namespace Pack;

/// <summary>The machine's memory, which the painter shares with the game and the player's other programs.</summary>
static class Memory
{
    /// <summary>The free bytes that a map or a piece of music needs.</summary>
    const long ForAPiece = 1_000_000_000;

    /// <summary>Gives the memory of finished work back to the system. The garbage collector would keep it, and it would count towards the limit of this
    /// process.</summary>
    public static void GiveBack() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive);

    /// <summary>Whether a piece can be made without filling the memory: the system would then stand still for a while, and end one of the programs.
    /// Free swap counts too, as the system can move there what no program uses at the moment.</summary>
    public static bool HasRoom()
    {
        const string table = "/proc/meminfo";
        return !File.Exists(table) || ForAPiece < 1024 * File.ReadLines(table)
            .Where(static line => line.StartsWith("MemAvailable:", StringComparison.Ordinal) || line.StartsWith("SwapFree:", StringComparison.Ordinal))
            .Sum(static line => long.Parse(line.Split(' ', StringSplitOptions.RemoveEmptyEntries)[1]));
    }
}
