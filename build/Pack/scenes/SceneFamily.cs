/*
 * Makes one job for each file in the scenes folder, which checks a layout by parsing it and then
 * outputs the file's text as UTF-8.
 */
using System.Text;

namespace Pack;

/// <summary>Scenes and the templates that are no windows. "content/scenes/Scene/InitLevel/Logic.layout" becomes "Scene/InitLevel/Logic". Other texts
/// in the folder are taken over as they are.</summary>
sealed class SceneFamily : Family
{
    public override string Name => "scenes";
    public override string[] AlsoReads => ["src/Engine/ui/layout", "src/Engine/ui/kinds", "src/Engine/draw/DrawKinds.cs"];

    public override IEnumerable<Job> Jobs(Repository repository, Options options)
    {
        string folder = Path.Combine(repository.Content, Name);
        foreach (string file in repository.Files(Name))
        {
            string path = Path.GetRelativePath(folder, file).Replace('\\', '/');
            // The job for Scene/InitLevel/Logic.layout is named Scene.InitLevel.Logic.layout,
            // while the output path keeps its slashes.
            yield return new(path.Replace('/', '.'), [file], output => output.Add(path, Checked(file, path)));
        }
    }

    static byte[] Checked(string file, string path)
    {
        string text = File.ReadAllText(file);
        if (path.EndsWith(".layout", StringComparison.Ordinal))
            try
            {
                // The parsed layout is dropped: the call is there for its warnings and for the
                // exception that stops a malformed file.
                Engine.LayoutReader.Read(text, "content/scenes/" + path, null, out string[] warnings);
                foreach (string warning in warnings) Console.WriteLine(warning);
            }
            catch (InvalidDataException e)
            {
                throw new SourceException(e.Message);
            }
        // ReadAllText strips a byte order mark and GetBytes adds none.
        return Encoding.UTF8.GetBytes(text);
    }
}
