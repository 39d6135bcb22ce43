using System.Text;

namespace Qinglan;

/// <summary>Sends a line that the player says in the chat.</summary>
sealed class GCAskChat(EChatChanel type, string msg) : ClientRequest(eC2GType.C2G_AskChat)
{
    string whisperName = "null";

    public EChatChanel Channel => type;

    public void SetWhisperName(string name) => whisperName = name;

    protected override void Write(FrameWriter w)
    {
        byte[] text = Encoding.UTF8.GetBytes(msg);
        w.U8((byte)type).Text(whisperName, Global.NameLength).U16((ushort)text.Length).Bytes(text);
    }
}

/// <summary>Sends a line that the player shouts to the whole server.</summary>
/// <param name="loudType">1 if the line recruits members for the player's guild.</param>
/// <param name="addAttributes">The place of the loudspeaker item in the player's bag; 0 if he pays with diamonds.</param>
sealed class GCAskLoud(byte loudType, byte addAttributes, string msg) : ClientRequest(eC2GType.C2G_AskLoud)
{
    protected override void Write(FrameWriter w)
    {
        byte[] text = Encoding.UTF8.GetBytes(msg);
        w.U8(loudType).U8(addAttributes).U16((ushort)text.Length).Bytes(text);
    }
}

/// <summary>Asks the server to write a line with a link to something that the player owns, such as a pet.</summary>
sealed class GCAskSendLink(TalkFunctionType type, EChatChanel channel, ulong id) : ClientRequest(eC2GType.C2G_GCAskSendLink)
{
    string? whisperName;

    public void SetWhisperName(string name) => whisperName = name;

    protected override void Write(FrameWriter w) => w.U8((byte)type).U8((byte)channel).U64(id).Text(whisperName ?? "null", Global.NameLength);
}

/// <summary>Asks the server for the data behind a link in the chat.</summary>
sealed class GCAskLink(byte type, ulong id) : ClientRequest(eC2GType.C2G_GCAskLink)
{
    protected override void Write(FrameWriter w) => w.U8(type).U64(id);
}

/// <summary>Asks whether a player of this name exists to whom the player can whisper.</summary>
sealed class GCAskSelectPlayer(string name) : ClientRequest(eC2GType.C2G_AskSelectPlayer)
{
    protected override void Write(FrameWriter w) => w.Text(name, Global.NameLength);
}

/// <summary>Asks the server which of these players are online.</summary>
/// <param name="roles">The roles, at most <see cref="length"/> of them. If it is null, the first of
/// <see cref="TalkManager.StrangerListId"/> are used.</param>
sealed class RequestRolesStatusList(IReadOnlyList<int>? roles = null) : ClientRequest(eC2GType.C2G_RequestRolesStatusList)
{
    public const int length = 20;

    protected override void Write(FrameWriter w)
    {
        var asked = roles ?? TalkManager.Instance.StrangerListId;
        for (int i = 0; i < length; i++) w.I32(asked.ElementAtOrDefault(i));
    }
}

[ServerMessage(eG2CType.G2C_NotifyNearChatRoleStatusLisr)]
sealed class NotifyNearChatRoleStatusLisr : ServerMessage
{
    List<(int Role, int Online)> statuses = [];

    protected override void Read(ref FrameReader r) => statuses = r.List(r.U8(), static (ref FrameReader r) => (r.I32(), (int)r.U8()));
    protected override void Apply() => TalkManager.Instance.SetStatuses(statuses);
}
