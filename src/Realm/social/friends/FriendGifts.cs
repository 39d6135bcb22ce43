using static Realm.Friendships;

namespace Realm;

/// <summary>What friends give each other: stamina once a day, which costs the giver nothing, and flowers from the bag.</summary>
static class FriendGifts
{
    const Result SentAlready = (Result)(-99992210), SentEnough = (Result)(-99992211), TakenEnough = (Result)(-99992212),
        NothingToTake = (Result)(-99992213);
    const int FriendshipOfStamina = 5, FriendshipOfDiamond = 2;

    static readonly Counter sent = Counter.Daily("friend.stamina.sent"), taken = Counter.Daily("friend.stamina.taken");

    /// <summary>Returns how much a gift adds to a friendship, which depends on its price.</summary>
    public static int FriendshipOf(Item gift, int count) => gift.Param1 * FriendshipOfDiamond * count;

    /// <summary>Sends the gifts of stamina to the client's script: how many were taken and sent today, then a line for each friend. It begins with
    /// "&gt;" if the friend was given stamina, and with "&lt;" if he has sent some.</summary>
    public static void TellStamina(Player player)
    {
        var (server, contacts) = (player.Server, player.Role.Contacts);
        var lines = server.RolesOf(contacts.Friends.Keys.Where(id => player.Counters.Has(sent.For(id)))).Select(friend => ">" + friend.Name)
            .Concat(server.RolesOf(contacts.StaminaFrom).Select(friend => "<" + friend.Name));
        player.Send(ScriptMessages.Of(ScriptType.TellStamina, (uint)player.Counters[taken], (uint)player.Counters[sent], string.Join('\n', lines)));
    }

    /// <summary>Shows the player a notice about a gift of stamina, unless the gift was refused.</summary>
    public static Result Telling(Player player, Result result, string notice)
    {
        if (result != Result.Answered) return result;
        TellStamina(player);
        player.Send(ScriptMessages.Notice(notice));
        return result;
    }

    public static Result SendStamina(Player player, Role friend)
    {
        if (!player.Role.IsFriendOf(friend)) return NotAFriend;
        if (player.Counters.Has(sent.For(friend.Id))) return SentAlready;
        if (player.Counters[sent] >= player.Vip.StaminaGifts) return SentEnough;
        player.Counters.Add(sent);
        player.Counters.Add(sent.For(friend.Id));
        Deliver(player.Server, player.Role, friend);
        ResidentFriends.ReturnStamina(player.Server, friend, player.Role);
        return Result.Answered;
    }

    public static void Deliver(Server server, Role giver, Role friend)
    {
        if (!friend.Contacts.StaminaFrom.Contains(giver.Id)) friend.Contacts.StaminaFrom.Add(giver.Id);
        server.AddFriendship(giver, friend, FriendshipOfStamina);
        if (server.Players.GetValueOrDefault(friend.Id) is { } online) TellStamina(online);
    }

    public static Result TakeStamina(Player player, Role friend)
    {
        var waiting = player.Role.Contacts.StaminaFrom;
        if (!waiting.Contains(friend.Id)) return NothingToTake;
        if (player.Counters[taken] >= player.Vip.StaminaReceipts) return TakenEnough;
        var stamina = Money.Of(eGoldType.tili, (int)player.Server.Tables.Setting(FriendRules.StaminaSetting, 0));
        if (player.Give(stamina) is { Refused: true } refusal) return refusal;
        waiting.Remove(friend.Id);
        player.Counters.Add(taken);
        return Result.Answered;
    }

    /// <summary>Gives an item to a friend. The item is used up and adds to the friendship instead.</summary>
    [Answers(eC2GType.C2G_GCGiveItemReq)]
    public static Result GiveItem(Player player, ref FrameReader r)
    {
        uint id = r.U32();
        string name = r.Text(Role.NameLength);
        ushort place = r.U16();
        ushort count = r.U16();
        var (server, role) = (player.Server, player.Role);
        if ((id == 0 ? server.Roles.Find(name) : server.Roles.Find(id)) is not { } friend || !role.IsFriendOf(friend)) return NotAFriend;
        if (friend.Ignores(role)) return IsIgnored;
        if (count == 0 || player.ItemAt(place) is not { Type: eItemType.eItemCate_Flower } gift) return Result.NoSuchItem;
        if (player.Pay(Goods.At(place, count)) is { Refused: true } refusal) return refusal;
        int gained = FriendshipOf(gift, count);
        // When the client gets this message, it adds the gain to the friendship by itself. So the new sum must come after it.
        player.Send(new FrameWriter(eG2CType.GS_GSUseItemToOtherRes).I32(0).U32(gift.Id).U32(friend.Id).U8(0)
            .Text(friend.Name, Role.NameLength).I32(gained));
        server.AddFriendship(role, friend, gained);
        player.Send(ScriptMessages.Notice($"已将{gift.Name}送给{friend.Name}，友好度+{gained}"));
        if (server.Roles.PlayerOf(friend.Id) is { } online) online.Tell($"{role.Name}送给您{gift.Name}，友好度+{gained}");
        else server.SendMail(friend, "好友的心意", $"{role.Name}趁你不在，送来{gift.Name}，友好度+{gained}。");
        return Result.Answered;
    }
}
