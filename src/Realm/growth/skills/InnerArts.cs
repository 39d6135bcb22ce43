namespace Realm;

/// <summary>The six arts of the mind: each level of one adds to a value of the role.</summary>
static class InnerArts
{
    const int MostAtOnce = 10;
    const uint Pill = 5000001;

    [OnEnter]
    public static void Tell(Player player) =>
        player.Send(new FrameWriter(eG2CType.ToGCFromGS_GSNotifyCittaData).All(player.Role.Arts, (w, level) => w.U16(level)));

    [Answers(eC2GType.ToGSFromGC_GCAskCittaData)]
    public static Result Show(Player player, ref FrameReader r)
    {
        Tell(player);
        return Result.Answered;
    }

    /// <summary>As many of the levels that he asks for as he can pay, with pills or with gold and experience.</summary>
    [Answers(eC2GType.ToGSFromGC_GCAskCittaLevel)]
    public static Result Practise(Player player, ref FrameReader r)
    {
        var (art, times, pills) = (r.U8(), r.U8(), r.U8() != 0);
        var (role, tables) = (player.Role, player.Server.Tables);
        if (art >= role.Arts.Length) return Result.Failed;
        var (before, ambit) = (role.Arts[art], role.Ambit);
        int wanted = before + Math.Min((int)times, MostAtOnce);
        while (role.Arts[art] < wanted && role.ArtRow(tables, art, 1) is not null && Pay(player, role.ArtRow(tables, art)!, pills)) role.Arts[art]++;
        if (role.Arts[art] == before) return Result.Failed;

        role.RecomputeAttributes(tables);
        Tell(player);
        player.Send(FightMessages.Values(player));
        player.Send(FightMessages.Experience(role, 0, 0));
        if (role.Ambit != ambit) TellAura(player);
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCRequestcittaEffectSing)]
    public static Result SwitchAura(Player player, ref FrameReader r)
    {
        player.Role.ShowsAmbit = r.U8() != 0;
        TellAura(player);
        return Result.Answered;
    }

    static bool Pay(Player player, Dictionary<string, string> row, bool pills)
    {
        if (pills) return player.Take(Pill, row.Whole("NeedXiuLianD"));
        ulong experience = (ulong)row.Whole("NeedEXP");
        if (player.Role.Exp < experience || !player.Pay(eGoldType.gold, row.Whole("NeedMoney"))) return false;
        player.Role.Exp -= experience;
        return true;
    }

    static void TellAura(Player player) => player.Server.Instances.Of(player.Role.Place.Map)?.Tell(player, () =>
        new FrameWriter(eG2CType.G2C_GSNotifyOtherChangeCittaLevel).U32(player.Role.Id).U32(player.Role.ShowsAmbit ? player.Role.Ambit : 0));
}

sealed partial class Role
{
    const int LevelsOfAmbit = 60;

    public ushort[] Arts { get; init; } = new ushort[6];
    /// <summary>Others see the aura of his arts.</summary>
    public bool ShowsAmbit { get; set; } = true;

    /// <summary>The rank that the levels of all arts add up to.</summary>
    public uint Ambit => (uint)Arts.Sum(level => level) / LevelsOfAmbit;

    /// <summary>Null beyond the highest level.</summary>
    public Dictionary<string, string>? ArtRow(Tables tables, int art, int further = 0) =>
        tables["Citta"].GetValueOrDefault((art + 1) * 1000 + Arts[art] + further);

    void AddArts(Tables tables)
    {
        for (int art = 0; art < Arts.Length; art++)
            if (Arts[art] > 0 && ArtRow(tables, art) is { } row)
                attributes[row.Whole("shuxing_type") - (int)eFighintPropertyCate.eFPC_MaxHP] += row.Whole("TotalAdd");
    }
}
