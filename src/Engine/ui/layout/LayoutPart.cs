using System.Globalization;

namespace Engine;

/// <summary>A node as a layout describes it. The getters report a value that does not fit as a fault of its line.</summary>
sealed class LayoutPart(string name, LayoutKind kind, LayoutPart? parent, int line, LayoutFaults faults)
{
    readonly Dictionary<string, string> values = [];

    public string Name { get; } = name;
    public LayoutKind Kind { get; } = kind;
    public LayoutPart? Parent { get; } = parent;
    public int Line { get; } = line;
    public List<LayoutPart> Children { get; } = [];

    public bool Active { get; init; } = true;
    /// <summary>The text in quotes; null if there is none.</summary>
    public string? Text { get; set; }
    /// <summary>The size in units. NaN stands for "as large as the content", infinity for "all there is".</summary>
    public Vector2 Size { get; set; } = new(float.NaN);
    public Place? Place { get; set; }
    /// <summary>Components of the game, with the fields that the layout sets.</summary>
    public List<(string Class, (string Field, string Value)[] Fields)> Classes { get; } = [];

    /// <summary>Whether the node is a part of the interface, so that the flow gives it its place. A mere group is one if its parent or something in
    /// the group is.</summary>
    public bool IsFlat => Parent is { IsFlat: true }
        || (Kind is UiKind && (Kind.Name != "node" || Children.Exists(static c => c.IsFlatItself)));

    /// <summary>Whether the interface begins with this node, as no layout surrounds it.</summary>
    public bool IsTop => IsFlat && Parent is not { IsFlat: true };

    bool IsFlatItself => Kind is UiKind && (Kind.Name != "node" || Text is not null || Children.Exists(static c => c.IsFlatItself));

    public bool Has(string key) => values.ContainsKey(key);
    public void Set(string key, string value) => values[key] = value;
    public string? Get(string key) => values.GetValueOrDefault(key);
    public string Get(string key, string fallback) => values.GetValueOrDefault(key, fallback);

    public float Number(string key, float fallback)
    {
        if (!values.TryGetValue(key, out string? text)) return fallback;
        if (float.TryParse(text, CultureInfo.InvariantCulture, out float number)) return number;
        Fault($"{key}={text} is no number");
        return fallback;
    }

    public int Whole(string key, int fallback) => (int)Number(key, fallback);

    /// <summary>Reads a value of three numbers, or of one that stands for all three.</summary>
    public Vector3 Vector(string key, Vector3 fallback)
    {
        if (!values.TryGetValue(key, out string? text)) return fallback;
        if (Numbers.TryParse(text, out var n) && n.Length is 1 or 3) return n.Length == 1 ? new(n[0]) : new(n);
        Fault($"{key}={text}: one or three numbers belong here");
        return fallback;
    }

    /// <summary>Reads a colour that is written as rrggbb or rrggbbaa.</summary>
    public Color Color(string key, Color fallback)
    {
        if (!values.TryGetValue(key, out string? text)) return fallback;
        if (text.Length is 6 or 8 && text.All(char.IsAsciiHexDigit)) return Engine.Color.Hex(text);
        Fault($"{key}={text} is no colour such as f6d861");
        return fallback;
    }

    public T Choice<T>(string key, T fallback) where T : struct, Enum
    {
        if (!values.TryGetValue(key, out string? text)) return fallback;
        if (Enum.TryParse(text, ignoreCase: true, out T choice) && !char.IsAsciiDigit(text[0])) return choice;
        Fault($"{key}={text}: {string.Join(", ", Enum.GetNames<T>())} can stand here");
        return fallback;
    }

    public LayoutFaults Faults => faults;
    public void Fault(string text) => faults.Add(Line, text);
    /// <summary>Throws an exception that names all faults of the layout, if there are any.</summary>
    public void ThrowFaults() => faults.ThrowIfAny();
    public void Warn(string text) => faults.Warn(Line, text);
}

/// <summary>Where a node lies that does not take part in the flow.</summary>
/// <param name="Edge">The edge or corner of the node that lies at the same edge or corner of its parent, moved inwards by <paramref name="At"/>. If
/// this is null, <paramref name="At"/> is the node's position from its parent's centre, y up.</param>
readonly record struct Place(string? Edge, Vector3 At);

static class Numbers
{
    public static bool TryParse(string text, out float[] numbers)
    {
        string[] parts = text.Split(',');
        numbers = new float[parts.Length];
        for (int i = 0; i < parts.Length; i++)
            if (!float.TryParse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i])) return false;
        return true;
    }
}
