/*
 * Handles what players ask about their friends, applications, enemies and black list, and changes
 * the lists in Role.Contacts accordingly. Single and batch operations end up in the same methods:
 * Apply, Accept and Refuse work here, while gifts of stamina go to FriendGifts. Apply and Accept
 * share Obstacle, so the limits on friends hold whichever side completes the friendship. A refusal
 * is the returned Result; the lists and entries themselves are built by FriendMessages. The other
 * player may be offline, so his side is reached through his Role, and his Player is looked up only
 * to tell him the news.
 */
using static Realm.Friendships;

namespace Realm;

/// <summary>Requests about friends: finding players, applications, enemies and the black list.</summary>
static class FriendRequests
{
    const Result AlreadyFriends = (Result)(-99992203), OwnListFull = (Result)(-99992204), OtherListFull = (Result)(-99992205),
        OtherTooYoung = (Result)(-99992206), NoApplication = (Result)(-99992207), ListFull = (Result)(-99992208),
        AlreadyListed = (Result)(-99992209);
    /// <summary>
    /// MostListed holds for the enemies and the black list separately. MostFound limits the entries
    /// of one answer, both for recommendations and for searches.
    /// </summary>
    const int MostApplications = 30, MostListed = 50, MostFound = 6;
    const string Answer = "好友回音";

    /// <summary>
    /// The numbers come straight from the client's frame, starting at 1. Zero or an unknown number
    /// survives the cast and ends as Result.Invalid in Operate.
    /// </summary>
    enum Operation { Apply = 1, Refuse, Accept, Delete, SendStamina, TakeStamina }

    public static void TellLists(Player player)
    {
        var (server, role) = (player.Server, player.Role);
        player.Send(FriendMessages.List(server, role, FriendList.Friends));
        player.Send(FriendMessages.List(server, role, FriendList.Applications));
        player.Send(FriendMessages.Relations(eG2CType.G2C_NotifyEnemyList, server, role.Contacts.Enemies));
        player.Send(FriendMessages.Relations(eG2CType.G2C_NotifyBlacklistList, server, role.Contacts.Ignored));
        // This has to follow the list of friends, because a new list makes the client forget who
        // was given stamina.
        FriendGifts.TellStamina(player);
    }

    /// <summary>Sends the lists again at midnight, as only a new list makes the client forget which friends have been given stamina.</summary>
    [OnNewDay]
    public static void TellNewDay(Player player)
    {
        // Residents are left out.
        if (player.Resident is null) TellLists(player);
    }

    [Answers(eC2GType.C2G_AskFriendRecord)]
    public static Result Show(Player player, ref FrameReader r)
    {
        TellLists(player);
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_AskAddFriend)]
    public static Result Operate(Player player, ref FrameReader r)
    {
        // The parts of the tuple are evaluated from left to right, so the operation is read from
        // the frame before the id. Swapping them would swap the two fields.
        var (operation, other) = ((Operation)r.I32(), player.Server.Roles.Find(r.U32()));
        if (other is null || other == player.Role) return NoSuchPlayer;
        return operation switch
        {
            Operation.Apply => Apply(player, other),
            Operation.Refuse => Refuse(player.Server, player.Role, other),
            Operation.Accept => Accept(player.Server, player.Role, other),
            Operation.Delete => Delete(player, other),
            Operation.SendStamina => FriendGifts.Telling(player, FriendGifts.SendStamina(player, other), $"已向{other.Name}赠送体力"),
            Operation.TakeStamina => FriendGifts.Telling(player, FriendGifts.TakeStamina(player, other), $"已领取{other.Name}赠送的体力"),
            _ => Result.Invalid,
        };
    }

    /// <summary>Does the same for all friends or all applicants, as far as that is possible. The client has already reported success, so the player
    /// is only sent the applications that are left.</summary>
    [Answers(eC2GType.C2G_VipFriend)]
    public static Result OperateOnAll(Player player, ref FrameReader r)
    {
        var (server, role, batch) = (player.Server, player.Role, (FriendBatch)r.I32());
        if (!Enum.IsDefined(batch)) return Result.Invalid;
        // The order of FriendBatch matters here: AcceptAll and every value above it run over the
        // applicants, lower ones over the friends. Each result is discarded, so a refusal for one
        // role, such as a full list or a used-up daily number of gifts, does not stop the others.
        foreach (var other in server.RolesOf(batch >= FriendBatch.AcceptAll ? role.Contacts.Applicants : role.Contacts.Friends.Keys))
            _ = batch switch
            {
                FriendBatch.SendToAll => FriendGifts.SendStamina(player, other),
                FriendBatch.ReceiveFromAll => FriendGifts.TakeStamina(player, other),
                FriendBatch.AcceptAll => Accept(server, role, other),
                _ => Refuse(server, role, other),
            };
        player.Send(FriendMessages.List(server, role, FriendList.Applications));
        FriendGifts.TellStamina(player);
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_RequestApplyMakeFriendByName)]
    public static Result ApplyByName(Player player, ref FrameReader r) =>
        player.Server.Roles.Find(r.Text(Role.NameLength)) is { } other && other != player.Role ? Apply(player, other) : NoSuchPlayer;

    /// <summary>Applies for a friendship with another player, who may be offline. If he has applied himself, this accepts his application. If he has
    /// too many applications, the oldest one is dropped.</summary>
    public static Result Apply(Player player, Role other)
    {
        // Here waiting is the other player's list of applicants, which this application joins. The
        // player's own list is only looked at to see whether the other has applied first.
        var (server, role, waiting) = (player.Server, player.Role, other.Contacts.Applicants);
        if (role.Level < FriendRules.FirstLevel) return Result.LevelTooLow;
        if (other.Level < FriendRules.FirstLevel) return OtherTooYoung;
        if (other.Ignores(role)) return IsIgnored;
        // Two crossing applications become a friendship at once. Accept checks Obstacle itself, so
        // this may stand before the check below.
        if (role.Contacts.Applicants.Contains(other.Id)) return Accept(server, role, other);
        if (Obstacle(server, role, other) is { } obstacle) return obstacle;
        // While an application is still waiting, a repeated one is neither stored nor announced
        // again and does not count against MaySpeak. The applicant still gets the usual
        // confirmation.
        if (!waiting.Contains(role.Id))
        {
            if (!player.MaySpeak()) return Result.TooFast;
            // This is noted before the list changes, because the count is the same afterwards:
            // with 30 waiting, the first is removed and the new one makes 30 again. The receiver
            // then needs the whole list, as a single new entry would not tell his client which one
            // has gone.
            bool full = waiting.Count >= MostApplications;
            if (full) waiting.RemoveAt(0);
            waiting.Add(role.Id);
            if (server.Roles.PlayerOf(other.Id) is { } online)
            {
                online.Send(full ? FriendMessages.List(server, other, FriendList.Applications) : FriendMessages.Application(server, role));
                // A notice is sent as well, because the dot that points to new applications may already be lit for unread mail.
                online.Send(ScriptMessages.Notice($"{role.Name}申请加您为好友"));
            }
        }
        player.Send(new FrameWriter(eG2CType.GSNotifyAddFriendMessage));
        ResidentFriends.Consider(server, other, role);
        return Result.Answered;
    }

    /// <summary>
    /// Here role is the one who accepts. If an obstacle turns up, the application stays in his
    /// list, so he can accept it later, for instance when he has room for another friend.
    /// </summary>
    public static Result Accept(Server server, Role role, Role applicant)
    {
        if (!role.Contacts.Applicants.Contains(applicant.Id)) return NoApplication;
        if (Obstacle(server, role, applicant) is { } obstacle) return obstacle;
        server.Befriend(role, applicant);
        if (server.Roles.PlayerOf(applicant.Id) is null) server.SendMail(applicant, Answer, $"{role.Name}已与你结为好友。");
        return Result.Answered;
    }

    public static Result Refuse(Server server, Role role, Role applicant)
    {
        // Remove both tests for the application and takes it away, so a second refusal gives
        // NoApplication and sends no further message or mail.
        if (!role.Contacts.Applicants.Remove(applicant.Id)) return NoApplication;
        if (server.Roles.PlayerOf(applicant.Id) is { } online)
            online.Send(new FrameWriter(eG2CType.G2C_NotifyRefuseFriendApply).Text(role.Name, Role.NameLength));
        else server.SendMail(applicant, Answer, $"{role.Name}婉拒了你的好友申请。");
        return Result.Done;
    }

    static Result Delete(Player player, Role friend)
    {
        if (!player.Role.IsFriendOf(friend)) return NotAFriend;
        player.Server.EndFriendship(player.Role, friend);
        return Result.Answered;
    }

    /// <summary>
    /// Returns null if nothing prevents the friendship. Own and other are seen from the role that
    /// acts: when an application is accepted, OwnListFull means the list of the accepting player.
    /// Each side's limit comes from his own VIP level, and a count equal to the limit is already
    /// full.
    /// </summary>
    static Result? Obstacle(Server server, Role role, Role other) => role.IsFriendOf(other) ? AlreadyFriends
        : role.Contacts.Friends.Count >= server.VipOf(role).Friends ? OwnListFull
        : other.Contacts.Friends.Count >= server.VipOf(other).Friends ? OtherListFull : null;

    // ---- finding players

    /// <summary>The roles that were recommended to a player, the latest last. They are recommended again only after all others.</summary>
    sealed class Recommended : List<uint>;

    [Answers(eC2GType.C2G_GCRecommendFriendReq)]
    public static Result Recommend(Player player, ref FrameReader r)
    {
        var recommended = player.Role.Limit<Recommended>();
        // IndexOf gives -1 for a role that was not recommended yet, so new ones come first, then
        // those whose recommendation is longest ago. With A and B remembered in this order, the
        // strangers B, C, A become C, A, B. The sort is stable, so new ones keep the order from
        // Strangers. It must be finished before the memory changes below.
        List<Player> strangers = [.. Strangers(player).OrderBy(one => recommended.IndexOf(one.Role.Id))];
        List<Role> chosen = [.. strangers.Take(MostFound).Select(one => one.Role)];
        // The chosen ids are taken out and added again at the end. So each id occurs once, and its
        // position tells how recently it was shown.
        recommended.RemoveAll(id => chosen.Exists(one => one.Id == id));
        recommended.AddRange(chosen.Select(one => one.Id));
        player.Send(FriendMessages.Found(player.Server, PlayerSearch.Recommended, chosen));
        ResidentFriends.Approach(player, strangers.Skip(MostFound));
        return Result.Answered;
    }

    /// <summary>Finds players by a part of their name. The shortest names come first, and so does an exact match.</summary>
    [Answers(eC2GType.GC_GCReqSearchFriend)]
    public static Result Search(Player player, ref FrameReader r)
    {
        var (part, kind) = (r.Text(Role.NameLength), (PlayerSearch)r.U8());
        // An empty part would match every name. The kind is sent back with the hits.
        if (part == "" || kind is not (PlayerSearch.ByFriend or PlayerSearch.ByCastellan)) return Result.Invalid;
        // This goes through all roles, not just those online. A name equal to the part is the
        // shortest that can contain it, so sorting by length puts it first and the cut to six
        // entries cannot lose it.
        var hits = player.Server.Roles.All.Where(one => one != player.Role && one.Name.Contains(part)).OrderBy(one => one.Name.Length).ToList();
        if (hits.Count == 0) return NoSuchPlayer;
        player.Send(FriendMessages.Found(player.Server, kind, [.. hits.Take(MostFound)]));
        return Result.Answered;
    }

    /// <summary>Returns players who are online and could become friends of this one: real players first, then those nearest in level.</summary>
    static List<Player> Strangers(Player player) =>
    [
        .. from one in player.Server.Roles.Online
           where one != player && one.Level >= FriendRules.FirstLevel && one.Resident?.IsSociable != false
           where !player.Role.IsFriendOf(one.Role) && !player.Role.Ignores(one.Role)
           orderby one.Resident is not null, Math.Abs((int)one.Level - (int)player.Level)
           select one,
    ];

    // ---- enemies and the black list

    [Answers(eC2GType.C2G_RequestAddEnemy)]
    public static Result AddEnemy(Player player, ref FrameReader r) => Enlist(player, player.Role.Contacts.Enemies, r.U32(), eG2CType.G2C_NotifyAddEnemy);

    [Answers(eC2GType.C2G_RequestAddBlacklist, Skips = 5)]
    public static Result Ignore(Player player, ref FrameReader r)
    {
        // The frame has a name before the id. It is not used, but must be passed over for the id
        // to be read from the right place.
        r.Skip(Role.NameLength);
        return Enlist(player, player.Role.Contacts.Ignored, r.U32(), eG2CType.G2C_NotifyAddBlacklist);
    }

    [Answers(eC2GType.C2G_RequestDelEnemy)]
    public static Result RemoveEnemy(Player player, ref FrameReader r) => player.Role.Contacts.Enemies.Remove(r.U32()) ? Result.Answered : NoSuchPlayer;

    /// <summary>
    /// The id is only looked for in the player's own list, so NoSuchPlayer here means that it was
    /// not listed.
    /// </summary>
    [Answers(eC2GType.C2G_RequestDelBlacklist)]
    public static Result Unignore(Player player, ref FrameReader r) => player.Role.Contacts.Ignored.Remove(r.U32()) ? Result.Answered : NoSuchPlayer;

    /// <summary>
    /// Adds a role to the given list, which is the player's own list of enemies or black list, and
    /// sends the new entry under the given message. Unlike applications, a full list drops nothing:
    /// with 50 entries the next one is refused until the player removes one.
    /// </summary>
    static Result Enlist(Player player, List<uint> list, uint id, eG2CType message)
    {
        if (player.Server.Roles.Find(id) is not { } other || other == player.Role) return NoSuchPlayer;
        if (list.Contains(id)) return AlreadyListed;
        if (list.Count >= MostListed) return ListFull;
        list.Add(id);
        player.Send(FriendMessages.Entry(new(message), player.Server, other));
        return Result.Answered;
    }
}
