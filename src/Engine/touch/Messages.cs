namespace Engine;

/// <summary>Tells all components of a node of something; what one throws does not keep it from the others.</summary>
static class Messages
{
    public static void Send<T>(Node node, Action<Component, T> moment, T argument)
    {
        // A component may remove itself or others on the way.
        for (int i = 0; i < node.Components.Length; i++)
        {
            var component = node.Components[i];
            if (component.Running) Guard.Call(moment, component, argument);
        }
    }
}
