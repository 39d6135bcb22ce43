/*
 * Turns a source into a finished figure. The body value picks a generator, which yields a form and
 * the rig its weights refer to, and Make joins both with the animation clips, the scale and the
 * paint made from the source. Form and rig must match, because the generators bind their points to
 * bones by name.
 */
namespace Pack.Figures;

/// <summary>Builds every figure that is made as one mesh: monsters, pets, mounts and the people of the villages. A new family of bodies is a new line
/// in <see cref="Make"/> and a generator beside this file.</summary>
static class Creatures
{
    public static Figure Make(Source source, Catalogue catalogue)
    {
        (Form, Rig)? body = null;
        // Each arm stores its pair in body instead of returning it, so a body that is still null
        // afterwards means that no arm ran, and the source raises the fault.
        source.Choose("body",
            ("person", () => body = (Villager.Dress(source, catalogue), Villager.RigOf(source))),
            ("rock", () => body = (Rock.Pile(source), PersonRig.Rig)),
            ("tree", () => body = (Tree.Grow(source), PersonRig.Rig)),
            ("shroom", () => body = (Shroom.Grow(source), PersonRig.Rig)),
            ("ghost", () => body = (Ghost.Raise(source), PersonRig.Rig)),
            ("beast", () => body = OnFourLegs(source, Beast.Grow)),
            ("bug", () => body = OnFourLegs(source, Bug.Grow)),
            ("shelled", () => body = OnFourLegs(source, Shelled.Grow)),
            ("reptile", () => body = OnFourLegs(source, Reptile.Grow)),
            ("sprite", () => body = (Sprite.Grow(source), PersonRig.Rig)),
            ("ape", () => body = (Ape.Grow(source), PersonRig.Rig)),
            ("bird", () => body = Bird.Hatch(source)),
            ("flyer", () => body = (Flyer.Grow(source), Flyer.Rig)),
            ("wings", () => body = (Wings.Spread(source), WingRig.Alone)),
            ("collectable", () => body = Collectable.Grow(source)),
            ("carpentry", () => body = Carpentry.Build(source)),
            ("cart", () => body = Woodwork.Build(source)),
            ("chest", () => body = Woodwork.Build(source)));
        var (form, rig) = body ?? throw source.Fault("body= is missing");
        return new(source.Name, rig, catalogue.Clips(source.Text("clips", "people")))
        {
            // The child entry changes just the fallback that is passed along with size.
            Scale = Makers.Size * source.Number("size", source.Has("child") ? 0.74f : 1),
            Parts = { new("body", form, new(source), source.Text("body") == "person" ? new(source) : null) },
        };
    }

    static (Form, Rig) OnFourLegs(Source source, Func<Source, BeastShape, Form> grow)
    {
        // One shape serves both the generator and the rig, so mesh and bones come from the same
        // measures.
        var shape = new BeastShape(source);
        return (grow(source, shape), shape.Rig);
    }
}
