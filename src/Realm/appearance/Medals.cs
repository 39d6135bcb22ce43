namespace Realm;

/// <param name="Price">What the next level of the medal costs: currency, amount.</param>
/// <param name="LimitLevel">The level that the role needs for this medal.</param>
[Table("Xunzhang")]
sealed record MedalRow(uint Id, [Column("LvUp_resource")] int[] Price, [Column("XunZhangData")] int[] Attributes, int LimitLevel)
{
    public IEnumerable<Goods> Cost => Price.Chunk(2).Select(pair => Money.Of((eGoldType)pair[0], pair[1]));
}

/// <summary>Every role has a medal, which the player raises row by row with honour. The row's id is kept in the role's looks.</summary>
static class Medals
{
    [OnEnter]
    public static void Tell(Player player) => player.Send(new FrameWriter(eG2CType.GCNotyfyMedalInfo).U32(MedalOf(player.Role)));

    /// <summary>The id of the role's medal, which is the first one until the player raises it.</summary>
    public static uint MedalOf(Role role) => Math.Max(1, role.Looks.Medal);

    [AddsAttributes]
    public static void AddShare(Server server, Role role, AttributeSum sum) => sum.AddPairs(server.Row<MedalRow>(MedalOf(role))?.Attributes ?? []);

    [FurnishesResidents]
    public static void HonourResident(Server server, Role role, Random dice)
    {
        int reachable = server.Rows<MedalRow>().Count(medal => medal.LimitLevel <= role.Level);
        if (role.Looks.Medal == 0) role.Looks.Medal = (uint)(1 + dice.Next(1 + reachable / 2));
    }

    [Answers(eC2GType.C2G_AskMedalLevel)]
    public static Result Answer(Player player, ref FrameReader r)
    {
        Tell(player);
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_AskMedalLevelUp)]
    public static Result Raise(Player player, ref FrameReader r)
    {
        uint id = MedalOf(player.Role);
        if (player.Server.Row<MedalRow>(id) is not { } medal || player.Server.Row<MedalRow>(id + 1) is not { } next) return Result.AtMaximum;
        if (player.Level < next.LimitLevel) return Result.LevelTooLow;
        if (player.Pay(medal.Cost) is { Refused: true } refusal) return refusal;
        player.Role.Looks.Medal = next.Id;
        player.UpdateAttributes();
        Tell(player);
        player.Finish(Deed.Improvement, FunctionName.Medal);
        return Result.Answered;
    }
}
