namespace Engine;

/// <summary>Finds the bones of a figure by name.</summary>
static class Skeletons
{
    /// <summary>Finds a bone of the figure; null if it has none of this name. A node with clips of its own, such as a rider on a mount, is another
    /// figure, though its bones may have the same names.</summary>
    public static Node? Bone(Node root, string name)
    {
        if (root.Name == name) return root;
        foreach (var child in root.ChildList)
            if (ClipPlayer.On(child) is null && Bone(child, name) is { } found) return found;
        return null;
    }

    /// <summary>The node whose clips move this node, or this node itself if no clips do.</summary>
    public static Node RootOf(Node node)
    {
        for (Node? at = node; at is not null; at = at.Parent)
            if (ClipPlayer.On(at) is not null) return at;
        return node;
    }
}
