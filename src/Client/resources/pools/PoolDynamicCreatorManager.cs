namespace Qinglan;

/// <summary>Stands on the node that holds the pools of the world, and fills them.</summary>
sealed partial class PoolDynamicCreatorManager : Component
{
    const string Common = "Common", BloodNumber = "UI/Prefab/Effect/FloatMsg/float_blood_num";
    static readonly string[] effects = ["Effect/Prefab/Common/effect_xiulian_01", "Effect/Prefab/Common/effect_xiulian_02"];

    /// <summary>The pool's host; made on the first way into the world.</summary>
    public static void MakeHost()
    {
        var main = MainLogic.sMainLogic!;
        if (main.poolObj.Exists) return;
        main.poolObj = new Node("PoolHost") { Persistent = true };
        main.poolObj.Add<PoolDynamicCreatorManager>();
    }

    public override void Start() => CreateNumPool();

    /// <summary>The numbers that fly off whoever is hit.</summary>
    public void CreateNumPool()
    {
        var pool = new Pool(Common, new Node(Common, Node));
        BundleMemManager.Instance.loadTemplate(BloodNumber, template =>
        {
            if (template is not null) CreateBloodPool(pool, template);
        });
    }

    /// <summary>What shines around characters. The player must be in the world already, since he waits for it.</summary>
    public IEnumerator LoadPool()
    {
        var pool = new Pool(PoolKeeperEX.EFFECT, new Node(PoolKeeperEX.EFFECT, Node));
        foreach (string path in effects)
            BundleMemManager.Instance.loadTemplate(path, template =>
            {
                if (template is not null) pool.Register(ToolFunc.TrimPath(path), template, new(Preload: 1));
            });
        yield return null;
        var ready = PoolKeeperEX.onLoadOver;
        PoolKeeperEX.onLoadOver = null;
        ready?.Invoke();
    }

    /// <summary>For pets and clones.</summary>
    /// <param name="cullAbove">So many stay while nobody has them out.</param>
    public static void CreatePetPrefebPool(Pool pool, Template template, int cullAbove) =>
        pool.Register(template.Name, template, new(Preload: 1, Limit: 30, Keep: cullAbove));

    public static void CreateBloodPool(Pool pool, Template template) =>
        pool.Register(template.Name, template, new(Limit: 50, ReuseOldest: true, Keep: 0, CullCount: 2));

    public static void CreateMonsterSpwanPool(Pool pool, string name, Template template, int cullAbove, int cullDelay) =>
        pool.Register(name, template, new(Preload: 1, Limit: 100, Keep: cullAbove, CullEvery: cullDelay));
}
