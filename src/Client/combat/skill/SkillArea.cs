namespace Qinglan;

/// <summary>Lets a cast strike as often as the skill's table says, and finds its targets. The server decides on the damage, except in the
/// arena.</summary>
sealed class SkillArea : Component
{
    SkillAppear? skill;
    /// <summary>The owner of the last cast, even if that cast was refused.</summary>
    Character? skillOwner;
    float m_fLastTimeClearDirtyState, _skillCurDamageIntervalTime;
    int curSkillCnt;
    /// <summary>Whether a blow is due.</summary>
    bool isAttackable;

    public Character? owner;
    /// <summary>Where the target stood at the first blow; or the point at which another player aims, if he has cast a skill since.</summary>
    public Vector3 m_lockEnmyPos;
    /// <summary>Whether the arena's time is over.</summary>
    public bool isTimeOverCanNotFight;

    public SkillAppear? getSkill() => skill;

    /// <summary>Sets the cast that strikes. The casts of other players are refused, except for the opponent of a duel.</summary>
    public void setSkill(SkillAppear? s)
    {
        skillOwner = s?.getOwner();
        if (skillOwner is null || skillOwner is CharacterPlayerOther && skillOwner != owner) return;
        if (Global.InMapType(MapCate.Arena) && skill is { } last && last.getOwner() == skillOwner) DealRest(last);
        skill = s;
        var blows = s!.m_kData.skillDamageIntervalList;
        (curSkillCnt, m_fLastTimeClearDirtyState, isAttackable, m_lockEnmyPos) = (0, 0, false, default);
        if (blows.Length > 0) _skillCurDamageIntervalTime = Scaled(blows[0]);
    }

    /// <summary>The blows of clones are counted by the server alone.</summary>
    public override void Update()
    {
        if (skill?.getOwner() is not CharacterFenShen) CheckSkillHurtCaculate();
    }

    /// <summary>Counts the time until the next blow, and deals the blow when it is due. Called in each frame.</summary>
    public void CheckSkillHurtCaculate()
    {
        if (MainLogic.sMainLogic?.isGameSuspended() == true || SyncManager.GetInstance().isChangingScene) return;
        if (skill is not { } cast || cast.getOwner() is not { Exists: true } caster || CharacterPlayer.sPlayerMe is not { Exists: true } me) return;
        if (caster is CharacterMonster || caster == me.m_kFenShen || caster is CharacterPetNew && caster != me.m_kPet) return;
        var blows = cast.m_kData.skillDamageIntervalList;
        if (curSkillCnt >= blows.Length) return;
        if (ArenaBuffManager.Instance.Holds(caster))
        {
            // A buff holds the caster, who loses the rest of the skill.
            curSkillCnt = blows.Length;
            return;
        }
        if (_skillCurDamageIntervalTime >= 0)
        {
            if (_skillCurDamageIntervalTime <= m_fLastTimeClearDirtyState) Arm(cast, blows);
            m_fLastTimeClearDirtyState += Time.Delta;
        }
        HurtCaculate();
    }

    /// <summary>Deals one blow, if one is due. If the skill needs an enemy and has none, the blow is tried again, and each attempt counts as a
    /// blow.</summary>
    public void HurtCaculate()
    {
        if (Time.Frame % 2 == 0 && skill is { } cast && cast.getOwner().Exists && isAttackable) Deal(cast);
    }

    /// <summary>Deals the blows of a cast that are still due when the next one begins. The second half of a dash begins on arrival, which may be before
    /// the blow of the dash. Outside the arena the server deals each blow in its time.</summary>
    void DealRest(SkillAppear last)
    {
        if (!last.getOwner().Exists || ArenaBuffManager.Instance.Holds(last.getOwner())) return;
        // The character whom the next cast will help is already chosen, and is no target of these blows.
        var battle = BattleManager.Instance;
        var helped = battle.m_skillPlayer;
        battle.m_skillPlayer = null;
        while (curSkillCnt < last.m_kData.skillDamageIntervalList.Length) Deal(last);
        battle.m_skillPlayer = helped;
    }

    void Deal(SkillAppear cast)
    {
        curSkillCnt++;
        if (cast.getOwner() is CharacterPlayerOther)
        {
            StrikePlayer(cast);
            return;
        }
        var battle = BattleManager.Instance;
        var target = battle.m_skillPlayer.Exists ? battle.m_skillPlayer : cast.getOwner().FightPropert?.m_kLockedEnemy;
        if (cast.LockEnemy())
        {
            if (m_lockEnmyPos == default && !Lock(cast.getOwner(), ref target)) return;
        }
        else if (cast.m_kData.damageNum >= 1) target ??= CharacterPlayer.sPlayerMe;
        var reached = SkillTargets.Of(cast, target, m_lockEnmyPos);
        if (reached is not null) Strike(cast, target, reached);
        isAttackable = reached is null;
        battle.m_skillPlayer = null;
    }

    /// <summary>Deals a blow of the opponent in a duel, whose only enemy is the player.</summary>
    void StrikePlayer(SkillAppear cast)
    {
        isAttackable = false;
        if (cast.m_kData.type is eSkillType.eSkillType_Cure or eSkillType.eSkillType_Effect_Skill)
        {
            BattleManager.Instance.BuffProcess(cast, cast.getOwner());
            return;
        }
        float reach = MathF.Max(cast.m_kData.attack_range, cast.m_kData.Radius) + 1;
        if (CharacterPlayer.sPlayerMe is { } me && ArenaCoreControl.IsFighting && AStarAlgorithm.GetInstance().characterDisGrid(owner, me) <= reach)
            BattleManager.Instance.SkillCastProcess(cast, me, default, false);
    }

    /// <summary>Locks the target. False if no enemy is near, or if the caster has died during the skill, as he would otherwise strike as soon as he
    /// revives.</summary>
    bool Lock(Character caster, ref Character? target)
    {
        if (CharacterAI.IsInState(caster, CharacterAI.CHARACTER_STATE.CS_DIE)) return false;
        if (target is null)
        {
            if ((target = CharacterPlayer.sPlayerMe?.player_ai.GetNearestEnemy()) is null) return false;
            caster.FightPropert?.SetLockedEnemy(target);
        }
        m_lockEnmyPos = target.mirroPos;
        return true;
    }

    void Strike(SkillAppear cast, Character? target, SkillTargets reached)
    {
        var battle = BattleManager.Instance;
        if (cast.getOwner() is CharacterPlayer)
        {
            if (battle.m_curSkillID != cast.SkillId) battle.ClearFightDirty();
            battle.m_curSkillID = cast.SkillId;
        }
        if (Global.InDamageSyncMap())
        {
            battle.m_roles = reached.Players;
            battle.m_monsters = reached.Monsters;
            battle.m_pets = reached.Pets;
            if (cast.getOwner() is CharacterPetNew pet) battle.SendPetSkillDamage(cast, pet, target);
        }
        else if (!isTimeOverCanNotFight)
            foreach (var one in reached.All.Take(cast.m_kData.damageNum))
                if (one == cast.getOwner()) battle.BuffProcess(cast, one);
                else battle.SkillCastProcess(cast, one, CollisionUtil.CalculateJiGuanHitPoint(one), false);
    }

    void Arm(SkillAppear cast, float[] blows)
    {
        bool atOnce = cast.m_kData.type is eSkillType.eSkillType_Normal or eSkillType.eSkillType_Simple;
        _skillCurDamageIntervalTime = curSkillCnt + 1 >= blows.Length ? -1 : atOnce ? 0 : Scaled(blows[curSkillCnt + 1]);
        isAttackable = true;
        m_fLastTimeClearDirtyState = 0;
    }

    /// <summary>Shortens the time until the next blow for fighters who attack faster.</summary>
    float Scaled(float seconds) => skillOwner is { SGkillPoint: not 0 } fighter ? seconds * fighter.SGkillPoint : seconds;
}

/// <summary>For scripts: draws monsters towards the player as long as they stand in this area.</summary>
sealed class SkillAreaAbsorb : Component
{
    const float Speed = 5;

    SkillAppear? skill;

    public void setSkill(SkillAppear s) => skill = s;
    public SkillAppear? getSkill() => skill;

    public override void OnStay(HitArea other)
    {
        if (other.Node.GetOrNull<CharacterMonster>() is { } monster && monster != skill?.getOwner())
            BattleManager.Instance.onSkillAreaAbsorbMonster(skill, monster, Speed, Time.Delta);
    }
}

/// <summary>For scripts: skills without any movement of their own.</summary>
sealed class SkillSmash(int nSkillId) : SkillAppear(nSkillId);
sealed class SkillAbsorb(int nSkillId) : SkillAppear(nSkillId);
