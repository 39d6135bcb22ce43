namespace Engine;

/// <summary>Makes the prototype of a template from the parts of a layout.</summary>
static class LayoutBuilder
{
    /// <exception cref="InvalidDataException">Some values do not fit. The message names them with file and line.</exception>
    public static Node Build(LayoutPart top)
    {
        var node = Build(top, null);
        top.ThrowFaults();
        // The fields are set only now, as a value may be the path to a part further down.
        foreach (var component in node.All<Component>(inactive: true)) SetValues(component);
        Flow.ArrangeParts(node);
        return node;
    }

    static Node Build(LayoutPart part, Node? parent)
    {
        var node = new Node(part.Name, parent, asleep: parent is null) { Active = part.Active };
        if (!part.IsFlat && part.Place is { Edge: null } place) node.LocalPosition = place.At;
        if (part.Has("turn")) node.LocalAngles = part.Vector("turn", default);
        if (part.Has("scale")) node.LocalScale = part.Vector("scale", Vector3.One);
        if (part.Has("layer")) node.Layer = Layers.Of(part.Get("layer", ""));
        if (part.Get("tag") is { } tag) node.Tag = tag;
        if (part.IsFlat && part.Kind is not UiKind) UiBuilder.AddBox(node, part);
        if (part.IsFlat || part.Kind is not UiKind) part.Kind.Build?.Invoke(node, part);
        if (part.Has("demo")) node.Add<SampleCopies>(s => s.Count = part.Whole("demo", 0));
        foreach (var child in part.Children) Build(child, node);
        foreach (var (name, fields) in part.Classes) node.GetOrAdd(name)?.LayoutValues = fields;
        return node;
    }

    /// <summary>Sets the fields that the layout names. Clones set them again, after their own children have been made.</summary>
    static void SetValues(Component component)
    {
        foreach (var (field, value) in component.LayoutValues)
            if (!Wiring.Set(component, field, value))
                Log.Warn($"{component.Node.Place}: {component.GetType().Name} has no {field} that could be \"{value}\"");
    }
}
