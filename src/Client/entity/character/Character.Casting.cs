using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

// Whether the character may use a skill now, and whom a helping skill will help.
partial class Character
{
    /// <summary>A buff whose bearer cannot be cured.</summary>
    const int Incurable = 113016;

    public virtual SkillCanNotCastReason CanCastSkill(int id)
    {
        if (SGCoolDown?.IsInCD(id) == true) return SkillCanNotCastReason.SCNCR_SKILL_IN_CD;
        return GetAI()?.GetCharacterState() switch
        {
            CS_DIE => SkillCanNotCastReason.SCNCR_IS_DEAD,
            CS_SKILL => SkillCanNotCastReason.SCNCR_IN_SKILL_STATUS,
            _ => IsCanCast(id) ? SkillCanNotCastReason.SCNCR_CAST : SkillCanNotCastReason.CantFang,
        };
    }

    public virtual bool AICastSkill(Character? target, int id)
    {
        if (CanCastSkill(id) != SkillCanNotCastReason.SCNCR_CAST) return false;
        CastSkill(target, id);
        return true;
    }

    public virtual void CastSkill(Character? target, int id)
    {
        skill?.setSkillTarget(target);
        GetAI()?.SendStateMessage(CS_SKILL, id);
    }

    /// <summary>Whether the character may use the skill now. For a helping skill, the one to be helped is stored in <see cref="BattleManager"/>. A
    /// player who fights by hand may also waste a skill.</summary>
    public bool IsCanCast(int id)
    {
        // The player's own settings do not apply to the opponent of a duel.
        if (this is CharacterPlayerOther) return true;
        if (!SkillTalentManager.Instance.SkillHash.TryGetValue(id, out var wanted))
        {
            ViewHelper.DisplayMessageLanguage("技能为空");
            return false;
        }
        // The skills of a clone have their own switches and thresholds.
        if (this is CharacterFenShen) wanted = SkillTalentManager.Instance.GetFenShenSkillVoBySID(id / 100) ?? wanted;
        if (Global.AutoFight && wanted._BtnSwitch == 0 && this is not CharacterFenShen) return false;
        BattleManager.Instance.m_skillPlayer = null;
        bool? helps = wanted.Type switch
        {
            eSkillType.eSkillType_Effect_Skill => FindWithout(wanted),
            eSkillType.eSkillType_Cure => FindHurt(wanted),
            _ => true,
        };
        return helps ?? this is CharacterPlayer && !Global.AutoFight;
    }

    // The next functions return true if somebody can be helped, false if he cannot, and null if nobody needs help.

    /// <summary>Looks for somebody without the skill's buff: first the player if he casts the skill himself, then his clone, then his team.</summary>
    bool? FindWithout(SkillVo wanted)
    {
        if (CharacterPlayer.sPlayerMe is not { } me) return null;
        if (this == me && !isHaveTheBuff(wanted.nBuffId)) return Choose(me);
        bool forClone = this == me ? wanted.damageNum != 1 : this is CharacterFenShen;
        if (forClone && me.m_kFenShen.Exists && !me.m_kFenShen.isHaveTheBuff(wanted.nBuffId)
            && CharacterPlayer.character_property.GetFenShenZhuanShengLv() != 1) return true;
        if (wanted.damageNum <= 1 && (wanted.Sou_Target != 0 || wanted.damageNum != 1)) return null;
        foreach (var member in TeamManager.Instance.TeamMemList)
            if (InScene(member) is { } friend && !friend.isHaveTheBuff(wanted.nBuffId) && Reaches(friend, wanted)) return Choose(friend);
        return null;
    }

    /// <summary>Looks for somebody to cure: the friend whom the player has locked, or else the teammate with the least health, or else a pet of the
    /// team.</summary>
    bool? FindHurt(SkillVo wanted)
    {
        var team = TeamManager.Instance;
        if (FightPropert?.m_kLockedEnemy is { } locked && team.GetTeamMemIndex((uint)IdInTeam(locked)) >= 0)
        {
            if (locked.isHaveTheBuff(Incurable)) return Refuse("WhenHaveWZNH_NotCure");
            if (Reaches(locked, wanted)) return Choose(locked);
            Refuse("DistanceTooFar");
        }
        return team.TeamMemList.Count > 0 ? FindHurt(team.TeamMemList, wanted) : FindHurtAlone(wanted);
    }

    static bool? FindHurt(List<TeamMemVo> members, SkillVo wanted)
    {
        (Character? worst, Character? pet, float least) = (null, null, 100);
        foreach (var member in members)
        {
            if (InScene(member) is not { } friend || friend.isHaveTheBuff(Incurable)) continue;
            float health = Percent(friend);
            if (health < least && Needs(health, wanted) && Reaches(friend, wanted)) (worst, least) = (friend, health);
            if (friend.m_kPet is { } his && Needs(Percent(his), wanted) && Reaches(his, wanted)) pet = his;
        }
        return (worst ?? pet) is { } chosen ? Choose(chosen) : null;
    }

    static bool? FindHurtAlone(SkillVo wanted)
    {
        if (CharacterPlayer.sPlayerMe is not { } me) return null;
        if (Needs(Percent(me), wanted)) return Choose(me);
        foreach (var friend in (ReadOnlySpan<Character?>)[me.m_kPet, me.m_kFenShen])
            if (friend.Exists && Needs(Percent(friend), wanted) && Reaches(friend, wanted)) return Choose(friend);
        return null;
    }

    static bool Choose(Character friend)
    {
        BattleManager.Instance.m_skillPlayer = friend;
        return true;
    }

    static bool Refuse(string why)
    {
        if (!Global.AutoFight) ViewHelper.DisplayMessageLanguage(why);
        return false;
    }

    /// <summary>Whether a character with this percentage of health needs the cure. The dead and the unhurt don't.</summary>
    static bool Needs(float health, SkillVo wanted) => health is > 0 and < 100 && health <= wanted._SliderValue;

    static float Percent(Character friend) =>
        friend.GetProperty() is { } property ? 100f * property.getHP() / property.getHPMax() : 0;

    static Character? InScene(TeamMemVo member) => PlayerManager.Instance.getPlayerOtherAndMe((int)member.roleID);

    static bool Reaches(Character friend, SkillVo wanted) =>
        AStarAlgorithm.GetInstance().characterDisGrid(CharacterPlayer.sPlayerMe, friend) <= wanted.Attack_Range;

    /// <summary>A locked character is cured only if this number is in the team: his own one, or that of the master if a pet casts the cure. No pet of
    /// the game has a cure.</summary>
    int IdInTeam(Character locked) => this is CharacterPetNew pet ? pet.m_kMasterInstanceID : locked.GetProperty()?.GetInstanceID() ?? 0;
}
