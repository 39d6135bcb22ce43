namespace Pack.Figures;

/// <summary>Writes a skeleton with the nodes by which the game hangs things on a figure.</summary>
sealed class SkeletonLayout(Layout layout, Rig rig, float scale)
{
    /// <summary>Named places on bones, in the coordinates of the mesh at rest.</summary>
    public readonly List<(string Name, Bone Bone, Vector3 Place)> Points = [];

    /// <summary>A bone to leave out, because another template brings it, as that of the hair does.</summary>
    public Bone? Without { get; init; }

    public void Write() => Write(rig.Bones.First());

    void Write(Bone bone)
    {
        layout.Node(BoneNames.Of(bone), "bone", rig.Offset(bone) * scale).Inside(() =>
        {
            foreach (var (name, _, place) in Points.Where(p => p.Bone == bone)) layout.Node(name, "node",
                (place - rig[bone]) * scale);
            foreach (var child in rig.Bones.Where(b => rig.ParentOf(b) == bone && b != Without)) Write(child);
        });
    }
}
