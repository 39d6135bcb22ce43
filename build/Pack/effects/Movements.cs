using System.Numerics;
using Engine;

namespace Pack.Effects;

/// <summary>Movements of effects that the game plays by name.</summary>
static class Movements
{
    /// <summary>The mark under a chosen figure drops to the ground with a quarter turn.</summary>
    public static ClipData Choose()
    {
        var clip = new ClipData { Length = 0.4f };
        var turns = new Quaternion[clip.Frames];
        var places = new Vector3[clip.Frames];
        for (int i = 0; i < clip.Frames; i++)
        {
            float left = 1 - i / (clip.Frames - 1f);
            turns[i] = Quaternion.CreateFromAxisAngle(Vector3.UnitY, left * left * MathF.PI / 2);
            places[i] = new(0, left * left * 0.5f, 0);
        }
        clip.Tracks = [new("ring", turns, places)];
        return clip;
    }
}
