namespace Pack.Sounds;

/// <summary>A sound made of layers.</summary>
sealed class Effect(string name)
{
    public string Name => name;
    /// <summary>Below "Sound/": every path under which the game asks for it.</summary>
    public string[] Paths { get; set; } = [];
    /// <summary>How loud it is, see <see cref="Effects.Loudness"/>.</summary>
    public string Group { get; set; } = "ui";
    /// <summary>Takes of the same sound, so that steps and blows differ.</summary>
    public int Takes { get; set; } = 1;
    /// <summary>By how much takes differ in pitch and speed.</summary>
    public double Variety { get; set; } = 0.06;
    /// <summary>Seconds of a sound that repeats, else 0.</summary>
    public double Loop { get; set; }
    public bool Stereo { get; set; }
    public Room? Room { get; set; }
    /// <summary>Loudness of the room.</summary>
    public double Echo { get; set; }
    public List<Layer> Layers { get; } = [];
}
