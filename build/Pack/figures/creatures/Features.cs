namespace Pack.Figures;

/// <summary>Small parts that many creatures share.</summary>
static class Features
{
    public static readonly int[] Sides = [-1, 1];

    /// <summary>Two eyes that look forward: dark and round, or bright under a frown.</summary>
    /// <param name="right">The middle of the right eye.</param>
    public static void Eyes(this Form form, Vector3 right, float size, bool fierce, Bone bone)
    {
        var follow = Flesh.Only(bone);
        foreach (int side in Sides)
        {
            Vector3 At(float x, float y, float z) => right with { X = side * right.X } + new Vector3(x, y, z) * size;
            form.Ball(At(0, 0, 0), new Vector3(1, 1.2f, 0.6f) * size, fierce ? new(Swatch.Gem, 0.1f) : new(Swatch.Dark, 0.6f),
                fierce ? 0.5f : 0.95f, follow, 8, 4);
            form.Ball(At(-0.32f, 0.45f, 0.5f), new Vector3(0.34f, 0.36f, 0.2f) * size, new(Swatch.White, 0), 0, follow, 5, 3);
            if (!fierce) continue;
            form.Ball(At(0, 0, 0.45f), new Vector3(0.36f, 0.85f, 0.25f) * size, new(Swatch.Dark, 0.8f), 1, follow, 5, 3);
            form.Horn(At(-side * 1.1f, 0.6f, 0.6f), At(0, 1.3f, 0.6f), At(side * 1.4f, 1.6f, -0.2f), size * 0.36f, Swatch.Dark, bone);
        }
    }

    /// <summary>A round spike along a bow from a over b to c. With a thick tip it serves as a limb.</summary>
    public static void Horn(this Form form, Vector3 a, Vector3 b, Vector3 c, float thick, Swatch swatch, Bone bone, float tip = 0) =>
        form.Lock(a, b, c, new(thick, thick, a + new Vector3(0.31f, -0.47f, -0.83f)) { Root = 0.9f, Tip = tip, Rows = 3, Sides = 5 },
            new(swatch, 0.05f), 0.4f, Flesh.Only(bone));

    /// <summary>A ball that is light above and dark below, and follows one bone.</summary>
    public static void Lump(this Form form, Vector3 middle, Vector3 radius, Swatch swatch, Bone bone, int sides = 8) =>
        form.Ball(middle, radius, new(swatch, 0), 0.55f, Flesh.Only(bone), sides, sides / 2 + 1);

    public static Bone Foreleg(int side) => side > 0 ? Bone.UpperArmR : Bone.UpperArmL;
    public static Bone HindLeg(int side) => side > 0 ? Bone.ThighR : Bone.ThighL;
}
