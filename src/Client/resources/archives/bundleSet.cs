using System.Globalization;
using System.Security.Cryptography;

namespace Qinglan;

/// <summary>A row of the list of resources: what the file at a path must be.</summary>
[NotForScripts]
sealed record bundleSet(string md5, string path, string size)
{
    /// <summary>Puts a downloaded file into its place in the data folder, unless it is not what the list promised.</summary>
    /// <exception cref="InvalidDataException">Nothing has been written.</exception>
    public void Store(ReadOnlySpan<byte> file)
    {
        if (file.Length.ToString(CultureInfo.InvariantCulture) != size || !Digest(file).Equals(md5, StringComparison.OrdinalIgnoreCase))
            throw new InvalidDataException($"{path} has arrived damaged");
        try
        {
            Files.Write(Updates.PlaceOf(path), file);
        }
        catch (ArgumentException e)
        {
            throw new InvalidDataException(e.Message, e);
        }
    }

    /// <summary>Whether the file in the data folder is this one already.</summary>
    public bool IsStored() =>
        Files.Read(Updates.PlaceOf(path)) is { } file && Digest(file).Equals(md5, StringComparison.OrdinalIgnoreCase);

    /// <summary>Whether the file below a folder is this one.</summary>
    public bool IsIn(string folder) =>
        Path.Combine(folder, path) is var file && File.Exists(file) && Digest(File.ReadAllBytes(file)).Equals(md5, StringComparison.OrdinalIgnoreCase);

    /// <summary>The longer digests are the safer ones; lists of both kinds are about.</summary>
    string Digest(ReadOnlySpan<byte> file) =>
        Convert.ToHexStringLower(md5.Length == 2 * SHA256.HashSizeInBytes ? SHA256.HashData(file) : MD5.HashData(file));
}
