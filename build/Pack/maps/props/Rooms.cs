using static Pack.Maps.Colours;

namespace Pack.Maps;

/// <summary>The inside of a house, without its roof and its front.</summary>
static class Rooms
{
    const float wide = 6, deep = 6, high = 1.35f, floor = 0.05f;
    const int bays = 7;

    /// <summary>Kind 0 is of pale wood, 1 of red lacquer. A sill all around keeps people inside.</summary>
    [Prop("room", Kinds = 2, Room = 3)]
    public static Shape Room(Dice dice, int kind)
    {
        var (boards, timber, rug) = kind == 0 ? (Hex(0xd0a872), Wood, Hex(0x6c9c88)) : (Hex(0x9a6648), Red, Hex(0xb04a44));
        var shape = new Shape();
        for (float z = -deep / 2; z < deep / 2; z += 0.25f)
            for (int i = 0; i < 4; i++)
                shape.Box(new(wide * (i - 1.5f) / 4, 0, z + 0.125f), new(wide / 4 - 0.01f, floor, 0.24f), boards * dice.Between(0.92f, 1.06f), Finish.Deck);
        shape.Box(new(0, floor, 0.3f), new(2.3f, 0.006f, 2.5f), Gold * 0.9f, Finish.Deck);
        shape.Box(new(0, floor, 0.3f), new(2.14f, 0.012f, 2.26f), rug, Finish.Deck);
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

    static void BackWall(Shape shape, Vector3 timber, Vector3 tiles)
    {
        const float front = deep / 2 - 0.02f, bay = wide / bays;
        // Nobody sees this block. The faces of a wall alone fill too little of their cells to keep people out.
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
