/*
 * Lays out and edits text and compares the outcome with what a reader or writer expects. The
 * layout tests call Set, which places letters without opening a window. The tests of labels and
 * input fields open a small layout in a Screen, push events into Input and let the host step
 * before they look at the result. TextEdit is also driven directly, key by key.
 */
namespace EngineTests;

public sealed class TextTests : IDisposable
{
    readonly Screen screen = new();

    public void Dispose() => screen.Dispose();

    static PlacedText Set(string text, float width = 0)
    {
        var placed = new PlacedText();
        placed.Set(text, new(20, Color.White), Ground.Ink, 1, width, -1);
        return placed;
    }

    /// <summary>
    /// Letters of the same Y form a line, and At leads from a letter back to its index in the
    /// source. A space at the end of a line therefore appears in the result, while a line feed does
    /// not.
    /// </summary>
    static string[] Lines(string text, float width) =>
        [.. Set(text, width).Letters.ToArray().GroupBy(l => l.Y).Select(g => string.Concat(g.Select(l => text[l.At])))];

    /// <summary>
    /// Four of the Chinese characters fit into the width of 84. In the second case the comma would
    /// begin a line, so 四 moves down with it.
    /// </summary>
    [Theory]
    [InlineData("一二三四五六", "一二三四|五六")]
    [InlineData("一二三四，五六", "一二三|四，五六")]
    [InlineData("ab cdefgh ijklm", "ab |cdefgh |ijklm")]
    [InlineData("一二\n三", "一二|三")]
    [InlineData("", "")]
    public void Lines_break_where_a_reader_expects_it(string text, string lines) =>
        Assert.Equal(lines.Length == 0 ? [] : lines.Split('|'), Lines(text, 84));

    [Fact]
    public void Tags_colour_and_link_and_anything_else_in_brackets_stays()
    {
        // Five letters remain: a, b and the three of "[c]", which is not taken for a tag. Only the
        // a, coloured by its tag, is not plain.
        var placed = Set("[ff0000]a[-][url=shop]b[/url][c]");
        var letters = placed.Letters.ToArray();
        Assert.Equal(5, letters.Length);
        Assert.Equal([false, true, true, true, true], letters.Select(l => l.Plain));
        Assert.Equal("shop", placed.LinkAt(letters[1].X + 1, letters[1].Y));
        Assert.Null(placed.LinkAt(letters[0].X + 1, letters[0].Y));
    }

    /// <summary>On dark lacquer, dark colours of texts are made lighter. On a golden button this would make the text look disabled.</summary>
    [Fact]
    public void Dark_text_stays_dark_on_a_golden_button()
    {
        var window = screen.Open("top window\n  gold button\n    name label style=button \"[6c320a]好[-]\"");
        var label = window.Get<Label>("gold/name");
        label.SetFor(100);
        Assert.Equal(Color.Hex("6c320a"), label.Placed.Letters[0].Color);
    }

    /// <summary>Over the world, dark colours are made lighter, too. But the name of a murderer must not look grey.</summary>
    [Fact]
    public void Black_names_stay_black_and_get_a_light_edge()
    {
        var label = screen.Open("top node\n  name label style=name \"青岚\"").Get<Label>("name");
        label.Color = Color.Black;
        Assert.Equal((Color.Black, TextStyle.LightEdge), (label.Shown(grey: false).Upper, label.Shown(grey: false).EffectColor));
        label.Color = Color.White;
        // The light edge depends on the current colour, so it must go when the same label turns
        // white.
        Assert.NotEqual(TextStyle.LightEdge, label.Shown(grey: false).EffectColor);
    }

    [Fact]
    public void Typed_text_comes_in_whole_and_keys_belong_to_the_input_method_while_it_composes()
    {
        var window = screen.Open("top node\n  name input limit=6 \"写\"");
        var input = window.Get<TextInput>("name");
        var told = new List<string>();
        input.Submitted = told.Add;
        screen.Stage.Host.Type(input.Node, "云中");
        screen.Stage.Host.Step();
        Assert.Equal("云中", input.Text);
        // Composed letters are shown but not yet part of the text. Enter and Backspace must
        // neither submit nor delete anything meanwhile.
        Input.Push(new(InputKind.Compose, Text: "jun"));
        Press(Key.Enter, Key.Backspace);
        Assert.Equal("云中jun", window.Get<Label>("name/Label").Text);
        input.Secret = true;
        // Two typed characters and three composed ones make five dots, so composing does not
        // reveal a secret either.
        Assert.Equal("●●●●●", window.Get<Label>("name/Label").Text);
        input.Secret = false;
        // A Compose event without text ends the composition, and only then does the finished
        // character arrive.
        Input.Push(new(InputKind.Compose));
        Input.Push(new(InputKind.Text, Text: "君"));
        Press(Key.Enter);
        Assert.Equal(["云中君"], told);
        Press(Key.Left, Key.Backspace);
        Assert.Equal("云君", input.Text);
        // The field holds two characters and is offered six more, but limit=6 cuts the rest off.
        screen.Stage.Host.Type(input.Node, "一二三四五六");
        Assert.Equal(6, input.Text.Length);
    }

    [Fact]
    public void Marked_text_is_replaced_and_a_secret_is_never_copied()
    {
        var edit = new TextEdit();
        edit.Insert("ab 𠮷cd");
        edit.Press(Key.Left, shift: true, control: false, secret: false);
        edit.Press(Key.Left, shift: true, control: false, secret: false);
        edit.Press(Key.C, shift: false, control: true, secret: false);
        Assert.Equal("cd", Clipboard.Text);
        // The first Backspace deletes the marked "cd", the second the whole 𠮷, which takes two
        // chars in a string. Half of it left behind would be broken text.
        edit.Press(Key.Backspace, false, false, false);
        edit.Press(Key.Backspace, false, false, false);
        Assert.Equal("ab ", edit.Text);
        // In a secret field, cutting changes neither the text nor the clipboard. The mark stays,
        // so the paste that follows replaces everything.
        edit.Press(Key.A, false, control: true, secret: true);
        edit.Press(Key.X, false, control: true, secret: true);
        Assert.Equal(("ab ", "cd"), (edit.Text, Clipboard.Text));
        edit.Press(Key.V, false, control: true, secret: true);
        Assert.Equal("cd", edit.Text);
    }

    /// <summary>
    /// Queues every key going down before the first comes up, then steps once, so all of them fall
    /// into the same frame in the given order.
    /// </summary>
    static void Press(params Key[] keys)
    {
        foreach (var key in keys) Input.Push(new(InputKind.Down, Key: key));
        foreach (var key in keys) Input.Push(new(InputKind.Up, Key: key));
        Step();
    }

    static void Step() => Current!.Stage.Host.Step();
    /// <summary>
    /// Leads the static helpers to the screen of the running test. The constructor sets it for each
    /// test, which suffices because tests do not run in parallel.
    /// </summary>
    static Screen? Current { get; set; }
    public TextTests() => Current = screen;
}
