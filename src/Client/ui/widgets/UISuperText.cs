namespace Qinglan;

/// <summary>Cuts text with links and pictures into pieces and fills lines with them. Only scripts use it.</summary>
sealed class UISuperText : Component
{
    public enum TextType { Text, Link, Img }

    public const string URLSF = "[url=", URLEF = "[/url]", IMGSF = "[img=", IMGEF = "[/img]";

    static UISuperText? _instance;

    public Atlas? spriteAtlas;
    /// <summary>An invisible label that measures texts, and is copied for new labels.</summary>
    public Label? templateLabel;
    public ScrollView? _mView;
    public Panel? _mPanel;

    public static UISuperText? Instance => _instance;

    /// <summary>The width and the height of a line, and the width of a picture in it, in units.</summary>
    public int LineWidth => (int)(_mPanel?.Size.X ?? 0);
    public int LineHeight => (int)(templateLabel?.Size.Y ?? 0);
    public int SpriteWidth => templateLabel?.FontSize ?? 0;

    public override void Wake()
    {
        templateLabel?.Alpha = 0;
        _mView = Node.GetOrNull<ScrollView>();
        _mPanel = Node.GetOrNull<Panel>();
        if (_mView is null) Log.Error($"{Node.Name} has no scroll view");
    }

    public override void OnEnable() => _instance = this;
    public override void OnDisable() => _instance = null;

    public static List<SuperText> Split(string text) =>
        [.. URLFormat(text).Select(static piece => new SuperText { Type = PraseType(piece), Text = piece })];

    /// <summary>Cuts a text into plain parts and whole tags, in their order.</summary>
    public static List<string> URLFormat(string text)
    {
        var pieces = new List<string>();
        do
        {
            int end = PraseIndex(text, 0);
            if (end < 0) end = text.Length;
            pieces.Add(text[..end]);
            text = text[end..];
        }
        while (text.Length > 0);
        return pieces;
    }

    /// <summary>Where the first piece ends; -1 if no tag follows. A tag that is never closed ends after its first five letters.</summary>
    public static int PraseIndex(string value, int start)
    {
        int link = value.IndexOf(URLSF, start, StringComparison.Ordinal), picture = value.IndexOf(IMGSF, start, StringComparison.Ordinal);
        if (link == 0) return EndOf(value, URLSF, URLEF);
        if (picture == 0) return EndOf(value, IMGSF, IMGEF);
        return link < 0 ? picture : picture < 0 ? link : Math.Min(link, picture);
    }

    public static TextType PraseType(string value) =>
        value.Contains(URLSF, StringComparison.Ordinal) ? TextType.Link
        : value.Contains(IMGSF, StringComparison.Ordinal) ? TextType.Img
        : TextType.Text;

    /// <summary>The width of a text; 0 while no view of this kind is shown.</summary>
    public static int PrintSizeX(string value)
    {
        if (_instance?.templateLabel is not { } label) return 0;
        label.Text = value;
        int width = (int)MathF.Ceiling(label.PrintedSize.X);
        label.Text = "";
        return width;
    }

    /// <summary>Fills lines with the plain parts of a text. The lines are not kept: showing them is left to scripts.</summary>
    public void AppendString(string text)
    {
        foreach (var piece in Split(text))
        {
            if (piece.Type != TextType.Text) continue;
            var line = new LineText(LineWidth, SpriteWidth);
            foreach (char letter in piece.Text)
                if (!line.AddChat(letter)) (line = new(LineWidth, SpriteWidth)).AddChat(letter);
        }
    }

    /// <summary>Creates a label with a default text. The arguments have no effect.</summary>
    public Label? CreateNormalLabel(Vector3 pos, int width, string text)
    {
        if (!templateLabel.Exists) return null;
        var copy = templateLabel.Node.Clone(Node, "Label");
        BundleMemManager.Instance.InstantiateObjs.Add(copy);
        (copy.LocalPosition, copy.LocalScale) = (default, Vector3.One);
        var label = copy.Get<Label>();
        label.Text = "Default Text";
        return label;
    }

    public void GetLine(List<SuperText> texts) { }

    static int EndOf(string value, string opening, string closing) =>
        value.IndexOf(closing, StringComparison.Ordinal) is >= 0 and int at ? at + closing.Length : opening.Length;

    /// <summary>A run of letters, a link or a picture.</summary>
    public sealed class SuperText
    {
        public TextType Type;
        public string Text = "";

        public int Width
        {
            get
            {
                if (string.IsNullOrEmpty(Text))
                {
                    Log.Error("Text is null or empty!");
                    return -1;
                }
                return Type switch { TextType.Text or TextType.Link => PrintSizeX(Text), TextType.Img => 0, _ => -1 };
            }
        }
    }

    /// <summary>A line that takes pieces as long as there is room.</summary>
    public sealed class LineText(int maxLine, int spSize)
    {
        public readonly List<SuperText> Texts = [];
        public int _maxLine = maxLine, _curWidth, _spSize = spSize;

        public bool AddChat(char value)
        {
            if (!Take(PrintSizeX(value.ToString()))) return false;
            if (Texts is [.., { Type: TextType.Text } last]) last.Text += value;
            else Texts.Add(new() { Text = value.ToString() });
            return true;
        }

        public bool AddSprite(SuperText sp) => Add(sp, _spSize);
        public bool AddUrl(SuperText url) => Add(url, url.Width);

        bool Add(SuperText item, int width)
        {
            if (!Take(width)) return false;
            Texts.Add(item);
            return true;
        }

        bool Take(int width)
        {
            if (width + _curWidth > _maxLine) return false;
            _curWidth += width;
            return true;
        }
    }
}
