namespace Realm;

/// <param name="Weight">The chance in percent.</param>
[Table("MoonStone")]
sealed record MoonStoneRow(
    int SpendMoney, [Column("BaseItemUsed_1")] int Stones, [Column("BaseItemUsed_2")] Goods Material, Goods LuckyItem, int Weight);

/// <summary>Turns the nine stars of a piece into moons, one after the other. A lost attempt costs only the materials.</summary>
static class Moons
{
    const int AllStars = EquipmentRules.MoonSlots;
    const double LuckBonus = 0.2;
    const ushort RisenEffect = 201;
    const Result Lost = (Result)(-99990111);

    /// <summary>The percentages through which a moon grows. The client has a picture for each.</summary>
    static readonly ushort[] phases = [1, 2, 4, 7, 10];

    [Answers(eC2GType.c2s_803)]
    public static Result Raise(Player player, ref FrameReader r)
    {
        ushort place = r.U16();
        uint moon = r.U32();
        uint stoneId = r.U32();
        bool lucky = r.Bool();
        if (player.PieceAt(place) is not { Equipment: { } record } piece) return Result.NoSuchItem;
        if (record.StarLevel < AllStars || moon >= AllStars || player.Server.Row<MoonStoneRow>(stoneId) is not { } stone) return Result.Invalid;
        ushort[] moons = [.. Enumerable.Range(0, AllStars).Select(i => record.Moons.ElementAtOrDefault(i))];
        if (moon > 0 && moons[moon - 1] == 0) return Result.Invalid;
        if (moons[moon] >= phases[^1]) return Result.AtMaximum;

        var attempt = player.Attempt([new(stoneId, stone.Stones), stone.Material, Money.Gold(stone.SpendMoney)],
            stone.Weight / 100.0, lucky ? stone.LuckyItem : null, LuckBonus);
        if (attempt.Refused) return attempt;
        if (attempt.Succeeded)
        {
            moons[moon] = phases.First(phase => phase > moons[moon]);
            player.SetPiece(place, piece with { Equipment = record with { Moons = [.. moons] } });
        }
        player.Send(attempt.Succeeded ? new FrameWriter(eG2CType.s2c_901).U16(RisenEffect) : ResultMessage.Of(eC2GType.c2s_803, Lost));
        return Result.Answered;
    }
}
