namespace Qinglan;

/// <summary>The names of painted digits in one colour.</summary>
sealed class Digits(string colour)
{
    public static readonly Digits Red = new("red"), Green = new("green"), Purple = new("purple"), Gold = new("gold"),
        Blue = new("blue"), Yellow = new("yellow");

    readonly string[] names = [.. Enumerable.Range(0, 10).Select(digit => $"number_{colour}_{digit}")];

    public string Plus { get; } = $"number_{colour}_+";
    public string Minus { get; } = $"number_{colour}_-";

    public string this[int digit] => names[digit];

    /// <summary>The digit of a number at this place, counted from the left. <paramref name="count"/> is how many digits the number has.</summary>
    public static int At(int number, int place, int count)
    {
        for (; place < count - 1; place++) number /= 10;
        return number % 10;
    }
}
