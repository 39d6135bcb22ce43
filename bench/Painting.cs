using System.Diagnostics;

namespace Bench;

/// <summary>The memory that it takes to make pictures and music. A game may be running meanwhile, and needs room, too.</summary>
static class Painting
{
    const string Pack = "build/Pack/bin/Release/net10.0/Pack.dll";

    /// <summary>The most megabytes that it takes to make a large map or a long piece of music.</summary>
    public static double Megabytes() => Math.Max(Most("--picture", "city"), Most("--sound", "field"));

    static double Most(string what, string name)
    {
        string file = Path.GetTempFileName();
        try
        {
            using var painter = Process.Start(new ProcessStartInfo("dotnet", [Pack, what, name, file]) { RedirectStandardOutput = true })!;
            long most = 0;
            while (!painter.WaitForExit(50))
                try
                {
                    painter.Refresh();
                    most = Math.Max(most, painter.PeakWorkingSet64);
                }
                catch (InvalidOperationException) when (painter.HasExited) { } // The program has just ended, so the last value that was read counts.
            return painter.ExitCode == 0 ? most / 1e6 : throw new InvalidOperationException($"{name} was not made");
        }
        finally
        {
            File.Delete(file);
        }
    }
}
