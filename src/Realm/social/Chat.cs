/*
 * Relays players' chat lines and sends system lines to those in server.Players. Say reads and
 * cleans a line, checks channel, text and pace, then sends it to each listener.
 */
namespace Realm;

static class ChatMessages
{
    static readonly Role nobody = new() { Id = 0, Name = "", Career = 0, Sex = 0 };

    /// <summary>A line of the world itself.</summary>
    public static FrameWriter System(string text) => PlayerMessages.Say(nobody, ChatChannel.System, text);

    public static void Announce(this Server server, string text)
    {
        foreach (var player in server.Players.Values) player.Send(System(text));
    }
}

static class ChatRequests
{
    [Answers(eC2GType.C2G_AskChat)]
    public static Result Say(Player player, ref FrameReader r)
    {
        var channel = (ChatChannel)r.U8();
        r.Skip(Role.NameLength);
        string words = PlayerText.Chat(r.Text(r.U16()));
        // Checked before MaySpeak, so a refused channel or empty line uses up none of the player's
        // allowance.
        if (channel is not (ChatChannel.World or ChatChannel.Nearby) || words == "") return Result.Invalid;
        if (!player.MaySpeak()) return Result.TooFast;
        // The speaker is matched by himself, so his own line reaches him whatever his Seen holds.
        foreach (var listener in player.Server.Players.Values)
            if (channel == ChatChannel.World || listener == player || listener.Seen.Contains(player))
                listener.Send(PlayerMessages.Say(player.Role, channel, words));
        return Result.Answered;
    }
}
