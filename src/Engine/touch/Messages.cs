namespace Engine;

/// <summary>Calls a method of all components of a node. If one of them throws an exception, the others are still called.</summary>
static class Messages
{
    public static void Send<T>(Node node, Action<Component, T> moment, T argument)
    {
        // The list is read anew in each step, as a component may remove itself or others.
        for (int i = 0; i < node.Components.Length; i++)
        {
            var component = node.Components[i];
            if (component.Running) Guard.Call(moment, component, argument);
        }
    }
}
