using System.Buffers;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Realm;

/// <summary>Writes saved objects as JSON into one reused buffer, so that looking for changes makes no garbage.</summary>
sealed class SavedJson
{
    public static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        RespectNullableAnnotations = true,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepStoredMembers } },
    };

    static SavedJson() => Options.MakeReadOnly();

    readonly ArrayBufferWriter<byte> buffer = new();

    Utf8JsonWriter Writer => field ??= new(buffer, new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping });

    /// <summary>Valid until the next call.</summary>
    public ReadOnlySpan<byte> Write(object value)
    {
        buffer.ResetWrittenCount();
        Writer.Reset();
        JsonSerializer.Serialize(Writer, value, value.GetType(), Options);
        return buffer.WrittenSpan;
    }

    /// <summary>Left alone, the serializer would write a property without a public setter and never read it back.</summary>
    static void KeepStoredMembers(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object) return;
        foreach (var member in type.Properties.Where(member => member.Set is null).ToList())
        {
            if (member.Get is not null && FieldOf(member.AttributeProvider) is { } stored) member.Set = stored.SetValue;
            else type.Properties.Remove(member);
        }
    }

    /// <summary>Null for a computed property.</summary>
    static FieldInfo? FieldOf(ICustomAttributeProvider? member) =>
        member is PropertyInfo property && property.GetMethod!.IsDefined(typeof(CompilerGeneratedAttribute))
            ? property.DeclaringType!.GetField($"<{property.Name}>k__BackingField", BindingFlags.Instance | BindingFlags.NonPublic)
            : member as FieldInfo;
}
