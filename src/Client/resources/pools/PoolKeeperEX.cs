namespace Qinglan;

/// <summary>Pools that learn their templates when they are first asked for them. A node is asked for by its path; the
/// last part of that is enough once it is known.</summary>
static class PoolKeeperEX
{
    /// <summary>The pool of what shines around characters.</summary>
    public const string EFFECT = "RoleEffects";

    /// <summary>Runs once, when that pool is ready.</summary>
    public static Action? onLoadOver { get; set; }

    /// <summary>The node below which the pool keeps its nodes. Makes the pool if there is none.</summary>
    public static Node PushData(string name) => (Pool.Named(name) ?? new Pool(name)).Group;

    /// <summary>Null if there is no such pool or no such template.</summary>
    public static Node? GetObject(string parentName, string name)
    {
        if (Pool.Named(parentName) is not { } pool) return null;
        string known = ToolFunc.TrimPath(name);
        if (!pool.Has(known) && BundleMemManager.Instance.getTemplateByName(name) is { } template) pool.Register(known, template, new());
        return pool.Take(known);
    }

    /// <summary>Gives the node back.</summary>
    public static void DestroyActiveObject(string parentName, Node? node)
    {
        if (node.Exists) Pool.Named(parentName)?.Return(node);
    }
}
