using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>The device that plays the sounds. It is opened for the first sound. If there is none, the game stays silent, logs this once, and goes on
/// looking for one.</summary>
static unsafe class SoundCard
{
    /// <summary>Samples a second. All files of the game have this rate.</summary>
    public const int Rate = 48000;
    /// <summary>For methods that run on the card's thread. Usually .NET compiles a method a second time while it is in use, and the sound would have
    /// to wait for that.</summary>
    public const MethodImplOptions AtOnce = MethodImplOptions.AggressiveOptimization;
    const int MostMilliseconds = 2000, MillisecondsBetweenTries = 5000;
    /// <summary>So many samples are mixed at a time. A volume that changes glides to its new value within them.</summary>
    const int Block = 512;

    enum State { None, Opening, Playing }

    static State state;
    static Thread? driver;
    static long driverStarted, nextTry;
    static SDL_AudioStream* stream;
    /// <summary>The sounds that are being played. The array is replaced as a whole and never changed, as the card's thread reads it at any
    /// time.</summary>
    static volatile CardPlayback[] playing = [];
    static float limit = 1;

    public static bool Ready => state == State.Playing;

    /// <summary>Whether SDL 3 is starting or ending the sound. No other thread may ask SDL for events meanwhile, as this would corrupt its memory.
    /// After some seconds the answer is false in any case, as a sound server that hangs must not hold up the game for long.</summary>
    public static bool Changes => DriverWorks && Environment.TickCount64 < driverStarted + MostMilliseconds;

    static bool DriverWorks => driver is { IsAlive: true };

    /// <summary>Plays a sound. If there is no card yet, a sound that repeats is heard as soon as there is one; others are lost.</summary>
    public static void Play(CardPlayback playback) => playing = [.. Array.FindAll(playing, static p => !p.Over), playback];

    /// <summary>Notes from SDL's events that the card is gone, for example because the sound server has ended. SDL 3 itself would play on
    /// unheard.</summary>
    public static void Take(in SDL_Event e)
    {
        if (e.Type == SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED && !e.adevice.recording) state = State.None;
    }

    /// <summary>Looks for a card if there is none. To be called right after all events have been read: SDL 3.5 must report a device that has failed
    /// before it can forget it.</summary>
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

    /// <summary>Closes the card. While the driver's thread hangs, no other thread may use the driver. If that thread opens the card after all, the
    /// next host uses it.</summary>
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

    /// <summary>Works with the driver on a thread of its own, as the driver waits for the sound server, which may hang for ever.</summary>
    static void LetDriver(Action work)
    {
        driverStarted = Environment.TickCount64;
        driver = new Thread(() => work()) { IsBackground = true, Name = "sound card" };
        driver.Start();
    }

    static void Open()
    {
        // SDL finds a new sound server only if its part for sound is started anew.
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        // Without a sound card, the libraries that SDL uses would write a dozen lines of complaints.
        Alsa.Hush();
        SDL_SetLogPriority((int)SDL_LogCategory.SDL_LOG_CATEGORY_AUDIO, SDL_LogPriority.SDL_LOG_PRIORITY_CRITICAL);
        // PipeWire also understands the protocol of PulseAudio. By PipeWire's own protocol, SDL 3.5 has found no sound card.
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "pulseaudio,alsa"u8);
        // How many samples are on their way to the card. With fewer, the sound has gaps on a busy computer, as SDL 3.5 shares PulseAudio's lock with
        // a thread that has the lowest priority of all.
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "3072"u8);
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return;
        // Computes the tables of this class before the sound begins. The card's thread would otherwise have to do it.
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

    /// <summary>Gives SDL the next samples of all sounds. Runs on the card's thread, so it must be quick and allocate nothing.</summary>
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

    /// <summary>Many sounds together can be louder than the card can play. They are then made softer for as long as this lasts.</summary>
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
