namespace Realm;

/// <param name="Rate">The chance of a merge, in thousandths.</param>
[Table("Gem")]
sealed record GemRow(
    uint Id, [Column("EquipmentType")] int[] Parts, int NeedLevel, int StateType, int StateValue, int StatePercent,
    [Column("Successrate")] int Rate, [Column("GemUpNum")] int Count, [Column("GemUpMoney")] int Gold,
    [Column("LuckStoneUsed")] bool TakesLuck, [Column("isMaxLV")] bool Merges, [Column("GemUp")] uint Next = 0)
{
    public int Amount => StatePercent == 1 ? StateValue : (int)Math.Round(StateValue / 100.0);
}

/// <param name="Levels">For each socket the level that opens it.</param>
[Table("EquipmentPart")]
sealed record SocketRow([Column("GemUnlockLV")] int[] Levels)
{
    public static SocketRow? Of(Server server, eEquipPart part) => server.Row<SocketRow>(10001 + 100 * (int)part);
}

/// <param name="Rate">The chance that the formula succeeds, in thousandths.</param>
[Table("Formula")]
sealed record FormulaRow(
    uint MaterialId, int MaterialNum, int ProductPrice, uint ProductId, [Column("Successrate")] int Rate, [Column("LuckStoneUsed")] bool TakesLuck);

/// <param name="Rate">What the stone adds to a chance, in thousandths.</param>
/// <param name="Diamond">The price of one use for a player who lacks the stone.</param>
[Table("LuckStone")]
sealed record LuckStoneRow([Column("Successrate")] int Rate, [Column("LuckStoneUsed")] Goods Stone, int Diamond);

[Table("gemtransform")]
sealed record GemTransformRow([Column("Transform")] uint[] Targets, int Price);

/// <summary>The price of passing growth to another piece. The row's id is the level of the piece that receives, divided by 10.</summary>
[Table("equipmentinherit")]
sealed record InheritRow([Column("SpendMoney")] int Gold);
