using static Qinglan.Appear.BATTLE_STATE;
using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>For scripts: kinds of missiles whose places a script can report.</summary>
enum NetSyncObj { NSO_NONE, NSO_ARCHER_OBJ, NSO_MAG_OBJ, NSO_MEIDUSHA_OBJ, NSO_END }

/// <summary>Revives players on all maps, and shows how a team dungeon has ended. Most of the rest serves only battles that scripts make: there one
/// client, the host, leads the monsters and decides what blows do to them, and the server passes the hurts on.</summary>
sealed class BattleMultiPlay : InstanceBattle
{
    const byte FromHost = 1;

    readonly Dictionary<NetSyncObj, Queue<Vector3>> m_kMissilePos = [];

    public uint m_un32TeamID;
    /// <summary>For scripts: a level with a treasure box, which opens after a victory.</summary>
    public Node? m_kBattleTemplate;

    public static BattleMultiPlay GetInstance() => One<BattleMultiPlay>.Instance;

    static bool Hosts => CharacterPlayer.character_property.getHostComputer();

    public override void ResetData()
    {
        base.ResetData();
        m_kBattleTemplate = null;
    }

    public void SpawnMultiMonsterByInfo()
    {
        if (EnterLevel() is not { } appear) return;
        Spawn(appear, new(appear.m_fDirX, appear.m_fDirY, appear.m_fDirZ), null);
        MarkSpawned();
    }

    public bool CollisionJudegeValid(Character src, Character target) => !Global.InMapType(MapCate.Dungeon) || CountsHere(src, target, Hosts);

    // ---- hurts

    /// <summary>The host decides on the damage that the other clients report, and they apply what it has decided.</summary>
    public void OnObjectHurt(GSNotifyObjectHurm message)
    {
        bool decided = message.m_bHost == FromHost;
        if (decided && !Hosts) RealDamageProcess(message);
        else if (!decided && Hosts) Decide(message);
    }

    static void Decide(GSNotifyObjectHurm report)
    {
        if (MonsterManager.Instance.GetMonster((int)report.m_un32ObjID) is not { } monster || CharacterAI.IsInState(monster, CS_DIE)) return;
        var record = monster.monster_property;
        record.setHP(record.getHP() - report.m_n32HPValue);
        if (record.getHP() == 0) monster.monster_ai.SendStateMessage(CS_DIE);
        else
        {
            if (IsTender(monster)) SendHit(monster);
            ShowNumber(monster, report.m_n32HPValue, (DAMAGE_TYPE)report.m_n32Effect switch
            {
                DAMAGE_TYPE.DT_WITH_STAND => eHurtType.withstandHurt,
                DAMAGE_TYPE.DT_BLAST_DAMAGE => eHurtType.doubleHurt,
                _ => eHurtType.normalHurt,
            }, false);
        }
        MessageManager.Instance.sendObjectHurt(report.m_u8Type, report.m_u32AttackID, true, report.m_un32ObjID,
            report.m_n32HPValue, record.getHP(), report.m_n32Effect);
    }

    public bool NonHostMonsterAppearChangeRole(Character owner, Appear.BATTLE_STATE next) =>
        owner is not CharacterMonster || !CutsCast(owner, next);
    public bool NonHostOtherPlayersAppearChangeRole(Character owner, Appear.BATTLE_STATE next) =>
        owner is not CharacterPlayerOther || !CutsCast(owner, next);

    static bool CutsCast(Character owner, Appear.BATTLE_STATE next) => next == BS_BE_HIT && owner.GetState() == BS_SKILL;

    protected override void Fall(Character target)
    {
        if (target is CharacterPlayer or CharacterPlayerOther) target.GetAI()?.SendStateMessage(CS_DIE);
        else if (target is CharacterMonster and not CharacterMonsterNetElse) target.m_bIsNetDead = true;
    }

    protected override void Flinch(Character target)
    {
        if (target is CharacterPlayer) SendHit(target);
        else if (target is CharacterPlayerOther ? NonHostOtherPlayersAppearChangeRole(target, BS_BE_HIT)
            : IsTender(target) && NonHostMonsterAppearChangeRole(target, BS_BE_HIT))
        {
            target.ChangeAppear(target.m_kHitAppear, true);
            ShowSparks(target);
        }
    }

    protected override void Parry(Character target)
    {
        if (target is CharacterPlayer) SendHit(target);
        else if (NonHostMonsterAppearChangeRole(target, BS_BE_HIT)) target.ChangeAppear(target.m_kHitAppear, true);
    }

    // ---- ends

    /// <summary>Revives a player, on every kind of map. The health of this client's own player arrives in a separate message.</summary>
    /// <param name="reliveVec">The player's place on the map.</param>
    public void OnPlayerRelive(uint playerID, Vector3 reliveVec, Vector3 reliveDir)
    {
        if (PlayerManager.Instance.getPlayerOtherAndMe((int)playerID) is not { } player || player.GetProperty() is not { } record) return;
        if (player is not CharacterPlayer) record.setHP(record.getHPMax());
        if (reliveVec != default)
        {
            player.mirroPos = reliveVec;
            player.setPosition(Global.Convert3DCamera(reliveVec, 0));
        }
        if (player is CharacterPlayer) SyncManager.GetInstance().ChangeScene(false);
        player.setFaceDir(reliveDir);
        player.OnRevive();
        if (player is not CharacterPlayer) return;
        DeathManager.CloseWindows();
        TeamManager.Instance.WalkToLeader();
    }

    public void OnMultiResult(GSNotifyMultiResult message)
    {
        StopClocks();
        switch (message.m_n8Result)
        {
            case GSNotifyMultiResult.LeaderGone: DungeonManager.Instance.ShowMainPlayerDrop(); break;
            case GSNotifyMultiResult.Lost: DungeonManager.Instance.ShowFail(); break;
            case GSNotifyMultiResult.Won:
                DungeonManager.CloseAllView();
                if (Global.InMapType(MapCate.Dungeon) && !Hosts && m_kBattleTemplate.Exists)
                    m_kBattleTemplate.All<Box>().FirstOrDefault()?.openBox();
                break;
        }
    }

    /// <summary>Ends the countdowns. At their end they would take the player home, and close the windows with the result.</summary>
    static void StopClocks()
    {
        FightManager.Instance.Clear();
        Gate.Send(MsgConstant.MSG_MAIN_FB_LEFTTIME);
    }

    // ---- missiles

    public void AddNetSyncPos(NetSyncObj type, float x, float y, float z)
    {
        if (type is <= NetSyncObj.NSO_NONE or >= NetSyncObj.NSO_END) return;
        if (!m_kMissilePos.TryGetValue(type, out var places)) m_kMissilePos[type] = places = [];
        places.Enqueue(new(x, y, z));
    }

    /// <summary>Takes the oldest place that a script has reported for this kind of missile; zero if there is none.</summary>
    public Vector3 UseNetSyncPos(NetSyncObj type) =>
        m_kMissilePos.TryGetValue(type, out var places) && places.TryDequeue(out var oldest) ? oldest : default;
}

/// <summary>How a battle for several has ended.</summary>
[ServerMessage(eG2CType.GSNotifyMultiResult)]
sealed class GSNotifyMultiResult : ServerMessage
{
    public const byte Won = 0, Lost = 1, LeaderGone = 2;

    public byte m_n8Result;

    protected override void Read(ref FrameReader r) => m_n8Result = r.U8();
    protected override void Apply() => BattleMultiPlay.GetInstance().OnMultiResult(this);
}

/// <summary>A battle on maps of the kind PanShen, which is controlled by scripts.</summary>
sealed class BattlePanShen
{
    public static BattlePanShen Instance => One<BattlePanShen>.Instance;

    /// <summary>Opens the passage to the next place.</summary>
    public void showTransfer() => Scenes.Search("transfer", inactive: true)?.Active = true;
}
