using static Rules.eFighintPropertyCate;
using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

enum COMBAT_SKILL_RESULT { CSR_HIT, CSR_MISS, CSR_BLAST, CSR_DODGE, CSR_IMMUNITY, CSR_LUCKY, CSR_CRITICAL }

// Hits that this client counts itself: all in the arena; elsewhere those of traps on monsters that the server does not lead, and those of missiles
// that scripts make.
partial class BattleManager
{
    /// <summary>For scripts: lets the attacker's present skill hit the target.</summary>
    public void OnWeaponHitCharacter(Character attacker, Character target, Vector3 hitPoint) =>
        SkillCastProcess(attacker.skill?.getCurrentSkill(), target, hitPoint, false);

    public void SkillCastProcess(SkillAppear? skill, Character? target, Vector3 colliderPos, bool isJiguan)
    {
        if (SkillPreProcess(skill, target)) SkillCastResult(skill!, target!);
    }

    /// <summary>False for dead characters, for monsters that are still appearing, and for characters whom their own skill protects.</summary>
    public bool SkillPreProcess(SkillAppear? skill, Character? target)
    {
        if (skill is null || !target.Exists || target.GetAI() is null || target.skill?.getHurtProtecting() == true || target.GetProperty()?.getHP() < 1)
            return false;
        return target.m_eAppearState != Appear.BATTLE_STATE.BS_SKILL || target.skill?.getCurrentSkill()?.m_kSkillInfo.unmatched != 1;
    }

    public void SkillCastResult(SkillAppear skill, Character target)
    {
        var caster = skill.getOwner();
        if (IsForbidBeAtk(target))
        {
            BattleMMOMain.ImmunityDamageAppear(target, 0);
            return;
        }
        if (!IsHit(caster, target))
        {
            BattleMMOMain.EscapeDamageAppear(target, 0);
            return;
        }
        // A skill with several blows spreads its damage evenly over them.
        int parts = Math.Max(skill.m_kData.skillDamageIntervalList.Length, 1) * (IsOpponent(target) ? HitRules.PlayersEndurance : 1);
        float damage = MathF.Max(GetBaseAttack(skill, target) / parts, 1);
        var result = COMBAT_SKILL_RESULT.CSR_HIT;
        if (IsCriticalAttack(caster, target)) (damage, result) = (damage * GetBlastTime(caster, target), COMBAT_SKILL_RESULT.CSR_CRITICAL);
        if (!CharacterAI.IsInState(caster, CS_SKILL) && IsWithStand(skill, target)) (damage, result) = (0, COMBAT_SKILL_RESULT.CSR_DODGE);
        if (result == COMBAT_SKILL_RESULT.CSR_DODGE && Global.InMapType(MapCate.Field, MapCate.Active_Field)) return;
        ShowResult(caster, target, result, (int)damage);
        HitProcess(skill, target, result, damage, 0);
    }

    static void ShowResult(Character caster, Character target, COMBAT_SKILL_RESULT result, int damage)
    {
        var struck = target.GetProperty()!;
        struck.m_eDamageReason = DAMAGE_TYPE.DT_COMMON_DAMAGE;
        switch (result)
        {
            case COMBAT_SKILL_RESULT.CSR_CRITICAL:
                BattleMMOMain.CRITICALDamageAppear(target, damage);
                struck.m_eDamageReason = DAMAGE_TYPE.DT_BLAST_DAMAGE;
                break;
            case COMBAT_SKILL_RESULT.CSR_DODGE:
                BattleMMOMain.DodgeDamageAppear(target, 0);
                caster.GetProperty()!.m_eDamageReason = DAMAGE_TYPE.DT_WITH_STAND;
                break;
            default:
                BattleMMOMain.CommonBlastDamageAppear(target, damage, false);
                break;
        }
    }

    // ---- chances and damage

    public bool IsForbidBeAtk(Character target) => target.HasBuff(BUFF_TYPE.BT_BE_WITHOUT_EQUAL);

    public bool IsHit(Character attacker, Character target) => HitRules.Lands(
        HitRules.Chance(attacker.GetProperty()!.getLevel(), target.GetProperty()!.getLevel(), Value(attacker, eFPC_Precise), Value(target, eFPC_Dodge)),
        Dice.Shared.Next(HitRules.Rolls));

    public float GetBaseAttack(SkillAppear skill, Character target)
    {
        var caster = skill.getOwner();
        bool physical = IsPhysical(skill);
        int low = Value(caster, physical ? eFPC_PAttackDL : eFPC_MAttackDL), high = Value(caster, physical ? eFPC_PAttackUL : eFPC_MAttackUL);
        int attack = Happens(Value(caster, eFPC_n32Lucky)) || high <= low ? high : Dice.Shared.Next(low, high);
        return HitRules.Damage(attack, Value(target, physical ? eFPC_PDefense : eFPC_MDefense), caster.GetProperty()!.getLevel(),
            skill.GetAttackCoefficient(), skill.m_kData.damagePlus, physical ? Physical : Magic);
    }

    public bool IsCriticalAttack(Character attacker, Character target) => Happens(Value(attacker, eFPC_Knowing));
    public float GetBlastTime(Character attacker, Character target) => Physical.Critical;
    public bool IsWithStand(SkillAppear skill, Character target) => IsPhysical(skill) && target.HasBuff(BUFF_TYPE.BUFF_EFFECT_PARRY);
    /// <summary>Always false, as luck only makes the highest attack count in the fights that this client resolves.</summary>
    public bool IsLuckyAttack(Skill skill, Character target) => false;

    HitFactors Physical => field ??= Factors(HitFactors.PhysicalRow, HitFactors.PhysicalDefenceRow);
    HitFactors Magic => field ??= Factors(HitFactors.MagicRow, HitFactors.MagicDefenceRow);

    static HitFactors Factors(int overall, int defence)
    {
        var rows = ConfigDataManager.GetInstance().GetPublicDataConfig();
        var shape = rows.getPublicData(defence).type8List;
        return new(First(overall), shape.ElementAtOrDefault(0), shape.ElementAtOrDefault(1), rows.getPublicData(HitFactors.LowFactorRow).type7Data,
            rows.getPublicData(HitFactors.LeastRow).type7Data, First(HitFactors.CriticalRow) / HitFactors.CriticalUnit);

        float First(int row) => rows.getPublicData(row).type8List.ElementAtOrDefault(0);
    }

    static bool IsPhysical(SkillAppear skill) => skill.m_kData.attack_type == EAttackType.eAttackType_Phy;
    static int Value(Character fighter, eFighintPropertyCate kind) => fighter.GetProperty()!.fightProperty.GetValue(kind);
    static bool Happens(int percent) => Dice.Shared.NextSingle() < percent / 100f;

    /// <summary>Whether the target is the opponent of a duel in the arena, whom the player's blows hurt less. The opponent's own blows are weak
    /// already, as the server sends only a part of his attack.</summary>
    static bool IsOpponent(Character target) => target is CharacterPlayerOther && Global.InMapType(MapCate.Arena);

    // ---- what follows

    /// <summary>In the arena the client decides what a hit does. Elsewhere it subtracts the damage from a monster. If it leads the fight, it reports
    /// other hits to the server, but not those that other players deal, or take from monsters.</summary>
    public void HitProcess(SkillAppear skill, Character target, COMBAT_SKILL_RESULT eDamageType, float targetDamage, float skillDamage)
    {
        var struck = target.GetProperty()!;
        int hurt = (int)targetDamage;
        if (Global.InMapType(MapCate.Arena))
        {
            if (!Survives(target, hurt)) return;
            CreateBeHitEffect(skill.m_kSkillInfo, target);
            BuffProcess(skill, target);
            return;
        }
        var caster = skill.getOwner();
        if (target is CharacterMonster) struck.setHP(struck.getHP() - hurt);
        else if (Mine.getHostComputer() && caster is not CharacterPlayerOther && !(caster is CharacterMonster && target is CharacterPlayerOther))
        {
            struck.setHP(struck.getHP() - hurt);
            skill.colliderPlayers++;
            Report(skill, caster, target, hurt, struck.m_eDamageReason);
            if (eDamageType != COMBAT_SKILL_RESULT.CSR_DODGE) return;
            caster.GetProperty()!.setHP(caster.GetProperty()!.getHP() - (int)skillDamage);
            Report(skill, target, caster, (int)skillDamage, DAMAGE_TYPE.DT_WITH_STAND);
        }
    }

    /// <summary>Puts the skill's buff on its caster or its target. Only the arena needs this, as elsewhere the server does it.</summary>
    public void BuffProcess(SkillAppear skill, Character target)
    {
        const int helps = 1, harms = 2;
        var data = skill.m_kData;
        if (target.GetProperty()?.getHP() <= 0 || data.nBuffId == 0) return;
        var row = ConfigDataManager.GetInstance().getSkillBuffConfig().getSkillBuffData(data.nBuffId);
        int kind = (int)row.BuffType;
        if (kind is not (helps or harms)) return;
        int[] values = row.buffType.Contains(BUFF_TYPE.BT_EFFECT_DEMAGE)
            ? [.. data.nBuffValue.Select(value => BuffRules.Bleeding(MeanAttack(skill, target), value))] : data.nBuffValue;
        ArenaBuffManager.Instance.AddBuff(kind == helps ? skill.getOwner() : target, data.nBuffId, values);
    }

    static int MeanAttack(SkillAppear skill, Character target)
    {
        var (caster, physical) = (skill.getOwner(), IsPhysical(skill));
        int sum = Value(caster, physical ? eFPC_PAttackDL : eFPC_MAttackDL) + Value(caster, physical ? eFPC_PAttackUL : eFPC_MAttackUL);
        return sum / 2 / (IsOpponent(target) ? HitRules.PlayersEndurance : 1);
    }

    /// <summary>Subtracts the damage from the target's health in the arena. False if the target dies.</summary>
    static bool Survives(Character target, int hurt)
    {
        var struck = target.GetProperty()!;
        struck.setHP(struck.getHP() - hurt);
        if (struck.getHP() >= 1) return true;
        target.GetAI()?.SendStateMessage(CS_DIE);
        target.m_hud?.RemoveHeadUI();
        return false;
    }

    public static void Bleed(Character target, int damage)
    {
        if (target.GetProperty()?.getHP() < 1 || target.HasBuff(BUFF_TYPE.BT_BE_WITHOUT_EQUAL)) return;
        BattleMMOMain.CommonBlastDamageAppear(target, damage, true);
        Survives(target, damage);
    }

    /// <param name="percent">The part of the target's whole health that is restored, in percent.</param>
    public static void Heal(Character target, float percent)
    {
        if (target.GetProperty() is not { } record || record.getHP() < 1) return;
        int most = Value(target, eFPC_MaxHP), amount = (int)(most * percent / 100);
        BattleMMOMain.CureAppear(target, amount);
        record.setHP(Math.Min(record.getHP() + amount, most));
    }

    static void Report(SkillAppear skill, Character attacker, Character hurt, int damage, DAMAGE_TYPE kind)
    {
        var record = hurt.GetProperty()!;
        MessageManager.Instance.sendObjectHurtNew(
            (byte)skill.colliderPlayers, attacker, (uint)skill.SkillId, (uint)record.GetInstanceID(), damage, record.getHP(), (int)kind);
    }

    /// <summary>Draws a monster towards the player by a skill that pulls enemies in, until it stands close to him.</summary>
    public void onSkillAreaAbsorbMonster(SkillAppear? skill, CharacterMonster monster, float speed, float t)
    {
        if (skill?.getOwner() is not CharacterPlayer me || monster.monster_property.getHP() <= 0) return;
        if (!Mine.getHostComputer() && Global.InMapType(MapCate.Dungeon)) return;
        var way = me.Position - monster.Position;
        float left = way.Length() - Mine.getExtrusionRange();
        if (left > 0) monster.movePosition(Vector3.Normalize(way) * MathF.Min(speed * t, left));
    }
}
