using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>Lets a cast strike as often as its table tells, and finds out whom. What that does to them the server decides, but
/// for maps that this client leads.</summary>
sealed partial class SkillArea : Component
{
    SkillAppear? skill;
    /// <summary>Whose cast it was, also if it was refused.</summary>
    Character? skillOwner;
    float m_fLastTimeClearDirtyState, _skillCurDamageIntervalTime;
    int curSkillCnt;
    /// <summary>A blow is due.</summary>
    bool isAttackable;

    public Character? owner;
    /// <summary>Where the target stood at the first blow.</summary>
    public Vector3 m_lockEnmyPos;
    public DAMAGE_TIMES m_eHurtType;
    /// <summary>The arena's time is over.</summary>
    public bool isTimeOverCanNotFight;

    public SkillAppear? getSkill() => skill;

    /// <summary>The casts of other players strike elsewhere.</summary>
    public void setSkill(SkillAppear? s)
    {
        skillOwner = s?.getOwner();
        if (skillOwner is null or CharacterPlayerOther) return;
        skill = s;
        var blows = s!.m_kData.skillDamageIntervalList;
        (curSkillCnt, m_fLastTimeClearDirtyState, isAttackable, m_lockEnmyPos) = (0, 0, false, default);
        m_eHurtType = blows.Length < 2 ? DAMAGE_TIMES.DT_ONCE : DAMAGE_TIMES.DT_MULTI;
        if (blows.Length > 0) _skillCurDamageIntervalTime = Scaled(blows[0]);
    }

    public override void Update()
    {
        if (MainLogic.sMainLogic?.isGameSuspended() == true || skill is not { } cast || !CharacterPlayer.sPlayerMe.Exists) return;
        if (!cast.getOwner().Exists || cast.getOwner() is CharacterMonster or CharacterFenShen || SyncManager.GetInstance().isChangingScene) return;
        if (cast.getOwner() is CharacterPetNew pet && pet != CharacterPlayer.sPlayerMe.m_kPet) return;
        var blows = cast.m_kData.skillDamageIntervalList;
        if (curSkillCnt >= blows.Length) return;
        if (_skillCurDamageIntervalTime >= 0)
        {
            if (_skillCurDamageIntervalTime <= m_fLastTimeClearDirtyState) Arm(cast, blows);
            m_fLastTimeClearDirtyState += Time.Delta;
        }
        HurtCaculate();
    }

    /// <summary>One blow, if one is due. One that finds nobody is tried again, and counts each time.</summary>
    public void HurtCaculate()
    {
        if (Time.Frame % 2 != 0 || skill is not { } cast || !isAttackable) return;
        curSkillCnt++;
        var battle = BattleManager.Instance;
        var (row, caster) = (cast.m_kData, cast.getOwner());
        var target = battle.m_skillPlayer ?? caster.FightPropert?.m_kLockedEnemy;
        if (row.suo_target == 1)
        {
            if (target is null && m_lockEnmyPos == default)
            {
                target = CharacterPlayer.sPlayerMe!.player_ai.GetNearestEnemy();
                if (target is null) return;
                caster.FightPropert?.SetLockedEnemy(target);
            }
            if (m_lockEnmyPos == default) m_lockEnmyPos = target!.mirroPos;
        }
        else if (row.damageNum >= 1) target ??= CharacterPlayer.sPlayerMe;
        Strike(cast, target, SkillTargets.Of(cast, target, m_lockEnmyPos != default ? m_lockEnmyPos : target?.mirroPos ?? caster.mirroPos));
        isAttackable = false;
        battle.m_skillPlayer = null;
    }

    void Strike(SkillAppear cast, Character? target, List<Character> reached)
    {
        var battle = BattleManager.Instance;
        if (cast.getOwner() is CharacterPlayer) battle.m_curSkillID = cast.SkillId;
        if (Global.InDamageSyncMap())
        {
            battle.m_roles = reached.FindAll(static one => one is CharacterPlayer or CharacterPlayerOther);
            battle.m_monsters = reached.FindAll(static one => one is CharacterMonster);
            battle.m_pets = reached.FindAll(static one => one is CharacterPetNew);
            if (cast.getOwner() is CharacterPetNew pet) battle.SendPetSkillDamage(cast, pet, target);
        }
        else if (!isTimeOverCanNotFight)
            foreach (var one in reached.Take(cast.m_kData.damageNum)) battle.SkillCastProcess(cast, one, one.Position, false);
    }

    void Arm(SkillAppear cast, float[] blows)
    {
        bool atOnce = cast.m_kData.type is eSkillType.eSkillType_Normal or eSkillType.eSkillType_Simple;
        _skillCurDamageIntervalTime = curSkillCnt + 1 >= blows.Length ? -1 : atOnce ? 0 : Scaled(blows[curSkillCnt + 1]);
        isAttackable = true;
        m_fLastTimeClearDirtyState = 0;
    }

    /// <summary>Whoever swings faster strikes sooner.</summary>
    float Scaled(float seconds) => skillOwner is { SGkillPoint: not 0 } fighter ? seconds * fighter.SGkillPoint : seconds;
}

/// <summary>Draws monsters towards the player as long as they stand in it.</summary>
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

/// <summary>The player whirls where he points, or after his target.</summary>
sealed class SkillWhirlWind(int nSkillId) : SkillAppear(nSkillId)
{
    const string Sound = "Sound/playerSound/xuanfengzhan";
    const float Near = 1.4f, Reach = 1000;

    float m_fWindTime;

    public override void update(float delta)
    {
        if (m_fWindTime > Time_Length) owner.GetAI()?.SendStateMessage(CS_IDLE);
        m_fWindTime += delta;
        float step = updateTime(delta);
        if (Input.Held(Key.Pointer) && (Global.isUIBeTouched() || Global.InMapType(MapCate.Arena))) return;
        if (Direction() is { } way && way.Length() > 0.1f)
        {
            owner.movePosition(Vector3.Normalize(way) * (step * m_kSkillInfo.moveSpeed));
            owner.setFaceDir(way);
        }
        if (owner.Node.GetOrNull<Sound>() is { Playing: false }) AudioManager.Instance.PlayAudio(owner.Node, Sound);
    }

    public override void deActive()
    {
        base.deActive();
        owner.Node.GetOrNull<Sound>()?.Stop();
    }

    /// <summary>Null if it stays where it is.</summary>
    Vector3? Direction()
    {
        if (!Input.Held(Key.Pointer)) return owner.skill?.getSkillTarget()?.Position - owner.Position;
        if (Global.cameraMain is not { } camera || !Physics.Cast(camera.RayAt(Input.Pointer), out var hit, Layers.Mask("Floor"), Reach)) return null;
        var point = hit.Point with { Y = 0 };
        if (MonsterManager.Instance.GetPointNearestMonster(point, Near) is not { } monster) return point - owner.Position;
        owner.skill?.setSkillTarget(monster);
        return null;
    }
}
