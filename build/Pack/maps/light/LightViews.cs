using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using System.Runtime.Intrinsics.X86;

namespace Pack.Maps;

/// <summary>Asks several suns and parts of the sky at once whether they see a point.</summary>
// PERF: eight lights side by side in vectors; asked one by one they take half of a map's painting time.
sealed class LightViews
{
    static readonly int lanes = Vector256<float>.Count;

    readonly float[] depths;
    readonly Eight[] views;
    readonly float suns;

    /// <param name="maps">All keep their depths in the same array.</param>
    /// <param name="suns">How many of the maps, from the first, are suns; the others are parts of the sky.</param>
    public LightViews(DepthMap[] maps, int suns, float[] depths)
    {
        (this.suns, this.depths) = (suns, depths);
        views = new Eight[(maps.Length + lanes - 1) / lanes];
        for (int i = 0; i < views.Length; i++)
        {
            int from = i * lanes;
            var here = Enumerable.Range(from, lanes).Select(at => at < maps.Length ? maps[at] : null).ToArray();
            Vector256<float> Each(Func<DepthMap, float> value) => Vector256.Create([.. here.Select(map => map is null ? 0 : value(map))]);
            views[i] = new()
            {
                AcrossX = Each(m => m.Across.X * m.Scale), AcrossY = Each(m => m.Across.Y * m.Scale), AcrossZ = Each(m => m.Across.Z * m.Scale),
                Left = Each(m => m.Left * m.Scale),
                UpX = Each(m => m.Up.X * m.Scale), UpY = Each(m => m.Up.Y * m.Scale), UpZ = Each(m => m.Up.Z * m.Scale),
                Low = Each(m => m.Low * m.Scale),
                TowardsX = Each(m => m.Towards.X), TowardsY = Each(m => m.Towards.Y), TowardsZ = Each(m => m.Towards.Z),
                Columns = Vector256.Create([.. here.Select(map => map?.Columns ?? 0)]),
                Rows = Vector256.Create([.. here.Select(map => map?.Rows ?? 0)]),
                First = Vector256.Create([.. here.Select(map => map?.First ?? 0)]),
                Sun = Vector256.Create([.. here.Select((map, lane) => map is not null && from + lane < suns ? 1f : 0)]),
                Sky = Vector256.Create([.. here.Select((map, lane) => map is not null && from + lane >= suns ? 1f : 0)]),
            };
        }
    }

    /// <summary>The part of the suns that reach the point, and the part of the sky that lights a surface by its facing.</summary>
    /// <param name="sunSlack">Keeps a surface from shading itself; so does <paramref name="skySlack"/>.</param>
    /// <param name="wrap">How far the sky lights around an edge.</param>
    public (float Sunny, float Open) At(Vector3 point, Vector3 normal, float sunSlack, float skySlack, float wrap)
    {
        Vector256<float> sunny = default, seen = default, whole = default;
        foreach (ref readonly var view in views.AsSpan())
        {
            var x = Vector256.ConvertToInt32Native(Dot(view.AcrossX, view.AcrossY, view.AcrossZ, point) - view.Left);
            var y = Vector256.ConvertToInt32Native(Dot(view.UpX, view.UpY, view.UpZ, point) - view.Low);
            var inside = Vector256.LessThan(x.AsUInt32(), view.Columns.AsUInt32()) & Vector256.LessThan(y.AsUInt32(), view.Rows.AsUInt32());
            var depth = Depths((view.First + y * view.Columns + x) & inside.AsInt32());
            var distance = Dot(view.TowardsX, view.TowardsY, view.TowardsZ, point) + view.Sun * sunSlack + view.Sky * skySlack;
            var reached = Vector256.LessThanOrEqual(depth, distance) | ~inside.AsSingle();
            var weight = Vector256.Max(Dot(view.TowardsX, view.TowardsY, view.TowardsZ, normal) + Vector256.Create(wrap), default) * view.Sky;
            sunny += view.Sun & reached;
            whole += weight;
            seen += weight & reached;
        }
        float sky = Vector256.Sum(whole);
        return (Vector256.Sum(sunny) / suns, sky > 0 ? Vector256.Sum(seen) / sky : 0.3f);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector256<float> Dot(Vector256<float> x, Vector256<float> y, Vector256<float> z, Vector3 with) => x * with.X + y * with.Y + z * with.Z;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    unsafe Vector256<float> Depths(Vector256<int> at)
    {
        fixed (float* all = depths)
            return Avx2.IsSupported ? Avx2.GatherVector256(all, at, sizeof(float))
                : Vector256.Create(all[at[0]], all[at[1]], all[at[2]], all[at[3]], all[at[4]], all[at[5]], all[at[6]], all[at[7]]);
    }

    /// <summary>Eight lights, one in each lane of the vectors.</summary>
    struct Eight
    {
        public Vector256<float> AcrossX, AcrossY, AcrossZ, Left, UpX, UpY, UpZ, Low, TowardsX, TowardsY, TowardsZ, Sun, Sky;
        public Vector256<int> Columns, Rows, First;
    }
}
