/*
 * Renders a sound by name, writes its first take as 16-bit samples into a wave file and prints
 * measurements of all takes. Find looks for a tune of that name before it searches the effects,
 * and an empty result makes Write return false.
 */
namespace Pack.Sounds;

/// <summary>Writes a sound into a file for any player and prints its length and loudness, to help people who write sounds.</summary>
static class Listening
{
    public static bool Write(Repository repository, string name, string file)
    {
        var takes = Find(repository, name);
        if (takes.Length == 0)
        {
            Console.Error.WriteLine($"content/sounds has no {name}");
            return false;
        }
        var tape = takes[0];
        short[] samples = new short[tape.Length * tape.Channels.Length];
        // Interleaves the channels: with two of them, i = 5 is sample 2 of channel 1.
        for (int i = 0; i < samples.Length; i++)
            samples[i] = (short)Math.Round(tape.Channels[i % tape.Channels.Length][i / tape.Channels.Length] * short.MaxValue);
        File.WriteAllBytes(file, Engine.WaveFile.Write(samples, tape.Channels.Length, Units.Rate));
        foreach (var take in takes)
            Console.WriteLine($"{name}: {take.Seconds:0.00} s, {Loudness.Whole(take):0.0} LUFS, loudest moment {Effects.Heard(take):0.0}, "
                + $"peak {Units.Decibels(take.Peak()):0.0} dB");
        return true;
    }

    static Tape[] Find(Repository repository, string name)
    {
        string file = Path.Combine(repository.Content, "sounds", name + ".tune");
        if (File.Exists(file))
        {
            var tune = TuneReader.Read(file, File.ReadLines(file));
            foreach (string hint in TuneCheck.Hints(tune)) Console.WriteLine(hint);
            return [Orchestra.Play(tune)];
        }
        // Files are read one by one until the name turns up, so the first of several effects with
        // one name wins. Takes count from 1, as in SoundFamily, because the number seeds the dice.
        var effect = repository.Files("sounds", "*.sounds").SelectMany(EffectReader.Read).FirstOrDefault(e => e.Name == name);
        return effect is null ? [] : [.. Enumerable.Range(1, effect.Takes).Select(take => Effects.Make(effect, take))];
    }
}
