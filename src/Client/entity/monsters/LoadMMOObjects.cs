namespace Qinglan;

/// <summary>Brings the monsters of the shared world into the map, one after the other, as soon as the map can show them.</summary>
sealed partial class LoadMMOObjects
{
    /// <summary>Seconds, of which every frame counts as one fixed step: a slow frame brings no more monsters than a fast one.</summary>
    const float BetweenMonsters = 0.04f, FixedStep = 0.02f;
    const string Root = "NewMMOObjs";
    /// <summary>Lords of the whole world stand in a ring of light.</summary>
    const int WorldBoss = 6;

    readonly List<GSNotifyObjectAppear> messages = [];
    Node? newMMOObjs;
    float tempTime;

    public static LoadMMOObjects Instance => One<LoadMMOObjects>.Instance;

    /// <summary>Whether the map can show them.</summary>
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

    /// <summary>Nobody appears until the new map is there, and whoever was to appear in the old one never does.</summary>
    public void HoldBack()
    {
        m_isLoadedSceneMonster = m_isLoadedSceneCollect = false;
        ClearMessages();
        MonsterManager.Instance.ForgetTold();
        PlayerManager.Instance.m_kListLoginPlayerOther.Clear();
    }

    /// <summary>Makes the place below which the monsters stand, and which brings them.</summary>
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

    /// <summary>Whoever waits has walked on.</summary>
    public void Move(GSMonsterMove step)
    {
        foreach (var message in messages)
            if (message.m_un32ObjID == step.m_un32ObjID) (message.m_fPosX, message.m_fPosZ) = (step.m_MovePos.nIndexZ, step.m_MovePos.nIndexX);
    }

    /// <summary>Whoever waits has been struck or healed. One that dies meanwhile never appears.</summary>
    public void NoteHealth(uint id, int health)
    {
        if (health < 1) removemessage(id);
        else if (messages.Find(message => message.m_un32ObjID == id) is { } waiting) waiting.m_curHP = health;
    }

    /// <summary>One step of a frame.</summary>
    public void UpdateMonster()
    {
        if (!m_isLoadedSceneMonster || messages.Count == 0) return;
        if (tempTime > 0) tempTime -= FixedStep;
        // One that comes back under its old number waits until its corpse has gone, and so does the next lord of his kind.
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

    /// <summary>It has walked on while its model was loading, or the player has left the map.</summary>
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
