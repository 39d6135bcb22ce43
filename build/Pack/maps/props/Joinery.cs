using static System.MathF;
using static Pack.Maps.Colours;

namespace Pack.Maps;

/// <summary>Columns, painted beams and lattices that houses, gates and pavilions share.</summary>
static class Joinery
{
    public static void Column(Shape shape, Vector3 foot, float height, float radius = 0.04f)
    {
        shape.Spin(foot, [(radius * 1.7f, 0), (radius * 1.7f, 0.03f), (radius * 1.2f, 0.05f)], 10, Stone, Finish.Stone);
        shape.Spin(foot, [(radius, 0.05f), (radius * 0.92f, height)], 10, Red);
    }

    /// <summary>A red beam, a teal one with golden blocks, and a golden moulding, from one column's head to the
    /// next.</summary>
    public static void Beams(Shape shape, Vector3 from, Vector3 to)
    {
        var middle = (from + to) / 2;
        float length = (to - from).Length(), turn = Atan2(from.Z - to.Z, to.X - from.X);
        void Bar(float up, float longer, float high, float deep, Vector3 colour) =>
            shape.Box(middle + new Vector3(0, up, 0), new(length + longer, high, deep), colour, Finish.Matte, turn);
        Bar(0.02f, 0.1f, 0.07f, 0.05f, Red);
        Bar(0.09f, 0.12f, 0.06f, 0.07f, Beam);
        Bar(0.15f, 0.2f, 0.035f, 0.12f, Gold * 0.9f);
        int blocks = Math.Max(2, (int)Round(length * 5));
        for (int i = 0; i < blocks; i++)
            shape.Box(Vector3.Lerp(from, to, (i + 0.5f) / blocks) + new Vector3(0, 0.1f, 0),
                new(0.04f, 0.035f, 0.085f), Gold, Finish.Matte, turn);
    }

    /// <summary>A low rail with thin posts.</summary>
    public static void Rail(Shape shape, Vector3 from, Vector3 to)
    {
        float length = (to - from).Length(), turn = Atan2(from.Z - to.Z, to.X - from.X);
        shape.Box((from + to) / 2 + new Vector3(0, 0.15f, 0), new(length, 0.035f, 0.07f), Red, Finish.Matte, turn);
        int posts = Math.Max(2, (int)Round(length * 9));
        for (int i = 0; i < posts; i++)
            shape.Box(Vector3.Lerp(from, to, (i + 0.5f) / posts), new(0.018f, 0.16f, 0.02f), RedDark, Finish.Matte,
                turn);
    }

    /// <summary>A window that glows, or a closed door, behind a lattice; it faces the viewer.</summary>
    public static void Window(Shape shape, Vector3 foot, float width, float height, bool door)
    {
        shape.Box(foot, new(width, height, 0.012f), door ? Hex(0xa8442e) : Colours.Window * 0.96f,
            door ? Finish.Matte : Finish.Glow);
        int upright = door ? 2 : 4;
        for (int i = 0; i <= upright; i++)
            shape.Box(foot + new Vector3(width * (i / (float)upright - 0.5f), 0, -0.01f), new(0.014f, height, 0.012f),
                RedDark * 0.85f);
        for (int i = 0; i <= 4; i++)
            shape.Box(foot + new Vector3(0, (height - 0.012f) * i / 4, -0.01f), new(width, 0.013f, 0.012f),
                RedDark * 0.85f);
    }

    /// <summary>Steps that come down towards the viewer from the front edge of a floor.</summary>
    public static void Steps(Shape shape, Vector3 top, float width, int count)
    {
        float rise = top.Y / (count + 1);
        for (int i = 1; i <= count; i++)
            shape.Box(new(top.X, 0, top.Z - 0.09f * (i - 0.5f)), new(width, top.Y - rise * i, 0.09f), Stone * 1.05f,
                Finish.Deck);
        foreach (int side in (int[])[-1, 1])
            shape.Box(new(top.X + side * (width / 2 + 0.035f), 0, top.Z - 0.045f * count),
                new(0.07f, top.Y + 0.02f, 0.09f * count + 0.02f), Stone * 1.08f, Finish.Stone);
    }
}
