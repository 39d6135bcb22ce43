namespace Pack.Figures;

/// <summary>Which bones a point follows, and how much. The shares add up to one.</summary>
readonly record struct Pull(Bone A, float ShareA, Bone B = default, float ShareB = 0, Bone C = default, float ShareC = 0,
    Bone D = default, float ShareD = 0)
{
    public static implicit operator Pull(Bone bone) => new(bone, 1);

    /// <summary>A point between two bones: at 0 it follows only the first, at 1 only the second.</summary>
    public static Pull Between(Bone from, Bone to, float share) => new(from, 1 - share, to, share);

    public IEnumerable<(Bone Bone, float Share)> Parts =>
        new[] { (A, ShareA), (B, ShareB), (C, ShareC), (D, ShareD) }.Where(p => p.Item2 > 0);
}
