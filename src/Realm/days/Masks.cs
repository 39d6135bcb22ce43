namespace Realm;

/// <summary>The arrays of bits in which the client holds flags and counters.</summary>
enum Mask { DayFlags, DayCounters, Once, LoginAwards, LoginAwardsTaken }

/// <summary>Where a counter lies in one of the client's masks.</summary>
readonly record struct MaskBits(Mask Mask, int First, int Width)
{
    public bool IsInRange => First >= 0 && First + Width <= BytesOf(Mask) * 8;

    public static int BytesOf(Mask mask) => mask switch { Mask.DayCounters => 128, Mask.DayFlags or Mask.Once => 16, _ => 8 };

    /// <summary>Where the number lies in its mask; null for an enum that belongs to no mask.</summary>
    public static MaskBits? Of(Enum number) => number switch
    {
        DayFlag flag => new(Mask.DayFlags, (int)flag, 1),
        DayCounter counter => new(Mask.DayCounters, (int)counter * 8, 8),
        OnceFlag flag => new(Mask.Once, (int)flag, 1),
        OnceByte counter => new(Mask.Once, (int)counter * 8, 8),
        LoginAward flag => new(Mask.LoginAwards, (int)flag, 1),
        LoginAwardTaken flag => new(Mask.LoginAwardsTaken, (int)flag, 1),
        _ => null,
    };
}

/// <summary>Finds numbers of the masks that are out of range or have two owners. It begins with the numbers that the code names.</summary>
sealed class MaskRegister
{
    static readonly Type[] kinds =
        [typeof(DayFlag), typeof(DayCounter), typeof(OnceFlag), typeof(OnceByte), typeof(LoginAward), typeof(LoginAwardTaken)];

    readonly Dictionary<(Mask, int Bit), string> owners = [];
    readonly Action<string> fault;

    public MaskRegister(Action<string> fault)
    {
        this.fault = fault;
        foreach (var kind in kinds)
            foreach (string name in Enum.GetNames(kind)) Take((Enum)Enum.Parse(kind, name), $"MaskNumbers.cs: {name}");
    }

    public void Take(Enum number, string owner)
    {
        if (MaskBits.Of(number) is not { } bits) return;
        string what = $"{owner}: {number.GetType().Name} {number:D}";
        if (!bits.IsInRange) fault($"{what} is out of range");
        var rivals = Enumerable.Range(bits.First, bits.Width).Where(bit => !owners.TryAdd((bits.Mask, bit), owner))
            .Select(bit => owners[(bits.Mask, bit)]).Where(other => other != owner).ToList();
        if (rivals.Count > 0) fault($"{what} is taken by {rivals[0]}");
    }
}
