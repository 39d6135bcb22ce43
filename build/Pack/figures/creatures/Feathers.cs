/*
 * Adds a pair of feathered wings to a form that already has a rig with wing bones. Grow reads the
 * two bones of each wing, lays an arm along them and fans two layers of feathers from it.
 */
using static System.MathF;

namespace Pack.Figures;

/// <summary>Feathered wings on the wing bones of a skeleton.</summary>
static class Feathers
{
    public static void Grow(Form form, Rig rig, float size, int count = 7)
    {
        foreach (var (wing, side) in new[] { (Bone.WingL, -1), (Bone.WingR, 1) })
        {
            var root = rig[wing];
            var span = rig[wing + 1] - root;
            // The weight passes from the inner to the outer bone with the distance travelled along
            // X, as a share of the span, which therefore must not be zero in X.
            Pull Beat(Vector3 p) => Pull.Between(wing, wing + 1, Curve.Step(0.3f, 1.1f, Abs(p.X - root.X) / Abs(span.X)));
            var front = root + new Vector3(0, 0, 1);
            // the arm of the wing, and feathers that fan out from it
            form.Lock(root, root + span * 0.5f + new Vector3(0, 0.05f * size, 0), root + span * 1.25f,
                new(0.028f * size, 0.022f * size, front) { Root = 0.9f, Tip = 0.4f },
                new(Swatch.Trim, 0.1f), 0.2f, Beat);
            for (int layer = 0; layer < 2; layer++)
                for (int i = 0; i < count; i++)
                {
                    // The count must be at least 2, because out_ divides by count - 1 to run from
                    // 0 to 1.
                    float out_ = i / (count - 1f), length = size * (0.17f + 0.21f * out_) * (layer == 0 ? 1 : 0.58f);
                    var at = root + span * (0.08f + 1.15f * out_) + new Vector3(0, 0.01f, -0.006f * layer + 0.003f * (i % 2));
                    // Feathers point almost straight down at the body and slightly up at the tip;
                    // the power keeps the middle ones low, about -0.86 at half way.
                    float angle = Curve.Mix(-1.45f, 0.35f, Pow(out_, 1.6f));
                    var way = new Vector3(side * Cos(angle), Sin(angle), -0.12f);
                    form.Lock(at, at + way * length * 0.55f + new Vector3(0, 0.015f, 0), at + way * length,
                        new(0.038f * size, 0.006f * size, front) { Root = 0.6f, Rows = 3, Sides = 4, Sway = 0.3f },
                        new(layer == 0 ? Swatch.Main : Swatch.Inner, 0.05f + 0.08f * (i % 2)), 0.45f, Beat);
                }
        }
    }
}
