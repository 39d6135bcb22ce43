using System.Collections.Concurrent;
using SkiaSharp;

namespace Engine;

/// <summary>A picture on the graphics card. Its colours are multiplied by their alpha.</summary>
public sealed class Texture : Asset
{
    readonly Leftover? card;

    internal Texture(SKBitmap picture) : this(new(picture.Width, picture.Height), picture, light: false) { }

    /// <param name="picture">The texture's pixels; may be null where there is no window.</param>
    internal unsafe Texture(SKSizeI size, SKBitmap? picture, bool light)
    {
        (Width, Height, Light) = (size.Width, size.Height, light);
        if (Host.Headless) return;
        uint id = CardId = GraphicsCard.Texture((void*)picture!.GetPixels(), Width, Height, shrinks: light);
        card = new Leftover(() => GraphicsCard.Gl.DeleteTexture(id), bytes: 4L * Width * Height);
    }

    public int Width { get; }
    public int Height { get; }

    /// <summary>The texture's number in OpenGL; 0 without a window.</summary>
    internal uint CardId { get; }
    /// <summary>The texture holds light instead of colours: its red adds white, its green adds the tint.</summary>
    internal bool Light { get; }

    private protected override void Dismantle() => card?.Free();
}

/// <summary>A ".light" file is a PNG whose channels are read as <see cref="Texture.Light"/> says.</summary>
sealed class TextureKind() : AssetKind<Texture, TextureKind.Picture>(".png", ".jpg", ".light")
{
    /// <summary>PERF: the sizes of pictures, by their contents. Without a window nothing else of a picture matters, so each one is decoded only
    /// once.</summary>
    static readonly ConcurrentDictionary<(uint, int), SKSizeI> sizes = [];

    /// <param name="Points">The picture's pixels; null if only the size matters.</param>
    internal sealed record Picture(SKSizeI Size, SKBitmap? Points, bool Light);

    protected override Picture Decode(AssetSource source)
    {
        bool light = source.Entry.EndsWith(".light", StringComparison.OrdinalIgnoreCase);
        if (Host.Headless && sizes.TryGetValue(source.Digest, out var size)) return new(size, null, light);
        var points = PointsOf(source);
        size = sizes[source.Digest] = new(points.Width, points.Height);
        return new(size, points, light);
    }

    protected override Texture Finish(Picture picture)
    {
        using var points = picture.Points;
        return new(picture.Size, points, picture.Light);
    }

    static unsafe SKBitmap PointsOf(AssetSource source)
    {
        using var file = SKData.Create(source.Length);
        source.Read(new Span<byte>((void*)file.Data, source.Length));
        using var codec = SKCodec.Create(file) ?? throw new InvalidDataException("not a picture");
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        var points = new SKBitmap(info);
        if (codec.GetPixels(info, points.GetPixels()) != SKCodecResult.Success)
            throw new InvalidDataException("a damaged picture");
        return points;
    }
}
