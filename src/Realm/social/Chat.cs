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
    const int LongestLine = 100;

    [Answers(eC2GType.C2G_AskChat)]
    public static Result Say(Player player, ref FrameReader r)
    {
        var channel = (ChatChannel)r.U8();
        r.Skip(Role.NameLength);
        string words = r.Text(r.U16());
        if (channel is not (ChatChannel.World or ChatChannel.Nearby) || words.Length is 0 or > LongestLine) return Result.Invalid;
        foreach (var listener in player.Server.Players.Values)
            if (channel == ChatChannel.World || listener == player || listener.Seen.Contains(player))
                listener.Send(PlayerMessages.Say(player.Role, channel, words));
        return Result.Answered;
    }
}
