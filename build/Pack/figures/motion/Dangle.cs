using Engine;
using static System.MathF;

namespace Pack.Figures;

/// <summary>Hair, capes and tail tips hang from the body like pendulums: they lag behind, overshoot and fly in the wind
/// of a run, without a word in the clip's text.</summary>
static class Dangle
{
    public static readonly Bone[] Bones = [Bone.Hair, Bone.Cape, Bone.TailTip];

    /// <param name="Rest">The direction and distance from the bone's joint to its tip when all is still.</param>
    /// <param name="Stiff">How strongly the bone swings back to its rest. Calm tells how soon it stops swinging.</param>
    /// <param name="Hang">0 if the bone keeps its place on the body, 1 if it hangs straight down.</param>
    /// <param name="Widest">The largest angle by which the bone turns, in degrees.</param>
    sealed record Nature(Vector3 Rest, float Stiff, float Calm, float Hang, float Widest);

    static Nature NatureOf(Bone bone) => bone switch
    {
        Bone.Hair => new(new(0, -0.30f, 0), 110, 9, 0.55f, 62),
        Bone.Cape => new(new(0, -0.30f, 0), 130, 11, 0.35f, 58),
        _ => new(new(0, 0, -0.25f), 150, 10, 0.1f, 45),
    };

    const int Substeps = 4;

    public static void Follow(Bone bone, Stance[] stances, ClipSource clip)
    {
        var nature = NatureOf(bone);
        var tip = Wanted(bone, stances[0], nature);
        var speed = Vector3.Zero;
        int rounds = clip.Loop ? 4 : 1;   // a loop needs some rounds until its end meets its beginning
        for (int round = 0; round < rounds; round++)
            for (int i = 0; i < stances.Length; i++)
            {
                for (int step = 0; step < Substeps; step++) Swing(ref tip, ref speed, stances[i], bone, nature, clip.Speed);
                stances[i][bone] = TurnTo(tip, stances[i], bone, nature);
            }
        if (clip.Loop) stances[^1][bone] = stances[0][bone];
        foreach (var stance in stances) stance.Settle();
    }

    static Vector3 Wanted(Bone bone, Stance stance, Nature nature)
    {
        var (joint, parent) = Joint(bone, stance);
        float length = nature.Rest.Length();
        var way = Vector3.Lerp(Vector3.Transform(nature.Rest, parent) / length, -Vector3.UnitY, nature.Hang);
        return joint + Curve.Unit(way, -Vector3.UnitY) * length;
    }

    static (Vector3 Joint, Quaternion Parent) Joint(Bone bone, Stance stance)
    {
        var parent = stance.World(stance.Rig.ParentOf(bone)!.Value);
        return (Vector3.Transform(stance.Rig.Offset(bone), parent), Quaternion.CreateFromRotationMatrix(parent));
    }

    static void Swing(ref Vector3 tip, ref Vector3 speed, Stance stance, Bone bone, Nature nature, float forward)
    {
        const float time = 1f / ClipData.FramesPerSecond / Substeps;
        var wind = new Vector3(0, 0.35f, -1) * forward * 8;
        speed += ((Wanted(bone, stance, nature) - tip) * nature.Stiff - speed * nature.Calm + wind) * time;
        tip += speed * time;
        var joint = Joint(bone, stance).Joint;
        tip = joint + Curve.Unit(tip - joint) * nature.Rest.Length();
    }

    /// <summary>The direction of a cape: feet that swing back push its cloth before them.</summary>
    static Vector3 BehindHeels(Vector3 way, Stance stance)
    {
        Matrix4x4.Invert(stance.World(Bone.Pelvis), out var toPelvis);
        float steepest = -way.Z / Max(0.1f, -way.Y);
        foreach (var foot in new[] { Bone.FootL, Bone.FootR })
        {
            var heel = Vector3.Transform(Vector3.Transform(new(0, -0.03f, 0.02f), stance.World(foot)), toPelvis)
                - stance.Rig.Offset(Bone.Cape);
            steepest = Max(steepest, (0.02f - heel.Z) / Max(0.1f, -heel.Y));
        }
        return Curve.Unit(new(way.X, -1, -Max(steepest, 0)));
    }

    /// <summary>The turn of a bone that brings its tip to a point, as far as the bone can turn.</summary>
    static Quaternion TurnTo(Vector3 tip, Stance stance, Bone bone, Nature nature)
    {
        var (joint, parent) = Joint(bone, stance);
        var rest = Curve.Unit(nature.Rest);
        var way = Curve.Unit(Vector3.Transform(tip - joint, Quaternion.Inverse(parent)));
        if (bone == Bone.Cape) way = BehindHeels(way, stance);
        else if (bone == Bone.Hair && way.Z > 0.05f) way = Curve.Unit(way with { Z = 0.05f });   // hair never hangs through the back
        var axis = Vector3.Cross(rest, way);
        if (axis.Length() < 1e-5f) return Quaternion.Identity;
        float angle = Min(Acos(Math.Clamp(Vector3.Dot(rest, way), -1, 1)), nature.Widest * PI / 180);
        return Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), angle);
    }
}
