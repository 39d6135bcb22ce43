/*
 * Builds one person as a single form: Dress makes a Tailor for a source, adds torso and legs, lets
 * each word of the source pick a garment method, and ends with the hands. The garment methods
 * return nothing; they add to the shared form. The constructor fixes the waist and the trunk rings
 * first, because On measures from those rings to lay collars and plates on the body, and the belt
 * is sized from the waist.
 */
using static System.MathF;

namespace Pack.Figures;

/// <summary>Sews the body of a person with its clothes: one method per garment, chosen by the words of the source
/// (coat=long sleeves=wide …). A new garment is a new method and a word in <see cref="Dress"/>.</summary>
sealed partial class Tailor
{
    readonly Form form = new();
    readonly Source look;
    readonly bool woman;

    Tailor(Source look)
    {
        this.look = look;
        woman = look.Has("woman");
        // Must be set before Trunk is called, which reads it for the second ring.
        waist = woman ? 0.052f : 0.062f;
        trunk = Trunk();
    }

    public static Form Dress(Source look)
    {
        var tailor = new Tailor(look);
        tailor.Torso();
        tailor.Legs();
        look.Choose("coat", ("short", () => tailor.Coat(0.20f, 0.135f)), ("middle", () => tailor.Coat(0.13f, 0.145f)),
            ("long", () => tailor.Coat(0.052f, tailor.woman ? 0.165f : 0.155f)));
        // Under a long coat the long skirt is wider than without one, yet its 0.138 stays within
        // the coat's 0.155 or 0.165, and its hem ends 0.01 higher.
        look.Choose("skirt", ("short", () => tailor.Skirt(0.235f, 0.12f)),
            ("long", () => tailor.Skirt(0.062f, look.Text("coat") == "long" ? 0.138f : 0.124f)));
        look.Choose("collar", ("crossed", tailor.CrossedCollar), ("high", tailor.HighCollar), ("scarf", tailor.Scarf),
            ("fur", tailor.FurCollar));
        look.Choose("chest", ("plate", tailor.ChestPlate));
        look.Choose("belt", ("buckle", tailor.Belt), ("tails", tailor.BeltWithTails));
        look.Choose("sleeves", ("tight", tailor.TightSleeves), ("wide", tailor.WideSleeves), ("bare", tailor.BareArms));
        look.Choose("shoulders", ("plates", tailor.ShoulderPlates), ("spikes", tailor.SpikedShoulders),
            ("petals", tailor.Petals));
        look.Choose("behind", ("ribbon", tailor.Ribbon), ("cape", tailor.Mantle));
        tailor.Hands();
        return tailor.form;
    }

    // ---- the trunk, on which collars, belts and plates lie

    readonly float waist;
    /// <summary>
    /// Ordered from the hips up to the neck; the search in On relies on rising heights.
    /// </summary>
    readonly Ring[] trunk;

    Ring[] Trunk()
    {
        float chest = woman ? 0.070f : 0.082f;
        return
        [
            Ring.Level(0.41f, 0.076f, 0.060f, new(Swatch.Main, 0.45f)),
            Ring.Level(0.455f, waist, 0.049f, new(Swatch.Main, 0.35f)),
            Ring.Level(0.51f, woman ? 0.061f : 0.072f, 0.054f, new(Swatch.Main, 0.25f)),
            Ring.Level(0.565f, chest, woman ? 0.064f : 0.060f, new(Swatch.Main, 0.12f), woman ? 0.004f : 0),
            Ring.Level(0.605f, chest * 0.97f, 0.053f, new(Swatch.Main, 0)),
            Ring.Level(0.632f, 0.056f, 0.042f, new(Swatch.Main, 0)),
            Ring.Level(0.648f, 0.036f, 0.034f, new(Swatch.Skin, 0.35f)),
            Ring.Level(0.69f, 0.031f, 0.031f, new(Swatch.Skin, 0.55f)),
        ];
    }

    /// <summary>A point on the trunk. The angle 0 is the right side, a quarter turn is the front.</summary>
    Vector3 On(float angle, float y, float above)
    {
        // Finds the two rings around y. For y = 0.585 the loop stops at i = 3, between 0.565 and
        // 0.605, and t is 0.5. Stopping at Length - 2 keeps i + 1 valid; beyond either end t is
        // clamped, so the outline of the end ring is used at the height asked for.
        int i = 0;
        while (i < trunk.Length - 2 && trunk[i + 1].Middle.Y < y) i++;
        var (a, b) = (trunk[i], trunk[i + 1]);
        float t = Math.Clamp((y - a.Middle.Y) / (b.Middle.Y - a.Middle.Y), 0, 1);
        var lower = a.At(angle);
        var upper = b.At(angle);
        // The offset is level, so raising a point off the body does not change its height.
        var outwards = new Vector3(Cos(angle), 0, Sin(angle));
        return Vector3.Lerp(lower, upper, t) with { Y = y } + outwards * above;
    }

    const float Front = PI / 2;

    void Torso() => form.Tube(trunk, 10, Flesh.Trunk);

    void Legs()
    {
        bool hidden = look.Text("coat") == "long";
        var cloth = hidden ? Swatch.Inner : Swatch.Second;
        float slim = hidden ? 0.75f : 1;   // legs under a robe are slimmer, so that they never show through it, even in a run
        foreach (int side in new[] { -1, 1 })
        {
            float x = side * 0.05f;
            // The lowest ring is not slimmed, because it has to fill the boot in either case: it
            // ends at 0.17, inside the shaft that reaches up to 0.185.
            form.Tube(
            [
                Ring.Level(0.37f, 0.045f * slim, 0.05f * slim, new(cloth, 0.6f), 0, x * 0.9f),
                Ring.Level(0.28f, 0.043f * slim, 0.046f * slim, new(cloth, 0.5f), 0, x),
                Ring.Level(0.17f, 0.037f, 0.040f, new(cloth, 0.5f), 0, x),
            ], 6, Flesh.Leg(side));
            Boot(side, x);
        }
    }

    /// <summary>
    /// The lower rings shift forward as they grow deeper: the sole runs from 0.042 behind the leg's
    /// axis to 0.094 before it, which forms heel and toe.
    /// </summary>
    void Boot(int side, float x) => form.Tube(
    [
        Ring.Level(0.185f, 0.046f, 0.048f, new(Swatch.Trim, 0.1f), 0, x),
        Ring.Level(0.168f, 0.045f, 0.047f, new(Swatch.Boot, 0.1f), 0, x),
        Ring.Level(0.095f, 0.034f, 0.037f, new(Swatch.Boot, 0.4f), -0.002f, x),
        Ring.Level(0.050f, 0.035f, 0.044f, new(Swatch.Boot, 0.4f), 0.005f, x),
        Ring.Level(0.030f, 0.037f, 0.066f, new(Swatch.Boot, 0.3f), 0.023f, x),
        Ring.Level(0.000f, 0.036f, 0.068f, new(Swatch.Dark, 0.5f), 0.026f, x),
    ], 7, Flesh.Leg(side), closedEnd: true);
}
