/*
 * Builds houses in layers from the ground up. House sets a stone base, walls, a front of columns
 * and bays, the mouldings, the roof and two lanterns; Palace and Inn then put an Upper storey on
 * it, while Hall and Dwelling just choose sizes and colours. Fronts lie at negative z, so a
 * smaller z is nearer the viewer.
 */
using static System.MathF;
using static Pack.Maps.Colours;

namespace Pack.Maps;

/// <summary>Closed houses; their fronts face the viewer.</summary>
static class Houses
{
    static readonly Roofs.Swing swing = new(0.2f, 0.05f);
    /// <summary>
    /// Must equal the two steps in Base, 0.09 + 0.08, since walls and stairs start from it.
    /// </summary>
    const float floor = 0.17f;

    [Prop("hall", Kinds = 1, Room = 1.7f)]
    public static Shape Hall(Dice dice, int kind) => House(2.6f, 1.5f, 0.78f, RoofTeal);

    [Prop("palace", Kinds = 1, Room = 2.4f)]
    public static Shape Palace(Dice dice, int kind)
    {
        var shape = House(3.8f, 2.1f, 0.95f, RoofGold);
        Upper(shape, new(0, 1.85f, 0.1f), 2.3f, 1.0f, 0.34f, RoofGold);
        return shape;
    }

    [Prop("house", Kinds = 3, Room = 1.25f)]
    public static Shape Dwelling(Dice dice, int kind) =>
        House(1.8f, 1.2f, 0.68f, kind == 1 ? RoofSlate * 1.06f : kind == 2 ? Hex(0x6d6f86) : RoofSlate);

    /// <summary>An inn of two storeys with a balcony.</summary>
    [Prop("inn", Kinds = 2, Room = 1.5f)]
    public static Shape Inn(Dice dice, int kind)
    {
        var roof = kind == 0 ? RoofJade : RoofTeal;
        var shape = House(2.2f, 1.4f, 0.7f, roof);
        Upper(shape, new(0, 1.42f, 0.06f), 1.6f, 0.85f, 0.42f, roof);
        return shape;
    }

    static Shape House(float width, float depth, float height, Vector3 roof)
    {
        var shape = new Shape();
        float front = -depth / 2, eave = floor + height;
        // A hidden block inside the house, which keeps people out: the walls alone fill too little of their cells for that.
        shape.Box(new(0, floor, 0.05f), new(width - 0.2f, 0.25f, depth - 0.3f), WoodDark);
        Base(shape, width, depth);
        // The wall stands 0.165 behind front, which leaves room for the columns; the panels of
        // Front, centred at 0.155 and 0.02 thick, rest against it.
        shape.Box(new(0, floor, 0.04f), new(width - 0.1f, height, depth - 0.25f), Plaster);
        // Setting the lowest bit makes the number odd, so that one bay lies in the middle for the
        // door: 3.8 / 0.5 rounds to 8 and becomes 9.
        int bays = Math.Max(3, (int)Round(width / 0.5f) | 1);
        Front(shape, new(0, floor, front), width - 0.08f, height, bays);
        shape.Box(new(0, eave - 0.03f, front + 0.02f), new(width, 0.07f, 0.05f), Red);
        shape.Box(new(0, eave + 0.04f, 0), new(width + 0.06f, 0.07f, depth + 0.04f), Beam);
        for (int i = 0; i < bays * 4; i++)
            shape.Box(new(width * ((i + 0.5f) / (bays * 4) - 0.5f), eave + 0.05f, front - 0.015f),
                new(0.035f, 0.04f, 0.03f), Gold);
        shape.Box(new(0, eave + 0.11f, 0), new(width + 0.2f, 0.05f, depth + 0.2f), Gold * 0.85f);
        Roofs.House(shape, new(0, eave + 0.08f, 0), new(width / 2 + 0.3f, depth / 2 + 0.3f),
            width / 2 - depth * 0.225f, depth * 0.62f, swing, roof);
        // At one bay's width from the middle, the lanterns hang beside the door bay, close to the
        // middle of its neighbours.
        foreach (int side in (int[])[-1, 1])
            shape.Add(Lanterns.Paper(0.85f), new(side * width / bays, eave - 0.02f, front - 0.12f));
        return shape;
    }

    /// <summary>The base of a house: two steps of stone all around, and stairs in front.</summary>
    static void Base(Shape shape, float width, float depth)
    {
        shape.Box(default, new(width + 0.5f, 0.09f, depth + 0.55f), StoneDark * 1.15f, Finish.Stone);
        shape.Box(new(0, 0.09f, 0), new(width + 0.36f, 0.08f, depth + 0.4f), Stone, Finish.Deck);
        // The stairs begin at the front edge of the upper step, half of depth + 0.4 from the
        // middle.
        Joinery.Steps(shape, new(0, floor, -depth / 2 - 0.2f), 0.8f, 4);
    }

    /// <summary>The front of a house: columns with lit windows between them, and the door in the middle.</summary>
    static void Front(Shape shape, Vector3 foot, float width, float height, int bays)
    {
        float bay = width / bays;
        // One column more than there are bays, so both ends are closed.
        for (int i = 0; i <= bays; i++)
            Joinery.Column(shape, foot + new Vector3(bay * i - width / 2, 0, 0.02f), height, 0.038f);
        for (int i = 0; i < bays; i++)
        {
            // Finds the middle for an odd number of bays, which House ensures; 5 / 2 gives bay 2.
            bool door = i == bays / 2;
            var middle = foot + new Vector3(bay * (i + 0.5f) - width / 2, 0, 0.155f);
            shape.Box(middle, new(bay * 0.86f, height * (door ? 0.82f : 0.28f), 0.02f), door ? RedDark : Red * 0.9f);
            // Windows start at 0.3, just above the sill panel of 0.28, and end at 0.82 of the
            // height, level with the door panel.
            Joinery.Window(shape, middle + new Vector3(0, door ? 0.03f : height * 0.3f, -0.012f), bay * 0.78f,
                height * (door ? 0.74f : 0.52f), door);
        }
    }

    /// <summary>A smaller storey with its own roof, standing on the roof below.</summary>
    static void Upper(Shape shape, Vector3 foot, float width, float depth, float height, Vector3 roof)
    {
        // The walls go 0.25 below foot so that they sink into the sloping roof and leave no gap at
        // the front.
        shape.Box(foot - new Vector3(0, 0.25f, 0), new(width, height + 0.25f, depth), Plaster);
        int bays = Math.Max(3, (int)Round(width / 0.45f) | 1);
        float bay = width / bays, front = foot.Z - depth / 2;
        // Places are counted from x = 0, so foot.X has to be 0, as both callers have it.
        for (int i = 0; i < bays; i++)
            Joinery.Window(shape, new(bay * (i + 0.5f) - width / 2, foot.Y + height * 0.25f, front - 0.01f),
                bay * 0.74f, height * 0.6f, door: false);
        for (int i = 0; i <= bays; i++)
            shape.Box(new(bay * i - width / 2, foot.Y - 0.25f, front - 0.02f), new(0.05f, height + 0.25f, 0.05f), Red);
        Joinery.Rail(shape, new(-width / 2 - 0.1f, foot.Y, front - 0.14f),
            new(width / 2 + 0.1f, foot.Y, front - 0.14f));
        shape.Box(foot + new Vector3(0, height, 0), new(width + 0.1f, 0.08f, depth + 0.1f), Beam);
        shape.Box(foot + new Vector3(0, height + 0.08f, 0), new(width + 0.22f, 0.04f, depth + 0.22f), Gold * 0.85f);
        Roofs.House(shape, foot + new Vector3(0, height + 0.05f, 0), new(width / 2 + 0.28f, depth / 2 + 0.28f),
            width / 2 - depth * 0.225f, depth * 0.62f, swing, roof);
    }
}
