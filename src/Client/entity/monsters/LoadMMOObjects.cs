namespace Qinglan;

/// <summary>Shows the monsters of the shared world one after the other, as soon as the map can show them.</summary>
sealed partial class LoadMMOObjects
{
    /// <summary>Seconds between two monsters. Every frame counts as one fixed step, so that a slow frame shows no more monsters than a fast
    /// one.</summary>
    const float BetweenMonsters = 0.04f, FixedStep = 0.02f;
    const string Root = "NewMMOObjs";
    /// <summary>The rank of the bosses of the whole world, who stand in a ring of light.</summary>
    const int WorldBoss = 6;

    readonly List<GSNotifyObjectAppear> messages = [];
    Node? newMMOObjs;
    float tempTime;

    public static LoadMMOObjects Instance => One<LoadMMOObjects>.Instance;

    /// <summary>Whether the map can show monsters.</summary>
    public bool m_isLoadedSceneMonster
    {
        get;
        set
        {
            field = value;
            if (value) Init();
        }
    }

    public IReadOnlyList<GSNotifyObjectAppear> Messages => messages;

    /// <summary>Called when the server sends the player to a map, even to the one where he is. Nobody appears until that map is there, and those who
    /// still had to appear before are dropped.</summary>
    public void HoldBack()
    {
        m_isLoadedSceneMonster = m_isLoadedSceneCollect = false;
        ClearMessages();
        MonsterManager.Instance.ForgetTold();
        PlayerManager.Instance.m_kListLoginPlayerOther.Clear();
    }

    /// <summary>Creates the node that contains the monsters. Its component shows them one by one.</summary>
    public void Init()
    {
        if (newMMOObjs.Exists) return;
        newMMOObjs = Scenes.Search(Root) ?? new Node(Root);
        newMMOObjs.GetOrAdd<BattleMMOManager>();
    }

    public void AddObj(GSNotifyObjectAppear appear)
    {
        MonsterManager.Instance.AddMonster(appear.m_un32ObjID, appear.m_un32TempID);
        removemessage(appear.m_un32ObjID);
        messages.Add(appear);
    }

    public void removemessage(uint id)
    {
        for (int i = messages.Count - 1; i >= 0; i--)
            if (messages[i].m_un32ObjID == id) messages.RemoveAt(i);
    }

    public void ClearMonsterMessage() => messages.Clear();

    public void ClearMessages()
    {
        ClearMonsterMessage();
        collectMessages.Clear();
    }

    /// <summary>Notes the new place of a monster that still waits to appear.</summary>
    public void Move(GSMonsterMove step)
    {
        foreach (var message in messages)
            if (message.m_un32ObjID == step.m_un32ObjID) (message.m_fPosX, message.m_fPosZ) = (step.m_MovePos.nIndexZ, step.m_MovePos.nIndexX);
    }

    /// <summary>Notes the health of a monster that still waits to appear. If the monster dies meanwhile, it never appears.</summary>
    public void NoteHealth(uint id, int health)
    {
        if (health < 1) removemessage(id);
        else if (messages.Find(message => message.m_un32ObjID == id) is { } waiting) waiting.m_curHP = health;
    }

    /// <summary>Shows the next monster when it is due. Called in each frame.</summary>
    public void UpdateMonster()
    {
        if (!m_isLoadedSceneMonster || messages.Count == 0) return;
        if (tempTime > 0) tempTime -= FixedStep;
        // A monster that returns under its old number waits until its corpse has disappeared. The next boss of a kind also waits until the body of
        // the last one has gone.
        else if (messages.Find(static message => !message.WaitCallBack && Known(message) is not { m_bIsNetDead: true }
            && !MonsterManager.Instance.LordLies(message.m_un32TempID)) is { } next)
        {
            tempTime = BetweenMonsters;
            if (Known(next) is null) SpawnNetMonster(next);
            else messages.Remove(next);
        }
    }

    static CharacterMonster? Known(GSNotifyObjectAppear message) => MonsterManager.Instance.GetMonster((int)message.m_un32ObjID);

    public void SpawnNetMonster(GSNotifyObjectAppear message)
    {
        var me = CharacterPlayer.character_property;
        (message.ServerMapId, message.ServerSceneId, message.WaitCallBack) = (me.getServerMapID(), me.getServerSceneID(), true);
        MonsterManager.Instance.spawnMonsterNetElse(message, PathGrid.Center(message.m_fPosZ, message.m_fPosX), model => Arrive(message, model));
    }

    public bool IsSameMonster(uint id) => MonsterManager.Instance.isMonsterExist(id);
    public void RegsiterEvent() => EDispatcher.GetInstance().LoadMMOMonster += Init;
    public void RemoveEvent() => EDispatcher.GetInstance().LoadMMOMonster -= Init;

    /// <summary>Called when the monster's model has loaded. The monster may have walked on meanwhile, or the player may have left the map.</summary>
    void Arrive(GSNotifyObjectAppear message, Node model)
    {
        var me = CharacterPlayer.character_property;
        bool expected = messages.Remove(message);
        if (!expected || (message.ServerMapId, message.ServerSceneId) != (me.getServerMapID(), me.getServerSceneID()))
        {
            MonsterManager.Instance.destroyMonster((int)message.m_un32ObjID, 0);
            return;
        }
        Init();
        model.Parent = newMMOObjs;
        var monster = model.Get<CharacterMonsterNetElse>();
        monster.mirroPos = PathGrid.Center(message.m_fPosZ, message.m_fPosX);
        if ((int)monster.monster_property.type == WorldBoss) Global.AddEffect(model, Global.quanEfPa);
    }
}
