/*
 * Checks two rules of the hunt as plain calculations, without a game: the row at which the
 * catalogue opens, and the price of another reroll.
 */
namespace Client.Tests;

public class HuntRuleTests
{
    /// <summary>
    /// The last level not above the player's counts, and among equal ones the first row: level 25
    /// gives row 1, not 2. Below the first level the result is -1.
    /// </summary>
    [Theory]
    [InlineData(5, -1)]
    [InlineData(15, 0)]
    [InlineData(20, 1)]
    [InlineData(25, 1)]
    [InlineData(35, 3)]
    public void The_catalogue_opens_at_the_players_level(int level, int row) =>
        Assert.Equal(row, KillTaskManager.DefaultRow([10, 20, 20, 30], level));

    [Theory]
    [InlineData(4, eGoldType.gold, 1000, false)]
    [InlineData(5, eGoldType.shuijing, 10, true)]
    [InlineData(7, eGoldType.shuijing, 10, false)]
    [InlineData(10, eGoldType.shuijing, 20, true)]
    [InlineData(12, eGoldType.shuijing, 20, false)]
    public void The_boards_price_rises_twice(int rerolls, eGoldType currency, int amount, bool asks)
    {
        // The numbers read as a price of 1000 gold, then from 5 rerolls on 10 shuijing, and from
        // 10 on 20. RisesAt is true just at 5 and 10, where a new price begins.
        var prices = new BoardPrices([1, 1000, 5, 2, 10, 10, 2, 20]);
        Assert.Equal(((currency, amount), asks), (prices.Of(rerolls), prices.RisesAt(rerolls)));
    }
}
