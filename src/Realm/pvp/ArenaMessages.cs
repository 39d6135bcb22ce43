/*
 * Builds the messages of the arena from the ladder, the saved arena state and the roles. The
 * methods only return a frame; Arena and Duel decide when to send it. The order and width of the
 * fields are the format that the client reads, so neither can change on this side alone. Lists in
 * the binary frames are preceded by their count, while Sheet packs its values into text.
 */
using static Rules.eFighintPropertyCate;

namespace Realm;

static class ArenaMessages
{
    const int BestShown = 20, SkillsOfOpponent = 4, PercentOfAttack = 40;

    public static FrameWriter Standing(Player player)
    {
        var (role, ladder) = (player.Role, Ladder.Of(player.Server));
        return new FrameWriter(eG2CType.G2C_NotifyArenaInfo).I32(ladder.RankOf(role)).I32(ladder.LastRankOf(role))
            .I32(role.State<ArenaState>().Streak).I32(role.Owns(eGoldType.rongyu)).Zeros(8 /* the honour ever earned, and its grade */)
            .I32(Arena.ChallengesLeft(player)).I32(Arena.Bought(player)).I32(0 /* seconds to wait */).Bool(Arena.AwardWaits(player));
    }

    public static FrameWriter Heroes(Server server)
    {
        // Made a list first, so that the count written and the roles written after it agree.
        var (ladder, best) = (Ladder.Of(server), Ladder.Roles(server).Take(BestShown).ToList());
        return new FrameWriter(eG2CType.G2C_NotifyHeroBankInfo).I32(best.Count).All(best, (w, role) => w
            .Text(role.Name, Role.NameLength).U32(role.Level).U32(role.Power).I32(Trend(role)).I32(role.Career));

        // A place of 8 yesterday and 5 now gives 3; from 5 to 8 gives -3. A role without a place
        // yesterday gets 0.
        int Trend(Role role) => ladder.LastRankOf(role) is var last and > 0 ? last - ladder.RankOf(role) : 0;
    }

    public static FrameWriter Challengers(Player player)
    {
        var ladder = Ladder.Of(player.Server);
        // Arena.Challenge checks against the same offer. A player at place 50 is offered 38 to 49.
        // Places count from 1 and the list from 0, hence the subtraction. Holders who cannot be
        // found are left out before the count is taken.
        var offered = Arena.RanksOffered(ladder.RankOf(player.Role), ladder.Holders.Count)
            .Select(rank => player.Server.Roles.Find(ladder.Holders[rank - 1])).OfType<Role>().ToList();
        return new FrameWriter(eG2CType.G2C_NotifyChallengerInfo).I32(offered.Count).All(offered, (w, role) => w
            .I32(ladder.RankOf(role)).U32(role.Id).Text(role.Name, Role.NameLength).U32(role.Level).U8(role.Sex)
            .U32(role.Looks.Coat).U32(role.Looks.Weapon).U32(role.Looks.Fashion).U32(role.Hair).U32(role.Looks.Wing)
            .I32(role.Career).U32(role.Power).U32(role.Looks.PortraitFrame).U32(role.Looks.Portrait));
    }

    /// <summary>
    /// Keeps the order of the saved history, the latest duel first. Risen stays signed, as lost
    /// places are below 0.
    /// </summary>
    public static FrameWriter History(Role role)
    {
        var duels = role.State<ArenaState>().History;
        return new FrameWriter(eG2CType.G2C_NotifyChallengeResult).I32(duels.Count).All(duels, (w, duel) => w
            .Text(duel.Other, Role.NameLength).Bool(duel.Challenged).Bool(duel.Won).I16((short)duel.Risen).I32(duel.Rank).U32(duel.Time));
    }

    /// <summary>Everything that a client needs to play the opponent in a duel. Of his skills, only those are sent that strike without moving
    /// him.</summary>
    public static FrameWriter Sheet(Server server, Role role, int x, int z)
    {
        var looks = role.Looks;
        // Zeros fill up the list, so exactly four skills are always sent: two suitable ones give
        // a, b, 0, 0. Otherwise the attributes behind them would shift.
        var skills = role.Learned.Skills.Where(id => server.Skills[id] is { Moves: 0, Power: > 0, Passive: false })
            .Concat(new uint[SkillsOfOpponent]).Take(SkillsOfOpponent);
        // The client can tell these numbers apart only by position: twelve for the role and its
        // looks, four skills, then the attributes from the seventeenth on.
        long[] numbers =
        [
            role.Career, role.Sex, role.Level, role.Hair, role.Face, looks.Weapon, looks.Coat, looks.Fashion, looks.FashionHair, looks.Wing,
            looks.PortraitFrame, looks.Portrait, .. skills, .. InDuel(role),
        ];
        return ScriptMessages.Of(ScriptType.TellArena, (uint)x, (uint)z, $"{string.Join(',', numbers)}|{role.Name}");
    }

    /// <summary>The opponent's attributes for a duel, in which the client works out the hits. His attack is lowered, so that a duel lasts as long as
    /// any other fight between players.</summary>
    static IEnumerable<int> InDuel(Role role) => role.Attributes().Select((value, index) => (eFPC_MaxHP + index) switch
    {
        eFPC_PAttackDL or eFPC_PAttackUL or eFPC_MAttackDL or eFPC_MAttackUL => value * PercentOfAttack / 100,
        _ => value,
    });

    public static FrameWriter Opponent(Role role) =>
        new FrameWriter(eG2CType.G2C_NotifyChallenger).U32(role.Id).I32(role.Value(eFPC_MaxMP));

    /// <summary>
    /// The cast keeps the low 16 bits of risen, so a loss of 3 places travels as 65533, the same
    /// bits as a signed -3.
    /// </summary>
    public static FrameWriter Result(bool won, int rank, int risen) =>
        new FrameWriter(eG2CType.GS_GSNotifyArenaResult).Bool(won).U16((ushort)rank).U16((ushort)risen);
}
