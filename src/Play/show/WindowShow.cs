namespace Play;

/// <summary>Windows of the interface with sample data; several names are joined by "+".</summary>
static class WindowShow
{
    public static void Open(string names) => Gallery.Open([.. names.Split('+').Select(Template)]);

    static Template Template(string name) => Pack.BuiltIn.Load<Template>(Shows.Find<Template>("window", "ui/prefab/" + name))
        ?? throw new Refusal($"The layout of {name} is faulty.");
}
