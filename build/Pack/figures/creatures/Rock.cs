/*
 * Builds a golem as one form from rough six-sided stones, each tied to a single bone. Pile is the
 * way in: it makes one Rock, which holds the growing form and a random generator that the parts
 * share, and then calls the parts in a fixed order. Boulder draws from that generator, so the
 * order of the calls decides how each stone turns out. The choice under "grows" comes last and
 * adds horns or crystals, while moss is painted inside Boulder.
 */
using static System.MathF;

namespace Pack.Figures;

/// <summary>Golems: loose boulders that move like a person.</summary>
sealed class Rock
{
    readonly Form form = new();
    readonly Source look;
    readonly Random chance;

    Rock(Source look)
    {
        this.look = look;
        // The seed is the sum of the letters of the name, so the same name gives the same stones
        // in each run. A string's own hash code would not do, as .NET changes it from one process
        // to the next.
        chance = new(look.Name.Sum(c => c));
    }

    public static Form Pile(Source look)
    {
        var rock = new Rock(look);
        rock.Trunk();
        foreach (int side in new[] { -1, 1 })
        {
            rock.Arm(side);
            rock.Leg(side);
        }
        rock.Face();
        // Moss has nothing to add here, because Boulder has already painted it on the stones by
        // reading the same text.
        look.Choose("grows", ("horns", rock.Horns), ("crystals", rock.Crystals), ("moss", () => { }));
        return rock.form;
    }

    /// <summary>
    /// Makes one stone from five rings, bottom to top. It takes eleven random numbers: one for the
    /// turn and two for each ring. Another stone in the middle of the order would therefore change
    /// the look of those built after it.
    /// </summary>
    void Boulder(Vector3 middle, Vector3 half, Bone bone, float shade)
    {
        float turn = chance.NextSingle() * Tau;
        float[] heights = [-1, -0.62f, 0.1f, 0.72f, 1], sizes = [0.62f, 0.96f, 1.06f, 0.86f, 0.45f];
        bool mossy = look.Text("grows").Contains("moss");
        // The turn moves the corners along the ellipse but leaves its width and depth as they are,
        // since each half axis is stretched only after turning. Height gets no jitter, so a stone
        // ends exactly at middle.Y plus or minus half.Y. The added shade falls from 0.28 at the
        // lowest ring to 0 at the top.
        var rings = heights.Select((height, i) => new Ring(
            middle + new Vector3(Jitter(half.X), height * half.Y, Jitter(half.Z)),
            new(half.X * sizes[i] * Cos(turn), 0, half.Z * sizes[i] * Sin(turn)),
            new(-half.X * sizes[i] * Sin(turn), 0, half.Z * sizes[i] * Cos(turn)),
            new(i == 3 && mossy ? Swatch.Sash : Swatch.Main, shade + 0.07f * (4 - i)))).ToArray();
        form.Tube(rings, 6, Flesh.Only(bone), true, true, faceted: true);
    }

    /// <summary>
    /// The result lies within 6 percent of the size to either side: a half width of 0.20 moves a
    /// ring by at most 0.012.
    /// </summary>
    float Jitter(float size) => (chance.NextSingle() - 0.5f) * 0.12f * size;

    /// <summary>
    /// The stones overlap in height (0.33 to 0.47, 0.44 to 0.68, 0.62 to 0.74), so that no gap
    /// shows between them.
    /// </summary>
    void Trunk()
    {
        Boulder(new(0, 0.40f, 0), new(0.13f, 0.07f, 0.11f), Bone.Pelvis, 0.4f);
        Boulder(new(0, 0.56f, 0), new(0.20f, 0.12f, 0.155f), Bone.Spine2, 0.15f);
        Boulder(new(0, 0.68f, -0.045f), new(0.15f, 0.06f, 0.12f), Bone.Spine3, 0.05f);
        form.Ball(new(0, 0.55f, 0.15f), new(0.05f, 0.055f, 0.03f), Swatch.Gem, 0.4f,
            Flesh.Only(Bone.Spine2), 6, 4, faceted: true);
    }

    void Face()
    {
        Boulder(new(0, 0.75f, 0.05f), new(0.10f, 0.09f, 0.095f), Bone.Head, 0.1f);
        foreach (int side in new[] { -1, 1 })
        {
            form.Ball(new(side * 0.042f, 0.757f, 0.143f), new(0.022f, 0.015f, 0.012f), Swatch.Gem, 0.2f,
                Flesh.Only(Bone.Head), 6, 3);
            // The brow rises from 0.765 near the nose to 0.800 at the outside, which gives the
            // scowl.
            form.Lock(new(side * 0.008f, 0.765f, 0.150f), new(side * 0.045f, 0.785f, 0.156f),
                new(side * 0.095f, 0.800f, 0.125f),
                new(0.014f, 0.012f, new(0, 0.7f, 0)) { Root = 0.8f, Tip = 0.5f, Rows = 3 }, new(Swatch.Second, 0.2f), 0.5f,
                Flesh.Only(Bone.Head));
        }
    }

    void Arm(int side)
    {
        var along = side > 0 ? PersonRig.ArmR : PersonRig.ArmL;
        var upper = side > 0 ? Bone.UpperArmR : Bone.UpperArmL;
        var shoulder = PersonRig.Rig[upper];
        var out_ = new Vector3(side * 0.045f, 0, 0);
        // The steps upper - 1, upper + 1 and upper + 2 rely on the bones of one arm standing next
        // to each other in Bone, in order from the body to the hand.
        Boulder(shoulder + new Vector3(side * 0.085f, 0.04f, 0), new(0.095f, 0.075f, 0.10f), upper - 1, 0.05f);
        Boulder(shoulder + along * 0.09f + out_, new(0.05f, 0.07f, 0.055f), upper, 0.3f);
        Boulder(shoulder + along * 0.19f + out_, new(0.075f, 0.09f, 0.08f), upper + 1, 0.15f);
        Boulder(shoulder + along * 0.285f + out_, new(0.085f, 0.065f, 0.085f), upper + 2, 0.1f);
    }

    void Leg(int side)
    {
        var thigh = side > 0 ? Bone.ThighR : Bone.ThighL;
        Boulder(new(side * 0.080f, 0.28f, 0), new(0.062f, 0.085f, 0.065f), thigh, 0.3f);
        Boulder(new(side * 0.085f, 0.12f, 0), new(0.072f, 0.085f, 0.075f), thigh + 1, 0.2f);
        // The middle is as high as half the stone, 0.035, so the sole rests at height 0.
        Boulder(new(side * 0.085f, 0.035f, 0.02f), new(0.08f, 0.035f, 0.10f), thigh + 2, 0.2f);
    }

    void Horns()
    {
        foreach (int side in new[] { -1, 1 })
            form.Lock(new(side * 0.06f, 0.82f, 0.04f), new(side * 0.12f, 0.89f, 0.05f), new(side * 0.08f, 0.98f, 0.07f),
                new(0.026f, 0.023f, new(0, 0.7f, 0)) { Root = 1 }, new(Swatch.Second, 0.1f), 0.4f, Flesh.Only(Bone.Head));
    }

    /// <summary>Bright crystals on back and shoulders.</summary>
    void Crystals()
    {
        (Vector3 Root, Vector3 Way, Bone Bone)[] all =
        [
            (new(-0.07f, 0.70f, -0.10f), new(-0.10f, 0.20f, -0.10f), Bone.Spine3),
            (new(0.06f, 0.71f, -0.11f), new(0.07f, 0.26f, -0.10f), Bone.Spine3),
            (new(0.00f, 0.66f, -0.14f), new(0.00f, 0.12f, -0.20f), Bone.Spine3),
            (new(-0.19f, 0.70f, 0), new(-0.09f, 0.15f, 0.02f), Bone.ClavicleL),
            (new(0.19f, 0.70f, 0), new(0.09f, 0.15f, 0.02f), Bone.ClavicleR),
            (new(0, 0.82f, 0.04f), new(0, 0.15f, -0.02f), Bone.Head),
        ];
        // The middle point lies halfway to the tip, so crystals are straight where horns are bent.
        foreach (var (root, way, bone) in all)
            form.Lock(root, root + way * 0.5f, root + way,
                new(0.036f, 0.034f, root + new Vector3(0.3f, 0, 0.3f)) { Root = 0.8f, Rows = 3, Sides = 5 },
                new(Swatch.Gem, 0), 0.4f, Flesh.Only(bone));
    }
}
