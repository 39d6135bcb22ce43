/*
 * Lists the jobs that make the files of the effects. Lights, signs, movements and sequences name
 * no input files, while the words and each file of templates are inputs of their own jobs. The
 * painting is left to the function that each job carries, which fills the Output it is given.
 */
using System.Text;

namespace Pack.Effects;

/// <summary>Effects: templates from content/effects/*.effects, painted textures, and words from words.txt.</summary>
sealed class EffectFamily : Family
{
    public override string Name => "effects";
    public override string[] AlsoReads => ["src/Engine/draw/ClipData.cs", "src/Engine/ui/text/Fonts.cs"];

    public override IEnumerable<Job> Jobs(Repository repository, Options options)
    {
        foreach (var (name, width, height, light) in Lights.All)
            yield return new(name, [], output => output.Add($"Effect/Texture/{name}.light", Glow.Picture(width, height, light)));
        foreach (var (name, size, shape, heat) in Signs.All)
            yield return new(name, [], output => output.Add($"Effect/Texture/{name}.light", Glow.Drawing(size, shape, heat)));
        yield return new("movements", [], output => output.Add("Effect/Clips/xuanren.clip", Movements.Choose().ToBytes()));
        yield return new("sequences", [], Sequences.Paint);
        string words = Path.Combine(repository.Content, "effects", "words.txt");
        yield return new("words", [words], output => PaintWords(words, output));
        // The suffix keeps these names apart from the fixed ones: a file words.effects gives
        // words-effects, not a second job called words.
        foreach (string file in repository.Files("effects", "*.effects"))
            yield return new(Path.GetFileNameWithoutExtension(file) + "-effects", [file], output =>
            {
                foreach (var (path, layout) in EffectSource.Read(file)) output.Add(path + ".layout", Encoding.UTF8.GetBytes(layout));
            });
    }

    /// <summary>Paints the words that a file lists. Each of its lines holds a name, "bright" or "dull", and the words.</summary>
    static void PaintWords(string file, Output output)
    {
        string[] lines = File.ReadAllLines(file);
        for (int i = 0; i < lines.Length; i++)
        {
            if (lines[i].Length == 0 || lines[i][0] == '#') continue;
            // Two spaces in a row would yield an empty word, so single spaces must part the three,
            // and the text itself cannot contain any.
            if (lines[i].Split(' ') is not [var name, "bright" or "dull", var text])
                throw new SourceException(file, i + 1, "name, bright or dull, and the words belong here");
            // As the line has exactly three words, only the second can have a space on both sides.
            output.Add($"Effect/Texture/words/{name}.png", Words.Paint(text, lines[i].Contains(" bright ")));
        }
    }
}
