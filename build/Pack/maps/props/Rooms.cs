using static Pack.Maps.Colours;

namespace Pack.Maps;

/// <summary>The inside of a house, without its roof and its front.</summary>
static class Rooms
{
    const float wide = 6, deep = 6, high = 1.35f, floor = 0.05f;
    const int bays = 7;

    /// <summary>A room. Kind 0 is of pale wood, kind 1 of red lacquer. A sill all around keeps people inside.</summary>
    [Prop("room", Kinds = 2, Room = 3)]
    public static Shape Room(Dice dice, int kind)
    {
        var (boards, timber, rug) = kind == 0 ? (Hex(0xd0a872), Wood, Hex(0x6c9c88)) : (Hex(0x9a6648), Red, Hex(0xb04a44));
        var shape = new Shape();
        Boards(shape, dice, boards);
        Rug(shape, rug);
        shape.Box(new(0, 0, -deep / 2), new(wide + 0.4f, 0.17f, 0.8f), Stone, Finish.Stone);
        foreach (int side in (int[])[-1, 1])
        {
            shape.Box(new(side * wide / 2, 0, 0), new(0.5f, 0.2f, deep), Stone, Finish.Stone);
            Joinery.Rail(shape, new(side * 0.6f, 0.17f, -deep / 2), new(side * wide / 2, 0.17f, -deep / 2));
            for (int i = 0; i < 4; i++) Joinery.Column(shape, new(side * wide / 2, 0.2f, deep * (i / 4f - 0.5f)), 0.3f, 0.06f);
        }
        BackWall(shape, timber, kind == 0 ? RoofSlate : RoofTeal);
        return shape;
    }

    /// <summary>The boards of the floor. Their ends never meet those of the next row.</summary>
    static void Boards(Shape shape, Dice dice, Vector3 colour)
    {
        const float across = 0.2f, gap = 0.004f;
        float[] lengths = [0.9f, 1.3f, 0.7f, 1.1f];
        int row = 0;
        for (float z = -deep / 2 + across / 2; z < deep / 2; z += across, row++)
            for (float x = -wide / 2, length; x < wide / 2 - 0.01f; x += length)
            {
                length = MathF.Min(x == -wide / 2 ? lengths[row % 4] : 1.2f, wide / 2 - x);
                shape.Box(new(x + length / 2, 0, z), new(length, floor, across - gap), colour * dice.Between(0.9f, 1.06f), Finish.Deck);
            }
    }

    /// <summary>A rug with a border and a pattern of lozenges.</summary>
    static void Rug(Shape shape, Vector3 colour)
    {
        const float z = 0.3f;
        shape.Box(new(0, floor, z), new(2.3f, 0.006f, 2.5f), Gold * 0.9f, Finish.Deck);
        shape.Box(new(0, floor, z), new(2.2f, 0.009f, 2.4f), colour * 0.72f, Finish.Deck);
        shape.Box(new(0, floor, z), new(1.96f, 0.012f, 2.16f), Gold * 0.9f, Finish.Deck);
        shape.Box(new(0, floor, z), new(1.9f, 0.015f, 2.1f), colour, Finish.Deck);
        foreach (float x in (float[])[-0.56f, 0, 0.56f])
        {
            float size = x == 0 ? 0.56f : 0.3f;
            shape.Box(new(x, floor, z), new(size, 0.018f, size), Gold * 0.9f, Finish.Deck, turn: MathF.PI / 4);
            shape.Box(new(x, floor, z), new(size - 0.06f, 0.021f, size - 0.06f), colour * 0.72f, Finish.Deck, turn: MathF.PI / 4);
        }
    }

    static void BackWall(Shape shape, Vector3 timber, Vector3 tiles)
    {
        const float front = deep / 2 - 0.02f, bay = wide / bays;
        // A hidden block behind the wall, which keeps people out: the faces of a wall alone fill too little of their cells for that.
        shape.Box(new(0, 0, deep / 2 + 0.4f), new(wide + 0.38f, 0.25f, 0.78f), WoodDark);
        shape.Box(new(0, 0, deep / 2 + 0.4f), new(wide + 0.4f, high, 0.8f), Plaster);
        shape.Box(new(0, 0, front), new(wide, 0.28f, 0.04f), timber * 0.9f);
        shape.Box(new(0, high - 0.12f, front), new(wide + 0.4f, 0.12f, 0.08f), timber);
        for (int i = 0; i <= bays; i++) shape.Box(new(bay * i - wide / 2, 0, front - 0.02f), new(0.09f, high, 0.09f), timber);
        foreach (int i in (int[])[0, 3, 6]) Joinery.Window(shape, new(bay * (i + 0.5f) - wide / 2, 0.42f, front - 0.01f), bay * 0.7f, 0.62f, door: false);
        foreach (int i in (int[])[1, 3, 4, 6]) shape.Add(Lanterns.Paper(0.9f), new(bay * i - wide / 2, high - 0.14f, front - 0.16f));
        Roofs.House(shape, new(0, high, deep / 2 + 0.55f), new(wide / 2 + 0.45f, 0.65f), wide / 2, 0.45f, new(0.2f, 0.05f), tiles);
    }
}
