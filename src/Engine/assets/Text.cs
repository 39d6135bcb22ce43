/*
 * Holds a text asset as raw bytes, and decodes them into a string only on the first read of
 * Content, which later reads reuse.
 */
using System.Text;

namespace Engine;

public sealed class Text : Asset
{
    /// <summary>
    /// Skipped at the start of the bytes, because GetString would leave it in the string.
    /// </summary>
    static readonly byte[] mark = [0xEF, 0xBB, 0xBF];
    string? content;

    internal Text(byte[] bytes) => Bytes = bytes;

    /// <summary>The bytes read as UTF-8.</summary>
    public string Content =>
        content ??= Encoding.UTF8.GetString(Bytes.Span.StartsWith(mark) ? Bytes.Span[mark.Length..] : Bytes.Span);
    public ReadOnlyMemory<byte> Bytes { get; }
}

sealed class TextKind() : AssetKind<Text, byte[]>(".txt", ".xml", ".lua", ".json", ".csv", ".bytes")
{
    protected override byte[] Decode(AssetSource source) => source.Bytes;
    protected override Text Finish(byte[] data) => new(data);
}
