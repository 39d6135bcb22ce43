namespace Qinglan;

/// <summary>Lets the player choose a count: by steps, all at once, or on the keypad.</summary>
sealed class Stepper : Component
{
    [Child("Button_Minus")] public Node? Minus;
    [Child("Button_Add")] public Node? Plus;
    [Child("Button_Max")] public Node? All;
    /// <summary>The field that shows the count. A tap on it opens the keypad.</summary>
    [Child("InputCount")] public Node? Field;
    [Child("InputCount/Label")] public Label? Number;

    int least = 1, most = 1;

    public int Value { get; private set; } = 1;
    /// <summary>Called when the player has chosen another count.</summary>
    public Action<int>? Changed { get; set; }

    public override void Wake()
    {
        Minus?.Events.Click += _ => Choose(Value - 1);
        Plus?.Events.Click += _ => Choose(Value + 1);
        All?.Events.Click += _ => Choose(most);
        Field?.Events.Click += field => Keypad.Open(field, most, Choose);
    }

    /// <param name="max">The highest count. It is never below <paramref name="min"/>.</param>
    public void Show(int value, int max, int min = 1)
    {
        (least, most) = (min, Math.Max(min, max));
        Value = Math.Clamp(value, least, most);
        Number?.Text = $"{Value}";
    }

    void Choose(int value)
    {
        int before = Value;
        Show(value, most, least);
        if (Value != before) Changed?.Invoke(Value);
    }
}
