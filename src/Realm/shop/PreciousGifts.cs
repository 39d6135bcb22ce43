namespace Realm;

/// <summary>A book that its owner cannot use himself, but can give away. The receiver gets something useful instead.</summary>
static class PreciousGifts
{
    public const uint Book = 35000001;
    const uint ToGive = 1, Received = 2;

    static readonly Counter returned = Counter.Daily("gift.returned");
    static readonly Goods gift = new(Pills.DoubleExperience) { Bound = true };

    [Uses(Book)]
    public static Result Offer(Player player, ItemUse use)
    {
        player.Send(ScriptMessages.Of(ScriptType.ShowSpecialItem, ToGive, Book));
        return Result.Answered;
    }

    /// <summary>Gives the book to another player. If the receiver is a resident, he gives the player a gift in return, once a day.</summary>
    [Performs(ShopActions.GivePrecious)]
    public static Result Give(Player player, uint receiverId, uint item)
    {
        if (item != Book) return Purchases.NotAGift;
        if (player.Server.Roles.PlayerOf(receiverId) is not { } receiver || receiver == player) return Purchases.NoReceiver;
        if (receiver.Role.Ignores(player.Role)) return Friendships.IsIgnored;
        if (player.Pay(new Goods(Book)) is { Refused: true } refusal) return refusal;
        Deliver(player, receiver);
        player.Send(ScriptMessages.Notice($"礼物已送给{receiver.Role.Name}"));
        receiver.Resident?.AfterThinking(() =>
        {
            if (player.Counters.Add(returned) > 1) return;
            // The player is looked up anew, as he may have logged out meanwhile, or even be back already.
            if (player.Server.Roles.PlayerOf(player.Role.Id) is { } present) Deliver(receiver, present);
            else player.Server.SendMail(player.Role, "远方的礼物", $"{receiver.Role.Name}趁你不在，送来一份珍贵的礼物。", [gift]);
        });
        return Result.Answered;
    }

    static void Deliver(Player giver, Player receiver)
    {
        receiver.Grant(gift);
        receiver.Send(ScriptMessages.Of(ScriptType.ShowSpecialItem, Received, Pills.DoubleExperience, giver.Role.Name));
    }
}
