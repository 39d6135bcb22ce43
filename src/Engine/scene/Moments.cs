/*
 * Reflects over a component class once and keeps its update order and a flag for each optional
 * method it overrides. Component.Moments asks Of for the shared instance and then holds on to it.
 */
using System.Reflection;

namespace Engine;

/// <summary>Which of the methods that the engine calls, such as Update, a component class overrides. Found once per class.</summary>
sealed class Moments
{
    static readonly Dictionary<Type, Moments> known = [];

    public readonly int Order;
    public readonly bool Start, Update, LateUpdate, FixedUpdate, OnClick, OnPress, OnDrag, OnEnter, OnStay, OnLeave;

    Moments(Type type)
    {
        Order = type.GetCustomAttribute<OrderAttribute>()?.Order ?? 0;
        // A method counts if its first declaration is in Component but its latest is not. An
        // override inherited from a class in between therefore counts, while a method that hides
        // Update with "new" does not.
        var overridden = type.GetMethods(BindingFlags.Instance | BindingFlags.Public)
            .Where(m => m.IsVirtual && m.DeclaringType != typeof(Component)
                        && m.GetBaseDefinition().DeclaringType == typeof(Component))
            .Select(m => m.Name).ToHashSet();
        // Wake, OnEnable, OnDisable and OnDestroy have no flag, as Component calls them itself
        // without asking.
        Start = overridden.Contains(nameof(Component.Start));
        Update = overridden.Contains(nameof(Component.Update));
        LateUpdate = overridden.Contains(nameof(Component.LateUpdate));
        FixedUpdate = overridden.Contains(nameof(Component.FixedUpdate));
        OnClick = overridden.Contains(nameof(Component.OnClick));
        OnPress = overridden.Contains(nameof(Component.OnPress));
        OnDrag = overridden.Contains(nameof(Component.OnDrag));
        OnEnter = overridden.Contains(nameof(Component.OnEnter));
        OnStay = overridden.Contains(nameof(Component.OnStay));
        OnLeave = overridden.Contains(nameof(Component.OnLeave));
    }

    public static Moments Of(Type type) => known.TryGetValue(type, out var m) ? m : known[type] = new Moments(type);
}
