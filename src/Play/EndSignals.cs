using System.Runtime.InteropServices;

namespace Play;

/// <summary>Ends the program in good order when Ctrl+C is pressed or the system asks for it. If the program hangs and does not react, the system ends
/// it after some seconds.</summary>
sealed class EndSignals : IDisposable
{
    const int MostMilliseconds = 10_000;

    readonly ManualResetEventSlim heard = new();
    readonly PosixSignalRegistration[] signals;

    public EndSignals(Action end) =>
        signals = [.. new[] { PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP }.Select(s => PosixSignalRegistration.Create(s, context =>
        {
            end();
            context.Cancel = heard.Wait(MostMilliseconds);
        }))];

    public void Dispose()
    {
        heard.Set();
        foreach (var signal in signals) signal.Dispose();
    }
}
