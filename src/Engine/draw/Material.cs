namespace Engine;

/// <summary>How the surface of one mesh part looks.</summary>
public sealed class Material
{
    List<(string Name, Vector4 Value)>? values;
    List<(string Name, Texture? Picture)>? pictures;

    /// <summary>The name of the shader: "toon" for figures, "prop" for things whose texture is no palette, "plain" for unlit things. Unknown names
    /// look like "toon".</summary>
    public string Shader { get; set; } = "toon";
    public Texture? Texture { get; set; }
    /// <summary>Shifts the texture, which then repeats.</summary>
    public Vector2 Offset { get; set; }
    public Color Tint { get; set; } = Color.White;
    /// <summary>Light along the edges and in the outline, as strong as its alpha.</summary>
    public Color Rim { get; set; } = Color.Clear;
    /// <summary>A colour that is mixed into the whole surface, as strong as its alpha.</summary>
    public Color Flash { get; set; } = Color.Clear;
    public float Alpha { get; set; } = 1;
    /// <summary>The higher this value, the narrower the rim of light.</summary>
    public float RimPower { get; set; } = 3;

    /// <summary>Sets a value of the shader itself, such as "dye" (hue, saturation, value, share).</summary>
    public void Set(string name, Vector4 value) => Put(values ??= [], name, value);

    /// <summary>Sets a further texture of the shader, such as "mask", which says where the surface is dyed.</summary>
    public void Set(string name, Texture? value) => Put(pictures ??= [], name, value);

    internal List<(string Name, Vector4 Value)>? Values => values;
    internal List<(string Name, Texture? Picture)>? Pictures => pictures;
    internal float Strength => Math.Clamp(Alpha * Tint.A, 0, 1);

    internal Material Copy()
    {
        var copy = (Material)MemberwiseClone();
        copy.values = values is null ? null : [.. values];
        copy.pictures = pictures is null ? null : [.. pictures];
        return copy;
    }

    static void Put<T>(List<(string Name, T Value)> list, string name, T value)
    {
        int at = list.FindIndex(e => e.Name == name);
        if (at < 0) list.Add((name, value));
        else list[at] = (name, value);
    }
}
