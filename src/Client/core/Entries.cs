namespace Qinglan;

/// <summary>A table to which every feature adds entries beside its own code. Classes derived from this one are found
/// automatically:
/// <code>
/// sealed class BagAnswers : Entries&lt;DialogAnswer&gt;
/// {
///     public override IEnumerable&lt;DialogAnswer&gt; All =>
///         [new(eDialogSureType.eBuyBagSize, () => BagManager.Instance.AskBuyBagSize())];
/// }
/// </code></summary>
abstract class Entries<T>
{
    public abstract IEnumerable<T> All { get; }

    public static IEnumerable<T> OfAllFeatures() => typeof(Entries<T>).Assembly.GetTypes()
        .Where(t => t.IsSubclassOf(typeof(Entries<T>)))
        .SelectMany(t => ((Entries<T>)Activator.CreateInstance(t, nonPublic: true)!).All);
}
