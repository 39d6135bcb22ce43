namespace Engine;

/// <summary>Calls the method that a layout names by change=.</summary>
static class LayoutCall
{
    /// <summary>Calls the method of the nearest component of the game, at this node or above, that has one of this name. Usually it belongs to the
    /// window.</summary>
    public static void Send(Node from, string? method, object argument)
    {
        if (method is null) return;
        for (var node = from; node is not null; node = node.Parent)
            foreach (var component in node.Components)
                if (component.GetType().Assembly != typeof(LayoutCall).Assembly && ClassNames.Call(component, method, argument)) return;
        Log.Missing($"{from.Place}: nothing above has a method {method}");
    }
}
