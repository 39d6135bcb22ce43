namespace Pack.Maps;

/// <summary>What lanterns and crystals add to the ground around them.</summary>
sealed class LampLight
{
    readonly int across, away;
    readonly float strength;

    /// <summary>For each unit square, the lamps that reach it.</summary>
    readonly List<Lamp>?[] near;

    public LampLight(Scene scene)
    {
        (across, away, strength) = (scene.Land.Across, scene.Land.Away, scene.Land.Mood.Lamps);
        near = new List<Lamp>?[across * away];
        foreach (var lamp in scene.Lamps)
        {
            var (left, right) = Range(lamp.At.X, lamp.Reach, across);
            var (front, back) = Range(lamp.At.Z, lamp.Reach, away);
            for (int z = front; z <= back; z++)
                for (int x = left; x <= right; x++) (near[z * across + x] ??= []).Add(lamp);
        }

        static (int First, int Last) Range(float at, float reach, int count) =>
            (Math.Max(0, (int)(at - reach)), Math.Min(count - 1, (int)(at + reach)));
    }

    public Vector3 At(Vector3 point, Vector3 normal)
    {
        int x = (int)point.X, z = (int)point.Z;
        if ((uint)x >= (uint)across || (uint)z >= (uint)away || near[z * across + x] is not { } lamps)
            return Vector3.Zero;
        var light = Vector3.Zero;
        foreach (var lamp in lamps)
        {
            var way = lamp.At - point;
            float apart = way.LengthSquared() / (lamp.Reach * lamp.Reach);
            if (apart >= 1) continue;
            float facing = 0.35f + 0.65f * MathF.Max(0, Vector3.Dot(normal, way) / (way.Length() + 0.05f));
            light += lamp.Colour * (facing * (1 - apart) * (1 - apart));
        }
        // Dims the light of many lamps together, so that the ground does not turn white.
        return light * (strength / (1 + 0.8f * strength * Colours.Grey(light)));
    }
}
