namespace Pack.Figures;

/// <summary>A skeleton at rest. No bone is turned in it, so that the place of a bone is all there is to know. Parents come before their
/// children.</summary>
sealed class Rig
{
    readonly Dictionary<Bone, (Bone? Parent, Vector3 Place)> bones = [];

    /// <summary>Balls around the parts that may touch the ground: the figure always rests on the lowest.</summary>
    public readonly List<(Bone Bone, Vector3 Middle, float Radius)> Contacts = [];

    /// <summary>How the limbs of a pose move these bones.</summary>
    public Action<Pose, Stance> Poser { get; init; } = BeastPoser.Apply;

    public IEnumerable<Bone> Bones => bones.Keys;
    public Vector3 this[Bone bone] => bones[bone].Place;
    public Bone? ParentOf(Bone bone) => bones[bone].Parent;
    public bool Has(Bone bone) => bones.ContainsKey(bone);

    public Rig Add(Bone bone, Bone? parent, Vector3 place)
    {
        if (parent is { } p && !bones.ContainsKey(p)) throw new ArgumentException($"{bone} comes before its parent {p}");
        bones.Add(bone, (parent, place));
        return this;
    }

    /// <summary>Where a bone lies, seen from its parent.</summary>
    public Vector3 Offset(Bone bone) => this[bone] - (ParentOf(bone) is { } parent ? this[parent] : Vector3.Zero);
}
