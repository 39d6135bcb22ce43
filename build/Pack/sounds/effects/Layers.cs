/*
 * Maps the kind of a layer to the code that sounds it, and holds the kind that plays instruments.
 * A play layer finds its instrument among the options, turns the words after that name into notes,
 * lets the instrument play them on a separate tape, and adds that tape to the sound.
 */
namespace Pack.Sounds;

/// <summary>The kinds of layers.</summary>
static class Layers
{
    public static readonly Dictionary<string, Action<LayerSound>> Kinds = new()
    {
        ["noise"] = NoiseLayer.Add,
        ["tone"] = ToneLayer.Add,
        ["ring"] = ToneLayer.AddRing,
        ["grains"] = GrainLayer.Add,
        ["calls"] = CallLayer.Add,
        ["play"] = PlayLayer.Add,
    };
}

/// <summary>Notes of an instrument one after another, written as "play bell 1 3 5 step .07".</summary>
static class PlayLayer
{
    public static void Add(LayerSound sound)
    {
        var layer = sound.Layer;
        string name = layer.Options.FirstOrDefault(o => Players.Find(o) is not null) ?? throw layer.Fault("no instrument plays");
        var instrument = Players.Find(name)!;
        double damped = sound.Number("short", 1);
        if (instrument is Plucked string_) instrument = string_.Shorter(damped);
        if (instrument is Bell bell) instrument = bell.Shorter(damped);

        double step = sound.Number("step", 0.08) * sound.Speed * Units.Rate;
        int home = 62 + 12 * (int)sound.Number("octave", 0);
        var notes = new List<Note>();
        string[] words = layer.Words(name);
        for (int i = 0; i < words.Length; i++)
        {
            if (Sign.Read(words[i]) is not [var sign] || sign.Letter is not ('.' or (>= '1' and <= '7'))) throw layer.Fault($"{words[i]} is no note");
            // A rest adds no note, but i still counts it, so the gap stays: with step .1 and speed
            // 1, the third word begins at 0.2 seconds either way.
            if (sign.Rests) continue;
            double pitch = home + Scale.HalfTones(sign.Letter - '1') + 12 * sign.Octave;
            notes.Add(new(i * step, 0.2 * Units.Rate, pitch, 0.75 + 0.08 * sound.Dice.Either()));
        }
        // Notes count from 0 on this tape; the layer's own start comes in only when it is added
        // below.
        var tape = new Tape((int)(sound.TapeSeconds * Units.Rate), stereo: false, ring: false);
        instrument.Play(notes, tape, sound.Dice);
        tape.Scale(sound.Gain * 2);
        sound.Add((long)(sound.At * Units.Rate), tape);
    }
}
