/*
 * Wraps decoded movement data as an asset, which ClipKind makes from the bytes of a .clip file.
 */
namespace Engine;

/// <summary>A movement of bones.</summary>
public sealed class Clip : Asset
{
    internal Clip(ClipData data) => Data = data;

    /// <summary>The clip's length in seconds.</summary>
    public float Length => Data.Length;
    internal ClipData Data { get; }
}

sealed class ClipKind() : AssetKind<Clip, ClipData>(".clip")
{
    /// <summary>
    /// Throws on damaged bytes, so Finish gets only data that passed Read's checks.
    /// </summary>
    protected override ClipData Decode(AssetSource source) => ClipData.Read(source.Bytes);
    protected override Clip Finish(ClipData data) => new(data);
}
