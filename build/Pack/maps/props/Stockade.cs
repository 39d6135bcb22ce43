/*
 * Builds a wall piece of logs and a gate, with negative z as the outer side. Gate calls Tower once
 * for each side and then adds the open wings, the beam and the name board between them. The dice
 * vary log heights and wood tones, so the order of the draws decides how a given piece looks.
 */
using static System.MathF;
using static Pack.Maps.Colours;

namespace Pack.Maps;

/// <summary>The fort of robbers: a wall of pointed logs, and its gate between two watchtowers.</summary>
static class Stockade
{
    /// <summary>
    /// Tower positions, wings and beam are derived from this width. The towers stand at 0.55 + 0.3
    /// = 0.85 on either side, which leaves their inner legs just outside the opening. The name
    /// board has its own fixed width.
    /// </summary>
    const float Opening = 1.1f;

    static readonly Vector3 bark = Hex(0x6a4a38), cloth = Hex(0x3a3040);

    /// <summary>
    /// Five logs share a length of 0.5, with centres from -0.2 to 0.2. Their radius of 0.056 is
    /// more than half the spacing of 0.1, so neighbours overlap, also across the joint to the next
    /// piece. The 0.5 in the code must match Length.
    /// </summary>
    [Prop("palisade", Length = 0.5f, Room = 0.3f)]
    public static Shape Palisade(Dice dice, int kind)
    {
        const int logs = 5;
        var shape = new Shape();
        for (int i = 0; i < logs; i++)
        {
            float height = dice.Between(0.62f, 0.74f);
            shape.Spin(new((i + 0.5f) * 0.5f / logs - 0.25f, 0, 0), [(0.056f, 0), (0.052f, height), (0, height + 0.12f)], 7,
                bark * dice.Between(0.95f, 1.3f));
        }
        // Both rails run behind the logs over the full length, so they meet in a row. The upper
        // one ends at 0.55, below the shortest log's shoulder at 0.62.
        foreach (float up in (float[])[0.2f, 0.5f]) shape.Box(new(0, up, 0.06f), new(0.5f, 0.05f, 0.04f), WoodDark);
        return shape;
    }

    [Prop("stockadegate", Kinds = 1, Room = 1.2f)]
    public static Shape Gate(Dice dice, int kind)
    {
        var shape = new Shape();
        foreach (int side in (int[])[-1, 1])
        {
            Tower(shape, dice, side * (Opening / 2 + 0.3f));
            // The wings of the gate stand open.
            for (int i = 0; i < 5; i++)
                shape.Box(new(side * (Opening / 2 - 0.03f), 0, 0.1f + 0.09f * i), new(0.04f, 0.8f, 0.08f), Wood * dice.Between(0.8f, 1));
        }
        shape.Box(new(0, 1.02f, 0), new(Opening + 0.3f, 0.09f, 0.14f), bark);
        // Board, cloth and writing are layered towards the viewer, with fronts at -0.08 and -0.09
        // and the writing at -0.094. All three share the middle height 1.235.
        shape.Box(new(0, 1.1f, -0.06f), new(0.72f, 0.27f, 0.04f), bark * 0.7f);
        shape.Box(new(0, 1.125f, -0.075f), new(0.66f, 0.22f, 0.03f), cloth);
        Writing.Add(shape, "黑风寨", new(0, 1.235f, -0.094f), new(0.2f, 0, 0), 0.19f, Gold);
        return shape;
    }

    /// <summary>A watchtower: four legs, a railed platform and a pointed roof, with a black flag on it.</summary>
    static void Tower(Shape shape, Dice dice, float x)
    {
        const float half = 0.25f, floor = 0.95f, eave = 1.5f;
        foreach (int aside in (int[])[-1, 1])
            foreach (int deep in (int[])[-1, 1])
                shape.Box(new(x + aside * half, 0, deep * half), new(0.08f, eave, 0.08f), bark * 1.1f);
        // Six logs of radius 0.05 stand 0.1 apart from one front leg to the other, so they just
        // touch and close the front below the platform.
        for (int i = 0; i < 6; i++)
            shape.Spin(new(x - half + 0.1f * i, 0, -half), [(0.05f, 0), (0.05f, floor)], 6, bark * dice.Between(1, 1.35f));
        shape.Box(new(x, floor, 0), new(0.68f, 0.06f, 0.68f), Wood);
        shape.Box(new(x, floor + 0.2f, -0.3f), new(0.66f, 0.04f, 0.04f), Wood * 1.2f);
        foreach (int aside in (int[])[-1, 1]) shape.Box(new(x + aside * 0.3f, floor + 0.2f, 0), new(0.04f, 0.04f, 0.6f), Wood * 1.2f);
        // A spin of four sides makes a pyramid, and the turn of PI / 4 lines its flat sides up
        // with the platform. Corners at 0.54 put the eaves about 0.38 out, past the platform's
        // edge at 0.34.
        shape.Spin(new(x, eave, 0), [(0.54f, 0), (0.5f, 0.03f), (0.06f, 0.4f), (0, 0.42f)], 4, Hex(0x8a6a48), turn: PI / 4);
        shape.Box(new(x, eave + 0.4f, 0), new(0.025f, 0.42f, 0.025f), WoodDark);
        // The edge at the pole is 0.24 high and the free edge 0.12, so the flag tapers as it
        // flies.
        shape.Quad(new(x, eave + 0.56f, -0.01f), new(x + 0.3f, eave + 0.62f, -0.01f), new(x + 0.3f, eave + 0.74f, -0.01f),
            new(x, eave + 0.8f, -0.01f), cloth, Finish.Matte, -Vector3.UnitZ);
    }
}
