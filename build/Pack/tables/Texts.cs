/*
 * Checks each line of the given files and appends it to one UTF-8 text, in the order of the files,
 * with a single UniqueKeys for all of them.
 */
using System.Text;

namespace Pack.Tables;

/// <summary>Joins the texts of all features into the one file that the game reads.</summary>
static class Texts
{
    public static byte[] Join(IEnumerable<string> files)
    {
        var keys = new UniqueKeys("text");
        var all = new StringBuilder();
        foreach (string file in files)
            foreach (var (index, line) in File.ReadLines(file).Index())
            {
                if (string.IsNullOrWhiteSpace(line) || line[0] == '#') continue;
                // Exactly two pieces pass: "A=B" does, while "A" gives one and "A=B=C" three.
                if (line.Split('=') is not [var key, _])
                    throw new SourceException(file, index + 1, "write KEY=TEXT; the game drops a text that has a = in it");
                keys.Add(key.Trim(), file, index + 1);
                all.Append(line).Append('\n');
            }
        return Encoding.UTF8.GetBytes(all.ToString());
    }
}
