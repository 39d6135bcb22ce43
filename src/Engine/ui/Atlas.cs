using System.Security.Cryptography;

namespace Engine;

/// <summary>Sprites that are drawn anew, out of lines and colours, for each size of the window.</summary>
public sealed class Atlas : Asset
{
    /// <summary>Seconds for which the window must keep its size before the sprites are drawn anew. While the player drags the window's edge, the old
    /// pictures are stretched.</summary>
    const float CalmBeforeRedraw = 0.3f;

    static Atlas? skin;
    readonly List<SpriteArt> arts;
    readonly Dictionary<string, Sprite> sprites;
    /// <summary>Sprites that stand for a texture: its path, and the texture once it was shown.</summary>
    readonly Dictionary<string, (string Path, Texture? Loaded)> textures = [];
    readonly string digest;
    SpriteSheet? sheet;
    Leftover? card;
    Task<SpriteSheet>? coming;
    float wanted;
    int followed;
    double since;

    internal Atlas(AtlasData data)
    {
        (arts, digest) = (data.Arts, data.Digest);
        sprites = arts.ToDictionary(a => a.Name, a => new Sprite(a));
        foreach (var (name, same) in data.Names)
            if (same.Contains('/')) textures[name] = (same, null);
            else sprites[name] = sprites[same];
    }

    /// <summary>The interface's own pictures, for whatever names no other atlas.</summary>
    internal static Atlas? Skin => skin.Exists ? skin : skin = Pack.Find<Atlas>("UI/Skin");

    public bool Has(string sprite) => sprites.ContainsKey(sprite) || textures.ContainsKey(sprite);

    internal uint Texture { get; private set; }
    /// <summary>A place inside of the sprite "white", for plain surfaces.</summary>
    internal Frame? White { get; private set; }

    /// <summary>The names of all sprites with this prefix, in the order of the numbers at their end.</summary>
    public string[] NamesFrom(string prefix) =>
    [
        .. sprites.Keys.Where(n => n.StartsWith(prefix, StringComparison.Ordinal))
            .OrderBy(n => n.Length).ThenBy(n => n, StringComparer.Ordinal),
    ];

    internal Sprite? Find(string name) => sprites.GetValueOrDefault(name);

    internal Texture? FindTexture(string name)
    {
        if (!textures.TryGetValue(name, out var known)) return null;
        if (!known.Loaded.Exists) textures[name] = known = (known.Path, Pack.Find<Texture>(known.Path));
        return known.Loaded;
    }

    /// <summary>Sees to it that the pictures fit the scale: at once for the first time, later in the background.</summary>
    internal void Follow(float scale)
    {
        if (followed == Time.Frame && sheet is not null) return;
        followed = Time.Frame;
        if (coming is { IsCompleted: true })
        {
            Take(coming.Result);
            coming = null;
        }
        if (scale != wanted) (wanted, since) = (scale, Time.RealNow);
        if (sheet is null) Take(Make(scale));
        else if (sheet.Scale != scale && coming is null && Time.RealNow - since > CalmBeforeRedraw)
            coming = MakeBeside(scale);
    }

    internal static void Reset() => skin = null;

    private protected override void Dismantle() => card?.Free();

    /// <summary>PERF: a method of its own, as its lambda would make the caller allocate in every frame.</summary>
    Task<SpriteSheet> MakeBeside(float scale) => Task.Run(() => Make(scale));

    SpriteSheet Make(float scale)
    {
        string folder = Directory.CreateDirectory(Path.Combine(Files.Folder, "cache", Path.GetFileName(Name))).FullName;
        foreach (string old in Directory.GetFiles(folder))
            if (!Path.GetFileName(old).StartsWith(digest, StringComparison.Ordinal)) File.Delete(old);
        return new SpriteSheet(arts, scale, GraphicsCard.LargestTexture, Path.Combine(folder, digest));
    }

    unsafe void Take(SpriteSheet next)
    {
        card?.Free();
        sheet = next;
        uint id;
        fixed (byte* pixels = next.Pixels) id = Texture = GraphicsCard.Texture(pixels, next.Width, next.Height);
        card = new Leftover(() => GraphicsCard.Gl.DeleteTexture(id), bytes: 4L * next.Width * next.Height);
        next.Forget();
        foreach (var art in arts)
            if (next.TryFind(art.Name, out var place)) sprites[art.Name].Move(place, next);
        if (Find("white") is not { Area: var area }) return;
        var (x, y) = ((area.Left + area.Right) / 2, (area.Top + area.Bottom) / 2);
        White = new(x, y, x, y);
    }
}

/// <summary>One picture of an atlas. Pixels are those of the window.</summary>
sealed class Sprite(SpriteArt art)
{
    /// <summary>The sprite's size in units of the interface.</summary>
    public Vector2 Size { get; } = new(art.Width - 2 * art.Outset, art.Height - 2 * art.Outset);
    public bool Sliced { get; } = art.Slice != Vector4.Zero;

    /// <summary>The sprite's place in the atlas, from 0 to 1.</summary>
    public Frame Area { get; private set; }
    public Vector2 Pixels { get; private set; }
    /// <summary>Widths of the borders left, top, right and bottom, which are not stretched with the sprite.</summary>
    public Vector4 Slice { get; private set; }
    public float Outset { get; private set; }

    public void Move((int X, int Y, int Width, int Height) place, SpriteSheet sheet)
    {
        var (x, y, w, h) = place;
        Pixels = new Vector2(w, h) * sheet.Scale / sheet.Detail;
        Area = new((float)x / sheet.Width, (float)y / sheet.Height, (float)(x + w) / sheet.Width, (float)(y + h) / sheet.Height);
        var s = art.Slice * sheet.Scale;
        Slice = new(MathF.Round(s.X), MathF.Round(s.Y), MathF.Round(s.Z), MathF.Round(s.W));
        Outset = art.Outset * sheet.Scale;
    }
}

/// <param name="Names">Further names of sprites, and names of textures.</param>
/// <param name="Digest">A checksum of the drawings. It tells whether pictures that were kept from an earlier start are still right.</param>
sealed record AtlasData(List<SpriteArt> Arts, Dictionary<string, string> Names, string Digest);

sealed class AtlasKind() : AssetKind<Atlas, AtlasData>(".atlas")
{
    protected override AtlasData Decode(AssetSource source)
    {
        var arts = SpriteArt.ReadAll(new MemoryStream(source.Bytes), out var names);
        return new(arts, names, Convert.ToHexString(SHA256.HashData(source.Bytes))[..16]);
    }

    protected override Atlas Finish(AtlasData data) => new(data);
}
