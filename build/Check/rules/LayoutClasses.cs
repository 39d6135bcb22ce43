using Engine;

namespace Check;

/// <summary>Classes of the game that a layout puts on its nodes, and their fields.</summary>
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
            var component = new Node("trial", null, asleep: true).GetOrAdd(name)!;
            foreach (var (field, value) in fields)
                if (!Wiring.Set(component, field, value)) part.Fault($"{name} has no {field} that could be \"{value}\"");
        }
    }
}
