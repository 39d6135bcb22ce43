using Raylib_cs;
using SkiaSharp;

namespace Engine;

/// <summary>A picture on the graphics card. Its colours are multiplied by their alpha.</summary>
public sealed class Texture : Asset
{
    readonly Leftover? card;

    internal Texture(SKBitmap picture, bool light = false)
    {
        (Width, Height, Light) = (picture.Width, picture.Height, light);
        if (Host.Headless) return;
        uint id = CardId = Upload(picture, shrinks: light);
        card = new Leftover(() => Rlgl.UnloadTexture(id), bytes: 4L * Width * Height);
    }

    public int Width { get; }
    public int Height { get; }

    /// <summary>0 without a window.</summary>
    internal uint CardId { get; }
    /// <summary>The texture holds light instead of colours: red is white heat, green takes the tint.</summary>
    internal bool Light { get; }

    private protected override void Dismantle() => card?.Free();

    /// <param name="shrinks">Often drawn much smaller than painted.</param>
    static unsafe uint Upload(SKBitmap picture, bool shrinks)
    {
        const PixelFormat format = PixelFormat.UncompressedR8G8B8A8;
        uint id = Rlgl.LoadTexture((void*)picture.GetPixels(), picture.Width, picture.Height, format, 1);
        int steps = 1;
        if (shrinks) Rlgl.GenTextureMipmaps(id, picture.Width, picture.Height, format, &steps);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER,
            shrinks ? Rlgl.TEXTURE_FILTER_MIP_LINEAR : Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
        return id;
    }
}

/// <summary>A ".light" file is a PNG whose channels are read as <see cref="Texture.Light"/> says.</summary>
sealed class TextureKind() : AssetKind<Texture, TextureKind.Picture>(".png", ".jpg", ".light")
{
    internal sealed record Picture(SKBitmap Points, bool Light);

    protected override unsafe Picture Decode(AssetSource source)
    {
        using var file = SKData.Create(source.Length);
        source.Read(new Span<byte>((void*)file.Data, source.Length));
        using var codec = SKCodec.Create(file) ?? throw new InvalidDataException("not a picture");
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        var points = new SKBitmap(info);
        if (codec.GetPixels(info, points.GetPixels()) != SKCodecResult.Success)
            throw new InvalidDataException("a damaged picture");
        return new(points, source.Entry.EndsWith(".light", StringComparison.OrdinalIgnoreCase));
    }

    protected override Texture Finish(Picture picture)
    {
        using var points = picture.Points;
        return new(points, picture.Light);
    }
}
