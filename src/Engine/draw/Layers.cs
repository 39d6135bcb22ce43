namespace Engine;

/// <summary>Names of the layers, of which a node has one and a camera shows several.</summary>
public static class Layers
{
    /// <summary>The names of all layers, at most 32. A node's <see cref="Node.Layer"/> is an index into this list.</summary>
    public static string[] Names { get; set; } = [];

    /// <summary>The index of the layer of this name; 0 for an unknown name.</summary>
    public static int Of(string name)
    {
        int index = Array.IndexOf(Names, name);
        if (index < 0) Log.Missing($"no layer \"{name}\"");
        return Math.Max(index, 0);
    }

    public static int Mask(params ReadOnlySpan<string> names)
    {
        int mask = 0;
        foreach (string name in names)
            if (Array.IndexOf(Names, name) is >= 0 and int index) mask |= 1 << index;
            else Log.Missing($"no layer \"{name}\"");
        return mask;
    }
}
