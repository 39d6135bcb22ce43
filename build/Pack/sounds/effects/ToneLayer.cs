namespace Pack.Sounds;

/// <summary>Tones of steady shape, and the ringing of struck things.</summary>
static class ToneLayer
{
    /// <summary>A tone, written as "tone 95>60 decay .2". "tri" and "saw" give it overtones, "fm 2 3" lets it ring like metal, "drive" makes it
    /// rough, and "over" is the time in seconds in which it glides.</summary>
    public static void Add(LayerSound sound)
    {
        if (sound.Layer.Values.Length != 1) throw sound.Layer.Fault("a tone has one frequency");
        var hertz = sound.Layer.Read(sound.Layer.Values[0], sound.Dice);
        double over = sound.Number("over", 0), drive = sound.Number("drive", 0), ratio = sound.Number("fm", 0), depth = sound.Number("fm", 0, 1);
        double[] overtones = sound.Layer.Has("saw") ? [0.6, 0.3, 0.2, 0.15, 0.12] : sound.Layer.Has("tri") ? [1, 0, -0.111, 0, 0.04] : [1];
        double phase = 0, bend = 0;
        long start = (long)(sound.At * Units.Rate);
        for (int i = 0; i < sound.Length; i++)
        {
            double time = (double)i / Units.Rate, level = sound.Level(time);
            double now = hertz.At(time / (over > 0 ? over : sound.Seconds), sound.Seconds) * sound.Pitch;
            phase += now / Units.Rate;
            bend += now * ratio / Units.Rate;
            double value = Overtones.Wave(phase + depth * level * Math.Sin(Math.Tau * bend) / Math.Tau, overtones) * level;
            if (drive > 0) value = Math.Tanh(value * (1 + drive)) / Math.Tanh(1 + drive);
            sound.Add(start + i, value * sound.Gain);
        }
    }

    /// <summary>The ringing of a struck thing, written as "ring 610 1120 1790 decay .24". Each tone is softer by "tilt" than the tone before, and is
    /// gone sooner.</summary>
    public static void AddRing(LayerSound sound)
    {
        double tilt = sound.Number("tilt", -3), lowest = 0;
        string[] tones = sound.Layer.Values;
        if (tones.Length == 0 || sound.Decay == 0) throw sound.Layer.Fault("a ring needs its frequencies and a decay");
        var ringing = new Tape((int)((sound.Decay * 2 + 0.1) * Units.Rate), stereo: false, ring: false);
        for (int i = 0; i < tones.Length; i++)
        {
            double hertz = sound.Layer.Read(tones[i], sound.Dice).At(0) * sound.Pitch * (1 + 0.01 * sound.Dice.Either());
            if (i == 0) lowest = hertz;
            double loudness = sound.Gain * Units.Gain(tilt * i) * (1 + 0.2 * sound.Dice.Either());
            Ringing.Add(ringing, hertz, loudness, sound.Decay * Math.Pow(lowest / hertz, 0.6), sound.Dice.Next() * 0.5, sound.Rise);
        }
        long start = (long)(sound.At * Units.Rate);
        for (int i = 0; i < ringing.Length; i++) sound.Add(start + i, ringing.Left[i]);
    }
}
