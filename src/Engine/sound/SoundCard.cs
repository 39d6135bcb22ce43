using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>The device that plays. It opens with the first sound; if there is none, the game is silent, says so once, and goes on looking.</summary>
static unsafe class SoundCard
{
    /// <summary>Samples a second. All files of the game have this rate.</summary>
    public const int Rate = 48000;
    /// <summary>For what runs on the card's thread. Usually .NET compiles a method again while it runs, for which the sound would have to wait.</summary>
    public const MethodImplOptions AtOnce = MethodImplOptions.AggressiveOptimization;
    const int MostMilliseconds = 2000, MillisecondsBetweenTries = 5000;
    /// <summary>Samples that are mixed at a time: volumes glide over them.</summary>
    const int Block = 512;

    /// <summary>Replaced as a whole, never changed: the card's thread reads it at any time.</summary>
    static volatile CardPlayback[] playing = [];
    static volatile bool ready;
    static bool lost, wanted, told, begun;
    static long driverStarted, nextTry;
    static Thread? driver;
    static SDL_AudioStream* stream;
    static float limit = 1;

    public static bool Ready => ready;

    /// <summary>While SDL 3 begins or ends the sound, no other thread may ask it for events: it would spoil its memory. But a sound server
    /// that hangs must not hold up the game for long.</summary>
    public static bool Changes => driver is { IsAlive: true } && Environment.TickCount64 < driverStarted + MostMilliseconds;

    /// <summary>What repeats is heard as soon as there is a card, anything else now or never.</summary>
    public static void Play(CardPlayback playback)
    {
        wanted = true;
        playing = [.. Array.FindAll(playing, static p => !p.Over), playback];
    }

    /// <summary>Looks for a card if there is none.</summary>
    public static void Advance()
    {
        if (!wanted || ready && !lost || Changes) return;
        if (ready)
        {
            Leave();
            return;
        }
        if (nextTry > 0 && !lost && !told)
        {
            told = true;
            Log.Info("No sound: this computer has no sound card that answers");
        }
        if (driver is { IsAlive: true } || Environment.TickCount64 < nextTry) return;
        nextTry = Environment.TickCount64 + MillisecondsBetweenTries;
        lost = false;
        // A device that has failed still wants to tell so: SDL 3.5 must do that before it forgets the device.
        SDL_PumpEvents();
        LetDriver(Open);
    }

    /// <summary>If the sound server has ended, SDL 3 would play on into the void.</summary>
    public static void Take(in SDL_Event e) => lost |= e.Type == SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED && !e.adevice.recording;

    /// <summary>While the driver hangs, nobody else may ask it for anything. If it opens the card after all, the next host has it.</summary>
    public static void Close()
    {
        playing = [];
        if (Changes) driver!.Join(MostMilliseconds);
        if (ready && driver is not { IsAlive: true })
        {
            Leave();
            driver!.Join(MostMilliseconds);
        }
        (wanted, told, lost, nextTry) = (false, false, false, 0);
    }

    /// <summary>The driver waits for the sound server, and does so for ever if that one hangs.</summary>
    static void LetDriver(Action work)
    {
        driverStarted = Environment.TickCount64;
        driver = new Thread(() => work()) { IsBackground = true, Name = "sound card" };
        driver.Start();
    }

    static void Open()
    {
        // SDL finds a new server only if it begins anew.
        if (begun) SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        // Without a card the libraries below would complain in a dozen lines of their own.
        Alsa.Hush();
        SDL_SetLogPriority((int)SDL_LogCategory.SDL_LOG_CATEGORY_AUDIO, SDL_LogPriority.SDL_LOG_PRIORITY_CRITICAL);
        // PipeWire answers as PulseAudio, too. On its own way to it SDL 3.5 found no card.
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "pulseaudio,alsa"u8);
        // Samples on their way to the card. With fewer a busy computer leaves gaps: SDL 3.5 shares PulseAudio's lock with a thread that has
        // the lowest priority of all.
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "3072"u8);
        begun = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        if (!begun) return;
        // Else the card's thread would fill the tables.
        RuntimeHelpers.RunClassConstructor(typeof(Qoa).TypeHandle);
        var form = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Rate };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &form, &Fill, 0);
        ready = stream is not null && SDL_ResumeAudioStreamDevice(stream);
    }

    /// <summary>Not ready from now on, even if the driver starts late: the stream may be let go only once.</summary>
    static void Leave()
    {
        ready = false;
        LetDriver(static () => SDL_DestroyAudioStream(stream));
    }

    /// <summary>Runs on the card's thread, so it must be quick and allocate nothing.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)]), MethodImpl(AtOnce)]
    static void Fill(nint nothing, SDL_AudioStream* stream, int needed, int all)
    {
        float* block = stackalloc float[Block * 2];
        for (int left = needed / (2 * sizeof(float)); left > 0; left -= Block)
        {
            var both = new Span<float>(block, Math.Min(left, Block) * 2);
            both.Clear();
            foreach (var playback in playing) playback.AddTo(both);
            Limit(both);
            SDL_PutAudioStreamData(stream, (nint)block, both.Length * sizeof(float));
        }
    }

    /// <summary>Many sounds together are louder than the card can play: pulls them down for as long as they are.</summary>
    [MethodImpl(AtOnce)]
    static void Limit(Span<float> both)
    {
        const float loudest = 0.94f, recovery = 1f / (0.15f * Rate);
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
}
