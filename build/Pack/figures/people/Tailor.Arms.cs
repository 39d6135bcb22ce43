/*
 * Dresses both arms: sleeves, hands and shoulder pieces, added to the Tailor's form. Most methods
 * loop over the two sides and make an Arm, which turns a distance from the shoulder into a ring or
 * a point, so one list of measures serves left and right. Sleeves follow Flesh.Arm, which blends
 * the bones by that same distance; hands follow one bone, and shoulder pieces a fixed mix of
 * clavicle and upper arm. Measures along the arm must therefore agree with the joints in Flesh.
 */
using static System.MathF;

namespace Pack.Figures;

/// <summary>Sleeves, hands and shoulder pieces.</summary>
sealed partial class Tailor
{
    static readonly int[] sides = [-1, 1];

    /// <summary>Rings along one arm, measured from the shoulder.</summary>
    sealed class Arm(int side)
    {
        public readonly Vector3 Along = side > 0 ? PersonRig.ArmR : PersonRig.ArmL;
        /// <summary>
        /// The arm's direction turned a quarter in the x-y plane, the opposite way on each side, so
        /// that it points upwards for a right arm towards +x and a left arm towards -x.
        /// </summary>
        public readonly Vector3 Up = side > 0 ? new(-PersonRig.ArmR.Y, PersonRig.ArmR.X,
            0) : new(PersonRig.ArmL.Y, -PersonRig.ArmL.X, 0);
        public readonly Vector3 Shoulder = PersonRig.Rig[side > 0 ? Bone.UpperArmR : Bone.UpperArmL];
        public readonly Bone Hand = side > 0 ? Bone.HandR : Bone.HandL;

        /// <summary>
        /// High and deep are half the ring's height and depth. Hanging lowers its centre without
        /// changing its reach, so cloth can sag below the arm.
        /// </summary>
        public Ring At(float reach, float high, float deep, Swatch swatch, float shade, float hanging = 0) =>
            new(Shoulder + Along * reach - Up * hanging, Up * high, new(0, 0, deep), new(swatch, shade));
    }

    void TightSleeves()
    {
        foreach (int side in sides)
        {
            var arm = new Arm(side);
            // Colours change between rings set close together, which gives sharp borders. The
            // rings from 0.115 to 0.137 lie in the elbow's blend in Flesh.Arm, 0.085 to 0.145, so
            // the sleeve bends there. The end at the cuff is closed, where the hand begins.
            form.Tube(
            [
                arm.At(-0.03f, 0.030f, 0.034f, Swatch.Main, 0.2f),
                arm.At(0.00f, 0.041f, 0.043f, Swatch.Main, 0.1f),
                arm.At(0.115f, 0.032f, 0.033f, Swatch.Main, 0.5f),
                arm.At(0.125f, 0.035f, 0.035f, Swatch.Trim, 0.1f),
                arm.At(0.137f, 0.034f, 0.034f, Swatch.Boot, 0.1f),
                arm.At(0.198f, 0.028f, 0.028f, Swatch.Boot, 0.4f),
                arm.At(0.205f, 0.032f, 0.032f, Swatch.Trim, 0.1f),
                arm.At(0.218f, 0.030f, 0.030f, Swatch.Trim, 0.4f),
            ], 6, Flesh.Arm(side), closedEnd: true);
        }
    }

    void WideSleeves()
    {
        float wide = woman ? 0.078f : 0.070f;
        foreach (int side in sides)
        {
            var arm = new Arm(side);
            // The order matters: after 0.217 the reach goes back to 0.212 and 0.17, which folds
            // the tube into itself and forms the lining. Hanging grows with the width, so the
            // opening falls mostly downwards: for a woman the widest ring reaches 0.037 above the
            // arm and 0.125 below.
            form.Tube(
            [
                arm.At(-0.03f, 0.030f, 0.034f, Swatch.Main, 0.15f),
                arm.At(0.00f, 0.040f, 0.042f, Swatch.Main, 0.05f),
                arm.At(0.08f, 0.038f, 0.037f, Swatch.Main, 0.2f, 0.002f),
                arm.At(0.165f, wide * 0.82f, 0.039f, Swatch.Main, 0.45f, 0.026f),
                arm.At(0.201f, wide, 0.042f, Swatch.Trim, 0.12f, 0.040f),
                arm.At(0.217f, wide * 1.04f, 0.043f, Swatch.Trim, 0.2f, 0.044f),
                arm.At(0.212f, wide * 0.9f, 0.034f, Swatch.Second, 0.7f, 0.042f),
                arm.At(0.17f, 0.020f, 0.020f, Swatch.Second, 0.9f),
            ], 8, Flesh.Arm(side));
            // This narrow sleeve fills the wide opening and hides the end of the lining, which is
            // slimmer at 0.17.
            form.Tube([arm.At(0.15f, 0.022f, 0.022f, Swatch.Inner, 0.2f), arm.At(0.215f, 0.021f, 0.021f, Swatch.Inner, 0.4f)],
                6, Flesh.Arm(side));
        }
    }

    void BareArms()
    {
        foreach (int side in sides)
        {
            var arm = new Arm(side);
            // Between 0.045 and 0.050 the radius drops from 0.040 to 0.034, so the short sleeve
            // has a visible hem over the skin. The bracer from 0.184 stands out in the same way.
            form.Tube(
            [
                arm.At(-0.03f, 0.030f, 0.034f, Swatch.Main, 0.2f),
                arm.At(0.00f, 0.042f, 0.043f, Swatch.Main, 0.1f),
                arm.At(0.045f, 0.040f, 0.041f, Swatch.Main, 0.3f),
                arm.At(0.050f, 0.034f, 0.034f, Swatch.Skin, 0.5f),
                arm.At(0.115f, 0.029f, 0.029f, Swatch.Skin, 0.3f),
                arm.At(0.180f, 0.027f, 0.027f, Swatch.Skin, 0.3f),
                arm.At(0.184f, 0.031f, 0.031f, Swatch.Boot, 0.1f),
                arm.At(0.218f, 0.030f, 0.030f, Swatch.Boot, 0.4f),
            ], 6, Flesh.Arm(side), closedEnd: true);
        }
    }

    void Hands()
    {
        foreach (int side in sides)
        {
            var arm = new Arm(side);
            var follow = Flesh.Only(arm.Hand);
            // The centre lies 0.025 past the end of the tight sleeves at 0.218, so hand and cuff
            // meet. If sleeves change their length, this must follow.
            form.Ball(arm.Shoulder + arm.Along * 0.243f, new(0.026f, 0.028f, 0.025f),
                new(Swatch.Skin, 0.05f), 0.5f, follow, 6, 4);
            form.Ball(arm.Shoulder + arm.Along * 0.240f + new Vector3(0, 0.008f, 0.022f), new(0.011f, 0.013f, 0.013f),
                new(Swatch.Skin, 0.1f), 0.4f, follow, 4, 3);
        }
    }

    /// <summary>Two domed plates on each shoulder.</summary>
    void ShoulderPlates()
    {
        foreach (int side in sides)
            for (int lower = 1; lower >= 0; lower--) Dome(side, lower);
    }

    void Dome(int side, int lower)
    {
        var arm = new Arm(side);
        // Tilts the plate outwards along the arm, the lower one more: 0.30 against 0.18.
        var up = Curve.Unit(arm.Up * 0.92f + arm.Along * (0.18f + 0.12f * lower));
        // Takes away the part of the arm's direction that lies along up, so the rings stand square
        // to the dome's axis.
        var across = Curve.Unit(arm.Along - up * Vector3.Dot(arm.Along, up));
        // The lower plate sits 0.034 further out and 0.006 deeper, and is a tenth smaller, so it
        // shows from under the upper one.
        var middle = arm.Shoulder + arm.Along * (0.002f + 0.034f * lower) - arm.Up * (0.002f + 0.006f * lower);
        float size = 1 - 0.1f * lower;
        Ring At(float height, float radius, Swatch swatch, float shade) => new(middle + up * height, across * radius * size,
            new(0, 0, radius * size * 1.05f), new(swatch, shade));
        form.Tube(
        [
            At(-0.009f, 0.066f, Swatch.Trim, 0.2f), At(0.008f, 0.062f, Swatch.Metal, 0.35f),
            At(0.032f, 0.049f, Swatch.Metal, 0.1f), At(0.049f, 0.012f, Swatch.Metal, 0),
        ], 8, Shoulder(side));
    }

    /// <summary>
    /// The point is ignored: the whole piece gets one mix, 0.6 of it from the upper arm, and so
    /// moves without bending.
    /// </summary>
    static Func<Vector3, Pull> Shoulder(int side) => side > 0
        ? _ => Pull.Between(Bone.ClavicleR, Bone.UpperArmR, 0.6f)
        : _ => Pull.Between(Bone.ClavicleL, Bone.UpperArmL, 0.6f);

    void SpikedShoulders()
    {
        foreach (int side in sides)
        {
            Dome(side, 0);
            var root = new Arm(side).Shoulder + new Vector3(side * 0.02f, 0.03f, 0);
            for (int i = -1; i <= 1; i++)
            {
                // The square of i makes the middle spike the longest: 0.09 out and 0.08 up,
                // against 0.07 and 0.05 for its neighbours, which stand 0.06 before and behind.
                var tip = new Vector3(side * (0.09f - 0.02f * i * i), 0.08f - 0.03f * i * i, i * 0.06f);
                // Starts a tenth of the way out and lifts only the last point by 0.03, so the
                // spike curves upwards.
                form.Lock(root + tip * 0.1f, root + tip * 0.7f, root + tip + new Vector3(0, 0.03f, 0),
                    new(0.018f, 0.018f, root) { Root = 1, Rows = 3 }, new(Swatch.Trim, 0.1f), 0.4f, Shoulder(side));
            }
        }
    }

    /// <summary>Layers of stiff silk over the shoulders, like the petals of a lotus.</summary>
    void Petals()
    {
        foreach (int side in sides)
            for (int i = -1; i <= 1; i++)
            {
                // These are places in the model, not measured from the arm, so they don't move if
                // the rig's shoulder does.
                var root = new Vector3(side * 0.050f, 0.634f, i * 0.020f);
                var tip = new Vector3(side * (0.185f - 0.025f * i * i), 0.592f, i * 0.088f);
                // The halfway point is raised by 0.062, to 0.675, above both root and tip, which
                // arches the petal over the shoulder.
                form.Lock(root, (root + tip) / 2 + new Vector3(side * 0.02f, 0.062f, 0), tip,
                    new(0.052f, 0.007f, root - new Vector3(0, 0.3f, 0)) { Root = 0.7f, Rows = 4 },
                    i == 0 ? new(Swatch.Trim, 0.05f) : new(Swatch.Sash, 0.1f), 0.4f, Shoulder(side));
            }
    }
}
