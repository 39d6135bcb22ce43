namespace Pack.Sounds;

/// <summary>What all layers have in common: where they begin, how they swell and fade, and where they are heard.</summary>
sealed class LayerSound
{
    readonly Tape tape;
    readonly (double Left, double Right) own;
    readonly double rise, hold, decay, swellCentre, swellWidth;
    readonly bool swells;

    /// <param name="pitch">The factor by which this take is higher or lower than others. "speed" does the same for the speed.</param>
    public LayerSound(Layer layer, Tape tape, Dice dice, double pitch, double speed)
    {
        (Layer, this.tape, Dice, Pitch, Speed) = (layer, tape, dice, pitch, speed);
        At = Number("at", 0) * speed;
        Gain = Units.Gain(Number("gain", 0));
        own = Sides(Number("pan", 0) / 100);
        (rise, hold, decay) = (Number("rise", 0.001) * speed, Number("hold", 0) * speed, Number("decay", 0) * speed);
        swells = layer.Has("swell");
        (swellCentre, swellWidth) = (Number("swell", 0.15) * speed, Number("swell", 0.05, 1) * speed);
        Endless = tape.Ring && decay == 0 && !swells;
        Seconds = Endless ? tape.Seconds : swells ? swellCentre + swellWidth * 3 : rise + hold + decay;
    }

    public Layer Layer { get; }
    public Dice Dice { get; }
    public double Pitch { get; }
    public double Speed { get; }
    public double At { get; }
    public double Gain { get; }
    public double Seconds { get; }
    public double Decay => decay;
    public double Rise => rise;
    /// <summary>True if the layer sounds all the way round a loop.</summary>
    public bool Endless { get; }
    public bool Stereo => tape.Stereo;
    public double TapeSeconds => tape.Seconds;
    public int Length => Endless ? tape.Length : (int)(Seconds * Units.Rate);

    public double Number(string option, double fallback, int index = 0) => Layer.Number(option, fallback, Dice, index);
    public Value Value(string option, string fallback) => Layer.Value(option, fallback, Dice);
    public Value? Optional(string option) => Layer.Has(option) ? Layer.Value(option, "", Dice) : null;

    /// <summary>The layer's loudness at a time. It swells and fades evenly, or it rises, is held and dies away.</summary>
    public double Level(double time)
    {
        if (Endless) return 1;
        if (swells)
        {
            double x = (time - swellCentre) / swellWidth;
            return Math.Exp(-x * x * (x < 0 ? 1 : 0.7)) * Units.Smooth(time / 0.004) * Units.Smooth((Seconds - time) / 0.01);
        }
        double level = Units.Smooth(time / rise);
        if (time <= rise + hold) return level;
        return level * (decay > 0 ? Units.Fading(time - rise - hold, decay) : Units.Smooth((Seconds - time) / 0.02));
    }

    public void Add(long at, double value) => Add(at, value, own);

    /// <param name="sides">The factors for left and right, as <see cref="Sides"/> gives them.</param>
    public void Add(long at, double value, (double Left, double Right) sides) => tape.Add(at, value * sides.Left, value * sides.Right);

    /// <param name="place">From -1 (left) to 1.</param>
    public (double Left, double Right) Sides(double place) => tape.Stereo ? Units.Pan(place) : (1, 1);

    /// <summary>Adds to one channel only, for noise that is different in each ear.</summary>
    public void AddTo(int channel, long at, double value) => tape.Add(at, channel == 0 ? value : 0, channel == 1 ? value : 0);

    public void Add(long at, Tape sound) => tape.Add(at, sound);
}
