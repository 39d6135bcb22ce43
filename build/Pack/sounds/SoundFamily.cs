namespace Pack.Sounds;

/// <summary>Music from content/sounds/*.tune and all other sounds from *.sounds.</summary>
sealed class SoundFamily : Family
{
    /// <summary>The music that is made first: that of the title and of the player's first hour. The game can start without any music.</summary>
    static readonly Dictionary<string, Turn> first = new() { ["login"] = Turn.Start, ["field"] = Turn.Soon, ["village"] = Turn.Soon };

    public override string Name => "sounds";
    public override string[] AlsoReads => ["src/Engine/sound/Qoa.cs"];
    public override bool HasDrafts => true;

    public override IEnumerable<Job> Jobs(Repository repository, Options options)
    {
        foreach (string file in repository.Files(Name, "*.tune"))
        {
            string name = Path.GetFileNameWithoutExtension(file);
            string path = File.ReadLines(file).First(static line => line.StartsWith("as ", StringComparison.Ordinal))[3..];
            bool music = path.StartsWith("bg/", StringComparison.Ordinal);
            yield return new(name, [file], output => AddTune(file, output, options.Draft), Heavy: music && !options.Draft ? Name : null, Long: true,
                Later: music ? "Sound/" + path : null, Turn: first.GetValueOrDefault(name, Turn.Last));
        }
        foreach (string file in repository.Files(Name, "*.sounds"))
            foreach (var effect in EffectReader.Read(file))
                yield return new(effect.Name, [file], output => AddEffect(effect, output));
    }

    static void AddTune(string file, Output output, bool draft)
    {
        var tune = TuneReader.Read(file, File.ReadLines(file));
        foreach (string hint in TuneCheck.Hints(tune)) Console.WriteLine($"{Path.GetFileName(file)}: {hint}");
        // Drafts are for tests, which play no sound. They only need the length of the music.
        const int coarse = 480;
        byte[] music = draft
            ? QoaFile.Write(new Tape(tune.Length / coarse, stereo: false, ring: false), Units.Rate / coarse)
            : QoaFile.Write(Orchestra.Play(tune));
        foreach (string path in tune.Paths) output.Add($"Sound/{path}", "music.qoa", music);
    }

    /// <summary>Adds all takes of an effect to one bundle.</summary>
    static void AddEffect(Effect effect, Output output)
    {
        byte[][] takes = [.. Enumerable.Range(1, effect.Takes).Select(take => QoaFile.Write(Effects.Make(effect, take)))];
        foreach (string path in effect.Paths)
            for (int i = 0; i < takes.Length; i++) output.Add($"Sound/{path}", $"{effect.Name}-{i + 1}.qoa", takes[i]);
    }
}
