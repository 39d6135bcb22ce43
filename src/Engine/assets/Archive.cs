using System.Buffers;
using System.Collections.Concurrent;
using System.IO.Compression;
using System.Text;
using Microsoft.Win32.SafeHandles;

namespace Engine;

/// <summary>A zip file of assets, opened for a moment and on one thread.
/// PERF: the framework's reader makes several objects of each entry at every opening, and a map has hundreds of pieces, each
/// fetched by itself. So the list of entries is read here, and kept until the file changes.</summary>
sealed class Archive : IDisposable
{
    const int EndLength = 22, EntryLength = 46, HeaderLength = 30;
    const uint EndMark = 0x06054b50, EntryMark = 0x02014b50;
    const ushort Stored = 0, Deflated = 8;

    /// <summary>The lists of entries that were read so far, by file. There is room for all archives of a game from the start, so that the table need
    /// not grow while the game is played.</summary>
    static readonly ConcurrentDictionary<string, Contents> known = new(Environment.ProcessorCount, 10000);

    readonly SafeFileHandle handle;
    readonly Contents contents;

    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    public Archive(string file)
    {
        File = file;
        handle = System.IO.File.OpenHandle(file);
        try
        {
            var (length, written) = (RandomAccess.GetLength(handle), System.IO.File.GetLastWriteTimeUtc(handle));
            if (!known.TryGetValue(file, out contents!) || contents.Length != length || contents.Written != written)
                known[file] = contents = ReadContents(length, written);
        }
        catch
        {
            handle.Dispose();
            throw;
        }
    }

    public string File { get; }
    public string[] Entries => contents.Names;

    public static bool CanOpen(string file)
    {
        try
        {
            new Archive(file).Dispose();
            return true;
        }
        catch (Exception e) when (e is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    public byte[]? Read(string entry)
    {
        if (Length(entry) is not { } length) return null;
        byte[] bytes = new byte[length];
        Read(entry, bytes);
        return bytes;
    }

    /// <summary>The length of an entry in bytes; null if there is no such entry.</summary>
    public int? Length(string entry) => IndexOf(entry) is >= 0 and var at ? contents.Places[at].Length : null;

    /// <summary>Checksum and length of an entry. Two entries for which both are equal have the same contents.</summary>
    public (uint Checksum, int Length) DigestOf(string entry)
    {
        var place = contents.Places[IndexOf(entry)];
        return (place.Checksum, place.Length);
    }

    /// <param name="bytes">Receives the contents, and must be exactly as long as the entry.</param>
    public void Read(string entry, Span<byte> bytes)
    {
        var place = contents.Places[IndexOf(entry)];
        Span<byte> header = stackalloc byte[HeaderLength];
        Fill(header, place.Header);
        long begin = place.Header + HeaderLength + BitConverter.ToUInt16(header[26..]) + BitConverter.ToUInt16(header[28..]);
        if (place.Method == Stored)
        {
            Fill(bytes, begin);
            return;
        }
        byte[] packed = ArrayPool<byte>.Shared.Rent(place.Packed);
        try
        {
            Fill(packed.AsSpan(0, place.Packed), begin);
            using var stream = new DeflateStream(new MemoryStream(packed, 0, place.Packed), CompressionMode.Decompress);
            stream.ReadExactly(bytes);
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(packed);
        }
    }

    public void Dispose() => handle.Dispose();

    int IndexOf(string entry)
    {
        int at = Entries.Length - 1;
        while (at >= 0 && !Entries[at].Equals(entry, StringComparison.OrdinalIgnoreCase)) at--;
        return at;
    }

    Contents ReadContents(long length, DateTime written)
    {
        Span<byte> end = stackalloc byte[EndLength];
        Fill(end, length - EndLength);
        int size = BitConverter.ToInt32(end[12..]);
        if (BitConverter.ToUInt32(end) != EndMark || size < 0 || size > length) throw Damage();
        byte[] list = new byte[size];
        Fill(list, BitConverter.ToUInt32(end[16..]));
        var (names, places) = (new List<string>(), new List<Place>());
        for (int at = 0; at < size;)
        {
            if (size - at < EntryLength || BitConverter.ToUInt32(list, at) != EntryMark) throw Damage();
            int nameLength = BitConverter.ToUInt16(list, at + 28), next = at + EntryLength + nameLength
                + BitConverter.ToUInt16(list, at + 30) + BitConverter.ToUInt16(list, at + 32);
            if (next > size) throw Damage();
            string name = Encoding.UTF8.GetString(list, at + EntryLength, nameLength);
            var place = new Place(BitConverter.ToUInt32(list, at + 42), BitConverter.ToUInt16(list, at + 10),
                BitConverter.ToUInt32(list, at + 16), BitConverter.ToInt32(list, at + 20), BitConverter.ToInt32(list, at + 24));
            if (place.Method is not (Stored or Deflated) || place.Packed < 0 || place.Packed > length || place.Length < 0) throw Damage();
            at = next;
            if (name.EndsWith('/')) continue;
            names.Add(name);
            places.Add(place);
        }
        return new(length, written, [.. names], [.. places]);
    }

    void Fill(Span<byte> part, long at)
    {
        while (part.Length > 0)
        {
            int count = at < 0 ? 0 : RandomAccess.Read(handle, part, at);
            if (count == 0) throw Damage();
            part = part[count..];
            at += count;
        }
    }

    InvalidDataException Damage() => new($"{Path.GetFileName(File)} is damaged");

    sealed record Contents(long Length, DateTime Written, string[] Names, Place[] Places);

    readonly record struct Place(uint Header, ushort Method, uint Checksum, int Packed, int Length);
}
