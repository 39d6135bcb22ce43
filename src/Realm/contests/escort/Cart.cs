namespace Realm;

enum CartKind { Own = 1, Team, Guild }

/// <param name="Grade">The grade of the cart, from 1 to 3.</param>
/// <param name="Row">The row of the table for the player's level when he took the cart.</param>
/// <param name="PaysDouble">Whether the player took the cart in the double hours.</param>
sealed record Cart(CartKind Kind, int Grade, int Row, uint EndsAt, bool PaysDouble);

[Saved("escort")]
sealed class EscortState
{
    /// <summary>The grades of the next cart that the player escorts for himself, and of the next that he escorts for his guild.</summary>
    public int Quality { get; set; } = 1;
    public int GuildGrade { get; set; } = 1;
    /// <summary>The cart that the player escorts; null for none.</summary>
    public Cart? Cart { get; set; }
}

/// <summary>The row's id is level * 10 + kind of cart.</summary>
[Table("Convoy")]
sealed record ConvoyRow(
    int Id,
    [Column("Item1")] uint Token,
    [Column("Num1")] int RefreshPrice,
    [Column("StarNpc")] int Start,
    [Column("FinishNpc")] int[] Goals,
    [Column("Time1")] int FreeRefreshes,
    [Column("needAssetTypeId")] eGoldType Currency,
    string Doubletime1, string Doubletime2,
    int Chance1, int Chance2,
    uint AwardID1, uint AwardID2, uint AwardID3,
    int AwardNum11, int AwardNum12, int AwardNum13,
    int AwardNum21, int AwardNum22, int AwardNum23,
    int AwardNum31, int AwardNum32, int AwardNum33,
    [Column("needAssetNum1")] int Price1, [Column("needAssetNum2")] int Price2, [Column("needAssetNum3")] int Price3)
{
    public static ConvoyRow? For(Player player, CartKind kind) =>
        player.Server.Row<ConvoyRow>(kind == CartKind.Guild ? EscortRules.GuildRow : player.Level * 10 + (int)kind);

    public int GoalOf(int grade) => Goals[grade - 1];
    public Goods PriceOf(int grade) => Money.Of(Currency, Of(grade, Price1, Price2, Price3));

    public Goods[] AwardOf(int grade) =>
    [
        new(AwardID1, Of(grade, AwardNum11, AwardNum12, AwardNum13)),
        new(AwardID2, Of(grade, AwardNum21, AwardNum22, AwardNum23)),
        new(AwardID3, Of(grade, AwardNum31, AwardNum32, AwardNum33)),
    ];

    /// <summary>The grade after a refresh, which raises the old one by 1 or leaves it.</summary>
    public int Refreshed(int grade) => Dice.Shared.Next(100) < Of(grade, Chance1, Chance2, 0) ? grade + 1 : grade;

    public bool PaysDoubleAt(DateTime time) =>
        ((string[])[Doubletime1, Doubletime2]).Any(hours => Schedule.Covers($"[*][*][*][*][{hours.Replace(',', '-')}]", time));

    static int Of(int grade, params ReadOnlySpan<int> values) => values[grade - 1];
}
