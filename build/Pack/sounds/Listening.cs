namespace Pack.Sounds;

/// <summary>For whoever writes sounds: one of them as a file for any player, and its measures.</summary>
static class Listening
{
    public static bool Write(Repository repository, string name, string file)
    {
        if (Find(repository, name) is not { } tape)
        {
            Console.Error.WriteLine($"content/sounds has no {name}");
            return false;
        }
        short[] samples = new short[tape.Length * tape.Channels.Length];
        for (int i = 0; i < samples.Length; i++)
            samples[i] = (short)Math.Round(tape.Channels[i % tape.Channels.Length][i / tape.Channels.Length] * short.MaxValue);
        File.WriteAllBytes(file, Engine.WaveFile.Write(samples, tape.Channels.Length, Units.Rate));
        Console.WriteLine($"{name}: {tape.Seconds:0.00} s, {Loudness.Whole(tape):0.0} LUFS, loudest moment {Loudness.Burst(tape):0.0}, "
            + $"peak {Units.Decibels(tape.Peak()):0.0} dB");
        return true;
    }

    static Tape? Find(Repository repository, string name)
    {
        string tune = Path.Combine(repository.Content, "sounds", name + ".tune");
        if (File.Exists(tune)) return Orchestra.Play(TuneReader.Read(tune, File.ReadLines(tune)));
        var effect = repository.Files("sounds", "*.sounds").SelectMany(EffectReader.Read).FirstOrDefault(e => e.Name == name);
        return effect is null ? null : Effects.Make(effect, 1);
    }
}
