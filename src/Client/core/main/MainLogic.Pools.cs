namespace Qinglan;

// Pools of small things that come and go all the time: name boards, marks on the way and, for scripts, effects of the map.
partial class MainLogic
{
    const string Names = "ui_names", Way = "xun_lu", MapEffects = "map_effect", Board = "head_board";
    const int ManyWindows = 1000, Windows = 300, Effects = 40;

    /// <summary>The pool of name boards over heads, with a group for each kind of owner. Null while no windows exist.</summary>
    public static Pool? CreatePoolName()
    {
        if (Pool.Named(Names) is { } made) return made;
        if (UIManager.Instance.getRootTrans()?.FindOrNull("Camera") is not { } parent) return null;
        var pool = new Pool(Names, new Node(Names, parent));
        pool.Group.Add<NameSpacing>();
        // Cards and passing hints are drawn above the names.
        pool.Group.Add<Panel>().Depth = -2;
        if (BundleMemManager.Instance.getTemplateByName("UI/Prefab/HeadBoard/" + Board) is { } board) CreateTemplateUIPool(pool, Board, board);
        var settings = SettingManager.Instance;
        settings.PlayerNames = Group("RolesAndPets", settings._Player_Name_Show);
        settings.MonsterNames = Group("Monsters", settings._Monster_Name_Show);
        Group("DropItems");
        settings.NPCNames = Group("npcNames", settings._Npc_Name_Show);
        settings.TransportNames = Group("transportNames");
        Group("Rubbishs");
        Group("clolloctNames");
        return pool;

        Node Group(string name, bool shown = true) => new(name, pool.Group) { Active = shown };
    }

    public static void displayUINames(bool show)
    {
        if (Pool.Named(Names) is { } pool) pool.Group.Active = show;
    }

    /// <summary>The pool of marks that show the player's way.</summary>
    public Pool CreatPoolXunLu()
    {
        if (Pool.Named(Way) is { } made) return made;
        var pool = new Pool(Way, new Node(Way, poolObj));
        if (poolObj is null) pool.Group.Persistent = true;
        if (BundleMemManager.Instance.getTemplateByName(Global.xunlustring) is { } mark) CreateTemplateUIPool(pool, Way, mark);
        return pool;
    }

    public static Pool CreatPoolMapEffect() => Pool.Named(MapEffects) ?? new Pool(MapEffects);

    /// <summary>Registers a template with a pool. During festivals the pool may make more copies, as the maps are crowded.</summary>
    public static void CreateTemplateUIPool(Pool pool, string name, Template template) =>
        pool.Register(name, template, Rules(FastOpenManager.Instance.IsLogin_JieRiHuoDong ? ManyWindows : Windows));

    /// <summary>For scripts, like the next method: registers a template with a pool under the template's own name.</summary>
    public static void CreateTemplateUIPool(Pool pool, Template template) => CreateTemplateUIPool(pool, template.Name, template);

    public static void CreateTemplateMapEffectPool(Pool pool, Template template) => pool.Register(template.Name, template, Rules(Effects));

    /// <summary>Destroys the idle models of pets and clones, which are not needed after a change of map.</summary>
    public static void DestroyPoolPetAndFs()
    {
        Pool.Named("PetPrefabs")?.DestroyIdle();
        Pool.Named("FenShenPrefabs")?.DestroyIdle();
    }

    /// <summary>Starts to fill the pools, once after each login. The work goes on while the player plays.</summary>
    void FillPools()
    {
        if (pPoolDynamicCreatorManager.Exists || !poolObj.Exists) return;
        pPoolDynamicCreatorManager = poolObj.GetOrNull<PoolDynamicCreatorManager>();
        if (pPoolDynamicCreatorManager is not null) Run(pPoolDynamicCreatorManager.LoadPool());
    }

    static PoolRules Rules(int limit) => new(Preload: 1, Limit: limit, ReuseOldest: true);
}
