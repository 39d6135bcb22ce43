namespace Qinglan;

// Pools of small things that come and go all the time: name boards, marks on the way, effects of the map.
partial class MainLogic
{
    const string Names = "ui_names", Way = "xun_lu", MapEffects = "map_effect", Board = "head_board";
    const int ManyWindows = 1000, Windows = 300, Effects = 40;

    /// <summary>The boards over heads, by whom they belong to. Null while there are no windows.</summary>
    public static Pool? CreatePoolName()
    {
        if (Pool.Named(Names) is { } made) return made;
        if (UIManager.Instance.getRootTrans()?.FindOrNull("Camera") is not { } parent) return null;
        var pool = new Pool(Names, new Node(Names, parent));
        pool.Group.Add<NameSpacing>();
        // Cards and passing hints lie above the names.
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

    /// <summary>The marks on the way that the player walks.</summary>
    public Pool CreatPoolXunLu()
    {
        if (Pool.Named(Way) is { } made) return made;
        var pool = new Pool(Way, new Node(Way, poolObj));
        if (poolObj is null) pool.Group.Persistent = true;
        if (BundleMemManager.Instance.getTemplateByName(Global.xunlustring) is { } mark) CreateTemplateUIPool(pool, Way, mark);
        return pool;
    }

    public static Pool CreatPoolMapEffect() => Pool.Named(MapEffects) ?? new Pool(MapEffects);

    /// <summary>At festivals the maps are crowded.</summary>
    public static void CreateTemplateUIPool(Pool pool, string name, Template template) =>
        pool.Register(name, template, Rules(FastOpenManager.Instance.IsLogin_JieRiHuoDong ? ManyWindows : Windows));

    /// <summary>For scripts, like the next one: what the pool holds is named after its template.</summary>
    public static void CreateTemplateUIPool(Pool pool, Template template) => CreateTemplateUIPool(pool, template.Name, template);

    public static void CreateTemplateMapEffectPool(Pool pool, Template template) => pool.Register(template.Name, template, Rules(Effects));

    /// <summary>After a change of map the models of old pets and clones are not needed.</summary>
    public static void DestroyPoolPetAndFs()
    {
        Pool.Named("PetPrefabs")?.DestroyIdle();
        Pool.Named("FenShenPrefabs")?.DestroyIdle();
    }

    /// <summary>Once in a run: what fills the pools goes on working beside the game.</summary>
    void FillPools()
    {
        if (pPoolDynamicCreatorManager.Exists || !poolObj.Exists) return;
        pPoolDynamicCreatorManager = poolObj.GetOrNull<PoolDynamicCreatorManager>();
        if (pPoolDynamicCreatorManager is not null) Run(pPoolDynamicCreatorManager.LoadPool());
    }

    static PoolRules Rules(int limit) => new(Preload: 1, Limit: limit, ReuseOldest: true);
}
