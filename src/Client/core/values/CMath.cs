namespace Qinglan;

static class CMath
{
    /// <summary>The part of b at right angles to a.</summary>
    public static Vector3 GetVecticalDirProjection(Vector3 a, Vector3 b) =>
        b - Vector3.Dot(a, b) / (a.Length() * a.Length()) * a;

    public static float getTwoPointDistance(float x1, float y1, float x2, float y2) =>
        Vector2.Distance(new(x1, y1), new(x2, y2));
}
