using System.Text.RegularExpressions;

namespace Qinglan;

/// <summary>Finds banned words in what players type. In a word, "*" stands for some characters in between.</summary>
sealed partial class LeachDirtyManager
{
    const char START = '*';
    const int Reach = 9;

    /// <summary>The banned words by their first character, and the set of all of them. Both are replaced as a whole when the file is read.</summary>
    volatile Dictionary<char, List<string>> _PingBiCi = [];
    volatile HashSet<string> _table = [];

    /// <summary>Length of the longest banned word.</summary>
    public static int MAX = 3;

    public static LeachDirtyManager Instance => One<LeachDirtyManager>.Instance;

    /// <summary>Reads the banned words on another thread. Until that is done, no word is banned.</summary>
    public void ReadText()
    {
        string file = ConfigDataManager.GetInstance().read(PathConst.LEACHDIRTY) ?? "";
        System.Threading.Tasks.Task.Run(() => Read(file));
    }

    internal void Read(string file)
    {
        string[] words = file.Trim().Split('|', StringSplitOptions.RemoveEmptyEntries);
        var byFirst = words.GroupBy(word => word[0]).ToDictionary(g => g.Key, g => g.ToList());
        MAX = words.Select(word => word.Length).Append(MAX).Max();
        _table = [.. words];
        _PingBiCi = byFirst;
    }

    public string FilterInfo(string text) => DoSplit(text);

    /// <summary>A single "*" for a text with a banned word, any other text unchanged.</summary>
    public string DoSplit(string text)
    {
        var words = _PingBiCi;
        foreach (char c in text)
            if (words.TryGetValue(c, out var candidates))
                foreach (string word in candidates)
                    if (word.Contains(START) ? MatchesParts(text, word) : text.Contains(word, StringComparison.Ordinal))
                        return "*";
        return text;
    }

    public bool CheckFilter(string text) => DoSplit(text).Contains(START);

    /// <summary>True if the text contains no ASCII signs, such as "_" or "!". Chinese punctuation marks are allowed.</summary>
    public bool CheckSymbol(string text) => !Symbol().IsMatch(text);

    /// <summary>True if the text contains no white space.</summary>
    public bool CheckSpace(string text) => !Space().IsMatch(text);

    /// <summary>Puts a "*" in place of every character of a banned word.</summary>
    public string DoSplit1(string text)
    {
        var words = _table.GetAlternateLookup<ReadOnlySpan<char>>();
        for (int i = 0; i < text.Length; i++)
            for (int length = 1; length <= Math.Min(MAX, text.Length - i); length++)
                if (words.TryGetValue(text.AsSpan(i, length), out string? word))
                    text = text.Replace(word, new string(START, word.Length));
        return text;
    }

    /// <summary>True if the text contains all characters of the word, none of them far before the one that precedes it in the word.</summary>
    static bool MatchesParts(string text, string word)
    {
        int last = 0;
        foreach (char c in word)
        {
            if (c == START) continue;
            int at = text.IndexOf(c);
            if (at < 0 || last - at > Reach) return false;
            last = at;
        }
        return true;
    }

    [GeneratedRegex(Constant.Nick_Name_Regex)] private static partial Regex Symbol();
    [GeneratedRegex(Constant.Check_Space)] private static partial Regex Space();
}
