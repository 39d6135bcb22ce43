namespace Qinglan;

// The pool from which effects take their copies, and to which the copies return.
partial class EffectManager
{
    /// <summary>The shortest life in seconds, so that even an effect with a life of 0 is seen for one frame.</summary>
    const float ShortestLife = 0.001f;
    public const float Endless = float.PositiveInfinity;
    /// <summary>Unused copies are kept as long as a fight may pause, and removed afterwards.</summary>
    static readonly PoolRules rules = new(Limit: 60, ReuseOldest: true, Keep: 0, CullCount: 6, Spared: 180);

    /// <summary>The paths of the effects that were shown, keyed by their last segments.</summary>
    readonly Dictionary<string, string> paths = [];

    /// <summary>Lends a copy of an effect for its life: at once if the template is in memory, otherwise when it has loaded.</summary>
    /// <param name="missing">Called instead if there is no such template.</param>
    public void Load(string path, float life, Action<Node> place, Action<string>? missing = null)
    {
        if (path.Length == 0) return;
        if (AssetBundleLoadManager.Instance.Kept<Template>(path) is { } template) place(Take(template, path, life));
        else Fetch(path, life, place, missing);
    }

    /// <summary>PERF: a method of its own, so that the closure is not made for templates that are already in memory.</summary>
    void Fetch(string path, float life, Action<Node> place, Action<string>? missing) => Assets.loadTemplate(path, template =>
    {
        if (template.Exists) place(Take(template, path, life));
        else (missing ?? Missing)(path);
    });

    /// <summary>Ends an effect before its time.</summary>
    public static void GiveBack(Node effect)
    {
        if (Pool.Named(PoolKeeperEX.EFFECT) is { } pool) pool.Return(effect);
        else effect.Destroy();
    }

    /// <summary>Takes a copy of the effect, which is returned by itself after its life.</summary>
    Node Take(Template template, string path, float life)
    {
        if (Pool.Named(PoolKeeperEX.EFFECT) is not { } pool) return Mortal(Assets.instantiateObj(template, bDestroy: true), life);
        if (!pool.Has(path))
        {
            pool.Register(path, template, rules);
            paths[ToolFunc.TrimPath(path)] = path;
        }
        var effect = pool.Take(path)!;
        if (life != Endless) pool.Return(effect, MathF.Max(life, ShortestLife));
        return effect;
    }

    static Node CopyOf(Node standIn, float life)
    {
        var copy = standIn.Clone();
        Assets.InstantiateObjs.AddLiving(copy);
        return Mortal(copy, life);
    }

    static Node Mortal(Node copy, float life)
    {
        if (life != Endless) copy.DestroyLater(life);
        return copy;
    }

    string PathOf(string name) => paths.GetValueOrDefault(name, name);

    static void Missing(string path) => Log.Error("not found in effect manager " + path);
    static void NotInPool(string name) => Log.Error("特效为空 " + name);

    /// <summary>A copy that is lent to one effect. Later the pool may lend the same node to another effect, and this loan has then ended.</summary>
    public readonly record struct Loan(Node Node, int Life)
    {
        public Loan(Node node) : this(node, node.Life) { }

        public bool Lasts => Node.Exists && Node.Life == Life && Node.Active;

        public void End()
        {
            if (Lasts) GiveBack(Node);
        }
    }
}

/// <summary>A component on a copy of an effect that works for the present borrower. It stays on the copy, switched off, while others use
/// that.</summary>
abstract class LentComponent : Component
{
    /// <summary>The component of this kind on the copy, switched on for the new borrower.</summary>
    public static T On<T>(Node copy) where T : LentComponent
    {
        var part = copy.GetOrAdd<T>();
        part.Enabled = true;
        return part;
    }

    public override void OnDisable() => Enabled = false;
}
