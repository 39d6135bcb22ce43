using System.Text.Json;
using System.Text.Json.Serialization;

namespace Qinglan;

/// <summary>Keeps a list in a file for each role. Each server has a folder of its own, as role IDs are only unique within a server.</summary>
abstract class SerializeClassBase<TRecord, TSelf>(string extension) where TSelf : class, new()
{
    public const string folderName = "Chat/";

    static readonly JsonSerializerOptions strict = new()
    {
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow, RespectNullableAnnotations = true,
    };

    public static TSelf Instance => One<TSelf>.Instance;

    /// <summary>For scripts: the path of the file that was last read or written.</summary>
    public string filePath { get; private set; } = "";

    string PathFor(string role) => filePath = ClientSettings.Current.ServerFolder + folderName + role + extension;

    public void WriteFile(List<TRecord>? voList, string role)
    {
        if (voList is not null) Files.Write(PathFor(role), JsonSerializer.SerializeToUtf8Bytes(voList, strict));
    }

    /// <summary>Reads the list of a role; null if the file is missing, empty or damaged.</summary>
    public List<TRecord>? ReadFile(string role)
    {
        string file = PathFor(role);
        try
        {
            byte[]? bytes = Files.Read(file);
            if (bytes is null) Files.Write(file, []);
            var list = bytes is { Length: > 0 } ? JsonSerializer.Deserialize<List<TRecord>>(bytes, strict) : null;
            return list?.TrueForAll(record => record is not null) == true ? list : null;
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}

/// <summary>The file with the whispers that a role has sent and received.</summary>
sealed class ChatSerializeClass() : SerializeClassBase<TalkVo, ChatSerializeClass>(".txt");

/// <summary>The file with the players with whom a role has exchanged whispers recently.</summary>
sealed class RecentChatSerializeClass() : SerializeClassBase<FriendVo, RecentChatSerializeClass>(".dat");
