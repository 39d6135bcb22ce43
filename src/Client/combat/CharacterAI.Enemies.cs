namespace Qinglan;

partial class CharacterAI
{
    /// <summary>Whom skills and the automatic fight mean: whoever is fought already, in free fights whoever has hurt the player,
    /// else the nearest one.</summary>
    public virtual Character? GetNearestEnemy()
    {
        var battle = BattleManager.Instance;
        if (m_kOwner is CharacterPlayer me)
        {
            if (me.skill?.getSkillTarget() is { } target && battle.CanBeAttackByMe(target, true)) return target;
            bool free = Global.InMapType(MapCate.Field, MapCate.Active_Field) && CharacterPlayer.character_property.FightMode == BATTLE_MODE.BM_FREE;
            if (free && me.AttackTarget is { Exists: true } attacker and not CharacterPlayer && attacker.GetProperty()?.getHP() > 0
                && battle.CanBeAttackByMe(attacker, true)) return attacker;
        }
        return battle.GetNearestCanAttackChara(PlayerManager.Instance.player_other_list, MonsterManager.Instance.getAllMonsterList());
    }
}
