using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>Applies what the server reports of fights on all maps but the arena: health, flinching, death, and who fights whom. The other files of
/// this class hold what a single blow does and shows.</summary>
sealed partial class BattleMMOMain
{
    /// <summary>Damage that was reported while the map was loading.</summary>
    readonly List<GSNotifyObjectHurm> hurms = [];

    public static BattleMMOMain GetInstance() => One<BattleMMOMain>.Instance;

    static CharacterPlayer? Me => CharacterPlayer.sPlayerMe;
    static uint MyId => (uint)CharacterPlayer.character_property.GetInstanceID();

    public bool CollisionJudegeValid(Character src, Character target) => BattleWorldBoss.GetInstance().CollisionJudegeValid(src, target);
    public float CalculateDistFromeBoss(Character? player, Character? boss) => BattleWorldBoss.CalculateDistFromeBoss(player, boss);

    // ---- skills of players, clones and monsters

    /// <summary>Applies a skill's hits. Targets that have left, or that were never in sight, are skipped.</summary>
    public void SkillDamageProcess(GSSkillDamageRes message)
    {
        if (Bearers.Find(ObjectId.Of(message.m_un64ObjectID)) is not { } attacker)
        {
            HurtByStranger(message);
            return;
        }
        if (attacker is CharacterMonster && Aims(message.u32SkillID)) attacker.TurnToCell(message.u16PosX, message.u16PosZ);
        if (attacker is CharacterPlayer)
        {
            EnterFight();
            if (message.effectRoleList.Find(static one => one.u8ObjectType != (byte)ObjectKind.Monster) is { } first)
                LockForCompanions(Find(first));
        }
        foreach (var one in message.effectRoleList)
        {
            if (Find(one) is { } target)
            {
                bool own = IsMyCompanion(target);
                StopCollecting(target);
                Strike(attacker, target, one, message.u32SkillID, own, message.u32RoleID);
                TakeSides(attacker, target, own);
            }
            else TellWaiting(one);
            TellOfTree(one);
        }
    }

    static bool Aims(uint skill) =>
        skill != 0 && ConfigDataManager.GetInstance().getSkillConfig().getSkillData((int)skill).type != eSkillType.eSkillType_RangeSelf;

    /// <summary>Applies a hit on the player whose attacker is out of sight.</summary>
    static void HurtByStranger(GSSkillDamageRes message)
    {
        if (Me is not { } me) return;
        foreach (var one in message.effectRoleList)
        {
            // The player's clone has the same number as the player, so the found characters are compared.
            if (Find(one) != me) continue;
            EnterFight();
            me.GetProperty().setHP(one.n32Data1);
            if (one.n32Data1 <= 0) me.player_ai.SendStateMessage(CS_DIE);
        }
    }

    /// <summary>Lets the player's companions fight whomever he strikes, and everybody who strikes him or them.</summary>
    static void TakeSides(Character attacker, Character target, bool own)
    {
        if (target is CharacterPlayer)
        {
            EnterFight();
            LockForCompanions(attacker);
        }
        else if (own)
        {
            EnterFight();
            Lock(target, attacker, onlyIfIdle: target is not CharacterFenShen || attacker is not CharacterMonster);
        }
        else if (attacker is CharacterPlayer me && target switch
        {
            CharacterPetNew => me.m_kPet.Exists,
            CharacterFenShen => me.m_kFenShen.Exists,
            _ => target is CharacterMonster,
        }) LockForCompanions(target);
    }

    // ---- skills of pets

    public void SkillPetDamageProcess(GSNotifyPetHurm message)
    {
        if (PlayerManager.Instance.getPlayerOtherPet(message.m_un64PetID) is not { } pet) return;
        bool mine = pet == Me?.m_kPet;
        if (!mine && pet is CharacterPetNewNet foreign)
            MessageManager.ShowPetSkill(foreign, (int)message.u32SkillID, message.u16TarPosX, message.u16TarPosZ);
        foreach (var one in message.effectRoleList)
        {
            if (one.n32Data1 > 0) TellOfTree(one);
            if (Find(one) is not { } target || target is CharacterFenShen)
            {
                TellWaiting(one);
                continue;
            }
            if (target == Me?.m_kPet)
            {
                Lock(target, pet, onlyIfIdle: true);
                mine = true;
            }
            Strike(pet, target, one, message.u32SkillID, mine, (uint)message.m_un64PetID);
            if (target is not CharacterPlayer) continue;
            EnterFight();
            LockForCompanions(pet, onlyIfIdle: true);
        }
    }

    // ---- single hurts

    public void RealDamageProcess(GSNotifyObjectHurm message)
    {
        if (Global.m_bInGame) calculateDamageProcess(message);
        else hurms.Add(message);
    }

    /// <summary>Called when the player stands on the new map: applies the damage that was reported during the loading.</summary>
    public void recalculateHurm()
    {
        foreach (var message in hurms) calculateDamageProcess(message);
        hurms.Clear();
    }

    void calculateDamageProcess(GSNotifyObjectHurm message)
    {
        if (PlayerManager.Instance.getPlayerOtherAndMe((int)message.m_un32ObjID) is not { } hurt) return;
        var monster = MonsterManager.Instance.GetMonster((int)message.m_u32AttackID);
        monster?.setFaceDir(hurt.Position - monster.Position);
        var es = new EffectRoleStruct();
        es.Add((DAMAGE_TYPE)message.m_n32Effect);
        DamageProcessByType(monster, hurt, message.m_n32HPValue, message.m_n32HP, 0, false, 0, 0, es);
        if (hurt is CharacterPlayer && message.m_u8Type == (byte)ObjectKind.Player)
            hurt.AttackTarget = PlayerManager.Instance.getPlayerOther((int)message.m_u32AttackID);
    }

    // ---- shared by all hits

    static Character? Find(EffectRoleStruct one) => Bearers.Find(ObjectId.Of(one.u64RoleID));
    static bool IsMyCompanion(Character one) => one == Me?.m_kPet || one == Me?.m_kFenShen;

    void Strike(Character attacker, Character target, EffectRoleStruct one, uint skill, bool isMyPet, uint attackId)
    {
        TellWaiting(one);
        DamageProcessByType(attacker, target, one.n32Data2, one.n32Data1, skill, isMyPet, attackId, (uint)one.u64RoleID, one);
        attacker.AttackTarget = target;
    }

    static void TellWaiting(EffectRoleStruct one)
    {
        if (one.u8ObjectType == (byte)ObjectKind.Monster) LoadMMOObjects.Instance.NoteHealth(one.u32RoleID, one.n32Data1);
    }

    static void TellOfTree(EffectRoleStruct one) => BattltprotectLifeTree.Instance.NoteHealth(one.u32RoleID, one.n32Data1);

    static void EnterFight() => Me?.FightPropert?.m_bEnterFight = true;

    static void LockForCompanions(Character? enemy, bool onlyIfIdle = false)
    {
        // When the player heals himself, he is the source of the hit, but no enemy.
        if (enemy is null or CharacterPlayer || IsMyCompanion(enemy)) return;
        Lock(Me?.m_kPet, enemy, onlyIfIdle);
        Lock(Me?.m_kFenShen, enemy, onlyIfIdle);
    }

    static void Lock(Character? companion, Character enemy, bool onlyIfIdle)
    {
        if (companion.Exists && companion != enemy && companion.FightPropert is { } fight && !(onlyIfIdle && fight.m_kLockedEnemy.Exists))
            fight.m_kLockedEnemy = enemy;
    }

    static void StopCollecting(Character target)
    {
        if (!Global.InMapType(MapCate.GuildWar) || !CharacterAI.IsInState(target, CS_COLLECT)) return;
        target.GetAI()!.SendStateMessage(CS_IDLE);
        if (target is CharacterPlayer) ViewHelper.DisplayMessageLanguage("eCollect_YourNotCollectSuccess");
    }
}
