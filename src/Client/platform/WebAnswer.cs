using System.Globalization;
using System.Text.Json;

namespace Qinglan;

/// <summary>The answer of a web service: an object of numbers and texts, where numbers may be written as texts.</summary>
sealed class WebAnswer
{
    readonly Dictionary<string, JsonElement> fields;

    WebAnswer(Dictionary<string, JsonElement> fields) => this.fields = fields;

    /// <summary>Reads an answer. Null if the text is not such an object.</summary>
    public static WebAnswer? Read(string? text)
    {
        try
        {
            return text is not null && JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(text) is { } fields ? new(fields) : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public int? Number(string name) =>
        int.TryParse(Text(name), NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : null;

    /// <summary>The objects of a list in the answer; null if there is no list of this name.</summary>
    public List<WebAnswer>? List(string name) => fields.TryGetValue(name, out var value) && value.ValueKind == JsonValueKind.Array
        ? [.. value.EnumerateArray().Select(row => Read(row.GetRawText())).OfType<WebAnswer>()]
        : null;

    public string Text(string name) => fields.TryGetValue(name, out var value) ? value.ToString() : "";
}
