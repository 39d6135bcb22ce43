namespace Client.Tests;

public sealed class RidingStageTests
{
    static readonly (int, int)[] places = [(1, 100), (4, 10), (2, 50), (6, 10), (1, 7), (8, 9), (7, 9), (4, 4)];

    [Theory]
    [InlineData(1, 0, 10)]
    [InlineData(1, 1, 42)]
    [InlineData(1, 7, 234)]
    [InlineData(3, 23, 56)]
    [InlineData(0, 5, 10)]
    public void Each_step_costs_more_by_a_whole_amount(int cycles, int done, int cost) =>
        Assert.Equal(cost, new RidingStage(places, cycles, 10, 1000).CostAfter(done));

    /// <summary>Each step of a stage adds the same whole amount. The rest of the division is added at the end of the stage.</summary>
    [Theory]
    [InlineData(1, 0, 0)]
    [InlineData(1, 1, 33)]
    [InlineData(1, 5, 35)]
    [InlineData(1, 23, 105)]
    [InlineData(2, 0, 107)]
    [InlineData(2, 9, 175)]
    public void Totals_count_finished_stages_in_full(int stage, int done, int health)
    {
        var three = new RidingStage(places, 3, 0, 0);
        Assert.Equal(health, RidingStage.Totals([three, three], stage, done).GetValueOrDefault(1));
    }
}
