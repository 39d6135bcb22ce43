using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>Decides what a character that fights automatically does next to its target: cast a skill, strike, or walk up to it.</summary>
static class AIUtil
{
    const int MonsterAttack = 0;
    /// <summary>Numbers of skill types. Only the characters of other players cast those of type OthersOnly by themselves. While the player is frozen
    /// or rooted, this class lets none of his side cast those from <see cref="FirstMoving"/> on.</summary>
    const int OthersOnly = 20, FirstMoving = 7;

    public static void AIBehaviour(CharacterAI ai, Character? target, bool _isCastCommonSkillEnable)
    {
        if (!TryExecuteAI(ai, target)) CommonBehaviour(ai, target, _isCastCommonSkillEnable);
    }

    /// <returns>Whether a skill is used.</returns>
    public static bool TryExecuteAI(CharacterAI ai, Character? target)
    {
        var owner = ai.getOwner();
        if (owner.NotUseSkillByBuff) return false;
        var bar = ShortcutManager.Instance;
        if (owner is CharacterPlayer && ai.GetCharacterState() == CS_IDLE && bar.AngerUnClock && CacheManager.GetInstance().GetBianShenBool())
            bar.SendAskBianShen();
        for (int i = ai.m_kAISkillBehavious.Count - 1; i >= 0; i--)
        {
            var skill = ai.m_kAISkillBehavious[i];
            if (skill.nSkillID == 0) continue;
            if (CanBehaviousBeExecute(ai, target, skill))
            {
                Global.autoAttackSkillId = 0;
                return true;
            }
            if (Global.autoAttackSkillId != 0) Global.autoAttackSkillId = skill.nSkillID;
        }
        return false;
    }

    public static bool CanBehaviousBeExecute(CharacterAI ai, Character? target, CharacterAI.AISkillData aiData)
    {
        var (owner, id) = (ai.getOwner(), aiData.nSkillID);
        if (SkillTalentManager.Instance.SkillHash.TryGetValue(id, out var known) && known.NeedWeapon == 1 && CharacterPlayer.character_property.weapon == 0)
        {
            ViewHelper.DisplayMessageLanguage("Have_No_Weapon");
            return false;
        }
        var skill = ConfigDataManager.GetInstance().getSkillConfig().getSkillData(id);
        if (!CanPay(owner, skill) || (int)skill.type == OthersOnly && owner is not CharacterPlayerOther) return false;
        if (CannotMove(owner, skill) || LeadsAway(owner, target, skill)) return false;
        return AStarAlgorithm.GetInstance().characterDisGrid(owner, target) <= skill.attack_range && owner.AICastSkill(target, id);
    }

    public static void CommonBehaviour(CharacterAI? ai, Character? target, bool _isCastCommonSkillEnable)
    {
        if (ai is null || ai.getOwner() is not { Exists: true } owner || owner.HasBuff(BUFF_TYPE.BUFF_NotUseNormalSkill)) return;
        bool follows = owner is CharacterPlayer or CharacterPetNew or CharacterFenShen || owner is CharacterPlayerOther && Global.InMapType(MapCate.Arena);
        if (follows && AStarAlgorithm.GetInstance().characterDisGrid(owner, target) > (owner.GetProperty()?.getAttackRange() ?? 0))
            ai.SendStateMessage(CS_PURSUE, [target, 0]);
        else if (!owner.HasBuff(BUFF_TYPE.BT_DIZZY)) Strike(ai, owner, target);
    }

    static void Strike(CharacterAI ai, Character owner, Character? target)
    {
        switch (owner)
        {
            case CharacterPlayer me: me.UseAction(ai, 0); break;
            case CharacterFenShen clone: clone.UseAction(ai, 0); break;
            case CharacterMonster when owner.SGCoolDown?.IsInCD(MonsterAttack) == true:
            case CharacterPetNew when owner.SGCoolDown?.IsInCD(BasicAttacks.OfPets) == true: break;
            default: ai.SendStateMessage(CS_ATTACK, target); break;
        }
    }

    static bool CanPay(Character owner, SkillDataItem skill) => owner switch
    {
        CharacterPlayer => CharacterPlayer.expendEnough(skill, false),
        CharacterPetNew => CharacterPlayer.sPlayerMe?.m_kPet is not { } pet || pet.GetProperty().getMP() >= skill.mp_cost[0],
        CharacterFenShen => CharacterPlayer.sPlayerMe?.m_kFenShen is not { } clone || clone.GetProperty().getMP() >= skill.mp_cost[0],
        CharacterPlayerOther when Global.InMapType(MapCate.Arena) => owner.GetProperty()!.getMP() >= skill.mp_cost[0],
        _ => true,
    };

    /// <summary>
    /// Whether a skill that only moves its caster would take it farther away from its target: an enemy left behind walks home and heals. Also true if
    /// there is no room to land: such a cast never begins, so the skill would get no cooldown and would be chosen again and again.
    /// </summary>
    static bool LeadsAway(Character owner, Character? target, SkillDataItem skill)
    {
        if (skill.type != eSkillType.eSkillType_OnlyMove) return false;
        var (grid, end) = (AStarAlgorithm.GetInstance(), SkillAppear.LandingOf(owner, skill));
        return end == default || target is not null && grid.vecDisGrid(end, target.mirroPos) > grid.characterDisGrid(owner, target);
    }

    static bool CannotMove(Character owner, SkillDataItem skill)
    {
        // The opponent of a duel is held by his own buffs, not by those of the player.
        var held = owner is CharacterPlayerOther ? owner : CharacterPlayer.sPlayerMe;
        if ((int)skill.type < FirstMoving || held is null) return false;
        if (!held.HasBuff(BUFF_TYPE.BT_FREEZE) && !held.HasBuff(BUFF_TYPE.BT_DINGSHEN)) return false;
        if (!Global.AutoFight && held is CharacterPlayer) ViewHelper.DisplayMessageLanguage("NotUseTheSkill");
        return true;
    }
}
