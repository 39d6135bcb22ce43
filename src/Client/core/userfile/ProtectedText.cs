using System.Text.Json;
using System.Text.Json.Serialization;

namespace Qinglan;

/// <summary>A text that is plain in memory and encrypted in the file.</summary>
sealed class ProtectedText : JsonConverter<string?>
{
    public override string? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        reader.GetString() is { } text ? PasswordLock.Open(text) : null;

    public override void Write(Utf8JsonWriter writer, string? value, JsonSerializerOptions options) =>
        writer.WriteStringValue(value is null ? null : PasswordLock.Close(value));
}
