using Engine;

namespace Check;

/// <summary>Checks that each function on the main screen has a picture of its own.</summary>
sealed class FunctionPictures : ILayoutRule
{
    readonly Dictionary<string, string> functions = [];

    public void Check(LayoutPart part, AssetSource source)
    {
        if (Path.GetFileNameWithoutExtension(source.Entry) is not ("ui_main_new" or "ui_shortcut")) return;
        if (part.Kind.Name != "func" || part.Get("pic") is not { } picture) return;
        if ((part.Text ?? part.Children.Find(static child => child.Name == "name")?.Text) is not { } name) return;
        if (!functions.TryAdd(picture, name) && functions[picture] != name) part.Fault($"{name} has the picture of {functions[picture]}");
    }
}
