/*
 * Checks three small rules of the events: merging a line into a list by its key, choosing an award
 * from a text, and turning a block of the puzzle.
 */
using static Qinglan.LineMerge;

namespace Client.Tests;

public class EventLineTests
{
    [Theory]
    [InlineData(7, 0, "a", "0", false, Unchanged, "0")]
    [InlineData(7, 0, "a", "1", false, Unchanged, "0")]
    [InlineData(7, 0, "a", "1", true, Changed, "1")]
    [InlineData(7, 1, "a", "1", false, Changed, "1")]
    [InlineData(8, 0, "a", "1", false, Added, "0")]
    public void A_line_is_merged_by_its_key(int key, int state, string text, string second, bool comparesSecond, object merge, string kept)
    {
        List<StringStruct> lines = [new(100, "a") { intValue = 7, Value2 = "0" }];
        Assert.Equal(merge, lines.MergeByKey(new(101, text) { intValue = key, intValue2 = state, Value2 = second }, comparesSecond));
        // A changed line keeps its place and its Id of 100, and an added one leaves the first line
        // untouched.
        Assert.Equal((100, kept), (lines[0].Id, lines[0].Value2));
    }

    /// <summary>
    /// The last number is never the award. One number before it serves everybody, two are chosen by
    /// sex and three by career; any other count gives 0.
    /// </summary>
    [Theory]
    [InlineData("5,2", 0, 1, 5)]
    [InlineData("5,6,2", 1, 1, 5)]
    [InlineData("5,6,2", 0, 1, 6)]
    [InlineData("5,6,7,2", 1, 2, 6)]
    [InlineData("5,6,7,2", 1, 4, 7)]
    [InlineData(",6,2", 1, 1, 0)]
    [InlineData("5", 1, 1, 0)]
    [InlineData("5,6,7,8,2", 1, 1, 0)]
    public void An_award_is_chosen_by_sex_or_career(string part, int sex, int career, int item) =>
        Assert.Equal(item, EventLines.AwardOf(part, sex, (CHARACTER_CAREER)career).Item);

    [Theory]
    [InlineData(1, 0, 1)]
    [InlineData(2, 2, 5)]
    [InlineData(3, 7, 6)]
    [InlineData(4, 7, 4)]
    [InlineData(4, 0, 0)]
    [InlineData(5, 4, 4)]
    public void A_block_of_the_puzzle_turns_clockwise(int block, int from, int to)
    {
        var board = new DailyManager();
        // Marks a single cell and looks for it after the turn.
        board.Arr[from].Y = 2;
        board.Turn(block);
        Assert.Equal(to, board.Arr.FindIndex(cell => cell.Y != 0));
    }
}
