using System.Globalization;

namespace Pack.Sounds;

/// <summary>A number in the text of an effect. "300" stays, "300>900>400" glides while the layer sounds, "300..900" is
/// another number each time, "300~900" wanders about, and on a loop comes back to where it began.</summary>
sealed class Value
{
    const int Waves = 14;

    readonly double[] numbers;
    readonly char kind;
    readonly double chosen;
    readonly double[] phases = [];

    Value(double[] numbers, char kind, Dice dice)
    {
        (this.numbers, this.kind) = (numbers, kind);
        chosen = dice.Next();
        if (kind == '~') phases = [.. Enumerable.Range(0, Waves).Select(_ => dice.Next())];
    }

    /// <summary>Reads a value. The result is null if the text is none.</summary>
    public static Value? Read(string text, Dice dice)
    {
        string between = text.Contains("..") ? ".." : text.Contains('~') ? "~" : ">";
        var numbers = new List<double>();
        foreach (string part in text.Split(between))
        {
            if (!double.TryParse(part, CultureInfo.InvariantCulture, out double number)) return null;
            numbers.Add(number);
        }
        return between != ">" && numbers.Count != 2 ? null : new([.. numbers], numbers.Count == 1 ? '=' : between[0], dice);
    }

    /// <summary>The value for one of many grains: a range gives each grain a number of its own.</summary>
    public double Pick(Dice dice) => kind == '.' ? Between(numbers[0], numbers[1], dice.Next()) : numbers[0];

    /// <param name="done">How much of the layer is over, from 0 to 1.</param>
    /// <param name="seconds">The length of the layer: in a longer layer, a value has time to wander more.</param>
    public double At(double done, double seconds = 1)
    {
        switch (kind)
        {
            case '=': return numbers[0];
            case '.': return Between(numbers[0], numbers[1], chosen);
            case '~': return Between(numbers[0], numbers[1], Wander(done, seconds));
        }
        double place = Math.Clamp(done, 0, 1) * (numbers.Length - 1);
        int from = Math.Min((int)place, numbers.Length - 2);
        return Between(numbers[from], numbers[from + 1], Units.Smooth(place - from));
    }

    double Wander(double done, double seconds)
    {
        double sum = 0, power = 0;
        for (int wave = 1; wave <= (int)Math.Clamp(seconds * 0.7, 3, Waves); wave++)
        {
            sum += Math.Cos(Math.Tau * (phases[wave - 1] + wave * done)) / Math.Sqrt(wave);
            power += 0.5 / wave;
        }
        return Math.Clamp(0.5 + 0.27 * sum / Math.Sqrt(power), 0, 1);
    }

    /// <summary>A value between two others. Frequencies and loudness are heard as ratios, so the value moves by equal ratios.</summary>
    static double Between(double a, double b, double x) => a > 0 && b > 0 ? a * Math.Pow(b / a, x) : a + (b - a) * x;
}
