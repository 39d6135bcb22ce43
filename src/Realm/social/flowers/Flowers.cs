namespace Realm;

[Saved("flowers")]
sealed class FlowerState
{
    /// <summary>How many flowers the role has received in all its life.</summary>
    public int Received { get; set; }
}

/// <summary>Gifts of one, nine or ninety-nine flowers. Any player can receive them, even while he is offline. Between friends they deepen the
/// friendship.</summary>
static class Flowers
{
    const Result NotToOneself = (Result)(-99992220);
    const int WordsBytes = 46;
    const byte Single = 1, Nine = 2;
    const double ResidentPause = 3;

    /// <summary>How many flowers a bunch has, by the number for its size in the messages.</summary>
    static readonly int[] bunches = [0, 1, 9, 99];
    static readonly Counter ofWeek = Counter.Weekly("flowers.received"), returned = Counter.Daily("flowers.returned");

    /// <summary>The givers whom a player has not thanked yet, once for each bunch, the oldest first. They are kept for a while after a log-out, as
    /// his client still shows them when he is back.</summary>
    sealed class Givers
    {
        const int Most = 300;

        readonly List<uint> unthanked = [];

        public void Add(uint giver)
        {
            unthanked.Add(giver);
            if (unthanked.Count > Most) unthanked.RemoveAt(0);
        }

        public bool Remove(uint giver) => unthanked.Remove(giver);
    }

    [Answers(eC2GType.C2G_GCQueryFlowerInfo)]
    public static Result Describe(Player player, ref FrameReader r)
    {
        if (player.Server.Roles.Find(r.U32()) is not { } other) return Friendships.NoSuchPlayer;
        if (other == player.Role) return NotToOneself;
        var w = new FrameWriter(eG2CType.G2C_NotifyPlayerFlowerInfo).U32(other.Id).Text(other.Name, Role.NameLength).U8((byte)other.Career).U8(other.Sex);
        player.Send(Counts(w, player.Server, other).U32(other.Looks.PortraitFrame).U32(other.Looks.Portrait));
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCGiveOtherFlower)]
    public static Result Give(Player player, ref FrameReader r)
    {
        var (server, role) = (player.Server, player.Role);
        var receiver = server.Roles.Find(r.U32());
        bool buysMissing = r.Bool();
        byte size = r.U8();
        string words = PlayerText.Line(r.Text(WordsBytes), WordsBytes);
        int count = bunches.ElementAtOrDefault(size);
        if (count == 0 || Item.Of(server, FriendRules.Flower) is not { } flower) return Result.Invalid;
        if (receiver is null) return Friendships.NoSuchPlayer;
        if (receiver == role) return NotToOneself;
        if (receiver.Ignores(role)) return Friendships.IsIgnored;
        int missing = buysMissing ? Math.Max(count - role.Owns(flower.Id), 0) : 0;
        Goods[] cost = [new(flower.Id, count - missing), Money.Diamonds(missing * flower.Param1)];
        if (player.Pay(cost.Where(goods => goods.Count > 0)) is { Refused: true } refusal) return refusal;

        Deliver(server, role, receiver, size, words);
        player.Send(Counts(new FrameWriter(eG2CType.G2C_NotifyUpdateFllowerInfo).U32(receiver.Id), server, receiver).U8(size));
        if (server.Roles.PlayerOf(receiver.Id) is { Resident.IsSociable: true } resident)
            server.Timers.After(ResidentPause, () => Reciprocate(resident, player, size));
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCThankOtherFlower)]
    public static Result Thank(Player player, ref FrameReader r) => Thank(player, r.U32());

    static Result Thank(Player player, uint giver)
    {
        if (!player.Role.Limit<Givers>().Remove(giver)) return Result.Invalid;
        if (player.Server.Roles.PlayerOf(giver) is { } online)
            online.Send(new FrameWriter(eG2CType.G2C_NotifyReciverThanks).U32(player.Role.Id).Text(player.Role.Name, Role.NameLength));
        else player.Send(ScriptMessages.Notice("对方已经离线，没能听到您的感谢"));
        return Result.Answered;
    }

    static void Deliver(Server server, Role giver, Role receiver, byte size, string words)
    {
        int count = bunches[size];
        receiver.State<FlowerState>().Received += count;
        new Counters(server, receiver).Add(ofWeek, count);
        server.AddFriendship(giver, receiver, FriendGifts.FriendshipOf(Item.Of(server, FriendRules.Flower)!, count));
        if (server.Roles.PlayerOf(receiver.Id) is { } online)
        {
            receiver.Limit<Givers>().Add(giver.Id);
            online.Send(new FrameWriter(eG2CType.G2C_NotifyRecieveFlower).U32(giver.Id).Text(giver.Name, Role.NameLength)
                .U8(size).CutText(words, WordsBytes));
        }
        else server.SendMail(receiver, "远方的鲜花", $"{giver.Name}趁你不在，送来{count}朵鲜花{(words == "" ? "。" : $"，还留了话：{words}")}");
        if (size < Nine) return;
        foreach (var watcher in server.Players.Values)
            watcher.Send(new FrameWriter(eG2CType.G2C_Notify99FlowerEffect).Text(giver.Name, Role.NameLength)
                .Text(receiver.Name, Role.NameLength).CutText(words, WordsBytes).U8(size));
    }

    /// <summary>Lets a resident thank a player for flowers. For a larger bunch he also gives him a flower back, once a day. If the player has left
    /// meanwhile, he gets it by mail.</summary>
    static void Reciprocate(Player resident, Player giver, byte size)
    {
        Thank(resident, giver.Role.Id);
        if (size >= Nine && giver.Counters.Add(returned.For(resident.Role.Id)) == 1)
            Deliver(giver.Server, resident.Role, giver.Role, Single, "投我以木桃，报之以琼瑶");
    }

    static FrameWriter Counts(FrameWriter w, Server server, Role role) => w.I32(new Counters(server, role)[ofWeek]).I32(role.State<FlowerState>().Received);
}
