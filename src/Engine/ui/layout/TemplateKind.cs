using System.Text;

namespace Engine;

sealed class TemplateKind() : AssetKind<Template, LayoutPart>(".layout")
{
    protected override LayoutPart Decode(AssetSource source)
    {
        var part = LayoutReader.Read(Encoding.UTF8.GetString(source.Bytes), source.Entry, Fragment, out string[] warnings);
        foreach (string warning in warnings) Log.Warn(warning);
        NameNeeds(part, source);
        return part;

        // A window carries the parts that it shares with others in its own bundle.
        string? Fragment(string name) => source.Read(name + ".part") is { } bytes ? Encoding.UTF8.GetString(bytes) : null;
    }

    protected override Template Finish(LayoutPart part) => new(LayoutBuilder.Build(part));

    static void NameNeeds(LayoutPart part, AssetSource source)
    {
        part.Kind.Needs?.Invoke(part, source);
        foreach (var child in part.Children) NameNeeds(child, source);
    }
}
