using System.Text;
using Engine;

namespace Check;

/// <summary>A rule for each line of a layout. It reports a fault by <see cref="LayoutPart.Fault"/>.</summary>
interface ILayoutRule
{
    void Check(LayoutPart part, AssetSource source);
}

/// <summary>Checks that every layout can be read and built, and that its lines keep their rules.</summary>
sealed class Layouts : Rule
{
    readonly ILayoutRule[] rules = [.. All<ILayoutRule>()];

    public override void Check(Report report)
    {
        foreach (string path in Pack.BuiltIn.Names)
        {
            using var bundle = new Archive(new PackFolder(Host.Options.Content).Find(path)!.Value.File);
            foreach (string entry in bundle.Entries)
                if (entry.EndsWith(".layout", StringComparison.Ordinal)) Check(new AssetSource(path, entry, bundle), report);
        }
    }

    void Check(AssetSource source, Report report)
    {
        try
        {
            var top = LayoutReader.Read(Text(source.Bytes)!, source.Entry, name => Text(source.Read(name + ".part")), out string[] warnings);
            foreach (string warning in warnings) report.Add(warning);
            Check(top, source);
            // Some values of a layout are read only when it is built.
            LayoutBuilder.Build(top).Destroy();
            foreach (string fault in top.Faults.All) report.Add(fault);
        }
        catch (InvalidDataException e)
        {
            foreach (string fault in e.Message.Split('\n')) report.Add(fault);
        }
    }

    void Check(LayoutPart part, AssetSource source)
    {
        foreach (var rule in rules) rule.Check(part, source);
        foreach (var child in part.Children) Check(child, source);
    }

    static string? Text(byte[]? bytes) => bytes is null ? null : Encoding.UTF8.GetString(bytes);
}
