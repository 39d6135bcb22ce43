namespace Pack.Sounds;

/// <summary>A sound made of layers.</summary>
sealed class Effect(string name)
{
    public string Name => name;
    /// <summary>All paths below "Sound/" by which the game asks for this sound.</summary>
    public string[] Paths { get; set; } = [];
    /// <summary>The group of effects that are equally loud, see <see cref="Effects.Loudness"/>.</summary>
    public string Group { get; set; } = "ui";
    /// <summary>How many takes of the sound are made, so that steps and blows do not always sound the same.</summary>
    public int Takes { get; set; } = 1;
    /// <summary>By how much takes differ in pitch and speed.</summary>
    public double Variety { get; set; } = 0.06;
    /// <summary>The length in seconds of a sound that repeats; 0 for other sounds.</summary>
    public double Loop { get; set; }
    public bool Stereo { get; set; }
    public Room? Room { get; set; }
    /// <summary>How loud the echo of the room is.</summary>
    public double Echo { get; set; }
    public List<Layer> Layers { get; } = [];
}
