using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Qinglan;

/// <summary>Archives of the asset server that are fetched when they are first needed. Each is kept in the data folder until another
/// version of it is asked for. Nothing is written before the whole archive has been checked.</summary>
[NotForScripts]
static class WebCache
{
    const string Folder = "cache";
    /// <summary>The largest size of an archive in bytes, both packed and unpacked.</summary>
    const int Largest = 256 << 20;

    /// <summary>A download must end before the loading screen gives up, which waits for a minute.</summary>
    static readonly HttpClient client = HttpRequest.NewClient(seconds: 45, Largest);

    /// <param name="arrived">Called with the archive, or with null if it cannot be loaded. The log then tells why.</param>
    public static IEnumerator Open(string url, int version, Action<Pack?> arrived)
    {
        var fetching = System.Threading.Tasks.Task.Run(() => Fetch(url, version));
        yield return fetching;
        var opening = fetching.Result is { } file ? Pack.Request(file) : null;
        yield return opening;
        arrived(opening?.Result);
    }

    /// <summary>Downloads an archive if it is not here yet, and returns the path of its file, or null. The file is named after a digest, as text from
    /// a server's list must not become part of a path.</summary>
    static async Task<string?> Fetch(string url, int version)
    {
        string place = Path.Combine(Files.Folder, Folder, Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(url))));
        string file = Path.Combine(place, version + BundleMemManager.BUNDLE_SUFFIX);
        if (File.Exists(file)) return file;
        try
        {
            byte[] archive = await client.GetByteArrayAsync(url);
            Check(archive);
            if (Directory.Exists(place)) Directory.Delete(place, recursive: true);
            Files.Write(file, archive);
            return file;
        }
        catch (Exception e) when (e is HttpRequestException or OperationCanceledException or InvalidOperationException or UriFormatException
            or NotSupportedException or InvalidDataException or IOException)
        {
            Log.Warn($"{ToolFunc.TrimPath(url)} has not come: {e.Message}");
            return null;
        }
    }

    /// <exception cref="InvalidDataException">The data is no archive or too large, or a file in it does not match its checksum.</exception>
    static void Check(byte[] archive)
    {
        using var zip = new ZipArchive(new MemoryStream(archive));
        long room = Largest;
        foreach (var entry in zip.Entries)
        {
            if (entry.Length < 0 || (room -= entry.Length) < 0) throw new InvalidDataException("the archive is too large");
            var content = new byte[entry.Length];
            using var stream = entry.Open();
            stream.ReadExactly(content);
            if (AssetBundleUtility.Crc32(content) != entry.Crc32) throw new InvalidDataException($"{entry.Name} is damaged");
        }
    }
}
