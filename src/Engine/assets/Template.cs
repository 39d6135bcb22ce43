namespace Engine;

/// <summary>A tree of nodes to be copied: a window, a figure, an effect, a scene.</summary>
public sealed class Template : Asset
{
    readonly Node prototype;

    /// <summary>The prototype is a node outside the scene that has never been awake, or a part of a window of which there will be many
    /// copies.</summary>
    public Template(Node prototype)
    {
        this.prototype = prototype;
        Name = prototype.Name;
        prototype.FromTemplate = prototype.Parent is null;
    }

    /// <summary>Makes a copy, which is named like the template with "(Clone)" behind.</summary>
    public Node Create(Node? parent = null, Vector3 at = default)
    {
        if (Gone) return StandIns.Node;
        var copy = prototype.Clone(parent);
        if (at != default) copy.LocalPosition = at;
        return copy;
    }

    /// <summary>Makes a copy for a pool, which does nothing until it is first switched on.</summary>
    internal Node CreateIdle(Node parent) => prototype.Clone(parent, null, active: false);

    /// <summary>Puts a used copy below a node, placed as it was when new.</summary>
    internal void Place(Node copy, Node parent) => copy.Attach(parent, like: prototype);

    private protected override void Dismantle() => prototype.Destroy();
}
