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

    /// <summary>The radius around this prop that scattered props keep free.</summary>
    public float Room { get; set; } = 0.35f;

    /// <summary>The length of a piece of a wall or fence. Rows join such pieces end to end.</summary>
    public float Length { get; set; }

    /// <summary>True if the prop stands at the height of the ground wherever it is placed. Other props stand on the level on which people
    /// walk.</summary>
    public bool Grows { get; set; }

    /// <summary>True if the prop lies on the water.</summary>
    public bool Floats { get; set; }

    /// <summary>True if the prop more or less faces the viewer, also where many are scattered.</summary>
    public bool Upright { get; set; }

    /// <summary>The effect that the game plays on the prop, if a layout places the prop by name, and how high above the prop's foot.</summary>
    public Effect Effect { get; set; }
    public float EffectHeight { get; set; }
}

/// <summary>The effects that a prop can have. Their numbers are rows of the table of shared resources.</summary>
enum Effect { None, Portal = 11, Fire, Lamp, Sparkle }

delegate Shape Builder(Dice dice, int kind);

sealed class Prop(PropAttribute about, Builder build)
{
    readonly Dictionary<int, Shape> shapes = [];

    public string Name => about.Name;

    /// <summary>The class that builds the prop.</summary>
    public string Class => build.Method.DeclaringType!.Name;
    public float Room => about.Room;
    public float Length => about.Length;
    public bool Grows => about.Grows;
    public bool Floats => about.Floats;
    public bool Upright => about.Upright;
    public Effect Effect => about.Effect;
    public float EffectHeight => about.EffectHeight;

    /// <summary>The shape of one variation. It is built only once, even if a map shows it in many places.</summary>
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

/// <summary>All props, found by their <see cref="PropAttribute"/>.</summary>
static class Props
{
    public static readonly IReadOnlyDictionary<string, Prop> All = Assembly.GetExecutingAssembly().GetTypes()
        .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
        .Select(method => (About: method.GetCustomAttribute<PropAttribute>(), Method: method))
        .Where(found => found.About is not null)
        .ToDictionary(found => found.About!.Name, found => new Prop(found.About!,
        found.Method.CreateDelegate<Builder>()));
}
