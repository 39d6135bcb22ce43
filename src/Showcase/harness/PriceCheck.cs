using System.Globalization;
using System.Text.RegularExpressions;

namespace Showcase;

/// <summary>Checks that a press costs only sums that the player could read before it: in an open window, or in the question that the press has
/// opened.</summary>
sealed partial class PriceCheck(Sample sample, Playing game)
{
    const string Item = "item ";

    /// <summary>All that the player could read before the taps of the present press.</summary>
    readonly List<string> read = [];
    string press = "";
    /// <summary>The role that has tapped, until its payments are judged, and what it owned before.</summary>
    Realm.Role? payer;
    Dictionary<string, long> owned = [];

    /// <summary>The role's currencies and items, without those that are used automatically.</summary>
    public static Dictionary<string, long> Wealth(Realm.Role role)
    {
        var all = role.Purse.Amounts.ToDictionary(one => $"{one.Key}", one => (long)one.Value);
        foreach (var stacks in role.Bag.Stacks.Values.GroupBy(stack => stack.Item))
            if (ItemTemplate.Of(stacks.Key).isQuick != QuickUseTips.UsesItself) all[$"{Item}{stacks.Key}"] = stacks.Sum(stack => stack.Count);
        return all;
    }

    /// <param name="key">The key of the control that is pressed now.</param>
    public void Begin(string key)
    {
        press = key;
        read.Clear();
    }

    /// <summary>Notes what the player owns and can read before a tap. The HUD does not count, as a window may cover it.</summary>
    public void Read()
    {
        Judge();
        if (!Playing.IsInWorld) return;
        payer = game.OnRealm.Role;
        owned = Wealth(payer);
        read.AddRange(Playing.OpenWindows.Where(name => name == sample.Window || !UIManager.Instance.getSourceVo(name)!.beYaogan)
            .Select(UIManager.Instance.getUIFromMemory).OfType<Node>().SelectMany(LookCheck.TextsOf));
    }

    /// <summary>Complains of a sum that the last tap has cost and that could not be read. A single item may be used up without a number.</summary>
    public void Judge()
    {
        if (payer is null) return;
        var left = Wealth(payer);
        foreach (var (thing, count) in owned)
            if (count - left.GetValueOrDefault(thing) is var paid && paid > (thing.StartsWith(Item, StringComparison.Ordinal) ? 1 : 0)
                && !read.Exists(text => Names(text, paid)))
                game.Complaints.Add($"{press} has cost {paid} of {thing}, and the player could not read this sum before");
        payer = null;
    }

    /// <summary>Whether the text contains the sum. Large sums may be shortened, as in "12.5万".</summary>
    static bool Names(string text, long sum) => Number().Matches(text).Any(number =>
    {
        decimal unit = number.Groups["unit"].Value switch { "万" => 10_000, "亿" => 100_000_000, _ => 1 };
        decimal value = decimal.Parse(number.Groups["value"].Value, CultureInfo.InvariantCulture) * unit;
        return unit == 1 ? value == sum : Math.Abs(value - sum) < unit / (decimal)Math.Pow(10, number.Groups["decimals"].Length);
    });

    [GeneratedRegex(@"(?<value>\d+(,\d{3})*(\.(?<decimals>\d+))?)(?<unit>[万亿]?)")]
    private static partial Regex Number();
}
