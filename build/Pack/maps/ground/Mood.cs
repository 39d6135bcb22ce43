using static Pack.Maps.Colours;

namespace Pack.Maps;

/// <summary>Light and ground colours of a map. Shadows shift to violet and light to gold: never to grey or
/// black.</summary>
sealed record Mood
{
    public Vector3 Sun { get; init; } = new(1.13f, 1.06f, 0.90f);
    public Vector3 Shade { get; init; } = new(0.60f, 0.66f, 0.86f);
    public Vector3 Deep { get; init; } = new(0.40f, 0.36f, 0.52f);

    /// <summary>How much lamps add to their surroundings.</summary>
    public float Lamps { get; init; } = 0.2f;

    /// <summary>The colours of the open ground, from its hollows to its tips.</summary>
    public Vector3[] Ground { get; init; } = [Hex(0x5b9455), Hex(0x78a84e), Hex(0x93b957), Hex(0xb4c968)];

    /// <summary>How much of the open ground is cracked rock.</summary>
    public float Cracks { get; init; }

    /// <summary>How strongly the wind has heaped the open ground into dunes, and how strongly it has rippled them.</summary>
    public float Dunes { get; init; }
    public float Ripples { get; init; }

    /// <summary>True if snow lies on everything that faces up, and the water is frozen.</summary>
    public bool Winter { get; init; }
    public Vector3 Earth { get; init; } = Hex(0xd9b886);
    public Vector3 EarthDark { get; init; } = Hex(0xb8905f);
    public Vector3 Paving { get; init; } = Hex(0xcdc8c0);
    public Vector3 PavingDark { get; init; } = Hex(0x9f9a9c);
    public Vector3 Rock { get; init; } = Hex(0xb3a59b);
    public Vector3 RockDark { get; init; } = Hex(0x84767c);

    /// <summary>The colours of the water, from the shore to the deep.</summary>
    public Vector3[] Water { get; init; } = [Hex(0x9fe0cf), Hex(0x4fb7b8), Hex(0x2a86a0)];
    public float CliffHeight { get; init; } = 0.95f;

    /// <summary>True for caves, where the rock between the viewer and a hall is cut low, so that it hides nobody.</summary>
    public bool Cutaway { get; init; }

    /// <summary>The colour of rock far from its edge. Without one, the open ground goes on there.</summary>
    public Vector3? Depths { get; init; }

    /// <summary>The prop that lines cliffs.</summary>
    public string CliffProp { get; init; } = "crag";

    public static readonly Mood Day = new();

    public static readonly Mood Forest = new()
    {
        Sun = new(1.12f, 1.08f, 0.82f),
        Shade = new(0.50f, 0.64f, 0.74f),
        Deep = new(0.30f, 0.36f, 0.46f),
        Ground = [Hex(0x4a8350), Hex(0x62964c), Hex(0x80a850), Hex(0xa6bc5a)],
        Earth = Hex(0xcfae7e),
        EarthDark = Hex(0xa07c54),
    };

    public static readonly Mood Cave = new()
    {
        Sun = new(0.62f, 0.68f, 0.86f),
        Shade = new(0.34f, 0.36f, 0.58f),
        Deep = new(0.16f, 0.14f, 0.30f),
        Lamps = 1.1f,
        Ground = [Hex(0x6c6680), Hex(0x7f7890), Hex(0x92899c), Hex(0xa59cab)],
        Cracks = 1,
        Earth = Hex(0xb9a9a6),
        EarthDark = Hex(0x8d7f8c),
        Paving = Hex(0xb6b2c0),
        PavingDark = Hex(0x86809a),
        Rock = Hex(0x8b8298),
        RockDark = Hex(0x5a5272),
        Water = [Hex(0x7fe6e0), Hex(0x35a9c4), Hex(0x1f5f9a)],
        CliffHeight = 1.25f,
        Cutaway = true,
        Depths = Hex(0x2b2446),
        CliffProp = "cavewall",
    };

    public static readonly Mood Dusk = new()
    {
        Sun = new(1.16f, 1.00f, 0.82f),
        Shade = new(0.56f, 0.56f, 0.86f),
        Deep = new(0.36f, 0.30f, 0.52f),
        Lamps = 0.35f,
        Ground = [Hex(0x6f8f50), Hex(0x8da452), Hex(0xaab45a), Hex(0xc9c26a)],
    };

    public static readonly Mood Mist = new()
    {
        Sun = new(1.06f, 1.10f, 0.98f),
        Shade = new(0.56f, 0.74f, 0.82f),
        Deep = new(0.34f, 0.48f, 0.56f),
        Ground = [Hex(0x4c9272), Hex(0x66a670), Hex(0x84b674), Hex(0xaccb86)],
        Earth = Hex(0xdcc0a0),
        EarthDark = Hex(0xbc9c7c),
        Paving = Hex(0xc3ccc4),
        PavingDark = Hex(0x8c9c9a),
        Water = [Hex(0xa6e8d2), Hex(0x4cbfae), Hex(0x23909a)],
        CliffHeight = 1.15f,
    };

    public static readonly Mood Autumn = new()
    {
        Sun = new(1.15f, 1.03f, 0.86f),
        Shade = new(0.64f, 0.60f, 0.82f),
        Deep = new(0.42f, 0.32f, 0.50f),
        Lamps = 0.3f,
        Ground = [Hex(0x66885a), Hex(0x88985a), Hex(0xaaa462), Hex(0xc8b478)],
        Earth = Hex(0xdcc09c),
        EarthDark = Hex(0xb8946e),
        Water = [Hex(0x9cd8d4), Hex(0x4aa4bc), Hex(0x2c6ea4)],
        CliffHeight = 1.2f,
        CliffProp = "ochrecrag",
    };

    public static readonly Mood Snow = new()
    {
        Sun = new(1.05f, 1.02f, 0.99f),
        Shade = new(0.64f, 0.72f, 0.94f),
        Deep = new(0.42f, 0.46f, 0.72f),
        Lamps = 0.4f,
        Ground = [Hex(0xbfcde8), Hex(0xd2ddf0), Hex(0xe2e9f6), Hex(0xf2f4fa)],
        Dunes = 0.6f,
        Winter = true,
        Earth = Hex(0xbcbfd4),
        EarthDark = Hex(0xa2aac8),
        Paving = Hex(0xb9c0d2),
        PavingDark = Hex(0x8890ac),
        Rock = Hex(0x9aa2bc),
        RockDark = Hex(0x687092),
        Water = [Hex(0xc4ecf4), Hex(0x84cce8), Hex(0x4c9cd4)],
        CliffHeight = 1.15f,
        CliffProp = "frostcrag",
    };

    public static readonly Mood Desert = new()
    {
        Sun = new(1.10f, 1.03f, 0.92f),
        Shade = new(0.68f, 0.60f, 0.80f),
        Deep = new(0.46f, 0.34f, 0.52f),
        Ground = [Hex(0xcf9c62), Hex(0xdaac6e), Hex(0xe2ba7c), Hex(0xeac890)],
        Dunes = 1,
        Ripples = 1,
        Earth = Hex(0xcda67e),
        EarthDark = Hex(0xb88a60),
        Paving = Hex(0xdcc4a4),
        PavingDark = Hex(0xac8870),
        Rock = Hex(0xd09a6c),
        RockDark = Hex(0xa06450),
        Water = [Hex(0x9ce8d4), Hex(0x3cc0c4), Hex(0x1c8cb0)],
        CliffHeight = 1.05f,
        CliffProp = "sandcrag",
    };

    public static readonly IReadOnlyDictionary<string, Mood> All = new Dictionary<string, Mood>
    {
        ["day"] = Day,
        ["forest"] = Forest,
        ["cave"] = Cave,
        ["dusk"] = Dusk,
        ["mist"] = Mist,
        ["autumn"] = Autumn,
        ["snow"] = Snow,
        ["desert"] = Desert,
    };
}
