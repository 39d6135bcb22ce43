namespace Qinglan;

// Copies of templates in the scene. Many of them belong to a map and are destroyed with it.
partial class BundleMemManager
{
    static readonly string[] companions = ["fairy", "distortion", "mount"];

    /// <summary>The copies that are destroyed when the map changes, unless <see cref="destroyMapCopies"/> spares them.</summary>
    public List<Node> InstantiateObjs { get; } = [];

    /// <summary>A copy of a template, or an empty node if there is no template.</summary>
    /// <param name="bDestroy">True if the copy must be destroyed when the map changes.</param>
    public Node instantiateObj(Template? sourceObj, bool bDestroy) => instantiateObj(sourceObj, default, Quaternion.Identity, bDestroy);

    public Node instantiateObj(Template? sourceObj, Vector3 pos, Quaternion rotate, bool bDestroy)
    {
        if (!sourceObj.Exists) return new Node("");
        var copy = sourceObj.Create(at: pos);
        if (rotate != Quaternion.Identity) copy.LocalRotation = rotate;
        if (bDestroy) InstantiateObjs.AddLiving(copy);
        Assets.IntanceAsset(sourceObj, copy);
        return copy;
    }

    public void destoryInstantiate()
    {
        foreach (var copy in InstantiateObjs) copy.Destroy();
        InstantiateObjs.Clear();
    }

    /// <summary>Destroys the copies that belong to the old map. What the player wears stays, and so do all mounts, and the carts and beasts into
    /// which players have turned.</summary>
    public void destroyMapCopies()
    {
        InstantiateObjs.RemoveAll(static copy => IsSelfCompent(copy) || companions.Contains(copy.Name));
        destoryInstantiate();
    }

    static bool IsSelfCompent(Node? node)
    {
        if (!CharacterPlayer.sPlayerMe.Exists) return false;
        for (; node.Exists; node = node.Parent)
            if (node == CharacterPlayer.sPlayerMe.Node) return true;
        return false;
    }
}
