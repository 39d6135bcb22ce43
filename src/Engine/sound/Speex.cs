/*
 * Compresses speech through the native Speex library and turns the frames back into samples.
 * Encode and Decode each have a native state of their own, which changes with every call, so
 * frames must be unpacked in the order in which they were packed. Both pass their bytes through
 * the one bits buffer and overwrite what it held, so calls on the same object must not overlap.
 * The constructor calls the library at once, so IsInstalled has to be asked first. Dispose gives
 * back the native memory.
 */
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Packs speech into small frames, or unpacks it. A frame builds on those before it, so each recording needs an object of its own.</summary>
public sealed unsafe partial class Speex : IDisposable
{
    /// <summary>Samples a second, samples in a frame, and the most bytes that a frame takes.</summary>
    public const int Rate = 8000, FrameSamples = 160, LongestFrame = 62;

    const string Library = "libspeex.so.1";
    const int Narrowband = 0, SetEnhancement = 0, SetQuality = 4, Quality = 8, BitsSize = 64;

    readonly nint encoder, decoder;
    /// <summary>
    /// Null marks a disposed object: Encode and Decode then throw, and a second Dispose does
    /// nothing.
    /// </summary>
    void* bits = NativeMemory.AllocZeroed(BitsSize);

    public Speex()
    {
        int quality = Quality, on = 1;
        encoder = speex_encoder_init(speex_lib_get_mode(Narrowband));
        decoder = speex_decoder_init(speex_lib_get_mode(Narrowband));
        _ = speex_encoder_ctl(encoder, SetQuality, &quality);
        _ = speex_decoder_ctl(decoder, SetEnhancement, &on);
        speex_bits_init(bits);
    }

    /// <summary>
    /// Found out once, when the class is initialised, so a library installed later goes unnoticed
    /// until the next start.
    /// </summary>
    public static bool IsInstalled { get; } = Load();

    /// <summary>
    /// Takes the first 160 samples, which last 20 ms, and ignores the rest. Fewer than 160 make the
    /// slice throw.
    /// </summary>
    public byte[] Encode(ReadOnlySpan<short> samples)
    {
        ObjectDisposedException.ThrowIf(bits is null, this);
        byte* frame = stackalloc byte[LongestFrame];
        // Without the reset, this frame would be appended to what the buffer still holds.
        speex_bits_reset(bits);
        // The samples are copied, as the library writes into them.
        fixed (short* copy = samples[..FrameSamples].ToArray()) _ = speex_encode_int(encoder, copy, bits);
        // Only the bytes really written are returned, copied because the stack memory ends with
        // the method.
        return new Span<byte>(frame, speex_bits_write(bits, frame, LongestFrame)).ToArray();
    }

    /// <summary>Unpacks a frame; a damaged one gives silence.</summary>
    public short[] Decode(ReadOnlySpan<byte> frame)
    {
        ObjectDisposedException.ThrowIf(bits is null, this);
        var samples = new short[FrameSamples];
        // Reading in replaces the buffer's old contents, so no reset is needed here.
        fixed (byte* bytes = frame) speex_bits_read_from(bits, bytes, frame.Length);
        fixed (short* into = samples)
            if (speex_decode_int(decoder, bits, into) != 0) Array.Clear(samples);
        return samples;
    }

    public void Dispose()
    {
        if (bits is null) return;
        speex_encoder_destroy(encoder);
        speex_decoder_destroy(decoder);
        // This frees what the library allocated for the buffer, so it must come before the 64
        // bytes themselves are freed.
        speex_bits_destroy(bits);
        NativeMemory.Free(bits);
        bits = null;
    }

    static bool Load()
    {
        if (NativeLibrary.TryLoad(Library, out _)) return true;
        Log.Warn($"{Library} is not installed, so speech can be neither recorded nor heard");
        return false;
    }

    [LibraryImport(Library)] private static partial nint speex_lib_get_mode(int mode);
    [LibraryImport(Library)] private static partial nint speex_encoder_init(nint mode);
    [LibraryImport(Library)] private static partial nint speex_decoder_init(nint mode);
    [LibraryImport(Library)] private static partial int speex_encoder_ctl(nint state, int request, int* value);
    [LibraryImport(Library)] private static partial int speex_decoder_ctl(nint state, int request, int* value);
    [LibraryImport(Library)] private static partial int speex_encode_int(nint state, short* samples, void* bits);
    [LibraryImport(Library)] private static partial int speex_decode_int(nint state, void* bits, short* samples);
    [LibraryImport(Library)] private static partial void speex_encoder_destroy(nint state);
    [LibraryImport(Library)] private static partial void speex_decoder_destroy(nint state);
    [LibraryImport(Library)] private static partial void speex_bits_init(void* bits);
    [LibraryImport(Library)] private static partial void speex_bits_reset(void* bits);
    [LibraryImport(Library)] private static partial void speex_bits_destroy(void* bits);
    [LibraryImport(Library)] private static partial int speex_bits_write(void* bits, byte* bytes, int most);
    [LibraryImport(Library)] private static partial void speex_bits_read_from(void* bits, byte* bytes, int length);
}
