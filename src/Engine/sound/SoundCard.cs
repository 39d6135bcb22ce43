using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>The device that plays. It opens with the first sound; if there is none, the game is silent and says so once.</summary>
static unsafe class SoundCard
{
    /// <summary>Samples a second. All files of the game have this rate.</summary>
    public const int Rate = 48000;
    /// <summary>So much music is decoded at a time: enough for a thread that comes late, but all sound waits meanwhile.</summary>
    const int SamplesAhead = 8192;
    const int MostMilliseconds = 2000;

    static readonly List<Copies> loaded = [];
    static bool tried;
    static volatile bool ready;
    static Thread? driver;

    public static bool Ready => !Host.Headless && (tried ? ready : Open());

    /// <summary>Whatever lies in the card's memory must leave before it closes.</summary>
    public static void Keep(Copies copies) => loaded.Add(copies);
    public static void Forget(Copies copies) => loaded.Remove(copies);

    public static void Close()
    {
        // While the driver hangs, nobody else may ask it for anything. If it opens the card after all, the next host has it.
        if (driver is { IsAlive: true } && !ready) return;
        if (ready)
        {
            foreach (var copies in loaded.ToArray()) copies.Unload();
            MusicFeeder.End();
            ready = false;
            LetDriver(static () =>
            {
                Raylib.DetachAudioMixedProcessor(&Limit);
                Raylib.CloseAudioDevice();
            });
        }
        tried = driver is { IsAlive: true };
    }

    /// <summary>The driver waits for the sound server, and does so for ever if that one hangs or has ended. The game waits a moment
    /// and then goes on without it.</summary>
    static void LetDriver(Action work)
    {
        driver = new Thread(() => work()) { IsBackground = true, Name = "sound card" };
        driver.Start();
        driver.Join(MostMilliseconds);
    }

    static bool Open()
    {
        tried = true;
        // Without a card the drivers below would complain in a dozen lines of their own.
        Alsa.Hush();
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        LetDriver(static () =>
        {
            Raylib.InitAudioDevice();
            if (!Raylib.IsAudioDeviceReady()) return;
            Raylib.SetAudioStreamBufferSizeDefault(SamplesAhead);
            Raylib.AttachAudioMixedProcessor(&Limit);
            ready = true;
        });
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        if (!ready) Log.Info("No sound: this computer has no sound card that answers");
        return ready;
    }

    /// <summary>Many sounds together are louder than the card can play: pulls them down for as long as they are.
    /// Runs on the driver's thread, so it must be quick and allocate nothing.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Limit(void* samples, uint frames)
    {
        const float loudest = 0.94f, recovery = 1f / (0.15f * Rate);
        var both = new Span<float>(samples, (int)frames * 2);
        float factor = limit;
        for (int i = 0; i < both.Length; i += 2)
        {
            float peak = Math.Max(Math.Abs(both[i]), Math.Abs(both[i + 1]));
            factor += (1 - factor) * recovery;
            if (peak * factor > loudest) factor = loudest / peak;
            both[i] *= factor;
            both[i + 1] *= factor;
        }
        limit = factor;
    }

    static float limit = 1;
}
