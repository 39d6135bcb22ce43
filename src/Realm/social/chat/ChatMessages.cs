/*
 * Builds chat lines and the frame of role statuses. System, Rumour and Line choose what is told of
 * the speaker and pass it to Write, which alone fixes the field order of a chat line.
 */
using System.Text;

namespace Realm;

static class ChatMessages
{
    /// <summary>A line of the system.</summary>
    public static FrameWriter System(string text, ChatChannel channel = ChatChannel.System, byte order = 0, byte repeats = 1) =>
        Write(0, new(), channel, 0, "", text, order, repeats);

    /// <summary>A line of an anonymous speaker. It does not say who he is, except that he himself is sent his own ID.</summary>
    public static FrameWriter Rumour(uint role, string text) => Write(0, new(), ChatChannel.Rumour, role, "神秘人", text, 0, 0);

    public static FrameWriter Line(Role role, ChatChannel channel, string text)
    {
        var looks = role.Looks;
        // Packs level into bits 0 to 7, sex from bit 8, career from bit 9, marriage into bits 11
        // and 12, and guild office into bits 13 to 15. Level 300 is capped at 255, as it would
        // otherwise spill into the sex bit.
        uint speaker = Math.Min(role.Level, 255) | (uint)role.Sex << 8 | (uint)role.Career << 9
            | (looks.Marriage & 3) << 11 | (looks.GuildOffice & 7u) << 13;
        return Write(speaker, looks, channel, role.Id, role.Name, text, 0, (byte)(channel == ChatChannel.Loudspeaker ? 1 : 0));
    }

    public static FrameWriter Statuses(Server server, List<uint> roles) => new FrameWriter(eG2CType.G2C_NotifyNearChatRoleStatusLisr)
        .U8((byte)roles.Count).All(roles, (w, role) => w.U32(role).Bool(server.Roles.PlayerOf(role) is not null));

    static FrameWriter Write(uint speaker, Looks looks, ChatChannel channel, uint role, string name, string text, byte order, byte repeats)
    {
        // Encoded first because the length field counts UTF-8 bytes, not characters: "é" counts as
        // 2.
        byte[] words = Encoding.UTF8.GetBytes(text);
        return new FrameWriter(eG2CType.G2C_NotifyChatInfo)
            .U32(speaker).U32(looks.ChatBubble).U32(looks.PortraitFrame).U32(looks.Portrait)
            .U8((byte)channel).U32(role).Text(name, Role.NameLength)
            .U16((ushort)words.Length).U8(order).U8(repeats).Bytes(words);
    }
}
