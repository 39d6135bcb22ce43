namespace Qinglan;

// Whom a character fights.
partial class CharacterAI
{
    /// <summary>Turns the character to its locked enemy, or locks an enemy if there is none. False if no enemy is found.</summary>
    public virtual bool FindEnemy()
    {
        if (m_kOwner.FightPropert is not { } fight) return false;
        if (fight.m_kLockedEnemy is { } locked) m_kOwner.setFaceDir(locked.Position - m_kOwner.Position);
        else if (BattleManager.Instance.GetViewRangeEnemy(m_kOwner) is { } found) fight.SetLockedEnemy(found);
        else return false;
        return true;
    }

    /// <summary>Whether the target is a pet or clone whose master is no longer in sight. Its figure may be waiting in a pool.</summary>
    public static bool IsMasterless(Character target) => target switch
    {
        CharacterPetNew pet => PlayerManager.Instance.getPlayerOtherPet(pet.pet_property.instance_id) is null,
        CharacterFenShen clone => PlayerManager.Instance.getPlayerOtherFenShen((int)clone.fenshen_property.instance_id) is null,
        _ => false,
    };

    /// <summary>The enemy for skills and automatic fighting: the one who is already being fought, or in the free mode of fighting whoever the player
    /// has struck last or was hurt by, or else the nearest one.</summary>
    public virtual Character? GetNearestEnemy()
    {
        var battle = BattleManager.Instance;
        if (m_kOwner is CharacterPlayer me)
        {
            bool inField = Global.InMapType(MapCate.Field, MapCate.Active_Field);
            // A player who was just slain is protected from others for a while. An attack on them in automatic fighting would end that protection,
            // and get him slain again.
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
