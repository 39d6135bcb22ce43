using System.Text.Json;
using Microsoft.AspNetCore.Http;

namespace Realm;

/// <summary>The fields of a request's body. Reading throws a <see cref="BadHttpRequestException"/> if the body is malformed or
/// a field is too long.</summary>
sealed class Form
{
    public const int LargestBody = 8192;
    const int LongestField = 128;

    readonly Dictionary<string, string> fields;

    Form(Dictionary<string, string> fields) => this.fields = fields;

    /// <summary>Returns the value of a field; empty if it is missing.</summary>
    public string this[string name] => fields.GetValueOrDefault(name, "");

    public static Task<Form> Read(HttpRequest request) => Checked(async () =>
        (await request.ReadFormAsync()).ToDictionary(field => field.Key, field => field.Value.ToString()));

    /// <summary>Reads a body that is a JSON object, whatever its content type says.</summary>
    public static Task<Form> ReadJson(HttpRequest request) => Checked(async () =>
    {
        using var json = await JsonDocument.ParseAsync(request.Body);
        return json.RootElement.EnumerateObject().ToDictionary(field => field.Name, field => field.Value.ToString());
    });

    static async Task<Form> Checked(Func<Task<Dictionary<string, string>>> read)
    {
        Dictionary<string, string> fields;
        try
        {
            fields = await read();
        }
        catch (Exception e)
        {
            throw new BadHttpRequestException("The body is malformed", e);
        }
        if (fields.Values.Any(value => value.Length > LongestField)) throw new BadHttpRequestException("A field is too long");
        return new(fields);
    }
}
