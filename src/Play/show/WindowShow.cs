namespace Play;

/// <summary>Windows of the interface with sample data; several are joined by "+".</summary>
static class WindowShow
{
    public static void Open(string names)
    {
        foreach (string name in names.Split('+')) Shows.Find<Template>("window", "ui/prefab/" + name);
        Gallery.Open(names);
    }
}
