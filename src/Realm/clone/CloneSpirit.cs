/*
 * Handles the growth of a clone's spirit and its share in the clone's attributes. Train reads one
 * request and hands it to the method for that wish, which checks the limits, takes the price and
 * changes the state. Each successful change, and also a failed attempt at a realm, ends in Tell,
 * which unlocks looks, refreshes the attributes and informs the master. Add is called when the
 * clone sums its attributes, and reads the same state.
 */
namespace Realm;

/// <summary>The clone's spirit: cultivation, realm, six lines of qi, and looks.</summary>
static class CloneSpirit
{
    /// <summary>
    /// The client sends these numbers, so new wishes belong at the end.
    /// </summary>
    enum Wish : byte { Cultivate = 1, AttemptRealm, RaiseQi, BreakThrough, WearLook }

    /// <summary>The effects that the client shows over the screen.</summary>
    enum Effect : ushort { Cultivated = 401, RealmReached, RealmMissed, QiRaised, BrokeThrough, LookWorn }

    [Answers(eC2GType.c2s_705_GCReqFSYuanShen)]
    public static Result Train(Player player, ref FrameReader r)
    {
        // The meaning of the parameter depends on the wish: 1 asks for the lucky stone, RaiseQi
        // takes a line from 0 to 5, WearLook takes the id of a look, and the others ignore it.
        var (wish, parameter) = ((Wish)r.U8(), r.I32());
        if (player.Retinue.Clone is not { Rebirths: > Clone.Egg } clone) return CloneRefusal.NeedsBody;
        return wish switch
        {
            Wish.Cultivate => Cultivate(player, clone.State),
            Wish.AttemptRealm => AttemptRealm(player, clone.State, withStone: parameter == 1),
            Wish.RaiseQi when parameter is >= 0 and < CloneState.QiLines => RaiseQi(player, clone.State, parameter),
            Wish.BreakThrough => BreakThrough(player, clone.State),
            Wish.WearLook => WearLook(player, clone, parameter),
            _ => Result.Invalid,
        };
    }

    /// <summary>
    /// Only the row of the level reached is added, not those below it, so a row must hold the whole
    /// share of its level. A missing row adds nothing. Unlocked looks all count, and the worn one
    /// adds its second share on top.
    /// </summary>
    public static void Add(Server server, Role role, AttributeSum sum)
    {
        var state = role.State<CloneState>();
        ISpiritRow?[] steps =
        [
            server.Row<CultivationRow>(state.Cultivation), server.Row<SpiritRealmRow>(state.SpiritRealm), server.Row<QiStageRow>(state.QiStage),
            .. state.Qi.Select((level, line) => QiRow.Of(server, line, level)),
        ];
        foreach (var step in steps) sum.AddPairs(step?.AttributesOf(role.Career) ?? []);
        foreach (int look in state.Looks) sum.AddPairs(server.Row<CloneLookRow>(look)?.WhenUnlocked ?? []);
        sum.AddPairs(server.Row<CloneLookRow>(state.Look)?.WhenWorn ?? []);
    }

    static Result Cultivate(Player player, CloneState state)
    {
        if (player.Server.Row<CultivationRow>(state.Cultivation + 1) is not { } next) return Result.AtMaximum;
        if (state.Exp < next.NeedExp) return CloneRefusal.LacksExperience;
        if (player.Pay(Money.Gold(next.NeedGold)) is { Refused: true } refusal) return refusal;
        // Spends the same experience that levels use: 500 saved with 300 needed leaves 200. The
        // clone's level is not lowered.
        state.Exp -= next.NeedExp;
        state.Cultivation++;
        player.Send(CloneMessages.Experience(state, gained: 0));
        return Tell(player, state, Effect.Cultivated);
    }

    static Result AttemptRealm(Player player, CloneState state, bool withStone)
    {
        if (player.Server.Row<SpiritRealmRow>(state.SpiritRealm + 1) is not { } next) return Result.AtMaximum;
        // Without a lucky stone in the row, or when success is already at 100 percent, the wish
        // for a stone is ignored and none is passed on.
        var stones = withStone && next is { LuckyStone: not 0, Weight: < 100 } ? new Goods(next.LuckyStone, next.StoneNum) : null;
        // A weight of 40 with a stone worth 15 gives 55 percent, passed on as 0.55.
        int percent = next.Weight + (stones is null ? 0 : next.StoneWeight);
        var attempt = player.Attempt([.. next.NeedItem, Money.Gold(next.NeedGold)], percent / 100.0, stones);
        if (attempt.Refused) return attempt;
        // The row of the realm aimed at sets the fall: missing realm 4 with a DropGrade of 1 leads
        // from 3 to 2, and never below 0.
        state.SpiritRealm = attempt.Succeeded ? state.SpiritRealm + 1 : Math.Max(state.SpiritRealm - next.DropGrade, 0);
        return Tell(player, state, attempt.Succeeded ? Effect.RealmReached : Effect.RealmMissed);
    }

    static Result RaiseQi(Player player, CloneState state, int line)
    {
        if (QiRow.Of(player.Server, line, state.Qi[line] + 1) is not { } next) return Result.AtMaximum;
        // The next level must belong to the present stage, which holds a line back until
        // BreakThrough raises the stage for all of them.
        if (next.Stage != state.QiStage) return CloneRefusal.MustBreakThrough;
        if (player.Pay([.. next.NeedItem, Money.Gold(next.NeedGold)]) is { Refused: true } refusal) return refusal;
        state.Qi[line]++;
        return Tell(player, state, Effect.QiRaised);
    }

    static Result BreakThrough(Player player, CloneState state)
    {
        if (player.Server.Row<QiStageRow>(state.QiStage + 1) is not { } next) return Result.AtMaximum;
        // Every line must stand at exactly the level that the next stage names. The levels are
        // kept when the stage rises.
        if (state.Qi.Any(level => level != next.QiLevel)) return CloneRefusal.QiUneven;
        if (player.Pay([.. next.NeedItem, Money.Gold(next.NeedGold)]) is { Refused: true } refusal) return refusal;
        state.QiStage++;
        return Tell(player, state, Effect.BrokeThrough);
    }

    /// <summary>
    /// Other players get the short message about the look, while the master learns of it from the
    /// spirit message in Tell.
    /// </summary>
    static Result WearLook(Player player, Clone clone, int look)
    {
        if (!clone.State.Looks.Contains(look)) return CloneRefusal.LookLocked;
        clone.State.Look = look;
        clone.TellOthers(() => CloneMessages.Look(clone));
        return Tell(player, clone.State, Effect.LookWorn);
    }

    static Result Tell(Player player, CloneState state, Effect effect)
    {
        // Comes first so that newly unlocked looks are already in the attributes and the spirit
        // message sent below.
        UnlockLooks(player, state);
        player.Retinue.Clone!.UpdateAttributes(player);
        player.Send(CloneMessages.Spirit(state));
        player.Send(new FrameWriter(eG2CType.s2c_901).U16((ushort)effect));
        // Wearing a look is free and repeatable, and does not count as an improvement.
        if (effect != Effect.LookWorn) player.Finish(Deed.Improvement, FunctionName.roleFenShen);
        return Result.Answered;
    }

    /// <summary>Unlocks the looks whose conditions are met. A look stays unlocked when the realm falls again.</summary>
    static void UnlockLooks(Player player, CloneState state)
    {
        // A condition must be exactly a kind and a level. Add returns false for a look already
        // held, so the notice appears only on unlocking.
        foreach (var look in player.Server.Rows<CloneLookRow>())
            if (look.Condition is [var kind, var level] && Reached((LookCondition)kind) >= level && state.Looks.Add(look.Id))
                player.Send(ScriptMessages.Notice($"分身解锁了幻化“{look.Name}”"));

        // Kinds without a case count as 0, so a condition of kind None and level 0 is met at once.
        int Reached(LookCondition kind) => kind switch
        {
            LookCondition.Cultivation => state.Cultivation,
            LookCondition.SpiritRealm => state.SpiritRealm,
            LookCondition.QiStage => state.QiStage,
            _ => 0,
        };
    }
}
