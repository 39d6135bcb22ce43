using System.Reflection;

namespace Showcase;

/// <summary>Lists the methods that listen to the events of the client's managers, to find listeners that stay after their window has
/// closed.</summary>
static class Listeners
{
    /// <summary>An event that is left out: it gets its listeners at the first tick of the clock, which may come before or after a window
    /// opens.</summary>
    const string FromFirstTick = nameof(ActivitysManager._activeEvent);

    /// <summary>The fields in which the compiler keeps the listeners of each event.</summary>
    static readonly (FieldInfo Manager, FieldInfo Event)[] events =
    [
        .. from type in typeof(MainLogic).Assembly.GetTypes()
           where type is { IsClass: true, IsAbstract: false, ContainsGenericParameters: false } && type.GetConstructor(Type.EmptyTypes) is not null
           let manager = typeof(One<>).MakeGenericType(type).GetField("instance", BindingFlags.Static | BindingFlags.NonPublic)!
           from field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
           where field.FieldType.IsSubclassOf(typeof(Delegate)) && field.Name != FromFirstTick
           select (manager, field),
    ];

    /// <summary>The names of all listeners. A method that listens twice to an event has two entries.</summary>
    public static string[] All() =>
    [
        .. from one in events
           let heard = one.Manager.GetValue(null) is { } manager ? one.Event.GetValue(manager) as Delegate : null
           where heard is not null
           from listener in heard.GetInvocationList()
           group listener by $"{one.Event.Name} by {listener.Method.DeclaringType!.Name}.{listener.Method.Name}" into same
           from time in Enumerable.Range(1, same.Count())
           select time == 1 ? same.Key : $"{same.Key} ({time} times)",
    ];
}
