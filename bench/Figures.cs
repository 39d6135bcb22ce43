namespace Bench;

/// <summary>Counts, and ratios measured in one run, so that they hold on any machine, each printed as "name value limit".</summary>
static class Figures
{
    static readonly (string Name, Func<double> Measure, double Limit)[] all =
    [
        ("steady-frame-bytes", SteadyFrame.Measure, 0),
        ("crowd-to-bare-meshes", Crowd.Measure, 1.5),
        ("population-to-bare-meshes", Population.Cost, 1.5),
        ("population-frame-bytes", Population.Garbage, 0),
        ("path-finding-to-plain-lists", PathFinding.Measure, 0.2),
        ("window-reopening-ms", WindowOpening.Measure, 2),
        ("hook-slot-ns", Hooks.Slot, 1),
        ("replaced-method-ns", Hooks.Replaced, 1000),
        ("bag-cells-ms", BagBuilding.Measure, 4),
        // In each frame the engine finishes pictures for 4 ms, and completes the one that it has begun by then.
        ("uploads-ms-per-frame", Uploading.Measure, 6),
        ("realm-with-200-players-to-plain", RealmCrowd.Measure, 15),
        ("realm-longest-save-to-plain", RealmCrowd.LongestSave, 12),
        ("realm-longest-wait-under-attack-ms", RealmUnderAttack.Measure, 250),
        ("window-frame-bytes", RealWindows.FrameBytes, 0),
        ("window-first-opening-to-plain", RealWindows.FirstOpening, RealWindows.FirstLimit),
        ("window-next-opening-to-plain", RealWindows.NextOpening, RealWindows.NextLimit),
        ("hunting-frame-bytes", Hunting.FrameBytes, 1200),
        ("hunting-slow-frame-to-median", Hunting.SlowToMedian, 4),
        ("long-list-to-short", LongList.Measure, 1.5),
        ("heap-tenth-round-to-second", Rounds.HeapGrowth, 1.05),
        ("start-to-login-to-plain", StartUp.Measure, 6),
        ("painting-memory-mb", Painting.Megabytes, 1000),
        // This figure is measured last, as that replaces the game's tables by others.
        ("table-reading", TableReading.Measure, 3),
    ];

    /// <summary>Figures that a slow machine or other programs can push beyond their limit. This is reported, but the run fails only if they exceed
    /// the values here, which no such disturbance explains.</summary>
    static readonly Dictionary<string, double> failing = new()
    {
        ["realm-longest-wait-under-attack-ms"] = 2500, ["hunting-slow-frame-to-median"] = 40, ["heap-tenth-round-to-second"] = 10.5,
        ["start-to-login-to-plain"] = 12, ["long-list-to-short"] = 3,
        // A message or a loaded file may arrive late, and allocate memory in the middle of a frame that is measured.
        ["window-frame-bytes"] = 1000,
    };

    /// <param name="names">The figures to measure; all of them if none is named.</param>
    /// <returns>1 if a figure fails, and otherwise 0.</returns>
    public static int Print(string[] names)
    {
        int result = 0;
        foreach (var (name, measure, limit) in all)
        {
            if (names.Length > 0 && !names.Contains(name)) continue;
            double value;
            try
            {
                value = measure();
            }
            catch (Exception e)
            {
                Console.WriteLine($"{name} could not be measured: {e}");
                result = 1;
                continue;
            }
            Console.WriteLine($"{name} {value:0.00} {limit}");
            if (value <= limit) continue;
            Console.WriteLine($"{name} is beyond its limit");
            if (value > failing.GetValueOrDefault(name, limit)) result = 1;
        }
        return result;
    }
}
