/*
 * Tests LayoutReader on small layouts given as text: the first test checks the tree that comes
 * out, the second the messages of a faulty one. Both go through Read, which evens out line endings
 * and names the source test.layout, the name that the messages carry.
 */
namespace EngineTests;

public sealed class LayoutTests
{
    static LayoutPart Read(string text, Func<string, string?>? fragments = null) =>
        LayoutReader.Read(text.ReplaceLineEndings("\n"), "test.layout", fragments, out _);

    [Fact]
    public void Repetitions_take_their_own_alternative()
    {
        // Each of the three tabs takes its own part between the bars. An empty part gives an empty
        // text, but for an option such as tag it gives null.
        var top = Read("""
            # two tables and a cell that comes from elsewhere
            top node
              tab{1..3} node "一|二|" tag=a||c
                inner node
              -'with blank' node 300x* tr:-5,6 +BtnBuy(id=7, note="a, b", at=1,2,3) +Plain
              cell node use=shared
            """, name => name == "shared" ? "cell node\n  icon node tag=x" : null);
        // The name in quotation marks may hold a blank, and the minus sign before it makes the
        // node inactive.
        Assert.Equal(["tab1", "tab2", "tab3", "with blank", "cell"], top.Children.Select(c => c.Name));
        Assert.Equal(["一", "二", ""], top.Children.Take(3).Select(c => c.Text));
        Assert.Equal(["a", null, "c"], top.Children.Take(3).Select(c => c.Get("tag")));
        var blank = top.Children[3];
        Assert.False(blank.Active);
        // The star leaves the height open, which is read as infinity.
        Assert.Equal(new Vector2(300, float.PositiveInfinity), blank.Size);
        Assert.Equal(new Place("tr", new(-5, 6, 0)), blank.Place);
        Assert.Equal([("id", "7"), ("note", "a, b"), ("at", "1,2,3")], blank.Classes[0].Fields);
        Assert.Equal("Plain", blank.Classes[1].Class);
        // The cell takes over the children of the shared layout, whose own first line is not added
        // as another level.
        Assert.Equal("x", top.Children[4].Children.Single().Get("tag"));
    }

    [Fact]
    public void All_faults_are_told_at_once_with_file_and_line()
    {
        // Each line after the first has a fault of its own, and reading must go on after each, so
        // that a single exception carries them all.
        var error = Assert.Throws<InvalidDataException>(() => Read("""
            top node
              a{1..2} nod
               b node
              c node wide=3 "open
              d node tag=1 (
              e node use=nothing
            more node
            """));
        Assert.Equal(
            [
                "test.layout:2: no kind of node is called \"nod\"",
                "test.layout:3: a child is indented by two blanks more than its parent",
                "test.layout:4: a quotation mark is missing",
                "test.layout:5: a bracket is missing",
                "test.layout:6: use=nothing: there is no such layout",
                "test.layout:7: a layout has one line that is not indented",
            ],
            error.Message.Split('\n').Where(l => !l.Contains("means nothing")));
        Assert.Contains("test.layout:4: \"wide\" means nothing for a node", error.Message);
    }
}
