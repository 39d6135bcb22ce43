using System.Text;

namespace Engine;

sealed class TemplateKind() : AssetKind<Template, LayoutPart>(".layout")
{
    protected override LayoutPart Decode(AssetSource source)
    {
        var part = LayoutReader.Read(Encoding.UTF8.GetString(source.Bytes), source.Entry, fragments: null, out string[] warnings);
        foreach (string warning in warnings) Log.Warn(warning);
        NameNeeds(part, source);
        return part;
    }

    protected override Template Finish(LayoutPart part) => new(LayoutBuilder.Build(part));

    static void NameNeeds(LayoutPart part, AssetSource source)
    {
        part.Kind.Needs?.Invoke(part, source);
        foreach (var child in part.Children) NameNeeds(child, source);
    }
}
