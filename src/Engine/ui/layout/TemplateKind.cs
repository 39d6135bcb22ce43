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

        // The bundle of a window also holds the parts that the window shares with others.
        string? Fragment(string name) => source.Read(name + ".part") is { } bytes ? Encoding.UTF8.GetString(bytes) : null;
    }

    protected override Template Finish(LayoutPart part)
    {
        var template = new Template(LayoutBuilder.Build(part));
        // A value that did not fit is only reported, as its default stays in place.
        foreach (string fault in part.Faults.All) Log.Warn(fault);
        return template;
    }

    static void NameNeeds(LayoutPart part, AssetSource source)
    {
        part.Kind.Needs?.Invoke(part, source);
        foreach (var child in part.Children) NameNeeds(child, source);
    }
}
