using System.Globalization;
using System.Security.Cryptography;

namespace Qinglan;

/// <summary>Where the lists of resources lie, and the digests by which files are compared.</summary>
[NoHook]
[NotForScripts]
static class AssetBundleUtility
{
    public const string asset_config = "/asset_config.assetbundle", asset_config_copy = "/asset_config_copy.assetbundle";

    const uint Polynomial = 0xEDB88320;
    static readonly uint[] Crc32Table = [.. Enumerable.Range(0, 256).Select(Remainder)];

    /// <summary>The folder of the content that came with the program. Updates are stored elsewhere.</summary>
    public static string GetFileFolder => App.ContentFolder;
    public static string AssetBundleFolder => App.ContentFolder;

    public static string AssetConfigInSteam => AssetBundleFolder + asset_config;
    /// <summary>The list of resources of a finished update.</summary>
    public static string AssetConfigInPersistent => Updates.Folder + asset_config;
    /// <summary>The list of resources of an update that is still running.</summary>
    public static string AssetConfigCopyInPersistent => Updates.Folder + asset_config_copy;

    /// <exception cref="IOException">The file cannot be read.</exception>
    public static string GetMd5(string file)
    {
        try
        {
            using var stream = File.OpenRead(file);
            return Convert.ToHexStringLower(MD5.HashData(stream));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new IOException("md5file() fail, error:" + e.Message, e);
        }
    }

    /// <summary>The CRC-32 of a file, in capital letters and without leading zeros.</summary>
    public static string GetCRC32(string file) => Crc32(File.ReadAllBytes(file)).ToString("X", CultureInfo.InvariantCulture);

    public static uint Crc32(ReadOnlySpan<byte> bytes)
    {
        uint sum = uint.MaxValue;
        foreach (byte b in bytes) sum = Crc32Table[(byte)(sum ^ b)] ^ sum >> 8;
        return ~sum;
    }

    static uint Remainder(int value)
    {
        uint rest = (uint)value;
        for (int bit = 0; bit < 8; bit++) rest = (rest & 1) == 0 ? rest >> 1 : rest >> 1 ^ Polynomial;
        return rest;
    }
}
