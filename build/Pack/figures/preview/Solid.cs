/*
 * Poses a form once, in the constructor, and keeps the result as parallel arrays with one entry
 * per corner, which Triangles indexes in threes.
 */
using SkiaSharp;

namespace Pack.Figures;

/// <summary>A mesh in one pose and place, ready to be drawn.</summary>
sealed class Solid
{
    public readonly Vector3[] Points, Normals, Outlines;
    public readonly Vector2[] Uvs;
    public readonly List<int> Triangles;
    public readonly Pixels Texture;

    public Solid(Form form, SKBitmap texture, Stance stance, Matrix4x4 place)
    {
        int count = form.Corners.Count;
        (Points, Normals, Outlines, Uvs) = (new Vector3[count], new Vector3[count], new Vector3[count], new Vector2[count]);
        (Triangles, Texture) = (form.Triangles, new(texture));
        for (int i = 0; i < count; i++)
        {
            var corner = form.Corners[i];
            var skin = default(Matrix4x4);
            // Blends the bones' matrices by share, then applies the place, so the pose happens in
            // the figure's own space.
            foreach (var (bone, share) in corner.Pull.Parts) skin += stance.Skin(bone) * share;
            skin *= place;
            Points[i] = Vector3.Transform(corner.Position, skin);
            Normals[i] = Vector3.TransformNormal(corner.Normal, skin);
            // Made unit length again, so that the figure's scale does not change the outline's
            // width.
            Outlines[i] = Curve.Unit(Vector3.TransformNormal(corner.Outline, skin));
            Uvs[i] = corner.Uv;
        }
    }
}
