/*
 * Checks the helpers with which windows fill grids from a template row, word durations and item
 * names, test whether the player can pay, and find nodes by name. The grid tests share one
 * pattern: an inactive template, a grid that is filled repeatedly, and a list of what the callback
 * was given. Filling again must leave only the rows that the new entries need. The remaining tests
 * compare results directly or by table.
 */
namespace Client.Tests;

public class ViewHelperTests
{
    [Fact]
    public void A_grid_gets_one_row_for_each_entry()
    {
        using var stage = new ClientStage();
        var (template, grid) = (new Node("row") { Active = false }, new Node("grid"));
        var bound = new List<string>();

        // The lengths 3, 1, 2 make the grid shrink and then grow again. Row names must restart at
        // 0 each time, and no surplus row may stay.
        foreach (int[] entries in new int[][] { [1, 2, 3], [4], [5, 6] })
        {
            bound.Clear();
            ViewHelper.FormatTemplate(template, grid, entries, (entry, row) => bound.Add($"{row.Name}={entry}"));
            Assert.Equal(entries.Select((entry, i) => $"{i}={entry}"), bound);
            Assert.Equal(entries.Length, grid.Children.Length);
        }
        // The template is inactive, so the rows must be switched on when they are made.
        Assert.All(grid.Children, row => Assert.True(row.Active));
        // The cast gives the null a type from which the overload can be chosen. A null list
        // empties the grid just as an empty one would.
        ViewHelper.FormatTemplate(template, grid, (List<int>?)null, (entry, row) => { });
        Assert.Empty(grid.Children);
    }

    [Fact]
    public void Two_entries_may_share_a_row()
    {
        using var stage = new ClientStage();
        var (template, grid) = (new Node("row") { Active = false }, new Node("grid"));
        var bound = new List<string>();
        foreach (string text in new[] { "abcde", "fg" })
            ViewHelper.FormatTemplate(template, grid, [.. text.Select(c => $"{c}")],
                (string first, string? second, Node row) => bound.Add($"{row.Name}={first}{second}"));
        // A row bears the index of its first entry, hence 0, 2, 4. With five letters the last row
        // gets null as its second, which prints as nothing.
        Assert.Equal(["0=ab", "2=cd", "4=e", "0=fg"], bound);
        Assert.Single(grid.Children);
    }

    [Fact]
    public void Tables_count_from_one_where_the_row_is_filled()
    {
        using var stage = new ClientStage();
        var (template, grid) = (new Node("row") { Active = false }, new Node("grid"));
        var table = new Dictionary<int, string> { [1] = "a", [2] = "b" };
        var bound = new List<string?>();
        // The types of the lambda's parameters choose the overload. With a Node the table is read
        // from key 1.
        ViewHelper.FormatTemplate(template, grid, table, (string? entry, Node row) => bound.Add(entry));
        // With an int position the table is read from 0, so two entries give key 0, which is
        // absent and yields null, and then key 1 with "a".
        ViewHelper.FormatTemplate(template, grid, table, (string? entry, int position) => bound.Add(entry));
        Assert.Equal(["a", "b", null, "a"], bound);
    }

    [Fact]
    public void Long_lists_grow_while_the_game_goes_on()
    {
        using var stage = new ClientStage();
        var (window, template, grid) = (new Node("window"), new Node("row") { Active = false }, new Node("grid"));
        // Puts two rows into the grid beforehand. The routine below then binds only entries 3 and
        // 4, for which rows are still lacking.
        ViewHelper.FormatTemplate(template, grid, new[] { 0, 0 }, (int entry, Node row) => { });
        var bound = new List<int>();
        bool done = false;
        window.Add<MaskHelper>().Run(ViewHelper.FormatTemplateRoutine(template, grid, new[] { 1, 2, 3, 4 },
            (int entry, Node row) => bound.Add(entry), onComplete: () => done = true));
        // Starting the routine binds nothing at once; the rows come as the host steps, and
        // onComplete ends the wait.
        Assert.Empty(bound);
        Assert.True(stage.Host.StepUntil(() => done));
        Assert.Equal([3, 4], bound);
    }

    /// <summary>
    /// A part that is zero is left out: 3659 seconds are 60 minutes and 59 seconds, which gives an
    /// hour without minutes. Less than a minute, or a negative time, gives an empty text.
    /// </summary>
    [Theory]
    [InlineData(59, "")]
    [InlineData(60, "1分钟")]
    [InlineData(3599, "59分钟")]
    [InlineData(3659, "1小时")]
    [InlineData(3660, "1小时1分钟")]
    [InlineData(-30, "")]
    public void Durations_drop_their_seconds(int seconds, string text) => Assert.Equal(text, ViewHelper.conversionTime(seconds));

    /// <summary>
    /// Colour tags and the leading dot with its space go. Brackets in the wrong order, as in the
    /// last row, are no tag and stay.
    /// </summary>
    [Theory]
    [InlineData("[ff0000]· Sword[-]", "Sword")]
    [InlineData("Sword", "Sword")]
    [InlineData("]a[", "]a[")]
    public void Names_lose_colour_and_sign(string name, string plain) => Assert.Equal(plain, ViewHelper.GetEquipName(name));

    /// <summary>
    /// An amount equal to the stock is enough, and a fraction above it is not. Six diamonds fail
    /// against 5 although 50 bound ones are there, so those do not count. The kind none fails
    /// without a message even for 0, while tili passes whatever the amount.
    /// </summary>
    [Theory]
    [InlineData(eGoldType.gold, 100, true, "")]
    [InlineData(eGoldType.gold, 100.5f, false, "msg_money_not_enough")]
    [InlineData(eGoldType.zuanshi, 6, false, "msg_diamond_not_enough")]
    [InlineData(eGoldType.none, 0, false, "")]
    [InlineData(eGoldType.tili, 1e6f, true, "")]
    public void What_is_missing_is_told(eGoldType currency, float amount, bool enough, string told)
    {
        using var stage = new ClientStage();
        CharacterPlayer.character_asset = new() { gold = 100, diamond = 5, binddiamond = 50 };
        var texts = new List<string>();
        Log.Written += (_, text, _) => texts.Add(text);
        Assert.Equal(enough, ViewHelper.CheckIsHava(currency, amount, showMsg: true));
        Assert.Equal(told.Length > 0 ? [told] : [], texts);
        // Asking again without showMsg must give the same answer and add no second message.
        Assert.Equal(enough, ViewHelper.CheckIsHava(currency, amount, showMsg: false));
        Assert.True(texts.Count <= 1);
    }

    [Fact]
    public void Searches_find_children_first()
    {
        using var stage = new ClientStage();
        var root = new Node("root");
        // The wanted node lies three levels down, under root, a and b.
        var deep = new Node("wanted", new Node("b", new Node("a", root)));
        Assert.Same(deep, ViewHelper.FindChildByName(root, "wanted"));
        var near = new Node("wanted", root);
        // The direct child wins although the branch with the deeper match was added to the root
        // earlier, so a search that goes down one branch at a time would fail here.
        Assert.Same(near, ViewHelper.FindChildByName(root, "wanted"));
        Assert.Null(ViewHelper.FindChildByName(root, "other"));
    }
}
