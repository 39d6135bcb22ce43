using System.Globalization;
using System.Security.Cryptography;

namespace Qinglan;

/// <summary>A row of the list of resources: the path of a file, and the digest and size that the file must have.</summary>
[NotForScripts]
sealed record bundleSet(string md5, string path, string size)
{
    /// <summary>Puts a downloaded file into its place in the data folder, unless it is not what the list promised.</summary>
    /// <exception cref="InvalidDataException">The file is damaged, and nothing has been written.</exception>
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

    /// <summary>Whether the data folder already holds this file, and undamaged.</summary>
    public bool IsStored() =>
        Files.Read(Updates.PlaceOf(path)) is { } file && Digest(file).Equals(md5, StringComparison.OrdinalIgnoreCase);

    /// <summary>Whether this folder already holds the file, and undamaged.</summary>
    public bool IsIn(string folder) =>
        Path.Combine(folder, path) is var file && File.Exists(file) && Digest(File.ReadAllBytes(file)).Equals(md5, StringComparison.OrdinalIgnoreCase);

    /// <summary>The digest of a file: SHA-256 if the list gives a digest of that length, as the game's lists do, else MD5.</summary>
    string Digest(ReadOnlySpan<byte> file) =>
        Convert.ToHexStringLower(md5.Length == 2 * SHA256.HashSizeInBytes ? SHA256.HashData(file) : MD5.HashData(file));
}
