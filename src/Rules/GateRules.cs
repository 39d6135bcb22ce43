namespace Rules;

/// <summary>What both ends know of gates: their ids, their grades and what they cost.</summary>
public static class GateRules
{
    public const int FullEnergy = 200, EnergyPerRun = 6, MostStars = 3, SweepLevel = 15;
    /// <summary>The star value of a chapter's last gate once the chapter's award is taken.</summary>
    public const byte AwardTaken = 4;
    /// <summary>The first normal gate, and how far the id of a gate's elite twin lies above its own.</summary>
    public const uint FirstGate = 20010001, EliteOffset = 10000;
    /// <summary>A run of at most so long brings the star for speed.</summary>
    public const int QuickSeconds = 99;

    public static uint GateOf(uint map) => map / 10;
    public static bool IsElite(uint map) => map % 10 != 0;
    public static uint MapOf(uint gate, bool elite) => gate * 10 + (elite ? 1u : 0);

    /// <summary>One for the victory, one for buying no revival, one for speed.</summary>
    public static int Stars(bool revived, int seconds) => 1 + (revived ? 0 : 1) + (seconds <= QuickSeconds ? 1 : 0);

    /// <summary>To finish sweeps at once: a diamond for each minute that is begun.</summary>
    public static int PriceOfHaste(int seconds) => (seconds + 59) / 60;
}

/// <summary>Why sweeping ends.</summary>
public enum eStopSweep { ePlayerStop, eSweepOver, eLackEngery, eBagFull }

/// <summary>What lies on a cell of the maze.</summary>
public enum MazeCell { Plain, Start, End, Guard, Box }

/// <summary>Where the player stands in the maze: Task is before a guard who does not let him pass yet.</summary>
public enum MazeTaskType { None, Start, End, Normal, Task }
