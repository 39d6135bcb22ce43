/*
 * Builds crabs, scorpions and beetles from lumps and horns placed on a beast's skeleton. Grow
 * makes one Shelled, lets the look choose a body and then separately a pair of jaws or a forked
 * horn, and returns the form they have all added to. Places go through At and extents through
 * Size, which turn thicknesses of the body into real lengths, so one set of numbers fits thick and
 * thin beasts. Claw and Legs are shared by the bodies and tie their pieces to the leg bones, which
 * makes them move.
 */
using static System.MathF;
using static Pack.Figures.Features;

namespace Pack.Figures;

/// <summary>Crabs, scorpions and beetles, on the skeleton of a beast. They are measured in thicknesses of the body.</summary>
sealed class Shelled(BeastShape shape)
{
    readonly Form form = new();
    readonly float r = shape.Thick;

    public static Form Grow(Source look, BeastShape shape)
    {
        var body = new Shelled(shape);
        look.Choose("shape", ("crab", body.Crab), ("scorpion", body.Scorpion), ("beetle", body.Beetle));
        look.Choose("horns", ("fork", body.ForkedHorn), ("jaws", body.Jaws));
        return body.form;
    }

    /// <summary>A place on the body, measured from its middle: right, up, forward.</summary>
    Vector3 At(float x, float y, float z) => new(x * r, shape.Leg + y * r, z * r);
    /// <summary>
    /// Scales only, without the height of the legs that At adds. Use it for half sizes and for
    /// offsets from a place that is already known.
    /// </summary>
    Vector3 Size(float x, float y, float z) => new Vector3(x, y, z) * r;

    void Crab()
    {
        form.Lump(At(0, 0.2f, 0), Size(1.65f, 0.85f, 1.2f), Swatch.Main, Bone.Spine1, 12);
        form.Lump(At(0, -0.15f, 0.15f), Size(1.4f, 0.6f, 1.12f), Swatch.Inner, Bone.Spine1, 10);
        form.Eyes(At(0.48f, 1.25f, 0.95f), r * 0.27f, fierce: false, Bone.Spine1);
        foreach (int side in Sides)
        {
            // The stalk ends at height 1.2, just under the middle of the eye at 1.25.
            form.Horn(At(side * 0.4f, 0.6f, 0.7f), At(side * 0.45f, 0.9f, 0.8f), At(side * 0.48f, 1.2f, 0.85f), r * 0.13f,
                Swatch.Inner, Bone.Spine1, 0.8f);
            for (int i = 0; i < 3; i++)
                form.Horn(At(side * 1.3f, 0.5f, 0.3f - 0.4f * i), At(side * 1.6f, 0.7f, 0.3f - 0.5f * i),
                    At(side * 1.85f, 1, 0.3f - 0.6f * i),
                    r * 0.18f, Swatch.Trim, Bone.Spine1);
            // The right claw is larger than the left, 0.72 against 0.52.
            Claw(side, At(side * 1.9f, 0.45f, 1.5f), side > 0 ? 0.72f : 0.52f);
        }
        Legs(1.3f, -0.3f);
    }

    void Scorpion()
    {
        // Four segments run from front to back, 0.65 apart and 0.75 in half length, so they
        // overlap. Each takes the bone before the last one in Bone, starting at Spine2, and so the
        // body can bend.
        for (int i = 0; i < 4; i++)
            form.Lump(At(0, 0.1f, 0.8f - 0.65f * i), Size(1 - 0.1f * i, 0.7f - 0.04f * i, 0.75f),
                i % 2 == 0 ? Swatch.Main : Swatch.Second,
                Bone.Spine2 - i, 10);
        form.Eyes(At(0.36f, 0.35f, 1.4f), r * 0.22f, fierce: true, Bone.Spine2);
        for (int i = 0; i < 6; i++)
        {
            // The tail is an arc that starts low behind the body, swings back and comes up over
            // it. The angle runs from 0.2 to 2.95: the first ball sits at height 0.18, the third
            // at 1.18 and furthest back but for a hair, the last at 2.92. The balls shrink from
            // 0.46 to 0.38, and then the last one swells to 0.52.
            float angle = i * 0.55f + 0.2f;
            form.Lump(At(0, 1.55f - 1.4f * Cos(angle), -1.4f - 1.1f * Sin(angle)), new(r * (i == 5 ? 0.52f : 0.46f - 0.02f * i)),
                i == 5 ? Swatch.Sash : i % 2 == 0 ? Swatch.Main : Swatch.Second, Bone.Tail, 7);
        }
        // The sting starts inside the last ball and bends forward and down.
        form.Horn(At(0, 2.95f, -1.4f), At(0, 3.15f, -0.7f), At(0, 2.55f, -0.3f), r * 0.22f, Swatch.Trim, Bone.Tail);
        foreach (int side in Sides) Claw(side, At(side * 1.45f, 0.1f, 2), 0.52f);
        Legs(0.7f, -0.2f);
    }

    void Beetle()
    {
        form.Lump(At(0, -0.05f, -0.3f), Size(1.1f, 0.65f, 1.4f), Swatch.Boot, Bone.Spine);
        foreach (int side in Sides)
        {
            // Each wing case reaches 0.52 past the middle line, so the two meet in a seam along
            // the back without a gap.
            form.Lump(At(side * 0.38f, 0.4f, -0.5f), Size(0.9f, 1, 1.45f), Swatch.Main, Bone.Spine, 10);
            for (int i = 0; i < 2; i++) form.Lump(At(side * 0.62f, 1.25f - 0.12f * i, -0.3f - 0.7f * i),
                Size(0.26f, 0.14f, 0.26f), Swatch.Trim, Bone.Spine, 6);
        }
        form.Lump(At(0, 0.35f, 0.8f), Size(1, 0.82f, 0.7f), Swatch.Second, Bone.Spine2, 10);
        form.Lump(At(0, 0.1f, 1.45f), Size(0.72f, 0.6f, 0.55f), Swatch.Boot, Bone.Spine3);
        form.Eyes(At(0.38f, 0.25f, 1.86f), r * 0.21f, fierce: true, Bone.Spine3);
        Legs(0.85f, 0);
    }

    void ForkedHorn()
    {
        // All three pieces share this point, so the two prongs start exactly where the stem ends.
        var fork = At(0, 1.8f, 2.3f);
        form.Horn(At(0, 0.4f, 1.55f), At(0, 0.9f, 2.3f), fork, r * 0.24f, Swatch.Trim, Bone.Spine3, 0.65f);
        foreach (int side in Sides)
            form.Horn(fork, At(side * 0.45f, 2, 2.3f), At(side * 0.5f, 2.55f, 2.05f), r * 0.16f, Swatch.Trim, Bone.Spine3);
    }

    void Jaws()
    {
        // The jaws bow out to 1.2 and come back to 0.15 from the middle, which leaves a narrow gap
        // between the tips.
        foreach (int side in Sides)
            form.Horn(At(side * 0.45f, -0.1f, 1.7f), At(side * 1.2f, 0, 2.5f), At(side * 0.15f, 0.1f, 3), r * 0.2f, Swatch.Trim,
                Bone.Spine3);
    }

    /// <summary>A claw, which follows the bone of a foreleg: so the creature strikes with its claws.</summary>
    void Claw(int side, Vector3 palm, float size)
    {
        var bone = Foreleg(side);
        // Measures from the palm in units of the claw's own size. Because x is multiplied by the
        // side, positive x points outwards on both claws and one set of numbers serves left and
        // right.
        Vector3 From(float x, float y, float z) => palm + Size(side * x, y, z) * size;
        form.Horn(At(side * 0.7f, 0, 0.6f), palm with { Y = shape.Leg, Z = r * 0.5f }, palm, r * 0.24f, Swatch.Second, bone, 0.8f);
        form.Lump(palm, Size(0.95f, 0.85f, 1.1f) * size, Swatch.Main, bone);
        // The thick finger starts on the outer side and curls inwards over the palm; the thinner
        // one below starts on the inner side and is shorter.
        form.Horn(From(0.35f, 0.2f, 0.5f), From(0.8f, 0.5f, 1.7f), From(-0.25f, 0.5f, 2.3f), r * size * 0.55f, Swatch.Sash, bone);
        form.Horn(From(-0.45f, 0, 0.5f), From(-1, 0.1f, 1.3f), From(-0.55f, 0.3f, 1.9f), r * size * 0.38f, Swatch.Sash, bone);
    }

    /// <summary>Three legs on each side. Neighbouring legs follow different hind legs of the skeleton, and so step in turns.</summary>
    void Legs(float wide, float middle)
    {
        foreach (int side in Sides)
            for (int i = -1; i <= 1; i++)
            {
                // The middle leg takes the bone of the other side. The front and back legs on the
                // left thus move with the middle leg on the right, and the other three move
                // together in turn.
                var bone = HindLeg(i == 0 ? -side : side);
                var knee = At(side * (wide + 0.8f), 0.25f, middle + i * 0.8f);
                // Y is set to 0 after At has added the leg height, so the foot stands on the
                // ground whatever the height of the body.
                var foot = At(side * (wide + 1.25f), 0, middle + i * 1.15f) with { Y = 0 };
                form.Horn(At(side * wide * 0.8f, -0.15f, middle + i * 0.45f), knee - Size(side * 0.3f, 0, 0), knee, r * 0.17f,
                    Swatch.Second, bone, 0.8f);
                form.Horn(knee, foot with { Y = shape.Leg }, foot, r * 0.17f, Swatch.Boot, bone, 0.2f);
            }
    }
}
