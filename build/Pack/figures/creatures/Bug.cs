/*
 * Lays the body of a spider or a crawler over the skeleton of a beast that the caller has already
 * made, and returns only the form. Grow lets the look choose one of the two bodies, and both
 * finish their front with Face. The spider stands at the beast's leg height and its legs follow
 * the limb bones, while the crawler lies close to the ground and follows the pelvis, spine and
 * head alone. Sizes are multiples of the trunk radius.
 */
using static System.MathF;

namespace Pack.Figures;

/// <summary>Spiders and crawlers. They have the skeleton of a beast with four legs, each of which moves two or three of the bug's legs.</summary>
sealed class Bug
{
    readonly Form form = new();
    readonly Source look;
    readonly BeastShape shape;
    static readonly int[] sides = [-1, 1];

    Bug(Source look, BeastShape shape) => (this.look, this.shape) = (look, shape);

    public static Form Grow(Source look, BeastShape shape)
    {
        var bug = new Bug(look, shape);
        look.Choose("shape", ("spider", bug.Spider), ("crawler", bug.Crawler));
        return bug.form;
    }

    void Spider()
    {
        float r = shape.Thick, y = shape.Leg;
        form.Ball(new(0, y + r * 0.7f, -shape.Long - r * 0.9f), new(r * 1.35f, r * 1.25f, r * 1.5f), new(Swatch.Main, 0), 0.6f,
            Flesh.Only(Bone.Pelvis), 10, 7);
        form.Ball(new(0, y + r * 0.1f, shape.Long * 0.4f), new(r * 0.95f, r * 0.78f, r), new(Swatch.Main, 0.15f), 0.6f,
            Flesh.Only(Bone.Spine2), 9, 6);
        for (int i = 0; i < 3; i++)   // a sign on the back
            form.Ball(new(0, y + r * (1.80f - 0.12f * i * i), -shape.Long - r * (0.35f + 0.55f * i)),
                new(r * (0.42f - 0.08f * i), r * 0.20f, r * 0.26f),
                new(Swatch.Gem, 0), 0.3f, Flesh.Only(Bone.Pelvis), 6, 3);
        Face(shape.Long * 0.4f + r * 0.92f, y + r * 0.2f, r, eyes: 2);
        // Legs 0 to 3 get a forward value of 0.9, 0.3, -0.3 and -0.9, which spreads them like a
        // fan. The divisor must stay 3f, as a whole-number division would give 0 for the first
        // three.
        foreach (int side in sides)
            for (int i = 0; i < 4; i++) Leg(side, i, Curve.Mix(0.9f, -0.9f, i / 3f));
    }

    void Leg(int side, int number, float forward)
    {
        // The two front legs of a side follow the upper arm and the two rear ones the thigh, so
        // they step in pairs with the beast's gait. Both halves of a leg follow the same bone, so
        // the knee keeps its angle.
        var bone = number < 2 ? side > 0 ? Bone.UpperArmR : Bone.UpperArmL : side > 0 ? Bone.ThighR : Bone.ThighL;
        float r = shape.Thick;
        var root = new Vector3(side * r * 0.7f, shape.Leg, shape.Long * 0.4f + forward * r * 0.5f);
        var knee = root + new Vector3(side * r * 1.8f, r * 1.5f, forward * r * 1.3f);
        // The height is absolute, not taken from the root, so the feet touch the ground at any leg
        // length. For r = 0.088 they stand about 0.27 out from the middle.
        var foot = new Vector3(side * r * 3.1f, 0.005f, root.Z + forward * r * 2.6f);
        Lock At(float wide) => new(wide * r, wide * r, root - new Vector3(0, 1, 0)) { Root = 1, Tip = 0.55f, Rows = 3 };
        form.Lock(root, (root + knee) / 2 + new Vector3(0, r * 0.3f, 0), knee, At(0.19f), new(Swatch.Second, 0.1f),
            0.3f, Flesh.Only(bone));
        form.Lock(knee, (foot + knee) / 2 + new Vector3(side * r * 0.3f, 0, 0), foot, At(0.15f), new(Swatch.Boot, 0.2f),
            0.6f, Flesh.Only(bone));
    }

    void Crawler()
    {
        float r = shape.Thick, y = r * 1.15f;
        // One bone for each ball, from rear to front. The order must match the rising z below, or
        // the body would tear when the spine bends.
        Bone[] chain = [Bone.Pelvis, Bone.Spine, Bone.Spine1, Bone.Spine2, Bone.Spine3, Bone.Head];
        for (int i = 0; i < chain.Length; i++)
        {
            // The balls grow from 0.82 to 1.02 radii towards the front, and the head, at i = 5,
            // jumps to 1.12. It also gets no spike.
            float size = r * (i == 5 ? 1.12f : 0.82f + 0.05f * i), z = Curve.Mix(-shape.Long - r, shape.Long + r, i / 5f);
            form.Ball(new(0, y, z), new(size, size * 0.95f, size * 0.85f), new(i % 2 == 0 ? Swatch.Main : Swatch.Second, 0),
                0.55f, Flesh.Only(chain[i]), 9, 6);
            if (i < 5) form.Lock(new(0, y + size * 0.8f, z), new(0, y + size * 1.3f, z - size * 0.1f),
                new(0, y + size * 1.7f, z - size * 0.5f),
                new(size * 0.26f, size * 0.24f, new(1, y, z)) { Root = 1, Rows = 2 }, new(Swatch.Trim, 0),
                0.4f, Flesh.Only(chain[i]));
        }
        Face(shape.Long + r * 1.95f, y + r * 0.1f, r * 1.1f, eyes: 1);
        foreach (int side in sides)
            for (int i = 0; i < 5; i++)   // the feet sit on the body, not on the beast's long legs, which would swing them away from it
                form.Ball(new(side * r * 0.58f, r * 0.28f, Curve.Mix(-shape.Long - r * 0.8f, shape.Long + r * 0.6f, i / 4f)),
                    new(r * 0.28f, r * 0.30f, r * 0.30f),
                    new(Swatch.Boot, 0.1f), 0.6f, Flesh.Only(chain[i]), 6, 3);
    }

    /// <summary>Bright eyes, and fangs below them.</summary>
    void Face(float z, float y, float r, int eyes)
    {
        // The number of eyes also tells which body is being drawn: more than one means the spider,
        // whose face sits on its front ball and so follows Spine2. A single eye on each side means
        // the crawler, whose face follows the head. The eye colour below is chosen by the same
        // test.
        var follow = Flesh.Only(eyes > 1 ? Bone.Spine2 : Bone.Head);
        foreach (int side in sides)
        {
            for (int i = 0; i < eyes; i++)
            {
                // Each further eye is smaller and lies farther out, higher and farther back: 0.27
                // then 0.18 radii. The size would reach 0 at i = 3, so the formula serves at most
                // three eyes on each side.
                float size = r * (0.27f - 0.09f * i);
                var eye = new Vector3(side * r * (0.38f + 0.30f * i), y + r * 0.22f * (i + 0.4f), z - r * (0.08f + 0.20f * i));
                form.Ball(eye, new(size, size * 1.15f, size * 0.6f),
                    eyes > 1 ? new(Swatch.Gem, 0.1f) : new(Swatch.Dark, 0.6f), 0.8f, follow, 7, 4);
                form.Ball(eye + new Vector3(-size * 0.3f, size * 0.45f, size * 0.5f),
                    new(size * 0.34f, size * 0.36f, size * 0.2f), new(Swatch.White, 0), 0, follow, 5, 3);
            }
            form.Lock(new(side * r * 0.18f, y - r * 0.35f, z - r * 0.1f), new(side * r * 0.34f, y - r * 0.55f, z + r * 0.15f),
                new(side * r * 0.12f, y - r * 0.85f, z + r * 0.1f),
                new(r * 0.11f, r * 0.10f, new(0, y, z - r)) { Root = 1, Rows = 3 }, new(Swatch.Trim, 0), 0.4f, follow);
        }
    }
}
