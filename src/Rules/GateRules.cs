namespace Rules;

/// <summary>The rules for gates that the client and the server share: ids, stars and prices.</summary>
public static class GateRules
{
    public const int FullEnergy = 200, EnergyPerRun = 6, MostStars = 3, SweepLevel = 15;
    /// <summary>The star value of a chapter's last gate once the chapter's award is taken.</summary>
    public const byte AwardTaken = 4;
    /// <summary>The id of the first normal gate, and how much higher the id of a gate's elite version is.</summary>
    public const uint FirstGate = 20010001, EliteOffset = 10000;
    /// <summary>A run that takes at most this many seconds earns the star for speed.</summary>
    public const int QuickSeconds = 99;

    public static uint GateOf(uint map) => map / 10;
    public static bool IsElite(uint map) => map % 10 != 0;
    public static uint MapOf(uint gate, bool elite) => gate * 10 + (elite ? 1u : 0);

    /// <summary>The stars for a run: one for the victory, one for buying no revival, and one for speed.</summary>
    public static int Stars(bool revived, int seconds) => 1 + (revived ? 0 : 1) + (seconds <= QuickSeconds ? 1 : 0);

    /// <summary>The price of finishing sweeps at once: one diamond for each minute that is left, rounded up.</summary>
    public static int PriceOfHaste(int seconds) => (seconds + 59) / 60;
}

/// <summary>Why a sweep has ended.</summary>
public enum eStopSweep { ePlayerStop, eSweepOver, eLackEngery, eBagFull }

/// <summary>What lies on a cell of the maze.</summary>
public enum MazeCell { Plain, Start, End, Guard, Box }

/// <summary>Where the player stands in the maze. Task means that he stands before a guard who does not let him pass yet.</summary>
public enum MazeTaskType { None, Start, End, Normal, Task }
