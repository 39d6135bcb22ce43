using SkiaSharp;

namespace Pack.Figures;

/// <summary>A part of a figure: a mesh with its texture. A thing that is held in a hand names the hand's bone, and its grip lies at the
/// origin.</summary>
sealed record Part(string Name, Form Form, Palette Colours, Face? Face = null, Bone? Held = null);

/// <summary>Something that moves: a skeleton and what it wears.</summary>
sealed class Figure(string name, Rig rig, ClipSet clips)
{
    public readonly string Name = name;
    public readonly Rig Rig = rig;
    public readonly ClipSet Clips = clips;
    public readonly List<Part> Parts = [];
    /// <summary>The factor from the generators' unit, a person's height, to the game's unit.</summary>
    public float Scale = Makers.Size;

    public int Triangles => Parts.Sum(p => p.Form.Count);
}
