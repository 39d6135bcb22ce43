using static System.MathF;
using static Pack.Maps.Colours;

namespace Pack.Maps;

/// <summary>What trees and bushes are made of: bent limbs and puffs of leaves.</summary>
static class Foliage
{
    /// <summary>A leaf's colours from shade to light, its size and its shape.</summary>
    public readonly record struct Leaves(Vector3 Low, Vector3 High, float Length, float Width = 0.62f);

    /// <summary>An ellipsoid of leaves. Each leaf is shaded as part of its puff and of the whole crown, never by its own direction, which would give
    /// black speckles.</summary>
    public static void Puff(Shape shape, Dice dice, Vector3 centre, Vector3 radius, Vector3 crown, int count,
        Leaves leaves)
    {
        for (int i = 0; i < count; i++)
        {
            var way = dice.Direction();
            if (way.Y < -0.55f) way.Y = -way.Y;
            var at = centre + way * radius * dice.Between(0.82f, 1.04f);
            Vector3 ofPuff = Vector3.Normalize(way / radius), ofCrown = Vector3.Normalize(at - crown);
            var shading = Vector3.Normalize(ofPuff * 0.62f + ofCrown * 0.38f + new Vector3(0, 0.12f, 0));
            float light = Math.Clamp(0.5f + 0.42f * way.Y + 0.22f * ofCrown.Y + 0.13f * dice.Sway(), 0, 1);
            shape.Leaf(at, ofPuff + dice.Direction() * 0.55f + new Vector3(0, 0.15f, -0.35f),
                leaves.Length * dice.Between(0.75f, 1.25f), leaves.Width,
                Mix(leaves.Low, leaves.High, light) * (1 + 0.06f * dice.Sway()), shading, dice.Turn());
        }
    }

    public static List<Vector3> Limb(Dice dice, Vector3 from, Vector3 to, float bend)
    {
        var aside = dice.Direction() * new Vector3(bend, bend * 0.3f, bend);
        return [.. Enumerable.Range(0, 7).Select(i => Vector3.Lerp(from, to, i / 6f) + aside * Sin(PI * i / 6))];
    }

    /// <summary>A trunk, thicker at its foot, with streaked bark.</summary>
    public static void Trunk(Shape shape, List<Vector3> line, float radius, float tip, float foot, Vector3 bark) =>
        shape.Tube(line, part => radius * (1 - (1 - tip) * part) + foot * Pow(1 - part, 6), 8,
            (part, angle) => bark * (0.85f + 0.3f * ((int)(angle * 3 + part * 9) % 2)));

    public static void Branch(Shape shape, List<Vector3> line, float radius, Vector3 bark) =>
        shape.Tube(line, part => radius * (1 - 0.65f * part), 5, (_, _) => bark);
}
