/*
 * Turns the text of a layout into a tree of lines by their indentation, each cut into raw words.
 * Read hands each line to Cut; both report faults with the line number and go on, so one pass can
 * find several. Words keep their quotes and backslashes. Pick has to come before Plain, which
 * turns \| into a bare | that Pick would split at.
 */
using System.Text;

namespace Engine;

/// <summary>A line of a layout, cut into words, with the lines indented below it.</summary>
sealed class LayoutLine(int number, List<string> words)
{
    public int Number { get; } = number;
    public List<string> Words { get; } = words;
    public List<LayoutLine> Children { get; } = [];

    /// <summary>Reads a layout. The result holds the lines that are not indented, with the others below them.</summary>
    public static List<LayoutLine> Read(string text, LayoutFaults faults)
    {
        var top = new LayoutLine(0, []);
        // open[d] is the parent for a line at depth d, so the artificial top line takes those
        // without indentation.
        var open = new List<LayoutLine> { top };
        int number = 0;
        foreach (string raw in text.Split('\n'))
        {
            number++;
            string line = raw.TrimEnd();
            // Only blanks are cut off, so that a leading tab is still there for the check below.
            string inner = line.TrimStart(' ');
            if (inner.Length == 0 || inner[0] == '#') continue;
            int blanks = line.Length - inner.Length, depth = blanks / 2;
            // After a line at depth 0, open holds two entries: two blanks are fine, four give
            // depth 2 and a fault.
            if (inner[0] == '\t' || blanks % 2 != 0 || depth >= open.Count)
            {
                faults.Add(number, "a child is indented by two blanks more than its parent");
                continue;
            }
            var next = new LayoutLine(number, Cut(inner, number, faults));
            open.RemoveRange(depth + 1, open.Count - depth - 1);
            open[depth].Children.Add(next);
            open.Add(next);
        }
        return top.Children;
    }

    /// <summary>Words end at blanks that are outside of quotes and brackets.</summary>
    static List<string> Cut(string line, int number, LayoutFaults faults)
    {
        var words = new List<string>();
        char quote = '\0';
        int start = 0, brackets = 0;
        for (int i = 0; i <= line.Length; i++)
        {
            // The blank added past the end closes the last word, even inside an open bracket.
            char c = i < line.Length ? line[i] : ' ';
            // A double quote opens anywhere, a single one only at the start of a word or after its
            // leading "-", so the apostrophe in don't is plain text.
            if (quote != '\0' && i < line.Length)
            {
                if (c == '\\') i++;
                else if (c == quote) quote = '\0';
            }
            else if (c == '"' || (c == '\'' && i == start) || (c == '\'' && i == start + 1 && line[start] == '-')) quote = c;
            else if (c == '(') brackets++;
            else if (c == ')') brackets--;
            else if (c == ' ' && (brackets <= 0 || i == line.Length))
            {
                if (i > start) words.Add(line[start..i]);
                start = i + 1;
            }
        }
        if (quote != '\0') faults.Add(number, "a quotation mark is missing");
        else if (brackets != 0) faults.Add(number, "a bracket is missing");
        return words;
    }

    /// <summary>One of the alternatives in "a|b|c"; the last one stands for all that follow.</summary>
    public static string Pick(string word, int index)
    {
        if (!word.Contains('|')) return word;
        int start = 0;
        for (int i = 0; i < word.Length; i++)
        {
            if (word[i] == '\\') i++;
            else if (word[i] == '|')
            {
                // For "a|b|c", index 1 gives b, while 2 and above run out of bars and give c.
                if (index-- == 0) return word[start..i];
                start = i + 1;
            }
        }
        return word[start..];
    }

    /// <summary>Resolves \n, \", \| and \\.</summary>
    public static string Plain(string text)
    {
        if (!text.Contains('\\')) return text;
        var plain = new StringBuilder();
        for (int i = 0; i < text.Length; i++)
        {
            // A lone backslash at the very end stays as it is.
            if (text[i] != '\\' || i + 1 == text.Length) plain.Append(text[i]);
            else plain.Append(text[++i] == 'n' ? '\n' : text[i]);
        }
        return plain.ToString();
    }
}
