using System.Reflection;

namespace Check;

/// <summary>Something that must hold for the content. Write a class for each rule; it is found by itself.</summary>
abstract class Rule
{
    public abstract void Check(Report report);

    public static IEnumerable<T> All<T>() where T : class => Assembly.GetExecutingAssembly().GetTypes()
        .Where(t => !t.IsAbstract && typeof(T).IsAssignableFrom(t)).Select(t => (T)Activator.CreateInstance(t)!);
}
