namespace Pack.Figures;

/// <summary>Builds everything that is one piece: monsters, pets, mounts and the people of the villages. A new family of
/// bodies is a new line in <see cref="Make"/> and a generator beside this file.</summary>
static class Creatures
{
    public static Figure Make(Source source, Catalogue catalogue)
    {
        var clips = catalogue.Clips(source.Text("clips", "people"));
        Figure? figure = null;
        source.Choose("body",
            ("person", () => figure = Person(source, clips, Villager.Dress(source, catalogue), new(source))),
            ("beast", () => figure = Beast(source, clips)),
            ("bird", () => figure = Bird(source, clips)),
            ("bug", () => figure = Bug(source, clips)),
            ("flyer", () => figure = Flyer(source, clips)),
            ("tree", () => figure = Person(source, clips, Tree.Grow(source))),
            ("rock", () => figure = Person(source, clips, Rock.Pile(source))),
            ("shroom", () => figure = Person(source, clips, Shroom.Grow(source))),
            ("ghost", () => figure = Person(source, clips, Ghost.Raise(source))),
            ("wings", () => figure = Wings(source, clips)),
            ("cart", () => figure = Woodwork(source, clips)), ("chest", () => figure = Woodwork(source, clips)));
        figure!.Scale *= source.Number("size", source.Has("child") ? 0.74f : 1);
        return figure;
    }

    static Figure Person(Source source, ClipFile clips, Form form, Face? face = null) =>
        new(source.Name, source.Has("wings") ? WingRig.WithPerson : PersonRig.Rig, PersonPoser.Apply, clips)
        {
            Parts = { new("body", form, new(source), face) },
        };

    static Figure Beast(Source source, ClipFile clips)
    {
        var shape = new BeastShape(source);
        return new(source.Name, shape.Rig, BeastPoser.Apply, clips) { Parts = { new("body", Figures.Beast.Grow(source, shape), new(source)) } };
    }

    static Figure Bug(Source source, ClipFile clips)
    {
        var shape = new BeastShape(source);
        return new(source.Name, shape.Rig, BeastPoser.Apply, clips) { Parts = { new("body", Figures.Bug.Grow(source, shape), new(source)) } };
    }

    static Figure Flyer(Source source, ClipFile clips) =>
        new(source.Name, Figures.Flyer.Rig, BeastPoser.Apply, clips) { Parts = { new("body", Figures.Flyer.Grow(source), new(source)) } };

    static Figure Wings(Source source, ClipFile clips) => new(source.Name, WingRig.Alone, BeastPoser.Apply, clips)
    {
        Parts = { new("wings", Figures.Wings.Spread(source), new(source)) },
    };

    static Figure Woodwork(Source source, ClipFile clips)
    {
        var (form, rig) = Figures.Woodwork.Build(source);
        return new(source.Name, rig, BeastPoser.Apply, clips) { Parts = { new("body", form, new(source)) } };
    }

    static Figure Bird(Source source, ClipFile clips)
    {
        var shape = new BirdShape(source);
        return new(source.Name, shape.Rig, BeastPoser.Apply, clips) { Parts = { new("body", Figures.Bird.Grow(source, shape), new(source)) } };
    }
}
