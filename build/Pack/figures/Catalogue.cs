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
    public IEnumerable<Source> In(string file) => files[file].Select(Whole);

    /// <summary>Takes over what with=outfit:NAME+paint:NAME names; its own words count more.</summary>
    Source Whole(Source source) => source.Text("with").Split('+', StringSplitOptions.RemoveEmptyEntries)
        .Select(other => other.Split(':')).Where(other => other.Length == 2)
        .Select(other => Find(other[0], other[1])).Append(source).Aggregate(source, (all, next) => all.With(next));

    public Source Find(string kind, string name) => sources.GetValueOrDefault((kind, name))
        ?? throw new ArgumentException($"no {kind} is called {name}");

    /// <summary>All clips of some files of content/clips; later files replace what earlier ones say.</summary>
    public ClipSet Clips(string files) =>
        ClipSet.Read([.. files.Split(',').Select(name => Path.Combine(repository.Content, "clips", name + ".txt"))]);

    /// <summary>A whole figure to look at: a hero with head, hair and weapon, or anything else as it is.</summary>
    public Figure Figure(string name) => sources.TryGetValue(("outfit", name), out var outfit)
        ? Hero(outfit)
        : Creatures.Make(Whole(sources.Values.FirstOrDefault(s => s.Name == name && s.Has("body"))
            ?? throw new ArgumentException($"nothing is called {name}")), this);

    Figure Hero(Source outfit)
    {
        string career = outfit.Name.Split('_')[0], sex = outfit.Has("woman") ? "woman" : "man";
        var (number, weapon, clips) = career switch
        {
            "momei" => ("02", "zhang_1", "people,staff"),
            "xianshu" => ("03", "jian_1", "people,sword"),
            _ => ("01", "dao_1", "people,cleaver"),
        };
        var head = Find("head", $"{sex}_face{number}");
        var hair = Find("hair", $"{sex}_hair{number}");
        var held = Find("weapon", weapon);
        return new(outfit.Name, PersonRig.Rig, Clips(sex == "woman" ? clips + ",women" : clips))
        {
            Parts =
            {
                new("body", Tailor.Dress(outfit), new(outfit)),
                new("head", Sculptor.Head(head), new(head), new(head)),
                new("hair", Barber.Cut(hair), new(hair)),
                new("weapon", Smith.Forge(held), new(held), Held: Bone.HandR),
            },
        };
    }
}
