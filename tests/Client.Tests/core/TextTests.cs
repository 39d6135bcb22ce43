/*
 * Checks the texts that the player reads and writes: the language table, the filter for banned
 * words and the rules for names. Some tests use small tables of their own to show the format,
 * others read the game's real tables to find faulty entries.
 */
namespace Client.Tests;

public sealed class TextTests : IDisposable
{
    readonly ClientStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Texts_come_by_their_keys_and_missing_ones_show_theirs()
    {
        // Spaces around key and value are cut off, and a written \n becomes a line break. A line
        // without exactly one equals sign is skipped, so "bad" comes back as its own key. Of two
        // equal keys the first one counts, and the second is reported.
        stage.Add("config", "zh_cn.txt", " hello =  你好\\n青岚 \r\nempty=\nbad=a=b\nnothing\n\nhello=again\n");
        BundleMemManager.Instance.loadConfig();
        LanguageManager.LoadTxt();
        // A second call must not read the table again, or each key would be reported as repeated.
        LanguageManager.LoadTxt();
        Assert.Equal(["你好\n青岚", "", "bad", "no\nkey"], new[] { "hello", "empty", "bad", @"no\nkey" }.Select(LanguageManager.GetText));
        Assert.Equal(["Error: -----zh_cn exit repeat key: hello------"], stage.Complaints);
    }

    [Theory]
    [InlineData("xxabyy", "*", "xx**yy")]
    [InlineData("ab-ab", "*", "**-**")]
    [InlineData("xcyd", "*", "xcyd")]
    [InlineData("dxxxxxxxxxxc", "dxxxxxxxxxxc", "dxxxxxxxxxxc")]
    [InlineData("ba", "ba", "ba")]
    public void Banned_words_are_found_and_masked(string text, string found, string masked)
    {
        var filter = LeachDirtyManager.Instance;
        Assert.False(filter.CheckFilter(text));
        // A bar separates the entries, and the empty one between the two bars must not match every
        // text. The entry c*d finds a c with a d after it: "xcyd" is found, yet DoSplit1 masks
        // only plain words such as ab.
        filter.Read("ab||c*d\n");
        Assert.Equal((found, masked), (filter.DoSplit(text), filter.DoSplit1(text)));
    }

    /// <summary>A short banned word can also lie across the border of two harmless ones.</summary>
    [Theory]
    [InlineData("妈妈的饭好了", false)]
    [InlineData("去野外挂机吧", false)]
    [InlineData("我在野外挂了", false)]
    [InlineData("去你妈的", true)]
    [InlineData("有外挂吗", true)]
    [InlineData("外挂软件，加群", true)]
    public void The_games_banned_words_leave_everyday_talk_alone(string line, bool banned)
    {
        stage.AddGame();
        BundleMemManager.Instance.loadConfig();
        var filter = LeachDirtyManager.Instance;
        filter.Read(ConfigDataManager.GetInstance().read(PathConst.LEACHDIRTY)!);
        Assert.Equal(banned, filter.CheckFilter(line));
    }

    [Theory]
    [InlineData("名字_1", false, true)]
    [InlineData("名字 1", true, false)]
    [InlineData("名字！1", true, true)]
    public void Names_have_neither_signs_nor_spaces(string name, bool noSigns, bool noSpace) =>
        Assert.Equal((noSigns, noSpace), (LeachDirtyManager.Instance.CheckSymbol(name), LeachDirtyManager.Instance.CheckSpace(name)));

    /// <summary>The values of a text are filled in by their numbers. If a number is missing or a bracket is broken, the player would see the raw
    /// text.</summary>
    [Fact]
    public void The_games_texts_can_be_filled()
    {
        stage.AddGame();
        BundleMemManager.Instance.loadConfig();
        LanguageManager.LoadTxt();
        // Assert.All passes on an empty table, so this makes sure that the texts have been loaded.
        Assert.True(LanguageManager.dictLang.Count > 1000);
        // Six values serve the numbers 0 to 5; string.Format throws at a higher number or a broken
        // bracket.
        object[] values = ["a", "b", "c", "d", "e", "f"];
        Assert.All(LanguageManager.dictLang, text => Assert.NotNull(string.Format(text.Value, values)));
    }
}
