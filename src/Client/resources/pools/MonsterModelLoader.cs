namespace Qinglan;

/// <summary>Gets the model of a monster that has appeared: at once if the pool knows this kind of model, else as soon as it is loaded. If the monster
/// has disappeared meanwhile, the model is not shown.</summary>
sealed class MonsterModelLoader : ModelLoader
{
    const string Monsters = "Monsters", Bodies = "Models/Prefab/Role/zhujue/body/";
    /// <summary>How many free models of each kind stay in the pool; the seconds between two removals of further ones; and the seconds after the last
    /// use of a kind in which none is removed. If no model of the kind is in use after that, all are removed.</summary>
    const int Kept = 3, CullDelay = 15, DestroyDelay = 60;

    readonly GSNotifyObjectAppear _objectAppear;
    readonly Action<Node> show;

    MonsterModelLoader(GSNotifyObjectAppear appear, Action<Node> show) => (_objectAppear, this.show) = (appear, show);

    public override uint GetValue() => _objectAppear.m_un32ObjID;

    public static Pool MonsterPool => Pool.Named(Monsters) ?? MakePool();

    /// <param name="show">Called with the model, if the monster is still there.</param>
    public static void Create(GSNotifyObjectAppear appear, Action<Node> show)
    {
        if (ConfigDataManager.GetInstance().getMonsterConfig().getMonsterData((int)appear.m_un32TempID) is not { } monster)
        {
            Loger.LogError(appear.m_un32TempID + " is not exist!");
            return;
        }
        new MonsterModelLoader(appear, show).load(RoleBody(appear) ?? monster.name);
    }

    /// <summary>Returns a model to the pool, at once or after some seconds.</summary>
    public static void Destroy(Node? model, float deltaTime = 0)
    {
        if (model.Exists) MonsterPool.Return(model, deltaTime);
    }

    public override void load(string modelPath)
    {
        if (MonsterPool.Has(modelPath))
        {
            Finish(modelPath);
            return;
        }
        ModelLoaderManager.Instance.SaveMML(this);
        base.load(modelPath);
    }

    protected override void loadComplete(Template? template)
    {
        ModelLoaderManager.Instance.DestroyMML(this);
        if (template is null) return;
        if (!MonsterPool.Has(ModelPath)) PoolDynamicCreatorManager.CreateMonsterSpwanPool(MonsterPool, ModelPath, template, Kept, CullDelay, DestroyDelay);
        Finish(ModelPath);
    }

    void Finish(string modelPath)
    {
        if (MonsterPool.Take(modelPath) is not { } model) return;
        var monsters = MonsterManager.Instance;
        if (!monsters.isMonsterExist(GetValue()) && monsters.BExistMonster(GetValue(), _objectAppear.m_un32TempID)) show(model);
        else Destroy(model);
    }

    /// <summary>The path of a player's model for monsters that look like players; null for all others.</summary>
    static string? RoleBody(GSNotifyObjectAppear appear)
    {
        if (!appear.isRoleMonster) return null;
        string sex = appear.m_u8Gender == Constant.SEX_MALE ? "man" : "woman";
        return (CHARACTER_CAREER)appear.m_u8Career switch
        {
            CHARACTER_CAREER.CC_WUXUAN => $"{Bodies}wuxuan/wuxuan_{sex}_1",
            CHARACTER_CAREER.CC_JIANXIAN => $"{Bodies}xianshu/xianshu_{sex}_1",
            CHARACTER_CAREER.CC_MOMEI => $"{Bodies}momei/momei_{sex}_1",
            _ => null,
        };
    }

    static Pool MakePool()
    {
        var host = MainLogic.sMainLogic?.poolObj;
        var group = new Node(Monsters, host.Exists ? host : null);
        if (!host.Exists) group.Persistent = true;
        return new(Monsters, group);
    }
}
