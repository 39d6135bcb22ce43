namespace Qinglan;

/// <summary>Shows effects for a while: on figures, at points of the map, and as warnings on the ground. Their copies come from a
/// pool and go back there, so that a long fight leaves nothing behind. The other files of this class hold the effects that follow
/// somebody, and those of the camera.</summary>
sealed partial class EffectManager
{
    /// <summary>Characters have one place for effects that are fastened to them.</summary>
    const string Fastened = "effectObj";
    /// <summary>Even a life of 0 is seen for one frame.</summary>
    const float ShortestLife = 0.001f, Brief = 3;
    static readonly PoolRules rules = new(Limit: 60, ReuseOldest: true, Keep: 4);

    readonly Dictionary<int, Loan> _delayEffectList = [];
    readonly List<Loan> _listEffect = [];

    public static EffectManager Instance => One<EffectManager>.Instance;

    static BundleMemManager Assets => BundleMemManager.Instance;

    public void InitEffect() { }

    // ---- at a place of the world

    public void createFX(string eff_name, Vector3 pos, Quaternion rot, float life) => Load(eff_name, life, e => Put(e, pos, rot));

    /// <summary>Tells when the effect is there.</summary>
    public void createFX(string eff_name, Vector3 pos, Quaternion rot, Action<Character> callback, Character callbackParam, float life) =>
        Load(eff_name, life, e =>
        {
            Put(e, pos, rot);
            callback(callbackParam);
        });

    /// <summary>Marks the ground that a monster is about to strike.</summary>
    /// <param name="instanceId">The monster: its mark goes when it dies. 0 for nobody.</param>
    public void createFX(string eff_name, Vector3 pos, Quaternion rot, float width, float height, float life, int instanceId) =>
        Load(eff_name, life, e =>
        {
            Put(e, pos, rot);
            e.LocalScale = new(height, 1, width);
            if (instanceId != 0 && !(_delayEffectList.TryGetValue(instanceId, out var old) && old.Lasts)) _delayEffectList[instanceId] = new(e);
        });

    public void createFXWorld(string name, Vector3 pos, Quaternion rot, float life) => Load(name, Brief, e => Put(e, pos, rot));

    // ---- on somebody

    /// <summary>Null if there is no such effect.</summary>
    public Node? createFX(string eff_name, Node? parent, float life)
    {
        if (Take(Assets.getTemplateByName(eff_name), eff_name, life) is not { } effect) return null;
        Fasten(effect, parent);
        return effect;
    }

    /// <summary>Stays as long as what it is fastened to.</summary>
    public void CreateFX(string eff_name, Node? parent)
    {
        if (!parent.Exists) return;
        Assets.loadTemplate(eff_name, template =>
        {
            if (!template.Exists) Missing(eff_name);
            else if (parent.Exists) Fasten(Assets.instantiateObj(template, bDestroy: true), parent);
        });
    }

    /// <summary>For figures that show themselves; all go together with <see cref="DestroyAllEffectImediatily"/>.</summary>
    public void createPoseEffect(string eff_name, Node? parent, float life)
    {
        if (parent.Exists) Load(eff_name, life, e =>
        {
            Fasten(e, parent);
            _listEffect.RemoveAll(static old => !old.Lasts);
            _listEffect.Add(new(e));
        });
    }

    public void createFXString(string eff_perf, Node? parent, float life, Character? character) => createFXExx(eff_perf, parent, life, character);
    public void createFXExx(string name, Node? parent, float life, Character? character) => Strike(name, parent, Brief);

    /// <summary>The sparks of a blow.</summary>
    public void Strike(string path, Node? point, float life) => Load(path, life, e =>
    {
        if (point.Exists) Fasten(e, point);
        else GiveBack(e);
    });

    /// <summary>Shines at the point until whoever asked for it ends it.</summary>
    public void Hold(string path, Node point, Action<Loan> shines) => Load(path, float.PositiveInfinity, e =>
    {
        if (point.Exists) Fasten(e, point);
        shines(new(e));
        if (!point.Exists) GiveBack(e);
    });

    public Node? GetBindObjByType(Character owner, string bind_Pos) => owner.getTagPoint(bind_Pos);

    // ---- ends

    public void DestroyAllEffectImediatily()
    {
        foreach (var pose in _listEffect) pose.End();
        _listEffect.Clear();
    }

    public void DestoryDelayEffect(int instanceId)
    {
        if (_delayEffectList.Remove(instanceId, out var warning)) warning.End();
    }

    public void DestroyAllDelayEffectInediatily()
    {
        foreach (var warning in _delayEffectList.Values) warning.End();
        _delayEffectList.Clear();
    }

    // ---- copies

    /// <summary>Calls back at once if the effect has been shown before, else when it is there.</summary>
    static void Load(string path, float life, Action<Node> place)
    {
        if (Pool.Named(PoolKeeperEX.EFFECT) is { } pool && pool.Has(path)) Place(null);
        else Assets.loadTemplate(path, Place);

        void Place(Template? template)
        {
            if (Take(template, path, life) is { } effect) place(effect);
        }
    }

    /// <summary>Goes back by itself after its life.</summary>
    static Node? Take(Template? template, string path, float life)
    {
        life = MathF.Max(life, ShortestLife);
        var pool = Pool.Named(PoolKeeperEX.EFFECT);
        bool known = pool?.Has(path) == true;
        if (!known && !template.Exists)
        {
            Missing(path);
            return null;
        }
        if (pool is null)
        {
            var copy = Assets.instantiateObj(template, bDestroy: true);
            if (float.IsFinite(life)) copy.DestroyLater(life);
            return copy;
        }
        if (!known) pool.Register(path, template!, rules);
        if (pool.Take(path) is not { } effect) return null;
        if (float.IsFinite(life)) pool.Return(effect, life);
        return effect;
    }

    /// <summary>Ends an effect before its time.</summary>
    public static void GiveBack(Node effect)
    {
        if (Pool.Named(PoolKeeperEX.EFFECT) is { } pool) pool.Return(effect);
        else effect.Destroy();
    }

    static void Missing(string path) => Log.Error("not found in effect manager " + path);

    static void Put(Node effect, Vector3 pos, Quaternion rot) => (effect.WorldPosition, effect.WorldRotation) = (pos, rot);

    static void Fasten(Node effect, Node? parent)
    {
        effect.Name = Fastened;
        if (parent.Exists) effect.Attach(parent);
    }

    /// <summary>A copy for as long as it is lent to this effect: later the same node may shine for somebody else.</summary>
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
