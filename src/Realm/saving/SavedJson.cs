using System.Buffers;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Realm;

/// <summary>Writes saved objects as JSON. All of them share one buffer, so that the search for changes creates no garbage.</summary>
sealed class SavedJson
{
    public static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        RespectNullableAnnotations = true,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepStoredMembers } },
    };

    /// <summary>The values in the JSON that is being read for which no property exists.</summary>
    [ThreadStatic] static Dictionary<string, JsonElement>? untaken;

    static SavedJson() => Options.MakeReadOnly();

    readonly ArrayBufferWriter<byte> buffer = new();

    Utf8JsonWriter Writer => field ??= new(buffer, new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping });

    /// <summary>Returns the object as JSON. The bytes are valid only until the next call.</summary>
    public ReadOnlySpan<byte> Write(object value)
    {
        buffer.ResetWrittenCount();
        Writer.Reset();
        JsonSerializer.Serialize(Writer, value, value.GetType(), Options);
        return buffer.WrittenSpan;
    }

    /// <param name="lost">Called with the name of each value for which no property exists. The next save drops such values.</param>
    public static object? Read(byte[]? json, Type type, Action<string> lost)
    {
        untaken = [];
        try
        {
            object? value = JsonSerializer.Deserialize(json, type, Options);
            foreach (string name in untaken.Keys) lost(name);
            return value;
        }
        finally
        {
            untaken = null;
        }
    }

    /// <summary>Makes the serializer also read properties without a public setter, and leave out computed ones. By default it would write them all
    /// and read none of them back.</summary>
    static void KeepStoredMembers(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object) return;
        var rest = type.CreateJsonPropertyInfo(typeof(Dictionary<string, JsonElement>), "");
        (rest.IsExtensionData, rest.Get, rest.Set) = (true, static _ => untaken, static (_, _) => { });
        foreach (var member in type.Properties.Where(member => member.Set is null).ToList())
        {
            if (member.Get is not null && FieldOf(member.AttributeProvider) is { } stored) member.Set = stored.SetValue;
            else type.Properties.Remove(member);
        }
        type.Properties.Add(rest);
    }

    /// <summary>Returns the field in which the value is stored; null for a computed property.</summary>
    static FieldInfo? FieldOf(ICustomAttributeProvider? member) =>
        member is PropertyInfo property && property.GetMethod!.IsDefined(typeof(CompilerGeneratedAttribute))
            ? property.DeclaringType!.GetField($"<{property.Name}>k__BackingField", BindingFlags.Instance | BindingFlags.NonPublic)
            : member as FieldInfo;
}
