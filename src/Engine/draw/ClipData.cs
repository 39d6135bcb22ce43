using System.Text;

namespace Engine;

/// <summary>How one bone moves in a clip. Each array has one value for the whole clip, or one for each frame; without positions the bone keeps its
/// place.</summary>
public sealed record ClipTrack(string Bone, Quaternion[] Rotations, Vector3[] Positions);

/// <summary>A movement as a file: written by the content tool, read by the engine. Positions are offsets from the
/// bone's place in the bind pose, so that one clip serves bodies of any size.</summary>
public sealed class ClipData
{
    public const int FramesPerSecond = 30;
    const int Magic = 0x31434C51;

    public float Length;
    public bool Loop;
    public ClipTrack[] Tracks = [];

    public int Frames => FramesOf(Length);

    public byte[] ToBytes()
    {
        using var stream = new MemoryStream();
        using var w = new BinaryWriter(stream, Encoding.UTF8);
        w.Write(Magic);
        w.Write(Length);
        w.Write(Loop);
        w.Write(Tracks.Length);
        foreach (var track in Tracks)
        {
            w.Write(track.Bone);
            w.Write(track.Rotations.Length);
            foreach (var q in track.Rotations)
                foreach (float part in (float[])[q.X, q.Y, q.Z, q.W]) w.Write((short)MathF.Round(part * short.MaxValue));
            w.Write(track.Positions.Length);
            foreach (var p in track.Positions)
                foreach (float part in (float[])[p.X, p.Y, p.Z]) w.Write(part);
        }
        w.Flush();
        return stream.ToArray();
    }

    /// <exception cref="InvalidDataException">The bytes are damaged or no clip at all.</exception>
    public static ClipData Read(ReadOnlySpan<byte> bytes)
    {
        var r = new AssetReader(bytes, Magic);
        var clip = new ClipData { Length = r.Float(), Loop = r.Byte() != 0 };
        if (!(clip.Length is > 0 and < 600)) throw new InvalidDataException($"a clip cannot last {clip.Length} seconds");
        clip.Tracks = new ClipTrack[r.Count(9)];
        foreach (ref var track in clip.Tracks.AsSpan())
        {
            string bone = r.Text();
            var rotations = new Quaternion[r.Count(8)];
            foreach (ref var q in rotations.AsSpan())
                q = Quaternion.Normalize(new(r.Short(), r.Short(), r.Short(), r.Short()));
            var positions = new Vector3[r.Count(12)];
            foreach (ref var p in positions.AsSpan()) p = r.Vector3();
            foreach (int count in (int[])[rotations.Length, positions.Length])
                if (count > 1 && count != clip.Frames) throw new InvalidDataException($"{bone} has {count} of {clip.Frames} frames");
            track = new(bone, rotations, positions);
        }
        return clip;
    }

    public static int FramesOf(float length) => Math.Max(2, (int)MathF.Round(length * FramesPerSecond) + 1);
}
