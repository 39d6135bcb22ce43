namespace Pack.Figures;

/// <summary>Everything that content/figures describes, by kind and name.</summary>
sealed class Catalogue
{
    readonly Repository repository;
    readonly Dictionary<(string Kind, string Name), Source> sources = [];
    readonly Dictionary<string, List<Source>> files = [];

    public Catalogue(Repository repository)
    {
        this.repository = repository;
        foreach (string file in repository.Files("figures", "*.txt"))
            foreach (var source in files[file] = Source.Read(file))
                if (!sources.TryAdd((source.Kind, source.Name), source)) throw source.Fault("this name was given before");
    }

    /// <summary>What a file describes, in its order.</summary>
    public List<Source> In(string file) => files[file];

    public Source Find(string kind, string name) => sources.GetValueOrDefault((kind, name))
        ?? throw new ArgumentException($"no {kind} is called {name}");

    ClipFile Clips(string folder) => ClipFolder.Read(repository,
        Source.Read(Path.Combine(repository.Content, "clips", "folders.txt")).First(f => f.Name == folder));

    /// <summary>A whole figure to look at.</summary>
    public Figure Figure(string name)
    {
        var outfit = Find("outfit", name);
        string career = name.Split('_')[0], sex = outfit.Has("woman") ? "woman" : "man";
        string number = career switch { "wuxuan" => "01", "momei" => "02", _ => "03" };
        var figure = new Figure(name, PersonRig.Rig, PersonPoser.Apply, Clips($"Models/Animation/Role/{career}/{sex}"));
        figure.Parts.Add(new("body", Tailor.Dress(outfit), new(outfit)));
        var head = Find("head", $"{sex}_face{number}");
        figure.Parts.Add(new("head", Sculptor.Head(head), new(head), new(head)));
        var hair = Find("hair", $"{sex}_hair{number}");
        figure.Parts.Add(new("hair", Barber.Cut(hair), new(hair)));
        var weapon = Find("weapon", career switch { "wuxuan" => "dao_1", "momei" => "zhang_1", _ => "jian_1" });
        figure.Parts.Add(new("weapon", Smith.Forge(weapon), new(weapon), Held: Bone.HandR));
        return figure;
    }
}
