using System.Reflection;

namespace Check;

/// <summary>A rule that the content must keep. Each rule has a class of its own, which is found automatically.</summary>
abstract class Rule
{
    public abstract void Check(Report report);

    public static IEnumerable<T> All<T>() where T : class => Assembly.GetExecutingAssembly().GetTypes()
        .Where(t => !t.IsAbstract && typeof(T).IsAssignableFrom(t)).Select(t => (T)Activator.CreateInstance(t)!);
}
