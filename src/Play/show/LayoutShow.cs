namespace Play;

/// <summary>Layouts with their sample texts, without views; several names are joined by "+".</summary>
static class LayoutShow
{
    public static void Open(string names) => Gallery.Open([.. names.Split('+').Select(Template)]);

    static Template Template(string name) => Pack.BuiltIn.Load<Template>(Shows.Find<Template>("window", "ui/prefab/" + name))
        ?? throw new Refusal($"The layout of {name} is faulty.");
}
