namespace Play;

/// <summary>One window of the interface by itself.</summary>
static class WindowShow
{
    public static void Open(string name)
    {
        var template = Shows.Template("window", name);
        Shows.Camera(new(0, 0, -10), tilt: 0, size: 1);
        template.Create(new Node("ui_root").Add<UiRoot>().Node);
    }
}
