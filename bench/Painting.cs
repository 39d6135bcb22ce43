using System.Diagnostics;

namespace Bench;

/// <summary>What is made beside a running game must leave room for it.</summary>
static class Painting
{
    const string Pack = "build/Pack/bin/Release/net10.0/Pack.dll";

    /// <summary>The most that a large map and a long piece of music take, one after the other.</summary>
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
                catch (InvalidOperationException) when (painter.HasExited) { } // Just now: what it told last counts.
            return painter.ExitCode == 0 ? most / 1e6 : throw new InvalidOperationException($"{name} was not made");
        }
        finally
        {
            File.Delete(file);
        }
    }
}
