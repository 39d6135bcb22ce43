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
        foreach (var same in sources.Values.Where(CanBeShown).GroupBy(AssetName).Where(same => same.Count() > 1))
            throw same.Last().Fault($"a {same.First().Kind} has this name too, and portraits go by the name alone");
    }

    /// <summary>The things that a file describes, in the file's order.</summary>
    public IEnumerable<Source> In(string file) => files[file].Select(Whole);

    public IEnumerable<Source> All(string kind) => sources.Values.Where(source => source.Kind == kind);

    /// <summary>The files on which the figures of a file depend.</summary>
    public string[] SourcesOf(string file) =>
    [
        .. files[file].SelectMany(Bases).Select(other => other.SourceFile).Append(file)
            .Concat(sources.Values.Where(s => s.Kind is "weapon" or "outfit" or "head" or "hair").Select(s => s.SourceFile))
            .Distinct().Order(StringComparer.Ordinal),
        "content/clips",
    ];

    /// <summary>True for whatever can be drawn as a figure. Clothes, heads and hair are shown on a hero.</summary>
    public static bool CanBeShown(Source source) => source.Kind is not ("hero" or "weapon" or "trail" or "paint");

    /// <summary>The name of the thing's asset: the last part of the path by which the game asks for it.</summary>
    public static string AssetName(Source source) => Path.GetFileName(source.Text("path", source.Name));

    /// <summary>Adds the values of the sources that with=outfit:NAME+paint:NAME names. The source's own values replace them.</summary>
    Source Whole(Source source) => Bases(source).Append(source).Aggregate(source, (all, next) => all.With(next));

    IEnumerable<Source> Bases(Source source) => source.Text("with").Split('+', StringSplitOptions.RemoveEmptyEntries)
        .Select(other => other.Split(':')).Where(other => other.Length == 2).Select(other => Find(other[0], other[1]));

    public Source Find(string kind, string name) => sources.GetValueOrDefault((kind, name))
        ?? throw new ArgumentException($"no {kind} is called {name}");

    /// <summary>All clips of some files of content/clips; later files replace what earlier ones say.</summary>
    public ClipSet Clips(string files) =>
        ClipSet.Read([.. files.Split(',').Select(name => Path.Combine(repository.Content, "clips", name + ".txt"))]);

    public Source Named(string name) => Whole(sources.Values.FirstOrDefault(s => s.Name == name && CanBeShown(s))
        ?? throw new SourceException($"no figure is called {name}"));

    public Figure Figure(string name) => Figure(Named(name));

    /// <summary>A whole figure to look at: clothes, a head or hair on a hero, anything else as it is.</summary>
    public Figure Figure(Source source, bool armed = true) => source.Kind switch
    {
        "outfit" => Hero(source, armed),
        "dye" => Hero(Find("outfit", source.Text("of")).With(source), armed),
        "head" or "hair" => Hero(Find("outfit", source.Name.StartsWith("woman") ? "chushi_nv" : "chushi_nan"), armed, source),
        _ => Creatures.Make(armed ? source : source.Without("holds"), this),
    };

    /// <param name="worn">A head or hair in place of the career's own.</param>
    Figure Hero(Source outfit, bool armed, Source? worn = null)
    {
        string sex = outfit.Has("woman") ? "woman" : "man";
        var (number, weapon, clips) = outfit.Name.Split('_')[0] switch
        {
            "wuxuan" => ("01", "dao_1", "people,cleaver"),
            "momei" => ("02", "zhang_1", "people,staff"),
            "xianshu" => ("03", "jian_1", "people,sword"),
            _ => ("03", null, "people"),
        };
        var head = worn?.Kind == "head" ? worn : Find("head", $"{sex}_face{number}");
        var hair = worn?.Kind == "hair" ? worn : Find("hair", $"{sex}_hair{number}");
        var figure = new Figure(outfit.Name, PersonRig.Rig, Clips(sex == "woman" ? clips + ",women" : clips))
        {
            Parts =
            {
                new("body", Tailor.Dress(outfit), new(outfit)),
                new("head", Sculptor.Head(head), new(head), new(head)),
                new("hair", Barber.Cut(hair), new(hair)),
            },
        };
        if (armed && weapon is not null && Find("weapon", weapon) is var held)
            figure.Parts.Add(new("weapon", Smith.Forge(held), new(held), Held: Bone.HandR));
        return figure;
    }
}
