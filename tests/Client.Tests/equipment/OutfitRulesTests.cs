/*
 * Checks that the bonuses for a whole outfit depend on its weakest piece, by adding one varied
 * piece to nine perfect ones, and that nine pieces alone earn nothing.
 */
namespace Client.Tests;

public sealed class OutfitRulesTests
{
    static readonly OutfitRules.Piece perfect = new(Quality: 5, Stars: 9, Signed: true, Moons: [10, 10, 10, 10, 10, 10, 10, 10, 10]);

    [Theory]
    [InlineData(5, 9, true, 9, true, true, 5)]
    [InlineData(4, 9, true, 3, false, false, 2)]
    [InlineData(5, 8, true, 2, false, true, 1)]
    [InlineData(5, 9, false, 0, true, false, 0)]
    public void The_poorest_piece_decides(int quality, int stars, bool hasMaker, int fullMoons, bool starred, bool signed, int stages)
    {
        // Fills the first moons to 10 and leaves the rest at 9, just short. Three full moons on
        // the tenth piece give two stages, none give none.
        ushort[] moons = [.. Enumerable.Range(0, 9).Select(moon => (ushort)(moon < fullMoons ? 10 : 9))];
        OutfitRules.Piece[] worn = [.. Enumerable.Repeat(perfect, 9), new(quality, stars, hasMaker, moons)];
        Assert.Equal((starred, signed, stages), Bonuses(worn));
    }

    [Fact]
    public void Nine_pieces_give_nothing() => Assert.Equal((false, false, 0), Bonuses([.. Enumerable.Repeat(perfect, 9)]));

    static (bool, bool, int) Bonuses(OutfitRules.Piece[] worn) =>
        (OutfitRules.IsStarred(worn), OutfitRules.IsSigned(worn), Enumerable.Range(0, 6).Count(stage => OutfitRules.HasMoonStage(worn, stage)));
}
