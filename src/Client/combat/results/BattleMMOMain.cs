using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>Applies what the server tells of fights in the open world: health, flinching and death, whom everybody fights, and
/// the effect and number of each blow. The other file of this class holds the kinds of numbers.</summary>
sealed partial class BattleMMOMain
{
    const float FlashSeconds = 0.12f, ShakeAmplitude = 0.15f, ShakeSeconds = 0.2f;

    /// <summary>Hurts that have come while the map was loading.</summary>
    readonly List<GSNotifyObjectHurm> hurms = [];

    public static BattleMMOMain GetInstance() => One<BattleMMOMain>.Instance;

    static CharacterPlayer? Me => CharacterPlayer.sPlayerMe;
    static uint MyId => (uint)CharacterPlayer.character_property.GetInstanceID();

    /// <summary>Whoever has gone meanwhile, or was never seen, is passed over.</summary>
    public void SkillDamageProcess(GSSkillDamageRes message)
    {
        if (FindAttacker(message) is not { } attacker)
        {
            HurtByStranger(message);
            return;
        }
        if (attacker is CharacterPlayer) LockForCompanions(message.effectRoleList.Select(Fellow).FirstOrDefault(found => found is not null));
        foreach (var one in message.effectRoleList) Strike(attacker, one, message.u32SkillID, message.u32RoleID);
    }

    public void SkillPetDamageProcess(GSNotifyPetHurm message)
    {
        if (PlayerManager.Instance.getPlayerOtherPet(message.m_un64PetID) is not { } pet) return;
        if (pet != Me?.m_kPet) TurnTo(pet, message.u16TarPosX, message.u16TarPosZ);
        foreach (var one in message.effectRoleList) Strike(pet, one, message.u32SkillID, (uint)message.m_un64PetID);
    }

    static Character? FindAttacker(GSSkillDamageRes message)
    {
        var id = ObjectId.Of(message.m_un64ObjectID);
        var attacker = Bearers.Find(id);
        bool turns = message.u32SkillID != 0
            && ConfigDataManager.GetInstance().getSkillConfig().getSkillData((int)message.u32SkillID).type != eSkillType.eSkillType_RangeSelf;
        if (attacker is CharacterMonster && turns) TurnTo(attacker, message.u16PosX, message.u16PosZ);
        if (attacker is CharacterPlayer player) EnterFight(player);
        return attacker;
    }

    /// <summary>The player is hurt also by those whom he does not see.</summary>
    static void HurtByStranger(GSSkillDamageRes message)
    {
        if (Me is not { } me) return;
        EnterFight(me);
        foreach (var one in message.effectRoleList)
        {
            if (one.u32RoleID != MyId) continue;
            me.GetProperty().setHP(one.n32Data1);
            if (one.n32Data1 <= 0) me.player_ai.SendStateMessage(CS_DIE);
        }
    }

    void Strike(Character attacker, EffectRoleStruct one, uint skill, uint attackerId)
    {
        if (Bearers.Find(ObjectId.Of(one.u64RoleID)) is not { } target) return;
        bool own = target == Me?.m_kPet || target == Me?.m_kFenShen;
        if (target is CharacterPlayer || own) EnterFight(Me!);
        if (target is CharacterPlayer or CharacterPlayerOther) StopCollecting(target);
        if (target is CharacterMonster && one.n32Data1 < 1) LoadMMOObjects.Instance.removemessage(one.u32RoleID);
        DamageProcessByType(attacker, target, one.n32Data2, one.n32Data1, skill, own, attackerId, (uint)one.u64RoleID, one);
        attacker.AttackTarget = target;
        if (target is CharacterPlayer || own) StrikeBack(attacker);
        else if (attacker is CharacterPlayer && target is CharacterMonster or CharacterPetNew or CharacterFenShen) LockForCompanions(target);
        if (Global.InMapType(MapCate.LifeTree) && BattltprotectLifeTree.IsTree(one.u32RoleID))
            Gate.instance.sendNotification(MsgConstant.MSG_FIGHT_UPDATE_LIFE_TREE_HP, new List<int> { (int)one.u32RoleID, one.n32Data1 });
    }

    /// <summary>What one blow does to one of those whom it has struck.</summary>
    /// <param name="own">The player's companion was struck.</param>
    public void DamageProcessByType(Character? attacker, Character? target, int amount, int hp, uint skill, bool own, uint attackerId,
        uint targetId, EffectRoleStruct es)
    {
        if (!target.Exists || target.GetProperty() is not { } record) return;
        Bearers.MarkChanged(target, health: true);
        record.setHP(hp);
        if (target is CharacterMonster monster)
        {
            if (hp > 0) monster.monster_ai.SendStateMessage(CS_BE_HIT);
            else if (monster is not CharacterMonsterNetElse) monster.m_bIsNetDead = true;
        }
        else if (hp <= 0)
        {
            target.GetAI()?.SendStateMessage(CS_DIE);
            return;
        }
        else if (!IsHarmless(es) && target.GetAI()?.GetCharacterState() == CS_IDLE) target.GetAI()!.SendStateMessage(CS_BE_HIT);

        if (!IsHarmless(es) && amount > 0) Shudder(attacker, target, es);
        if (ConfigDataManager.GetInstance().getSkillExpressionConfig().getSkillExpressionDataBySkillID((int)skill) is { } look)
            BattleManager.Instance.CreateBeHitEffect(look, target);
        if (attackerId != 0 && targetId != 0 && !own && attackerId != MyId && targetId != MyId) return;
        if (SettingManager.Instance._Damage_Num_Show) ShowNumbers(target, amount, es);
    }

    /// <summary>Whoever is struck flashes; the player's own critical blows shake his view.</summary>
    static void Shudder(Character? attacker, Character target, EffectRoleStruct es)
    {
        target.Node.GetOrNull<RenderProperty>()?.GenerateEffect(FlashSeconds, new(1, 1, 1));
        if (attacker is CharacterPlayer && es.Is(DAMAGE_TYPE.CSR_CRITICAL)) EffectManager.Instance.createCameraShake(1, ShakeAmplitude, ShakeSeconds);
    }

    static bool IsHarmless(EffectRoleStruct es) => es.Is(DAMAGE_TYPE.CSR_CURE) || es.Is(DAMAGE_TYPE.CSR_Buff) || es.Is(DAMAGE_TYPE.CSR_Thorns);

    // ---- single hurts

    public void RealDamageProcess(GSNotifyObjectHurm message)
    {
        if (Global.m_bInGame) calculateDamageProcess(message);
        else hurms.Add(message);
    }

    /// <summary>The new map is there.</summary>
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
        if (message.m_n32Effect is >= 0 and < 64) es.BattleAdd(message.m_n32Effect);
        DamageProcessByType(monster, hurt, message.m_n32HPValue, message.m_n32HP, 0, false, 0, 0, es);
        if (hurt is CharacterPlayer && message.m_u8Type == 1) hurt.AttackTarget = PlayerManager.Instance.getPlayerOther((int)message.m_u32AttackID);
    }

    // ---- who fights whom

    static void EnterFight(CharacterPlayer me)
    {
        if (me.FightPropert is { } fight) fight.m_bEnterFight = true;
    }

    /// <summary>Another player, or somebody's companion.</summary>
    static Character? Fellow(EffectRoleStruct one) => Bearers.Find(ObjectId.Of(one.u64RoleID)) is { } found and not CharacterMonster ? found : null;

    static void LockForCompanions(Character? enemy)
    {
        if (enemy is null) return;
        foreach (var companion in (ReadOnlySpan<Character?>)[Me?.m_kPet, Me?.m_kFenShen])
            if (companion.Exists && companion != enemy && companion.FightPropert is { } fight) fight.m_kLockedEnemy = enemy;
    }

    /// <summary>Whoever attacks the player or his companions is fought by those of them who have nothing else to do.</summary>
    static void StrikeBack(Character attacker)
    {
        foreach (var companion in (ReadOnlySpan<Character?>)[Me?.m_kPet, Me?.m_kFenShen])
            if (companion.Exists && companion.FightPropert is { } fight) fight.m_kLockedEnemy ??= attacker;
    }

    static void StopCollecting(Character target)
    {
        if (!Global.InMapType(MapCate.GuildWar) || target.GetAI()?.GetCharacterState() != CS_COLLECT) return;
        target.GetAI()!.SendStateMessage(CS_IDLE);
        if (target is CharacterPlayer) ViewHelper.DisplayMessageLanguage("eCollect_YourNotCollectSuccess");
    }

    static void TurnTo(Character who, int x, int z) => who.setFaceDir(Global.Convert3DCamera(PathGrid.Center(x, z), 0) - who.Position);
}
