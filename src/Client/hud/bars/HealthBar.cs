namespace Qinglan;

enum BarType { Sliced, Filled }

/// <summary>A value and its maximum, as a bar with a text. Callers set both as often as they like: only changes are drawn.</summary>
sealed partial class HealthBar : Component
{
    /// <summary>For scripts: the bar that was created last.</summary>
    public static HealthBar? _instance;

    [Child("loadingBg")] public Image? Background;
    [Child("Label")] public Label? Label;
    [Child("Background/slider")] public Slider? slider;
    [Child("Background/slider/Thumb/numberLabel")] public Label? numberLabel;
    public BarType Type;
    public FillMode Direction = FillMode.Horizontal;
    /// <summary>The width of both borders of a sliced picture, in units.</summary>
    public float MinWidth;

    int _value, _maxValue;
    float _maxWidth;
    bool bInit;

    public int Value { get => _value; set => Set(ref _value, value); }
    public int MaxValue { get => _maxValue; set => Set(ref _maxValue, value); }
    public float MaxWidth => _maxWidth;
    public float Fill => _maxValue == 0 ? 0 : (float)_value / _maxValue;

    Image? Picture => Background ??= Node.GetOrNull<Image>();

    public void Set(int value, int max) => (MaxValue, Value) = (max, value);

    public override void Wake()
    {
        One.AtEnd(static () => _instance = null);
        _instance = this;
        if (_maxValue == 0) _maxValue = 1;
        if (Picture is not { } picture) return;
        if (Type == BarType.Filled) ResetSpriteProperty(Direction, false);
        else (_maxWidth, bInit) = (picture.Size.X, true);
    }

    public override void Start() => Draw();

    /// <summary>Sets the direction in which the bar fills, and empties it.</summary>
    public void ResetSpriteProperty(FillMode direction, bool invert)
    {
        if (Picture is { } picture) (picture.Mode, picture.Reversed, picture.Fill) = (direction, invert, 0);
    }

    void Set(ref int field, int value)
    {
        if (field == value) return;
        field = value;
        Draw();
    }

    void Draw()
    {
        float part = _value <= 0 ? 0 : Fill;
        if (slider is not null) slider.Value = part;
        if (numberLabel is not null) numberLabel.Text = $"{_value}";
        if (Label is not null) Label.Text = $"{_value}/{_maxValue}";
        if (Picture is not { } picture) return;
        if (Type == BarType.Filled) picture.Fill = part;
        else if (bInit) Shrink(picture, part);
    }

    /// <summary>Narrows the picture to the part that is filled. A picture can't become narrower than its borders, so below their width it is scaled
    /// down.</summary>
    void Shrink(Image picture, float part)
    {
        picture.Alpha = part > 0 ? 1 : 0;
        if (part is <= 0 or > 1) return;
        int width = (int)(part * _maxWidth);
        picture.Size = picture.Size with { X = MathF.Max(width, MinWidth) };
        picture.Node.LocalScale = picture.Node.LocalScale with { X = width >= MinWidth ? 1 : part * _maxWidth / MinWidth };
    }
}
