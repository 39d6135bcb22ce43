namespace Realm;

/// <summary>Marks a method <c>(Player speaker)</c> that returns who hears a channel: the members of the speaker's team, guild or camp, with himself.
/// It returns null if he is in none.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class HearsAttribute(ChatChannel channel) : Attribute
{
    public ChatChannel Channel => channel;
}

/// <summary>Sends chat lines to the players who hear them. It neither cleans the lines nor charges for them, which <see cref="ChatRequests"/>
/// does.</summary>
static class Chat
{
    static readonly Dictionary<ChatChannel, Func<Player, IEnumerable<Player>?>> groups = Marked.Methods<HearsAttribute>()
        .ToDictionary(found => found.Mark.Channel, found => Marked.Bind<Func<Player, IEnumerable<Player>?>>(found.Method));

    /// <summary>Sends a line of the system to one player.</summary>
    public static void Tell(this Player player, string text, ChatChannel channel = ChatChannel.System) =>
        player.Send(ChatMessages.System(text, channel));

    /// <summary>Sends a line of the system to all players. Of several lines that scroll over the screen, the one with the highest order comes
    /// first.</summary>
    public static void Announce(this Server server, string text, ChatChannel channel = ChatChannel.System, byte order = 0, byte repeats = 1)
    {
        foreach (var player in server.Players.Values) player.Send(ChatMessages.System(text, channel, order, repeats));
    }

    public static void Say(this Player speaker, ChatChannel channel, string text)
    {
        if (Edicts.IsMuted(speaker)) return;
        // Lines to the whole map are sent as lines to those nearby. Clients take a line of the map's own channel for a notice, without a speech
        // bubble and a voice message.
        var shownAs = channel == ChatChannel.Map ? ChatChannel.Nearby : channel;
        foreach (var listener in Listeners(speaker, channel) ?? [])
            Deliver(text, speaker, listener, channel == ChatChannel.Rumour
                ? ChatMessages.Rumour(listener == speaker ? speaker.Role.Id : 0, text)
                : ChatMessages.Line(speaker.Role, shownAs, text));
    }

    public static void Whisper(this Player speaker, Player listener, string text)
    {
        speaker.Transient<Acquaintances>().Roles.Add(listener.Role.Id);
        listener.Transient<Acquaintances>().Roles.Add(speaker.Role.Id);
        Deliver(text, speaker, listener, ChatMessages.Line(speaker.Role, ChatChannel.Whisper, text));
        Deliver(text, speaker, speaker, ChatMessages.Line(speaker.Role, ChatChannel.Whisper, text));
    }

    /// <summary>Returns all who hear the speaker in a channel, including residents; null if he cannot speak there.</summary>
    public static IEnumerable<Player>? Listeners(Player speaker, ChatChannel channel) => channel switch
    {
        ChatChannel.World or ChatChannel.Rumour or ChatChannel.Recruiting or ChatChannel.Loudspeaker => speaker.Server.Roles.Online,
        ChatChannel.Map => speaker.Instance?.Members,
        ChatChannel.Nearby => speaker.Instance?.Members.Where(member => member == speaker || member.Seen.Contains(speaker)),
        _ => groups.GetValueOrDefault(channel)?.Invoke(speaker),
    };

    static void Deliver(string text, Player speaker, Player listener, FrameWriter line)
    {
        speaker.Server.Service<VoiceServer>().Share(text, speaker, listener);
        listener.Send(line);
    }
}

/// <summary>Writes the tokens that clients show as links in a chat line.</summary>
static class ChatLink
{
    public const byte PetKind = 6;

    public static string Team(uint role, string text) => Token(1, role, text);
    public static string Task(long task, string name) => Token(2, task, name);
    public static string Action(uint action, string text) => Token(3, action, text);
    public static string Item(uint item, string name) => Token(4, item, name);
    public static string Guild(uint guild, string text) => Token(5, guild, text);
    public static string Pet(ulong pet, string name) => Token(PetKind, pet, name);

    static string Token(int kind, object id, string text) => $"<{kind}_{id}_{text}>";
}
