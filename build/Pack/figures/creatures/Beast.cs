/*
 * Builds the mesh of a four-legged animal from its source and its shape. Grow is the one way in:
 * it makes a Beast that lives for a single call, adds trunk, neck, legs and head, then the ears,
 * tail, horns, mane and gear that the source's words choose, and returns the form. The methods
 * give back nothing; they append to form and read look, shape and skull, which stay fixed after
 * the constructor. Points are placed on the shape's rig and tied to its bones as they are added.
 */
using static System.MathF;

namespace Pack.Figures;

/// <summary>Beasts on four legs: foxes, wolves, tigers, boars, pandas, deer, horses … all from measures and words
/// (ears=pointed tail=bushy horns=antlers …).</summary>
sealed partial class Beast
{
    readonly Form form = new();
    readonly Source look;
    readonly BeastShape shape;
    readonly Vector3 skull;
    static readonly int[] sides = [-1, 1];
    /// <summary>
    /// One pull for all beasts: it depends on the head bone alone, not on a shape.
    /// </summary>
    static readonly Func<Vector3, Pull> onHead = Flesh.Only(Bone.Head);

    Beast(Source look, BeastShape shape)
    {
        (this.look, this.shape) = (look, shape);
        skull = shape.Skull;
    }

    public static Form Grow(Source look, BeastShape shape)
    {
        var beast = new Beast(look, shape);
        beast.Trunk();
        beast.Neck();
        beast.Legs();
        beast.Head();
        look.Choose("ears", ("pointed", () => beast.PointedEars(1)), ("small", () => beast.PointedEars(0.6f)),
            ("round", beast.RoundEars),
            ("long", beast.LongEars), ("hanging", beast.HangingEars));
        // The number is how many locks are drawn; the word nine asks for seven.
        look.Choose("tail", ("bushy", () => beast.BushyTails(1)), ("three", () => beast.BushyTails(3)),
            ("nine", () => beast.BushyTails(7)),
            ("short", beast.ShortTail), ("long", beast.LongTail), ("plume", beast.PlumeTail));
        look.Choose("horns", ("antlers", beast.Antlers), ("goat", beast.GoatHorns), ("one", beast.OneHorn),
            ("tusks", beast.Tusks));
        look.Choose("mane", ("lion", beast.LionMane), ("crest", beast.Crest), ("spikes", beast.Spikes));
        look.Choose("wears", ("saddle", beast.Saddle), ("collar", beast.Collar));
        if (look.Has("wings")) Feathers.Grow(beast.form, shape.Rig, look.Number("wings", 1));
        return beast.form;
    }

    /// <summary>The marks on the trunk: a light belly, and stripes on the back if the source has them.</summary>
    Paint? Marks(int row, float around)
    {
        // Around is a fraction of the ring's turn: 0.25 is the top of the back and 0.75 the belly.
        // Null leaves the ring's own paint.
        if (Abs(around - 0.75f) < 0.14f) return new(Swatch.Inner, 0.25f);
        // Odd rows alone are striped, so bands of fur remain between the stripes.
        return look.Has("stripes") && row % 2 == 1 && Abs(around - 0.25f) < 0.22f ? new(Swatch.Second, 0.2f) : null;
    }

    void Trunk()
    {
        float r = shape.Thick, belly = look.Number("belly", 0.92f);
        Ring At(float z, float size, float lift, float shade) =>
            Ring.Upright(z, shape.Leg + lift * r, r * size, r * size * 1.04f, new(Swatch.Main, shade));
        // The rings go from rump to chest, and the small first and last ones round off the ends.
        // The source's belly number changes just the ring at the middle.
        form.Tube(
        [
            At(-shape.Long - r * 0.95f, 0.45f, 0.05f, 0.35f), At(-shape.Long - r * 0.55f, 0.92f, 0, 0.3f),
            At(-shape.Long * 0.55f, 1.02f, 0, 0.25f), At(0, belly, -0.04f, 0.25f), At(shape.Long * 0.5f, 1, 0, 0.2f),
            At(shape.Long + r * 0.1f, 1.08f, 0.02f, 0.15f), At(shape.Long + r * 0.75f, 0.80f, 0.1f, 0.15f),
            At(shape.Long + r * 1.05f, 0.35f, 0.15f, 0.2f),
        ], 10, shape.Trunk, true, true, marks: Marks);
    }

    void Neck()
    {
        // Starts half a trunk's thickness inside the body and ends 0.4 of a head beyond the head
        // bone, so both ends are buried and no seam shows.
        var from = shape.Rig[Bone.Neck] - shape.NeckWay * shape.Thick * 0.5f;
        var to = shape.Rig[Bone.Head] + shape.NeckWay * shape.Head * 0.4f;
        var across = new Vector3(0, shape.NeckWay.Z, -shape.NeckWay.Y);
        float thick = look.Number("neckthick", 1);
        Ring At(float t, float size) =>
            new(Vector3.Lerp(from, to, t), new(size * thick, 0, 0), across * size * thick * 1.1f, new(Swatch.Main, 0.2f));
        // The pull depends on how far a point lies along the neck: the first 0.2 follows the neck
        // bone alone, and the head's share grows over the rest.
        form.Tube([At(0, shape.Thick * 0.82f), At(0.5f, shape.Head * 0.58f), At(1, shape.Head * 0.52f)], 8,
            p => Pull.Between(Bone.Neck, Bone.Head, Curve.Step(0.2f, 1,
            Vector3.Dot(p - from, shape.NeckWay) / (to - from).Length())),
            marks: (_, around) => Abs(around - 0.75f) < 0.16f ? new(Swatch.Inner, 0.2f) : null);
    }

    void Legs()
    {
        foreach (int side in sides)
        {
            Leg(side > 0 ? Bone.UpperArmR : Bone.UpperArmL, 1);
            Leg(side > 0 ? Bone.ThighR : Bone.ThighL, 1.22f);
        }
    }

    /// <summary>
    /// Ham widens the topmost ring, so hind legs are fuller at the thigh and alike below.
    /// </summary>
    void Leg(Bone upper, float ham)
    {
        float thick = look.Number("legthick", 1) * shape.Thick;
        // Needs the three bones of a leg to follow one another in Bone, for front and hind legs
        // alike.
        var (top, knee, foot) = (shape.Rig[upper], shape.Rig[upper + 1], shape.Rig[upper + 2]);
        bool hoof = look.Has("hooves");
        Ring At(Vector3 at, float wide, float deep, Paint paint) =>
            Ring.Level(at.Y, thick * wide, thick * deep, paint, at.Z, at.X);
        var sock = new Paint(Swatch.Boot, 0.25f);
        // Paws reach forward of the ankle; a hoof stays right under it.
        var toes = foot + new Vector3(0, 0, hoof ? 0 : thick * 0.16f);
        Paint sole = hoof ? new(Swatch.Dark, 0.2f) : new(Swatch.Boot, 0.45f);
        // The lower rings are set by height above the ground, the last at 0. The knee bends
        // between 0.42 and 0.58 of the leg's height and the ankle between 0.1 and 0.18. At 0.3,
        // where the two rules meet, both give everything to the middle bone, so the skin does not
        // tear there.
        form.Tube(
        [
            At(top + new Vector3(0, thick * 0.35f, 0), 0.40f * ham, 0.55f * ham, new(Swatch.Main, 0.3f)),
            At(knee + new Vector3(0, thick * 0.2f, 0), 0.36f, 0.42f, new(Swatch.Main, 0.35f)),
            At(knee, 0.30f, 0.33f, sock), At(foot + new Vector3(0, thick * 0.1f, 0), 0.26f, 0.29f, sock),
            At(toes with { Y = shape.Leg * 0.09f }, hoof ? 0.30f : 0.35f, hoof ? 0.33f : 0.46f, sole),
            At(toes with { Y = 0 }, hoof ? 0.36f : 0.35f, hoof ? 0.40f : 0.46f, sole),
        ], 6, p => p.Y > shape.Leg * 0.3f
            ? Pull.Between(upper + 1, upper, Curve.Step(shape.Leg * 0.42f, shape.Leg * 0.58f, p.Y))
            : Pull.Between(upper + 2, upper + 1, Curve.Step(shape.Leg * 0.1f, shape.Leg * 0.18f, p.Y)), closedEnd: true);
    }
}
