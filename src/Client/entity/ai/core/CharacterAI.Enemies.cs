namespace Qinglan;

// Whom a character fights.
partial class CharacterAI
{
    /// <summary>Faces the locked enemy, or else locks one. False if there is nobody.</summary>
    public virtual bool FindEnemy()
    {
        if (m_kOwner.FightPropert is not { } fight) return false;
        if (fight.m_kLockedEnemy is { } locked) m_kOwner.setFaceDir(locked.Position - m_kOwner.Position);
        else if (BattleManager.Instance.GetViewRangeEnemy(m_kOwner) is { } found) fight.SetLockedEnemy(found);
        else return false;
        return true;
    }

    /// <summary>A pet or clone that no player in sight has any more. Its figure may wait in a pool.</summary>
    public static bool IsMasterless(Character target) => target switch
    {
        CharacterPetNew pet => PlayerManager.Instance.getPlayerOtherPet(pet.pet_property.instance_id) is null,
        CharacterFenShen clone => PlayerManager.Instance.getPlayerOtherFenShen((int)clone.fenshen_property.instance_id) is null,
        _ => false,
    };

    /// <summary>Whom skills and the automatic fight mean: whoever is fought already, in free fights whoever has hurt the player,
    /// else the nearest one.</summary>
    public virtual Character? GetNearestEnemy()
    {
        var battle = BattleManager.Instance;
        if (m_kOwner is CharacterPlayer me)
        {
            bool inField = Global.InMapType(MapCate.Field, MapCate.Active_Field);
            // Whoever has just been slain, and fights by himself, would end his own truce, and fall again.
            bool keepsTruce = inField && Global.AutoFight && me.HasBuff(BUFF_TYPE.BT_PK_PROTECT);
            if (me.skill?.getSkillTarget() is { } target && (target is CharacterMonster || !keepsTruce) && !battle.Spares(target)
                && battle.CanBeAttackByMe(target, true)) return target;
            if (keepsTruce) return battle.GetNearestCanAttackChara(null, MonsterManager.Instance.getAllMonsterList());
            bool free = inField && CharacterPlayer.character_property.FightMode == BATTLE_MODE.BM_FREE;
            if (free && me.AttackTarget is { Exists: true } attacker and not CharacterPlayer && attacker.GetProperty()?.getHP() > 0
                && battle.CanBeAttackByMe(attacker, true)) return attacker;
        }
        return battle.GetNearestCanAttackChara(PlayerManager.Instance.player_other_list, MonsterManager.Instance.getAllMonsterList());
    }
}
