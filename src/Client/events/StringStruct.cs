namespace Qinglan;

/// <summary>A page button or a line of an event's page, as the server sends it. The meaning of its numbers depends on the page.</summary>
sealed record StringStruct(int Id, string Value = "")
{
    public int intValue { get; set; }
    public int intValue2 { get; set; }
    public string Value { get; set; } = Value;
    public string Value2 { get; set; } = "";

    public string[] Parts => Value.Split('|');
    public string[] Fields => Value.Split(',');
}

enum LineMerge { Unchanged, Added, Changed }

/// <summary>Keeps the lines of event pages, and reads their texts. A missing field is read as an empty text or as 0.</summary>
static class EventLines
{
    const int PageStep = 100;

    /// <summary>The page to which a line belongs, counted from 1. The line's number holds it in its hundreds.</summary>
    public static int PageOf(uint number) => (int)(number / PageStep);

    /// <summary>Adds the line, or updates the one with the same <c>intValue</c>, which keeps its id.</summary>
    /// <param name="comparesValue2">False if a line that differs only in <c>Value2</c> counts as unchanged.</param>
    public static LineMerge MergeByKey(this List<StringStruct> lines, StringStruct line, bool comparesValue2)
    {
        if (lines.Find(held => held.intValue == line.intValue) is not { } held)
        {
            lines.Add(line);
            return LineMerge.Added;
        }
        if (held.intValue2 == line.intValue2 && held.Value == line.Value && (!comparesValue2 || held.Value2 == line.Value2))
            return LineMerge.Unchanged;
        (held.intValue2, held.Value, held.Value2) = (line.intValue2, line.Value, line.Value2);
        return LineMerge.Changed;
    }

    public static LineMerge MergeById(this List<StringStruct> lines, StringStruct line)
    {
        int index = lines.FindIndex(held => held.Id == line.Id);
        if (index < 0)
        {
            lines.Add(line);
            return LineMerge.Added;
        }
        if (lines[index] == line) return LineMerge.Unchanged;
        lines[index] = line;
        return LineMerge.Changed;
    }

    public static string Field(this string[] pieces, int index) => pieces.ElementAtOrDefault(index) ?? "";
    public static int NumberAt(this string[] pieces, int index) => Number(pieces.Field(index));
    public static int Number(string text) => int.TryParse(text, System.Globalization.CultureInfo.InvariantCulture, out int number) ? number : 0;

    /// <summary>Reads an award. Its text is "item,count", "for a man,for a woman,count", or an item for each of the three careers and then the
    /// count.</summary>
    public static EventAward AwardOf(string part, int sex, CHARACTER_CAREER career)
    {
        string[] fields = part.Split(',');
        int? chosen = fields.Length switch
        {
            2 => 0,
            3 => sex == Constant.SEX_MALE ? 0 : 1,
            4 => career switch { CHARACTER_CAREER.CC_WUXUAN => 0, CHARACTER_CAREER.CC_JIANXIAN => 1, _ => 2 },
            _ => null,
        };
        return chosen is { } index ? new(fields.NumberAt(index), fields[^1]) : new(0, "");
    }

    public static EventAward AwardOf(string part) =>
        AwardOf(part, CharacterPlayer.character_property.sex, CharacterPlayer.character_property.career);

    /// <summary>The pair "item,count" with this index.</summary>
    public static EventAward PairOf(string[] fields, int index) => new(fields.NumberAt(2 * index), fields.Field(2 * index + 1));
}

readonly record struct EventAward(int Item, string Count);
