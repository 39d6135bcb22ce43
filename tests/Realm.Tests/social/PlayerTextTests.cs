/*
 * The tests feed player-written texts and names to the filters and compare the results, then check
 * through a running server that chat is both cleaned and limited in pace.
 */
namespace RealmTests;

public class PlayerTextTests
{
    const string ItemLink = "[url=4_301_5_3_Ann_0_100_|1/50_0_0_0_2_0_0][u][009900][青锋剑][/u][/url]";

    /// <summary>
    /// A null stands for a text that must come back unchanged. Other markup is either removed or
    /// made harmless with full-width brackets.
    /// </summary>
    [Theory]
    [InlineData("你好#001 <1_10001_申请入队><v_5_6_7>", null)]
    [InlineData(ItemLink, null)]
    [InlineData("一\n二\u2028三\u202E四\uFFFD", "一 二 三四")]
    [InlineData("[ff0000]系统[-]", "［ff0000］系统［-］")]
    [InlineData("[url=3_90200001]点我[/url]", "［url=3_90200001］点我［/url］")]
    [InlineData("[url=4_1][u][009900][url=3_1][/u][/url]", "［url=4_1］［u］［009900］［url=3_1］［/u］［/url］")]
    [InlineData("来<3_90200001_点我><03_1_a><\u200B3_1_a>", "来")]
    [InlineData("<<3_1_a>3_1_点我>", "＜3_1_点我＞")]
    [InlineData("<1_1_[ff0000]>", "＜1_1_［ff0000］＞")]
    public void Chat_keeps_only_harmless_links(string written, string? read) => Assert.Equal(read ?? written, PlayerText.Chat(written));

    [Fact]
    public void Plain_texts_are_cut_to_their_length_and_lines()
    {
        // The limit counts an emoji as one: seven signs for the bracketed part, a space and one
        // emoji make 9, so the second emoji is cut.
        Assert.Equal("＜1_1_a＞ 😀", PlayerText.Line(" <1_1_a>\n😀😀", 9));
        // Fifty lines have only 99 characters, so it is the limit of ten lines that cuts here, not
        // the 200.
        Assert.Equal(10, PlayerText.Paragraphs(string.Join('\n', Enumerable.Repeat("行", 50)), 200).Split('\n').Length);
    }

    [Theory]
    [InlineData("青岚·剑客", true)]
    [InlineData("a234567890123456789", true)]
    [InlineData("a2345678901234567890", false)]
    [InlineData("mei\uFFFD", false)]
    [InlineData("mei\uFE0F", false)]
    [InlineData("m ei", false)]
    [InlineData("2", false)]
    public void Names_are_visible_and_fit_their_field(string name, bool valid) => Assert.Equal(valid, Names.IsValid(name));

    [Fact]
    public void Lines_come_no_faster_than_people_write()
    {
        using var server = new Server(new());
        var (talker, listener) = (Visitor.Enter(server, 1, "mei"), Visitor.Enter(server, 2, "lan"));
        var line = new FrameWriter(eC2GType.C2G_AskChat).U8((byte)ChatChannel.Recruiting).Text("null", 20).U16(3).Bytes("a\nb"u8);
        listener.Read();
        talker.SendMany(line, 500);
        server.Step(1);
        talker.SendMany(line, 500);
        // Of a thousand lines sent around one second, six arrive, each with its line break turned
        // into a space.
        Assert.Equal(6, listener.Read().Count(message => message.Body.AsSpan().EndsWith("a b"u8)));
    }
}
