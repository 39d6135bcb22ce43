/*
 * Carries out the castellan's edicts and keeps the sentences they impose. Issue, ShowGrace and
 * OrderHunt all begin with Refusal, which checks the office and the last use, and end with
 * Proclaim, which records the use and announces it. A step that fails in between returns early, so
 * the edict stays unused. Sentences are stored with the role, so a pardon or a mute also reaches a
 * player who is offline.
 */
namespace Realm;

/// <summary>
/// The numbers are read from and sent to clients as a byte, so Grace = 2 through Arrest = 5 depend
/// on this order.
/// </summary>
enum Edict : byte { Imperial = 1, Grace, Pardon, Silence, Arrest }

/// <summary>Until when a player is muted or jailed by an edict, in Unix time.</summary>
[Saved("sentence")]
sealed class Sentence
{
    public uint MutedUntil { get; set; }
    public uint JailedUntil { get; set; }
}

/// <summary>What the castellan may order: the imperial edict once in his reign, each of the others once a day.</summary>
static class Edicts
{
    /// <summary>
    /// The announcements in Issue and OrderHunt name thirty minutes and one hour in words, so they
    /// must change along with these values.
    /// </summary>
    const uint MuteSeconds = 1800, JailSeconds = 600, HuntSeconds = 3600;
    const int GraceGold = 10000;

    public static bool IsMuted(Player player) => player.Server.Credible(player.Role.State<Sentence>().MutedUntil, MuteSeconds) > player.Server.UnixTime;
    /// <summary>True while the player must stay in prison. Residents stay where they are when they are arrested.</summary>
    public static bool IsJailed(Player player) =>
        player.Resident is null && player.Server.Credible(player.Role.State<Sentence>().JailedUntil, JailSeconds) > player.Server.UnixTime;

    [Answers(eC2GType.C2G_GCUseSpecialDroit)]
    public static Result Issue(Player lord, ref FrameReader r)
    {
        var (edict, target) = ((Edict)r.U8(), lord.Server.Roles.Find(r.U32()));
        // Grace is turned away here, as it is issued only through ShowGrace.
        if (edict is not (Edict.Imperial or Edict.Pardon or Edict.Silence or Edict.Arrest)) return Result.Invalid;
        if (Refusal(lord, edict) is { } refusal) return refusal;
        // The imperial edict needs no target, so it is handled before the target is checked.
        if (edict == Edict.Imperial) return Proclaim(lord, edict, "颁下皇权令，君临青岚");
        if (target is null || target == lord.Role) return WarRefusal.NoTarget;
        // The player is null when the target is not online. Pardon and Silence still work then,
        // but Arrest refuses.
        var (server, present) = (lord.Server, lord.Server.Roles.PlayerOf(target.Id));
        if (edict == Edict.Pardon) Pardon(target, present);
        else if (edict == Edict.Silence) target.State<Sentence>().MutedUntil = server.UnixTime + MuteSeconds;
        else if (Arrest(lord, present) is { } failure) return failure;
        present?.Send(new FrameWriter(eG2CType.GS_GSNotifyDroitTarget).U8((byte)edict));
        return Proclaim(lord, edict, edict switch
        {
            Edict.Pardon => $"赦免了{target.Name}",
            Edict.Silence => $"下令{target.Name}禁言三十分钟",
            _ => $"将{target.Name}押入了大牢",
        });
    }

    [Performs(GuildActions.ShowGrace)]
    public static Result ShowGrace(Player lord, uint first, uint second)
    {
        if (Refusal(lord, Edict.Grace) is { } refusal) return refusal;
        // Loops over a copy, so that the loop stays valid even if the set of players changes
        // during the grants.
        foreach (var player in lord.Server.Players.Values.ToArray()) player.Grant(Money.Gold(GraceGold));
        return Proclaim(lord, Edict.Grace, $"广施天恩，在线侠客各得{GraceGold}金币");
    }

    /// <summary>Issues the edict of arrest without naming a player. The castellan's guild is sent to hunt monsters, and gets double experience for an
    /// hour.</summary>
    [Performs(GuildActions.OrderHunt)]
    public static Result OrderHunt(Player lord, uint first, uint second)
    {
        // Shares the daily use of Arrest: after a hunt nobody can be arrested that day, and the
        // other way round.
        if (Refusal(lord, Edict.Arrest) is { } refusal) return refusal;
        // Refusal has already turned away a lord without a guild, so Guild is not null here.
        foreach (var member in lord.Server.Guilds.OnlineOf(lord.Guild!).Where(member => member.Resident is null))
            DoubleExperience.Extend(member, HuntSeconds);
        return Proclaim(lord, Edict.Arrest, "下令缉拿天下妖邪，其帮众得一小时双倍经验");
    }

    /// <summary>
    /// Returns null if the lord may issue the edict now, else the reason why not.
    /// </summary>
    static Result? Refusal(Player lord, Edict edict)
    {
        var state = lord.Server.Cities.State;
        if (state.Castellan != lord.Role.Id || lord.Guild is null) return WarRefusal.NotCastellan;
        if (!state.Edicts.TryGetValue(edict, out uint last)) return null;
        // Compares calendar days, not 24 hours: an edict issued at 23:50 is free again at
        // midnight. The imperial edict ignores this and stays refused as long as its entry exists.
        bool today = DateTimeOffset.FromUnixTimeSeconds(last).LocalDateTime.Date == lord.Server.Clock.Date;
        return edict == Edict.Imperial || today ? WarRefusal.EdictUsed : null;
    }

    static void Pardon(Role target, Player? present)
    {
        var sentence = target.State<Sentence>();
        (sentence.MutedUntil, sentence.JailedUntil) = (0, 0);
        // The guilt of an absent role is written directly, while a present player's goes through
        // SetGuilt.
        if (present is null) target.Guilt = 0;
        else present.SetGuilt(0);
    }

    static Result? Arrest(Player lord, Player? culprit)
    {
        // The target and the prison's entrance are checked before payment, so an impossible arrest
        // costs no crystals.
        if (culprit is null || culprit.Instance is PrivateInstance || lord.Server.Maps.EntranceOf(MapIds.Prison) is not { } cell) return WarRefusal.NoTarget;
        if (lord.Pay(Money.Crystals(GuildWarRules.ArrestPrice)) is { Refused: true } refusal) return refusal;
        culprit.Role.State<Sentence>().JailedUntil = lord.Server.UnixTime + JailSeconds;
        // A resident gets the sentence but is not moved, in line with IsJailed, which is false for
        // residents.
        if (culprit.Resident is null) culprit.Travel(cell);
        return null;
    }

    static Result Proclaim(Player lord, Edict edict, string deed)
    {
        var server = lord.Server;
        // Refusal reads this time at the next attempt, so Proclaim must run only once the edict
        // has taken effect.
        server.Cities.State.Edicts[edict] = server.UnixTime;
        server.Announce($"城主{lord.Role.Name}{deed}！", ChatChannel.AnnouncementAndSystem);
        lord.Send(new FrameWriter(eG2CType.GC_GSNotifyDroit).U8((byte)edict).I32(0));
        foreach (var player in server.Players.Values) CityMessages.TellChanges(player);
        return Result.Answered;
    }
}
