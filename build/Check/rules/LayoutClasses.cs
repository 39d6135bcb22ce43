using System.Reflection;
using Engine;
using Qinglan;

namespace Check;

/// <summary>Checks that the classes exist that a layout puts on its nodes, and that they have the named fields.</summary>
sealed class LayoutClasses : ILayoutRule
{
    public void Check(LayoutPart part, AssetSource source)
    {
        foreach (var (name, fields) in part.Classes)
        {
            if (!ClassNames.Has(name))
            {
                part.Fault($"there is no component class {name}");
                continue;
            }
            var component = new Node(part.Name, null, asleep: true).GetOrAdd(name)!;
            foreach (var (field, value) in fields)
                if (NamesPart(component, field) ? Follow(part, value) is null : !Wiring.Set(component, field, value))
                    part.Fault($"{name} has no {field} that could be \"{value}\"");
            if (component is Buttons { KnowsItsNode: false }) part.Fault($"{name} has no button \"{part.Name}\", so a click does nothing");
        }
    }

    /// <summary>True if the field holds a node or a component, so that its value in the layout is a path.</summary>
    static bool NamesPart(Component component, string name) =>
        component.GetType().GetField(name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)?.FieldType is { } type
        && (type == typeof(Node) || type.IsAssignableTo(typeof(Component)));

    static LayoutPart? Follow(LayoutPart from, string path) => path.Split('/').Aggregate((LayoutPart?)from,
        static (part, step) => step == ".." ? part?.Parent : part?.Children.Find(child => child.Name == step));
}
