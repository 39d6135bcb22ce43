namespace Qinglan;

/// <summary>A missile that a monster or a pet spits or throws. It only shows the attack, and strikes nobody itself.</summary>
sealed class Missile : LentComponent
{
    /// <summary>The missiles of this skill fly on after they have passed the player.</summary>
    const int Piercing = 203002;
    const float Still = 0.001f;

    public float left_time = 10, speed;
    public Vector3 dir;
    public SkillAppear? skill;
    public Character? own;

    public void Fire(Vector3 from, Vector3 way, float speed, float time, Character monster)
    {
        (Node.WorldPosition, this.speed, left_time, skill, own) = (from, speed, time, monster.skill?.getCurrentSkill(), monster);
        Head(way);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        (skill, own) = (null, null);
    }

    public override void Update()
    {
        if (MainLogic.sMainLogic?.isGameSuspended() == true) return;
        if (own.Exists && skill?.m_kData.type == eSkillType.eSkillType_Normal)
            Head((own.AttackTarget.Exists ? own.AttackTarget.Position - Node.WorldPosition : dir) with { Y = 0 });
        if (!Pursue() || !Live()) EffectManager.GiveBack(Node);
    }

    /// <summary>Moves the missile of a monster that the server leads one step towards its victim. False when the missile has passed the victim, or
    /// there is none.</summary>
    bool Pursue()
    {
        if (skill?.getOwner() is not CharacterMonsterNetElse { Exists: true } monster) return true;
        var victim = PlayerManager.Instance.getPlayerOtherAndMe(monster.m_currentTargetID) ?? own?.AttackTarget;
        if (!victim.Exists) return false;
        if (speed <= Still) return true;
        Advance();
        if (victim.Position == default || victim is CharacterPlayer && skill.SkillId / 1000 == Piercing) return true;
        return Vector3.Dot(dir, (victim.Position - Node.WorldPosition) with { Y = 0 }) > 0;
    }

    /// <summary>Moves the missile until its time is over. If scripts let another client lead the fight in a dungeon, the missile's places come from
    /// there.</summary>
    bool Live()
    {
        if (left_time <= 0) return false;
        left_time -= Time.Delta;
        if (!Global.InMapType(MapCate.Dungeon) || CharacterPlayer.character_property.getHostComputer())
        {
            Advance();
            return true;
        }
        var told = BattleMultiPlay.GetInstance().UseNetSyncPos(NetSyncObj.NSO_MEIDUSHA_OBJ);
        if (told != default) Node.WorldPosition = told;
        return told != default;
    }

    void Advance() => Node.WorldPosition += dir * (speed * Time.Delta);

    void Head(Vector3 way)
    {
        if (way == default) return;
        dir = Vector3.Normalize(way);
        Node.WorldRotation = Character.Looking(dir);
    }
}

/// <summary>Lets a skill strike everybody whom an effect with a trigger touches. Scripts set the skill.</summary>
sealed class EffectMissile : Component
{
    const float ShakeSeconds = 0.025f;

    public SkillAppear? skill;

    public override void OnEnter(HitArea other)
    {
        if (other.Node.GetOrNull<Character>() is not { } target || skill?.getOwner() is not { Exists: true } owner) return;
        if (owner.character_type == target.character_type || !BattleMultiPlay.GetInstance().CollisionJudegeValid(owner, target)) return;
        if (!BattleManager.Instance.CanBeAttackByMe(target, false)) return;
        if (owner is CharacterPlayer) EffectManager.Instance.Shake(ECameraShakeType.CST_FIGHT_SHAKE, ShakeSeconds);
        if (!Global.InMapType(MapCate.City))
            BattleManager.Instance.SkillCastProcess(skill, target, CollisionUtil.CalculateJiGuanHitPoint(target, Node), owner is CharacterPetNew);
        else if (target is CharacterPlayerOther) FloatMessage.GetInstance().PlayFloatMessageInSecond("主城不能攻击玩家", null, 1);
    }
}
