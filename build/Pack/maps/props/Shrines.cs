using static Pack.Maps.Colours;

namespace Pack.Maps;

/// <summary>Small places of worship by the way.</summary>
static class Shrines
{
    /// <summary>A tablet under a little roof, at the head of stone steps between two lamps. The whole shrine stands behind the point where it is
    /// placed.</summary>
    [Prop("wayshrine", Kinds = 1, Room = 0.25f)]
    public static Shape WayShrine(Dice dice, int kind)
    {
        const float middle = 0.36f, floor = 0.15f, eave = 0.78f;
        var shape = new Shape();
        for (int i = 0; i < 3; i++) shape.Box(new(0, 0, 0.02f + 0.06f * i), new(0.4f, 0.05f * (i + 1), 0.07f), Stone * (1 + 0.03f * i), Finish.Stone);
        shape.Box(new(0, 0, middle), new(0.92f, floor, 0.42f), StoneDark * 1.2f, Finish.Stone);
        shape.Box(new(0, floor, middle + 0.16f), new(0.72f, eave - floor, 0.06f), Plaster * 0.85f);
        foreach (float x in (float[])[-0.36f, 0.36f])
            foreach (float z in (float[])[-0.16f, 0.16f]) Joinery.Column(shape, new(x, floor, middle + z), eave - floor, 0.035f);
        shape.Box(new(0, floor, middle), new(0.26f, 0.4f, 0.07f), Stone * 1.05f, Finish.Stone);
        Writing.Add(shape, "山神", new(0, floor + 0.22f, middle - 0.045f), new(0, -0.15f, 0), 0.15f, Red);
        shape.Box(new(0, eave - 0.06f, middle), new(0.84f, 0.06f, 0.42f), RedDark);
        Roofs.House(shape, new(0, eave, middle), new(0.56f, 0.36f), 0.36f, 0.3f, new(0.1f, 0.03f), RoofTeal);
        foreach (float x in (float[])[-0.62f, 0.62f]) shape.Add(Lanterns.StoneLamp(dice, 0), new(x, 0, 0.18f));
        return shape;
    }
}
