using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The sound library of Linux, as far as a microphone needs it.</summary>
static unsafe partial class Alsa
{
    const string Library = "libasound.so.2";
    const int Capture = 1, SignedShorts = 2, Interleaved = 3, Microseconds = 100_000;

    static bool hushed;

    /// <summary>Opens a microphone of one channel; 0 if there is none.</summary>
    public static nint OpenMicrophone(int rate)
    {
        Hush();
        try
        {
            nint device = TryMicrophone(rate);
            if (device != 0) return device;
            // The library may have read its list of devices before the sound server started, so let it read the list again.
            _ = snd_config_update_free_global();
            return TryMicrophone(rate);
        }
        catch (DllNotFoundException)
        {
            // A computer without the library has no microphone either.
            return 0;
        }
    }

    static nint TryMicrophone(int rate)
    {
        if (snd_pcm_open(out nint device, "default", Capture, 0) < 0) return 0;
        if (snd_pcm_set_params(device, SignedShorts, Interleaved, 1, (uint)rate, 1, Microseconds) >= 0) return device;
        _ = snd_pcm_close(device);
        return 0;
    }

    /// <summary>Waits until the samples are there; false if the microphone is gone.</summary>
    public static bool Read(nint device, Span<short> samples)
    {
        while (samples.Length > 0)
        {
            nint count;
            fixed (short* to = samples) count = snd_pcm_readi(device, to, (nuint)samples.Length);
            if (count >= 0) samples = samples[(int)count..];
            else if (snd_pcm_recover(device, (int)count, 1) < 0) return false;
        }
        return true;
    }

    public static void Close(nint device) => _ = snd_pcm_close(device);

    /// <summary>Silences the library, which would write a dozen lines to the terminal for each device that is missing.</summary>
    public static void Hush()
    {
        if (hushed) return;
        hushed = true;
        try
        {
            _ = snd_lib_error_set_handler(&Ignore);
        }
        catch (DllNotFoundException)
        {
            // A computer without the library needs no silencing.
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore(byte* file, int line, byte* function, int error, byte* format) { }

    [LibraryImport(Library)]
    private static partial int snd_lib_error_set_handler(delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void> handler);
    [LibraryImport(Library)]
    private static partial int snd_config_update_free_global();
    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int snd_pcm_open(out nint device, string name, int stream, int mode);
    [LibraryImport(Library)]
    private static partial int snd_pcm_set_params(nint device, int format, int access, uint channels, uint rate, int resample, uint latency);
    [LibraryImport(Library)]
    private static partial nint snd_pcm_readi(nint device, short* samples, nuint count);
    [LibraryImport(Library)]
    private static partial int snd_pcm_recover(nint device, int error, int silent);
    [LibraryImport(Library)]
    private static partial int snd_pcm_close(nint device);
}
