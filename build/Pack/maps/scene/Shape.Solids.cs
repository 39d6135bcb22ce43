/*
 * Appends simple solids to the shape's lists of vertices, corners and finishes. Each one adds its
 * points in a fixed order and then joins them by index, so nothing else may add points in between.
 * Tubes and spun bodies lay down rings and leave the joining to Skin; neither closes its ends
 * unless the radius falls to 0. Normals are stored as computed or passed in, and the extent is not
 * updated, so Measure has to run after the last solid.
 */
using static System.MathF;

namespace Pack.Maps;

/// <summary>The building blocks of props.</summary>
sealed partial class Shape
{
    /// <summary>A box by the centre of its bottom face; taper scales its top.</summary>
    public void Box(Vector3 foot, Vector3 size, Vector3 colour, Finish finish = Finish.Matte, float turn = 0,
        float taper = 1)
    {
        // The same sense of turning as in Placement: a quarter turn takes +x to -z, towards the
        // viewer.
        float cos = Cos(turn), sin = Sin(turn);
        Vector3 Corner(int x, int y, int z)
        {
            // x and z are -1 or 1 and y is 0 or 1, so taper narrows only the top corners.
            float narrow = y == 1 ? taper : 1, dx = x * size.X / 2 * narrow, dz = z * size.Z / 2 * narrow;
            return foot + new Vector3(dx * cos + dz * sin, y * size.Y, -dx * sin + dz * cos);
        }
        var centre = foot + new Vector3(0, size.Y / 2, 0);
        void Side(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Finish made)
        {
            var normal = Vector3.Normalize(Vector3.Cross(b - a, c - a));
            // The normal is flipped if it points towards the middle of the box, so the order of
            // the corners does not affect the light.
            Quad(a, b, c, d, colour, made, Vector3.Dot(normal, (a + c) / 2 - centre) < 0 ? -normal : normal);
        }
        // Only the top of a deck is walked on; its sides are plain stone.
        var sides = finish == Finish.Deck ? Finish.Stone : finish;
        // Four walls and a top. There is no bottom face, so a raised box is open from below.
        Side(Corner(-1, 0, -1), Corner(1, 0, -1), Corner(1, 1, -1), Corner(-1, 1, -1), sides);
        Side(Corner(1, 0, -1), Corner(1, 0, 1), Corner(1, 1, 1), Corner(1, 1, -1), sides);
        Side(Corner(1, 0, 1), Corner(-1, 0, 1), Corner(-1, 1, 1), Corner(1, 1, 1), sides);
        Side(Corner(-1, 0, 1), Corner(-1, 0, -1), Corner(-1, 1, -1), Corner(-1, 1, 1), sides);
        Side(Corner(-1, 1, -1), Corner(1, 1, -1), Corner(1, 1, 1), Corner(-1, 1, 1), finish);
    }

    /// <summary>A round limb along a line; thickness and colour may change from its start (0) to its end (1).</summary>
    public void Tube(IReadOnlyList<Vector3> line, Func<float, float> radius, int sides, Func<float, float,
        Vector3> colour, Finish finish = Finish.Matte)
    {
        // The line needs at least two points, and neighbours must differ: otherwise the direction,
        // or part's division by rings - 1, has no valid result.
        int first = Vertices.Count, rings = line.Count;
        var across = Vector3.UnitZ;
        for (int i = 0; i < rings; i++)
        {
            // The direction at a point runs from its predecessor to its successor; at the ends,
            // where one is missing, the point itself stands in.
            var along = Vector3.Normalize(line[Math.Min(i + 1, rings - 1)] - line[Math.Max(i - 1, 0)]);
            // A cross product with a nearly parallel vector is unreliable, so another axis takes
            // over. The snowman's nose, with a z share of about 0.96, needs this.
            if (Abs(Vector3.Dot(along, across)) > 0.95f) across = Vector3.UnitX;
            var x = Vector3.Normalize(Vector3.Cross(across, along));
            // Each ring hands its y on as the next ring's across, which keeps the rings from
            // twisting against each other along a bend.
            var y = across = Vector3.Cross(along, x);
            float part = i / (float)(rings - 1), thick = radius(part);
            // The last point repeats the first at a full turn, so Skin needs no wrap-around and
            // colour can tell angle 0 from Tau.
            for (int j = 0; j <= sides; j++)
            {
                float angle = Tau * j / sides;
                var outward = x * Cos(angle) + y * Sin(angle);
                Point(line[i] + outward * thick, outward, colour(part, angle));
            }
        }
        Skin(first, rings, sides, finish);
    }

    /// <summary>A turned body: a profile of radius and height, spun around its axis. Few sides make a prism.</summary>
    public void Spin(Vector3 foot, (float Radius, float Height)[] profile, int sides, Vector3 colour,
        Finish finish = Finish.Matte, float turn = 0)
    {
        int first = Vertices.Count;
        for (int i = 0; i < profile.Length; i++)
        {
            var (below, above) = (profile[Math.Max(i - 1, 0)], profile[Math.Min(i + 1, profile.Length - 1)]);
            // The profile's direction turned by a right angle. It points outwards if the profile
            // runs upwards: from (r, 0) to (r, 1) it gives (1, 0). A profile listed from top to
            // bottom would be lit from inside.
            var slope = new Vector2(above.Height - below.Height, below.Radius - above.Radius);
            // The small addend avoids a division by zero where both neighbours are the same point.
            slope /= slope.Length() + 1e-6f;
            for (int j = 0; j <= sides; j++)
            {
                float angle = turn + Tau * j / sides, cos = Cos(angle), sin = Sin(angle);
                Point(foot + new Vector3(profile[i].Radius * cos, profile[i].Height, profile[i].Radius * sin),
                    new(slope.X * cos, slope.Y, slope.X * sin), colour);
            }
        }
        Skin(first, profile.Length, sides, finish);
    }

    /// <summary>A flat round plate.</summary>
    public void Plate(Vector3 centre, Vector3 facing, float radius, Vector3 colour, Finish finish = Finish.Matte)
    {
        const int sides = 20;
        // Any axis that is not nearly parallel to facing will do to find two directions in the
        // plate. Facing must have length 1, since v and the stored normals take their length from
        // it.
        var u = Vector3.Normalize(Vector3.Cross(Abs(facing.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX, facing));
        var v = Vector3.Cross(facing, u);
        int first = Point(centre, facing, colour);
        for (int i = 0; i <= sides; i++)
            Point(centre + (u * Cos(Tau * i / sides) + v * Sin(Tau * i / sides)) * radius, facing, colour);
        // The rim has 21 points, the last on top of the first, so the twentieth triangle closes
        // the circle.
        for (int i = 1; i <= sides; i++) Triangle(first, first + i, first + i + 1, finish);
    }

    /// <summary>A small diamond. It is lit as if it faced along `shading`: leaves of one tree then read as one
    /// crown.</summary>
    public void Leaf(Vector3 at, Vector3 facing, float length, float width, Vector3 colour, Vector3 shading,
        float roll, Finish finish = Finish.Leaf)
    {
        facing = Vector3.Normalize(facing);
        var u = Vector3.Normalize(Vector3.Cross(Abs(facing.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX, facing));
        var v = Vector3.Cross(facing, u);
        // Length counts from the middle to a tip, and width is a share of it: 0.05 and 0.36 give a
        // leaf 0.1 long and 0.036 wide. Roll 0 lays it level; PI / 2 points it up the slope.
        var along = (u * Cos(roll) + v * Sin(roll)) * length;
        var across = (v * Cos(roll) - u * Sin(roll)) * (length * width);
        // The points go round the diamond, so that both triangles share its long diagonal.
        int first = Point(at - along, shading, colour);
        Point(at + across, shading, colour);
        Point(at + along, shading, colour);
        Point(at - across, shading, colour);
        Triangle(first, first + 1, first + 2, finish);
        Triangle(first, first + 2, first + 3, finish);
    }

    /// <summary>Joins rings of points, each of sides + 1 points.</summary>
    void Skin(int first, int rings, int sides, Finish finish)
    {
        for (int i = 0; i + 1 < rings; i++)
            for (int j = 0; j < sides; j++)
            {
                // With four sides a ring has five points: for first = 0, i = 1 and j = 3, a is 8
                // and above is 13, which gives the triangles 8, 9, 14 and 8, 14, 13.
                int a = first + i * (sides + 1) + j, above = a + sides + 1;
                Triangle(a, a + 1, above + 1, finish);
                Triangle(a, above + 1, above, finish);
            }
    }
}
