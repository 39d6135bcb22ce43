/*
 * Keeps a role's craft levels and turns vigour into items. The levels are in the role's saved
 * state, while vigour is in the purse. Cooking and brewing come in by their own request, the other
 * three crafts as actions beside an NPC, and all of them end in Make. Every change of vigour after
 * the daily refill goes through ChangeVigour, which also sends the purse.
 */
using static Realm.GuildRefusal;

namespace Realm;

/// <summary>
/// The numbers are read from requests, sent to the client and matched with the product table, so
/// they must stay as they are. As counting starts at 1, a 0 in a request is no craft.
/// </summary>
enum Craft : byte { Cooking = 1, Brewing, Fishing, Mining, Gathering }

[Saved("life skills")]
sealed class LifeSkillState
{
    /// <summary>
    /// A craft that was never raised has no entry and counts as level 0.
    /// </summary>
    public Dictionary<Craft, byte> Levels { get; } = [];
    public DateOnly Rested { get; set; }
}

/// <summary>What it costs to raise a craft. The row's ID is the level that is reached.</summary>
[Table("shenghuojinengLV")]
sealed record CraftLevelRow([Column("Needgold")] int Gold, [Column("Needbanggong")] int Contribution);

[Table("shenghuojinengGet")]
sealed record CraftProductRow([Column("Skilltype")] Craft Craft, [Column("Needlv")] int Level, [Column("GetitemID")] uint Item,
    [Column("NeedVitality")] int Vigour);

/// <summary>Five crafts whose levels cost gold and contribution, and whose products cost vigour.</summary>
static class LifeSkills
{
    /// <summary>Refills the player's vigour once a day. At the log-in this happens before his purse is sent.</summary>
    [OnEnter(Order = -3)]
    public static void Rest(Player player)
    {
        var (state, purse) = (player.Role.State<LifeSkillState>(), player.Role.Purse);
        // The larger value wins, so the refill never takes away vigour above the daily amount.
        // Setting the day makes a second call on the same day do nothing.
        if (state.Rested != player.Server.Today) (state.Rested, purse.Vigour) = (player.Server.Today, Math.Max(purse.Vigour, VigourRules.OfDay));
    }

    [OnNewDay]
    public static void BeginDay(Player player)
    {
        // Rest sends nothing itself. At log-in the purse follows anyway, but here it must be sent
        // explicitly.
        Rest(player);
        player.Send(PurseMessages.Amounts(player));
    }

    [OnEnter]
    public static void Tell(Player player)
    {
        var crafts = Enum.GetValues<Craft>();
        player.Send(new FrameWriter(eG2CType.G2C_NotifyUpLiveSkillChange).U8((byte)crafts.Length)
            .All(crafts, (w, craft) => w.U8((byte)craft).U8(LevelOf(player, craft))));
    }

    /// <summary>The client raises the level before it asks, so it is told the true level in any case.</summary>
    [Answers(eC2GType.C2G_GCUpLiveSkillLife)]
    public static Result Raise(Player player, ref FrameReader r)
    {
        var craft = (Craft)r.U8();
        // Kept as an int, so that 255 + 1 looks for row 256 instead of wrapping to 0.
        int next = LevelOf(player, craft) + 1;
        // Payment comes last, so nothing is taken for an unknown craft or when no row exists for
        // the next level. From level 3, row 4 gives the price.
        Result result = !Enum.IsDefined(craft) ? Result.Invalid
            : player.Server.Row<CraftLevelRow>(next) is not { } cost ? Result.AtMaximum
            : player.Pay(Money.Gold(cost.Gold), Money.Of(eGoldType.gongxiandu, cost.Contribution));
        if (result == Result.Done) player.Role.State<LifeSkillState>().Levels[craft] = (byte)next;
        Tell(player);
        return result == Result.Done ? Result.Answered : result;
    }

    [Answers(eC2GType.C2G_GCUseLiveSkill)]
    public static Result Cook(Player player, ref FrameReader r) =>
        (Craft)r.U8() is (Craft.Cooking or Craft.Brewing) and var craft ? Make(player, craft) : Result.Invalid;

    [Performs(GuildActions.Fish)]
    public static Result Fish(Player player, uint first, uint second) =>
        player.IsNearNpc(LifeSkillRules.Angler) ? Make(player, Craft.Fishing) : Result.TooFar;

    [Performs(GuildActions.Mine)]
    public static Result Mine(Player player, uint first, uint second) =>
        player.IsNearNpc(LifeSkillRules.Miner) ? Make(player, Craft.Mining) : Result.TooFar;

    [Performs(GuildActions.Gather)]
    public static Result Gather(Player player, uint first, uint second) =>
        player.IsNearNpc(LifeSkillRules.Herbalist) ? Make(player, Craft.Gathering) : Result.TooFar;

    [Uses(Pills.Vigour)]
    public static Result TakePill(Player player, ItemUse use)
    {
        int missing = VigourRules.Most(player.Level) - player.Role.Purse.Vigour;
        if (missing < 1) return Result.AtMaximum;
        // Rounds up, but uses no more pills than were offered. If a pill gave 50 and 120 were
        // missing, (120 + 49) / 50 = 3 pills would go, and the gain would be cut from 150 to 120.
        int pills = Math.Min(use.Count, (missing + VigourRules.OfPill - 1) / VigourRules.OfPill);
        if (player.Pay(Goods.At(use.Place, pills)) is { Refused: true } refusal) return refusal;
        int gain = Math.Min(missing, pills * VigourRules.OfPill);
        ChangeVigour(player, gain);
        player.Send(ScriptMessages.Notice($"活力 +{gain}"));
        return Result.Answered;
    }

    /// <summary>Makes the best product that the player's level in the craft allows.</summary>
    static Result Make(Player player, Craft craft)
    {
        // With rows for levels 1, 5 and 10, a player at level 7 gets the row for 5. Without a
        // fitting row the result is null.
        var product = player.Server.Rows<CraftProductRow>().Where(row => row.Craft == craft && row.Level <= LevelOf(player, craft))
            .MaxBy(row => row.Level);
        if (product is null) return NotLearned;
        if (player.Role.Purse.Vigour < product.Vigour) return LowVigour;
        // The item is given before vigour is taken, so a refusal costs nothing. The check above
        // keeps vigour from falling below zero.
        if (player.Give(new Goods(product.Item)) is { Refused: true } refusal) return refusal;
        ChangeVigour(player, -product.Vigour);
        player.Send(new FrameWriter(eG2CType.G2C_GSNotifyUseLiveSkillRes).I32(product.Vigour).U8(1));
        return Result.Answered;
    }

    static byte LevelOf(Player player, Craft craft) => player.Role.State<LifeSkillState>().Levels.GetValueOrDefault(craft);

    static void ChangeVigour(Player player, int amount)
    {
        // Adds as long and clamps to the range of int, so a huge sum cannot turn negative. The
        // player's own maximum is not applied here; TakePill does that beforehand.
        player.Role.Purse.Vigour = int.CreateSaturating((long)player.Role.Purse.Vigour + amount);
        player.Send(PurseMessages.Amounts(player));
    }
}
