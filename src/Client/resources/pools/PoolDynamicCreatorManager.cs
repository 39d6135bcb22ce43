namespace Qinglan;

/// <summary>Fills the pools of the world. This component belongs to the node that holds them.</summary>
sealed class PoolDynamicCreatorManager : Component
{
    const string Common = "Common", BloodNumber = "UI/Prefab/Effect/FloatMsg/float_blood_num";
    static readonly string[] effects = ["Effect/Prefab/Common/effect_xiulian_01", "Effect/Prefab/Common/effect_xiulian_02"];

    /// <summary>Called at each loading screen: creates the node that holds the pools, unless it is still there.</summary>
    public static void MakeHost()
    {
        var main = MainLogic.sMainLogic!;
        if (main.poolObj.Exists) return;
        main.poolObj = new Node("PoolHost") { Persistent = true };
        main.poolObj.Add<PoolDynamicCreatorManager>();
    }

    public override void Start() => CreateNumPool();

    /// <summary>Creates the pool of the damage numbers that fly off a character who is hit.</summary>
    public void CreateNumPool()
    {
        var pool = new Pool(Common, new Node(Common, Node));
        BundleMemManager.Instance.loadTemplate(BloodNumber, template =>
        {
            if (template is not null) CreateBloodPool(pool, template);
        });
    }

    /// <summary>Fills the group of effects, and then tells the player's character, which waits for it and must already exist.</summary>
    public IEnumerator LoadPool()
    {
        CreateEffectPool();
        LoadingProgress.addProgressPercent(33);
        yield return null;
        var ready = PoolKeeperEX.onLoadOver;
        PoolKeeperEX.onLoadOver = null;
        ready?.Invoke();
    }

    /// <summary>Creates the group of the effects that shine around characters.</summary>
    public void CreateEffectPool()
    {
        var group = PoolKeeperEX.PushData(PoolKeeperEX.EFFECT);
        group.Attach(Node);
        // The effects of fights have a pool of their own on the same node, which lends them for a limited time.
        if (Pool.Named(PoolKeeperEX.EFFECT) is null) _ = new Pool(PoolKeeperEX.EFFECT, group);
        foreach (string path in effects) LoadTemplateAsy(path, group);
    }

    /// <summary>Adds a first copy of an effect to its group as soon as it is loaded.</summary>
    public static void LoadTemplateAsy(string effectName, Node roleEffects) =>
        BundleMemManager.Instance.loadTemplate(effectName, template =>
        {
            if (template is not null && roleEffects.Exists)
                PoolKeeperEX.PushObject(roleEffects, BundleMemManager.Instance.instantiateObj(template, bDestroy: false));
        });

    public override void OnDestroy() => PoolKeeperEX.Destroy();

    /// <summary>Registers the model of a pet or a clone with its pool.</summary>
    /// <param name="cullAbove">How many unused models stay in the pool.</param>
    public static void CreatePetPrefebPool(Pool pool, Template template, int cullAbove) =>
        pool.Register(template.Name, template, new(Preload: 1, Limit: 30, Keep: cullAbove));

    public static void CreateBloodPool(Pool pool, Template template) =>
        pool.Register(template.Name, template, new(Limit: 50, ReuseOldest: true, Keep: 0, CullCount: 2));

    public static void CreateMonsterSpwanPool(Pool pool, string name, Template template, int cullAbove, int cullDelay, int destroyDelay) =>
        pool.Register(name, template, new(Preload: 1, Limit: 100, Keep: cullAbove, CullEvery: cullDelay, Spared: destroyDelay, Forgotten: destroyDelay));
}
