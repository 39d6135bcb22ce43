namespace Realm;

static class ChatRequests
{
    const Result NotOnline = (Result)(-99990240), NoListeners = (Result)(-99990241), NothingToSay = (Result)(-99990242);
    const int StatusSlots = 20;

    [Answers(eC2GType.C2G_AskChat)]
    public static Result Say(Player player, ref FrameReader r)
    {
        var channel = (ChatChannel)r.U8();
        string partner = r.Text(Role.NameLength), text = r.Text(r.U16());
        // Every line is answered, also if the speaker calls for help, as clients count their lines by the answers.
        if (channel == ChatChannel.Guild && player.IsEscorting && text.Contains(Robberies.HelpLink))
            return Robberies.CallForHelp(player) is var result and not Result.Answered ? result : Result.Done;
        return Speak(player, channel, partner, PlayerText.Chat(text));
    }

    /// <summary>Sends a line by loudspeaker. The request names the item's place in the bag with one byte, which is too short, so it only says whether
    /// an item is used up.</summary>
    [Answers(eC2GType.C2G_AskLoud)]
    public static Result Shout(Player player, ref FrameReader r)
    {
        bool recruits = r.Bool(), spendsItem = r.U8() != 0;
        string words = PlayerText.Chat(r.Text(r.U16()));
        if (recruits && Chat.Listeners(player, ChatChannel.Guild) is null) return NoListeners;
        if (recruits && player.Guild is { } guild && ResidentGuilds.WhyNobodyComes(player, guild) is { } refusal) return refusal;
        uint item = recruits ? ChatRules.GuildLoudspeaker : ChatRules.Loudspeaker;
        var price = spendsItem ? new Goods(item, 1)
            : player.Server.Rows<ShopRow>().FirstOrDefault(offer => offer.ItemId == item) is { } sold ? Money.Of(sold.Currency, sold.Price)
            : null;
        if (price is null) return Result.Invalid;
        var result = Speak(player, ChatChannel.Loudspeaker, "", words, price);
        if (recruits && result == Result.Done) ResidentGuilds.AnswerCall(player);
        return result;
    }

    [Answers(eC2GType.C2G_RequestRolesStatusList)]
    public static Result TellStatuses(Player player, ref FrameReader r)
    {
        var roles = r.List(StatusSlots, static (ref FrameReader r) => r.U32()).FindAll(role => role != 0);
        player.Transient<Acquaintances>().Roles.UnionWith(roles.Where(role => player.Server.Roles.Find(role) is not null));
        player.Send(ChatMessages.Statuses(player.Server, roles));
        return Result.Answered;
    }

    /// <summary>Tells the client whether a player with this name can be whispered to.</summary>
    [Answers(eC2GType.C2G_AskSelectPlayer)]
    public static Result FindPartner(Player player, ref FrameReader r) =>
        Partner(player, r.Text(Role.NameLength)) is null ? NotOnline : Result.Done;

    /// <summary>Refuses the commands of game masters. Any player can type them, and no account of this realm belongs to a game master.</summary>
    [Answers(eC2GType.C2G_GCGMTalk)]
    public static Result Command(Player player, ref FrameReader r) => Result.NotAllowed;

    /// <param name="words">The line, which must have been cleaned already.</param>
    /// <param name="price">The price of this line, if it is not the usual one of the channel.</param>
    public static Result Speak(Player player, ChatChannel channel, string partner, string words, Goods? price = null)
    {
        var server = player.Server;
        if (words == "") return NothingToSay;
        if (Edicts.IsMuted(player)) return WarRefusal.Muted;
        if (player.Level < LevelFor(server, channel)) return Result.LevelTooLow;
        var whisperedTo = channel == ChatChannel.Whisper ? Partner(player, partner) : null;
        if (channel == ChatChannel.Whisper && whisperedTo is null) return NotOnline;
        if (whisperedTo?.Role.Ignores(player.Role) == true) return Friendships.IsIgnored;
        if (whisperedTo is null && Chat.Listeners(player, channel) is null) return NoListeners;

        var pace = player.Role.Limit<Paces>().Of(channel, (int)player.Level);
        if (!player.MaySpeak() || !pace.TryTake(server.Timers.Now)) return Result.TooFast;
        if ((price ?? PriceOf(server, channel)) is { } cost && player.Pay(cost) is { Refused: true } refusal)
        {
            pace.GiveBack();
            return refusal;
        }
        if (whisperedTo is null) player.Say(channel, words);
        else player.Whisper(whisperedTo, words);
        Replies.Prompt(player, channel, whisperedTo, words);
        return Result.Done;
    }

    static Player? Partner(Player player, string name) =>
        player.Server.Roles.Find(name) is { } role && role != player.Role ? player.Server.Roles.PlayerOf(role.Id) : null;

    static double LevelFor(Server server, ChatChannel channel) => channel switch
    {
        ChatChannel.World => server.Tables.Setting(ChatRules.WorldSetting, 0),
        ChatChannel.Team or ChatChannel.Camp or ChatChannel.Recruiting or ChatChannel.Nearby => 0,
        _ => server.Tables.Setting(ChatRules.LevelSetting, 0),
    };

    static Goods? PriceOf(Server server, ChatChannel channel) => channel switch
    {
        ChatChannel.World when (int)server.Tables.Setting(ChatRules.WorldSetting, 0, index: 1) is > 0 and int gold => Money.Gold(gold),
        ChatChannel.Loudspeaker => new Goods(ChatRules.Loudspeaker, 1),
        _ => null,
    };

    sealed class Paces
    {
        readonly Dictionary<(ChatChannel, uint), Allowance> allowances = [];

        /// <summary>Returns the allowance for a channel. It lets two lines pass at once, because the client counts the delay after a voice message
        /// from the start of the recording.</summary>
        public Allowance Of(ChatChannel channel, int level)
        {
            uint delay = ChatRules.Delay(channel, level);
            if (!allowances.TryGetValue((channel, delay), out var pace)) allowances[(channel, delay)] = pace = new(most: 2, delay);
            return pace;
        }
    }
}
