using static Rules.eFighintPropertyCate;

namespace Realm;

[Saved("inner-arts")]
sealed class InnerArtsState
{
    /// <summary>The level of each art.</summary>
    public ushort[] Arts { get; } = new ushort[6];
    /// <summary>Whether other players see the aura of the role's arts.</summary>
    public bool ShowsAmbit { get; set; } = true;

    /// <summary>The rank that the levels of all arts add up to.</summary>
    public int Ambit => Arts.Sum(level => level) / SkillRules.LevelsOfAmbit;
}

/// <summary>One level of an art: what the art adds at this level in all, and what the next level costs.</summary>
[Table("Citta")]
sealed record InnerArtRow([Column("shuxing_type")] eFighintPropertyCate Attribute = 0, int TotalAdd = 0, int NeedMoney = 0, int NeedExp = 0,
    [Column("NeedXiuLianD")] int NeedPills = 0);

/// <summary>One ambit of a career, which is a rank of the inner arts. The row's id is career * 1000 + ambit.</summary>
[Table("Ambit")]
sealed record AmbitRow(int[] StateValue);

/// <summary>The six arts of the mind: each level of one adds to an attribute of the role.</summary>
static class InnerArts
{
    static readonly eFighintPropertyCate[] ambitAttributes = [eFPC_MaxHP, eFPC_MaxMP, eFPC_PAttackUL, eFPC_MAttackUL, eFPC_PDefense, eFPC_MDefense];

    [OnEnter]
    public static void Tell(Player player) => player.Send(new FrameWriter(eG2CType.ToGCFromGS_GSNotifyCittaData)
        .All(player.Role.State<InnerArtsState>().Arts, (w, level) => w.U16(level)));

    [AddsAttributes]
    public static void AddShare(Server server, Role role, AttributeSum sum)
    {
        foreach (var (art, level) in role.State<InnerArtsState>().Arts.Index())
            if (level > 0 && RowOf(server, art, level) is { } row) sum.Add(row.Attribute, row.TotalAdd);
        int[] values = server.Row<AmbitRow>(role.Career * 1000 + role.State<InnerArtsState>().Ambit)?.StateValue ?? [];
        foreach (var (kind, value) in ambitAttributes.Zip(values)) sum.Add(kind, value);
    }

    /// <summary>Gives a resident a little practice in each art, but too little to reach an ambit.</summary>
    [FurnishesResidents]
    public static void TeachResident(Server server, Role role, Random dice)
    {
        const int rolesLevelsForOne = 20, most = SkillRules.LevelsOfAmbit / 6 - 1;
        ushort[] arts = role.State<InnerArtsState>().Arts;
        foreach (var (art, level) in arts.Index())
            arts[art] = (ushort)Math.Max(level, Math.Min((int)role.Level / rolesLevelsForOne + dice.Next(3) - 1, most));
    }

    [Answers(eC2GType.ToGSFromGC_GCAskCittaData)]
    public static Result Show(Player player, ref FrameReader r)
    {
        Tell(player);
        return Result.Answered;
    }

    /// <summary>Raises an art by as many of the requested levels as the player can pay for, with pills or with gold and experience.</summary>
    [Answers(eC2GType.ToGSFromGC_GCAskCittaLevel)]
    public static Result Practise(Player player, ref FrameReader r)
    {
        var (art, times, withPills) = (r.U8(), r.U8(), r.Bool());
        var state = player.Role.State<InnerArtsState>();
        if (art >= state.Arts.Length || times == 0) return Result.Invalid;
        // The player pays for all levels at once, so that he is told one sum.
        var (server, level) = (player.Server, state.Arts[art]);
        InnerArtRow[] levels = [.. Enumerable.Range(level, Math.Min((int)times, SkillRules.MostArtLevels))
            .TakeWhile(one => RowOf(server, art, one + 1) is not null).Select(one => RowOf(server, art, one)).OfType<InnerArtRow>()];
        if (levels.Length == 0) return Result.AtMaximum;
        int raised = levels.Length;
        while (raised > 1 && !player.CanExchange(Price(levels[..raised], withPills), []).Done) raised--;
        if (player.Pay(Price(levels[..raised], withPills)) is { Refused: true } refusal) return refusal;
        state.Arts[art] += (ushort)raised;
        Tell(player);
        player.UpdateAttributes();
        UpdateAura(player);
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCRequestcittaEffectSing)]
    public static Result SwitchAura(Player player, ref FrameReader r)
    {
        player.Role.State<InnerArtsState>().ShowsAmbit = r.Bool();
        UpdateAura(player);
        return Result.Done;
    }

    static Goods[] Price(InnerArtRow[] levels, bool withPills) => withPills
        ? [new(Pills.Cultivation, levels.Sum(static row => row.NeedPills))]
        : [Money.Gold(levels.Sum(static row => row.NeedMoney)), Money.Experience(levels.Sum(static row => row.NeedExp))];

    static void UpdateAura(Player player)
    {
        var state = player.Role.State<InnerArtsState>();
        ushort aura = (ushort)(state.ShowsAmbit ? state.Ambit : 0);
        if (aura == player.Role.Looks.Aura) return;
        player.Role.Looks.Aura = aura;
        player.Instance?.Tell(player, () =>
            new FrameWriter(eG2CType.G2C_GSNotifyOtherChangeCittaLevel).U32(player.Role.Id).U32(aura));
    }

    static InnerArtRow? RowOf(Server server, int art, int level) => server.Row<InnerArtRow>((art + 1) * 1000 + level);
}
