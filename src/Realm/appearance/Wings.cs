namespace Realm;

[Saved("wing")]
sealed class WingState
{
    /// <summary>The level of the wing; 0 until the role has one.</summary>
    public int Level { get; set; }
    public int Luck { get; set; }
    /// <summary>A bit for each unlocked model, with the first model in the lowest bit.</summary>
    public uint Unlocked { get; set; }

    /// <summary>The id of the table row that belongs to the wing's level.</summary>
    public uint WingId() => (uint)Level * 1000;
}

/// <param name="SucRateAdd">The percent that each point of luck above the low limit adds to the chance. At the high limit an attempt cannot
/// fail.</param>
/// <param name="LimitLevel">The level that the role needs to evolve this wing.</param>
[Table("Wing")]
sealed record WingRow(int[] StateType, int[] StateValue, Goods EvoCostItem, int LowLimit, int HighLimit, int SucRateAdd, int LimitLevel);

enum WingUnlock { WornModel = 1, Items, WingLevel }

/// <param name="Id">The career times 1000, plus the model's number within the career, from 1.</param>
[Table("WingModel")]
sealed record WingModelRow(uint Id, WingUnlock OpenType, int[] Param)
{
    public uint Bit => 1u << (int)(Id % 1000 - 1);
}

/// <summary>The wing's level gives attributes. Its look is one of the unlocked models, or none.</summary>
static class Wings
{
    const int LuckOfFailure = 10;
    const Result ConditionNotMet = (Result)(-99992664);

    [OnEnter]
    public static void TellUnlocked(Player player)
    {
        if (player.Role.State<WingState>().Level > 0) player.Send(Unlocked(player.Role));
    }

    [OnEnter(Order = 1)]
    public static void GrantWhenDue(Player player)
    {
        if (!Grant(player.Server, player.Role)) return;
        player.Send(Info(player.Role));
        player.Instance?.Tell(player, () => Worn(player.Role));
        player.UpdateAttributes();
    }

    [OnLevelUp]
    public static void GrantAtLevel(Player player, int before) => GrantWhenDue(player);

    [AddsAttributes]
    public static void AddShare(Server server, Role role, AttributeSum sum)
    {
        if (server.Row<WingRow>(role.State<WingState>().WingId()) is not { } wing) return;
        sum.AddPairs([.. wing.StateType.Zip(wing.StateValue).SelectMany(pair => new[] { pair.First, pair.Second })]);
    }

    [OwnedOnce]
    public static Result? Judge(Server server, Role role, Item item) => server.Rows<WingModelRow>()
        .FirstOrDefault(model => model.OpenType == WingUnlock.Items && model.Param[0] == item.Id && model.Id / 1000 == role.Career) is not { } model
        ? null : (role.State<WingState>().Unlocked & model.Bit) != 0 ? Terms.OwnedForGood : Result.Done;

    [FurnishesResidents]
    public static void WingResident(Server server, Role role, Random dice)
    {
        if (!Grant(server, role)) return;
        var wing = role.State<WingState>();
        wing.Level += dice.Next(1 + ((int)role.Level - server.Tables.LevelOfFunction(FunctionName.Wing)) / 3);
        var models = server.Rows<WingModelRow>().Where(model => model.Id / 1000 == role.Career).ToList();
        var chosen = models.ElementAtOrDefault(dice.Next(models.Count * 2));
        wing.Unlocked |= chosen?.Bit ?? 0;
        role.Looks.Wing = chosen?.Id ?? 0;
    }

    [Answers(eC2GType.C2G_AskWingInfo)]
    public static Result Tell(Player player, ref FrameReader r)
    {
        if (player.Role.State<WingState>().Level == 0) return Result.LevelTooLow;
        player.Send(Info(player.Role));
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_AskEvolutionWing)]
    public static Result Evolve(Player player, ref FrameReader r)
    {
        var wing = player.Role.State<WingState>();
        if (player.Server.Row<WingRow>(wing.WingId()) is not { } row || player.Level < row.LimitLevel) return Result.LevelTooLow;
        if (player.Server.Row<WingRow>(wing.WingId() + 1000) is null) return Result.AtMaximum;
        var attempt = player.Attempt([row.EvoCostItem], WingRules.Chance(wing.Luck, row.LowLimit, row.HighLimit, row.SucRateAdd));
        if (attempt.Refused) return attempt;
        if (attempt.Succeeded) (wing.Level, wing.Luck) = (wing.Level + 1, 0);
        else wing.Luck = Math.Min(row.HighLimit, wing.Luck + LuckOfFailure);
        player.Send(Info(player.Role));
        player.UpdateAttributes();
        player.Finish(Deed.Improvement, FunctionName.Wing);
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCSelectWingMode)]
    public static Result Wear(Player player, ref FrameReader r)
    {
        uint id = r.U32();
        if (id != 0 && ((ModelOf(player, id)?.Bit ?? 0) & player.Role.State<WingState>().Unlocked) == 0) return ConditionNotMet;
        player.Role.Looks.Wing = id;
        player.SendToSelfAndWatchers(() => Worn(player.Role));
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCActiveWingMode)]
    public static Result Unlock(Player player, ref FrameReader r)
    {
        var wing = player.Role.State<WingState>();
        if (wing.Level == 0) return Result.LevelTooLow;
        if (ModelOf(player, r.U32()) is not { } model || (wing.Unlocked & model.Bit) != 0) return Result.Invalid;
        Result outcome = (model.OpenType, model.Param) switch
        {
            (WingUnlock.WornModel, [var place]) when player.Role.Looks.Wing % 1000 >= place => Result.Done,
            (WingUnlock.WingLevel, [var level]) when wing.Level >= level => Result.Done,
            (WingUnlock.Items, [var item, var count]) => player.Pay(new Goods((uint)item, count)),
            _ => ConditionNotMet,
        };
        if (outcome != Result.Done) return outcome;
        wing.Unlocked |= model.Bit;
        player.Send(Unlocked(player.Role));
        return Result.Answered;
    }

    /// <summary>Gives the role the first level of the wing and the first model. False if the role has a wing already, or its level is too
    /// low.</summary>
    static bool Grant(Server server, Role role)
    {
        var wing = role.State<WingState>();
        if (wing.Level > 0 || role.Level < server.Tables.LevelOfFunction(FunctionName.Wing)) return false;
        if (server.Row<WingModelRow>((uint)role.Career * 1000 + 1) is not { } first) return false;
        (wing.Level, wing.Unlocked, role.Looks.Wing) = (1, first.Bit, first.Id);
        return true;
    }

    static WingModelRow? ModelOf(Player player, uint id) => id / 1000 == player.Role.Career ? player.Server.Row<WingModelRow>(id) : null;

    static FrameWriter Info(Role role)
    {
        var wing = role.State<WingState>();
        return new FrameWriter(eG2CType.G2C_NotifyWingInfo)
            .U32(wing.WingId()).I32(0 /* experience, unused */).I32(wing.Luck).I32(0 /* doubles, unused */).U32(wing.Unlocked).U32(role.Looks.Wing);
    }

    static FrameWriter Unlocked(Role role) => new FrameWriter(eG2CType.GS_GSNotifyWingActiveFlag).I32(0).U32(role.State<WingState>().Unlocked);

    static FrameWriter Worn(Role role) => new FrameWriter(eG2CType.GS_GSNotifySelectWingMode).I32(0).U32(role.Id).U32(role.Looks.Wing);
}
