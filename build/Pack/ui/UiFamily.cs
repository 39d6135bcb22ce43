/*
 * Makes one job for each layout outside the parts folder. The job runs the layout through
 * LayoutReader, which asks for parts by a callback, and the callback notes which parts exist. The
 * bundle then gets the layout's text unchanged and a copy of each part noted.
 */
using System.Text;

namespace Pack;

/// <summary>Windows and other parts of the interface. "content/ui/ui_bag.layout" becomes
/// "UI/Prefab/ui_bag"; layouts in "content/ui/parts" are taken in by others with use=.</summary>
sealed class UiFamily : Family
{
    public override string Name => "ui";
    public override string[] AlsoReads => ["src/Engine/ui/layout", "src/Engine/ui/kinds", "src/Engine/draw/DrawKinds.cs"];

    public override IEnumerable<Job> Jobs(Repository repository, Options options)
    {
        string folder = Path.Combine(repository.Content, "ui"), parts = Path.Combine(folder, "parts");
        foreach (string file in repository.Files("ui", "*.layout"))
        {
            // The separator at the end keeps a folder such as "parts2" from being skipped too.
            if (file.StartsWith(parts + Path.DirectorySeparatorChar, StringComparison.Ordinal)) continue;
            // "shop/page.layout" gives the name "shop/page" and the job "shop.page".
            string name = Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/');
            yield return new(name.Replace('/', '.'), [file, "content/ui/parts"], output => Add(output, name, file, parts));
        }
    }

    /// <summary>Adds the bundle of a layout, together with the parts that the layout uses.</summary>
    static void Add(Output output, string name, string file, string parts)
    {
        // Three steps up from parts is the folder that holds content, so messages show
        // "content/ui/ui_bag.layout".
        string bundle = "UI/Prefab/" + name, shown = Path.GetRelativePath(Path.Combine(parts, "../../.."), file);
        string text = File.ReadAllText(file);
        var used = new HashSet<string>();
        try
        {
            Engine.LayoutReader.Read(text, shown, Part, out string[] warnings);
            foreach (string warning in warnings) Console.WriteLine(warning);
        }
        catch (InvalidDataException e)
        {
            throw new SourceException(e.Message);
        }
        output.Add(bundle, Path.GetFileName(name) + ".layout", Encoding.UTF8.GetBytes(text));
        // The set is filled only while Read runs, so this must come after it. A part used twice is
        // added once.
        foreach (string part in used) output.Add(bundle, part + ".part", File.ReadAllBytes(PathOf(part)));

        string PathOf(string part) => Path.Combine(parts, part + ".layout");
        string? Part(string part)
        {
            if (!File.Exists(PathOf(part))) return null;
            used.Add(part);
            return File.ReadAllText(PathOf(part));
        }
    }
}
