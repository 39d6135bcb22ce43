using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Qinglan;

// Digests, text encodings and packed texts, in the forms that the servers expect. Any thread may use them.
sealed partial class Global
{
    static readonly Encoding gb2312 = CodePagesEncodingProvider.Instance.GetEncoding("gb2312")!;

    public static string GetMd5Hash(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    /// <summary>The middle 16 digits of the text's MD5 digest, in capital letters.</summary>
    public static string GetMd5Str_16(string text) => Convert.ToHexString(MD5.HashData(Encoding.UTF8.GetBytes(text)).AsSpan(4, 8));

    [NotForScripts]
    public static string getFilesMD5Hash(string path, out long size)
    {
        var file = File.OpenRead(path);
        size = file.Length;
        return getFilesMD5Hash(file);
    }

    /// <summary>The middle 16 digits of the MD5 digest of a stream, which is closed afterwards.</summary>
    public static string getFilesMD5Hash(Stream stream)
    {
        using (stream) return Middle(MD5.HashData(stream));
    }

    public static string getByteMD5Hash(byte[]? bytes) => bytes is null ? "" : Middle(MD5.HashData(bytes));

    /// <summary>Converts a text to another encoding. Characters that the second encoding lacks become its replacement character.</summary>
    public static string EncodingConvert(string text, Encoding from, Encoding to) =>
        to.GetString(Encoding.Convert(from, to, from.GetBytes(text)));

    public static string GB2312ToUtf8(string text) => EncodingConvert(text, gb2312, Encoding.UTF8);
    public static string Utf8ToGB2312(string text) => EncodingConvert(text, Encoding.UTF8, gb2312);
    public static string UnicodeToUtf8(string text) => EncodingConvert(text, Encoding.Unicode, Encoding.UTF8);
    public static string Utf8ToUnicode(string text) => EncodingConvert(text, Encoding.UTF8, Encoding.Unicode);

    /// <summary>Encodes every byte, also letters and digits.</summary>
    public static string UrlEncode(string text) => string.Concat(Encoding.UTF8.GetBytes(text).Select(b => $"%{b:x2}"));

    /// <summary>Unpacks a zlib stream and passes its text to the callback. Damaged data throws before the callback is called. But if only the end of
    /// the data is missing, the callback gets the beginning of the text.</summary>
    public static void DeCompress(byte[] data, Action<string>? call)
    {
        using var zlib = new ZLibStream(new MemoryStream(data), CompressionMode.Decompress);
        using var reader = new StreamReader(zlib, Encoding.UTF8);
        string text = FromNetString(reader.ReadToEnd());
        call?.Invoke(text);
    }

    static string Middle(byte[] digest) => Convert.ToHexStringLower(digest.AsSpan(4, 8));
}
