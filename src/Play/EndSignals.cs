using System.Runtime.InteropServices;

namespace Play;

/// <summary>Ends the program in good order when Ctrl+C is pressed or the system asks for it.</summary>
sealed class EndSignals(Action end) : IDisposable
{
    readonly PosixSignalRegistration[] signals =
        [.. new[] { PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP }.Select(s => PosixSignalRegistration.Create(s, context =>
        {
            context.Cancel = true;
            end();
        }))];

    public void Dispose()
    {
        foreach (var signal in signals) signal.Dispose();
    }
}
