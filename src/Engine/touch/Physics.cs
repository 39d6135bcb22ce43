namespace Engine;

public readonly record struct Ray(Vector3 From, Vector3 Direction);

public readonly record struct Hit(HitArea Area, Vector3 Point, float Distance);

public static class Physics
{
    public static bool Cast(Ray ray, out Hit hit, int layers = -1, float length = 1000) => throw null!;
    public static int CastAll(Ray ray, List<Hit> hits, int layers = -1, float length = 1000) => throw null!;
    public static bool Line(Vector3 from, Vector3 to, int layers = -1) => throw null!;
}
