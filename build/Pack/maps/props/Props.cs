using System.Reflection;

namespace Pack.Maps;

/// <summary>Marks a method that builds a prop: its name can then stand in layouts. The dice make each variation
/// different.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class PropAttribute(string name) : Attribute
{
    public string Name => name;

    /// <summary>How many variations there are.</summary>
    public int Kinds { get; set; } = 3;

    /// <summary>Radius that scattered props keep free around it.</summary>
    public float Room { get; set; } = 0.35f;

    /// <summary>For pieces of walls and fences: rows join them end to end.</summary>
    public float Length { get; set; }

    /// <summary>Stands at the height of the ground, wherever it is placed; else on the level that people walk
    /// on.</summary>
    public bool Grows { get; set; }

    /// <summary>Lies on the water.</summary>
    public bool Floats { get; set; }

    /// <summary>Scattered ones all face the viewer, more or less.</summary>
    public bool Upright { get; set; }

    /// <summary>What moves on it in the game, where the layout places it by name, and how high above its foot.</summary>
    public Effect Effect { get; set; }
    public float EffectHeight { get; set; }
}

/// <summary>Rows of the table of shared resources.</summary>
enum Effect { None, Portal = 11, Fire, Lamp, Sparkle }

delegate Shape Builder(Dice dice, int kind);

sealed class Prop(PropAttribute about, Builder build)
{
    readonly Dictionary<int, Shape> shapes = [];

    public string Name => about.Name;

    /// <summary>The class that builds it.</summary>
    public string Class => build.Method.DeclaringType!.Name;
    public float Room => about.Room;
    public float Length => about.Length;
    public bool Grows => about.Grows;
    public bool Floats => about.Floats;
    public bool Upright => about.Upright;
    public Effect Effect => about.Effect;
    public float EffectHeight => about.EffectHeight;

    /// <summary>Built once; a map then shows it in many places.</summary>
    public Shape Shape(int kind)
    {
        kind = (int)((uint)kind % (uint)about.Kinds);
        lock (shapes)
        {
            if (!shapes.TryGetValue(kind, out var shape))
                shapes[kind] = shape = build(new Dice(kind * 31 + Name.Aggregate(7,
                    (sum, letter) => sum * 31 + letter)), kind).Measure();
            return shape;
        }
    }
}

/// <summary>All props, found by their mark.</summary>
static class Props
{
    public static readonly IReadOnlyDictionary<string, Prop> All = Assembly.GetExecutingAssembly().GetTypes()
        .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
        .Select(method => (About: method.GetCustomAttribute<PropAttribute>(), Method: method))
        .Where(found => found.About is not null)
        .ToDictionary(found => found.About!.Name, found => new Prop(found.About!,
        found.Method.CreateDelegate<Builder>()));
}
