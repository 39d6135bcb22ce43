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

    enum State { None, Opening, Playing }

    static State state;
    static Thread? driver;
    static long driverStarted, nextTry;
    static SDL_AudioStream* stream;
    /// <summary>Replaced as a whole, never changed: the card's thread reads it at any time.</summary>
    static volatile CardPlayback[] playing = [];
    static float limit = 1;

    public static bool Ready => state == State.Playing;

    /// <summary>While SDL 3 begins or ends the sound, no other thread may ask it for events: it would spoil its memory. But a sound server
    /// that hangs must not hold up the game for long.</summary>
    public static bool Changes => DriverWorks && Environment.TickCount64 < driverStarted + MostMilliseconds;

    static bool DriverWorks => driver is { IsAlive: true };

    /// <summary>What repeats is heard as soon as there is a card, anything else now or never.</summary>
    public static void Play(CardPlayback playback) => playing = [.. Array.FindAll(playing, static p => !p.Over), playback];

    /// <summary>If the sound server has ended, SDL 3 would play on into the void.</summary>
    public static void Take(in SDL_Event e)
    {
        if (e.Type == SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED && !e.adevice.recording) state = State.None;
    }

    /// <summary>Looks for a card if there is none. To be called right after all events have been read: a device that has failed still wants to
    /// tell so, and SDL 3.5 must do that before it forgets the device.</summary>
    public static void Advance()
    {
        if (state == State.Opening)
        {
            if (DriverWorks || stream is null) Log.InfoOnce("No sound: this computer has no sound card that answers");
            if (!DriverWorks) state = stream is null ? State.None : State.Playing;
        }
        if (state != State.None || DriverWorks) return;
        if (stream is not null) LetDriver(Leave);
        else if (playing.Length > 0 && Environment.TickCount64 >= nextTry)
        {
            state = State.Opening;
            nextTry = Environment.TickCount64 + MillisecondsBetweenTries;
            LetDriver(Open);
        }
    }

    /// <summary>While the driver hangs, nobody else may ask it for anything. If it opens the card after all, the next host has it.</summary>
    public static void Close()
    {
        playing = [];
        if (Changes) driver!.Join(MostMilliseconds);
        if (DriverWorks) return;
        if (stream is not null)
        {
            LetDriver(Leave);
            driver!.Join(MostMilliseconds);
        }
        (state, nextTry) = (State.None, 0);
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
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        // Without a card the libraries below would complain in a dozen lines of their own.
        Alsa.Hush();
        SDL_SetLogPriority((int)SDL_LogCategory.SDL_LOG_CATEGORY_AUDIO, SDL_LogPriority.SDL_LOG_PRIORITY_CRITICAL);
        // PipeWire answers as PulseAudio, too. On its own way to it SDL 3.5 found no card.
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "pulseaudio,alsa"u8);
        // Samples on their way to the card. With fewer a busy computer leaves gaps: SDL 3.5 shares PulseAudio's lock with a thread that has
        // the lowest priority of all.
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "3072"u8);
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return;
        // Else the card's thread would fill the tables.
        RuntimeHelpers.RunClassConstructor(typeof(Qoa).TypeHandle);
        var form = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Rate };
        var opened = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &form, &Fill, 0);
        if (opened is not null && SDL_ResumeAudioStreamDevice(opened)) stream = opened;
    }

    static void Leave()
    {
        SDL_DestroyAudioStream(stream);
        stream = null;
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
