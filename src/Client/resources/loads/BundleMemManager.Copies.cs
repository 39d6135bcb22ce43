namespace Qinglan;

// Copies that stand in the scene. Many belong to the map and go with it.
partial class BundleMemManager
{
    static readonly string[] companions = ["fairy", "distortion", "mount"];

    /// <summary>Go when the map changes.</summary>
    public List<Node> InstantiateObjs { get; } = [];

    /// <summary>An empty node if there is no template.</summary>
    /// <param name="bDestroy">The copy belongs to the map.</param>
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

    /// <summary>The map goes, and its copies with it, but for what the player wears, rides or is followed by.</summary>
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
