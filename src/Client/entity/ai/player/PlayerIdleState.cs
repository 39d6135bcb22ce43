using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>The player stands still. In automatic fighting this state decides what he does next.</summary>
sealed class PlayerIdleState : IdleState
{
    /// <summary>Something that is this many cells away, or more, does not count as near.</summary>
    const int Near = 8;
    /// <summary>How many cells from the place of a slain lord the player goes at most, while he waits for the lord's return. Farther away he would not
    /// see it.</summary>
    const int NearLord = 16;

    public override void Enter(CharacterAI ai)
    {
        base.Enter(ai);
        SyncManager.GetInstance().isMoveExit = false;
        Global.startIdleStateTime = (float)Time.RealNow;
    }

    public override void Execute(CharacterAI ai)
    {
        // An action for which the player has pressed a button comes before everything that the game would do by itself.
        if (Global.m_bCameraCruise || ai.getOwner() is not CharacterPlayer { prioritySkillAction: null } me) return;
        AutoPlay.GoBack();
        if (me.NeedAttackPersist) me.moveUseSkill = true;
        if (!Global.AutoFight || PicksUp() || TeamManager.Instance.EndsFightOfFollower() || HandsIn(me) || me.FightPropert is not { } fight) return;
        LockQuarry(me, fight);
        if (Choose(ai, me, fight) is { } target && MayFight) AIUtil.AIBehaviour(ai, target, true);
    }

    /// <summary>For scripts: pursues a monster, or strikes it if it is near enough.</summary>
    public void PursueMonster(CharacterAI ai, Character monster)
    {
        var owner = ai.getOwner();
        owner.setFaceDir(monster.Position - owner.Position);
        if (Vector3.Distance(owner.getPosition(), monster.getPosition()) > owner.GetProperty()?.getAttackRange())
            ai.SendStateMessage(CS_PURSUE, monster);
        else m_kMachine.ChangeState(ai.m_kAttackState!);
    }

    /// <summary>
    /// When a task is done, the player gathers what has fallen in the last fight, and walks to the NPC who takes the task. Near the NPC he first
    /// fights off monsters that would attack him during the talk. The walk would close a window in which he reads or writes. Until he has finished
    /// there he goes on fighting, or waits if he is already near the NPC.
    /// </summary>
    static bool HandsIn(CharacterPlayer me)
    {
        if (TaskManager.Instance.followTask is not { taskState: eTaskState.eFinish, finishType: eTaskFinish.killEnemy } task
            || !Global.InMapType(MapCate.Field, MapCate.City)
            || TeamManager.Instance.GetFollowState((uint)CharacterPlayer.character_property.getRoleID()) == TeamFollowState.TFS_FOLLOW) return false;
        // Some tasks have no such NPC, and are handed in anywhere.
        var host = task.getRelateNPC();
        bool isThere = host is null || host.mapID == CharacterPlayer.character_property.getServerMapID()
            && AStarAlgorithm.GetInstance().vecDisGrid(me.mirroPos, host.npcPos) < Near;
        if (isThere && MonsterManager.Instance.Assailant is not null) return false;
        if (UIManager.Instance.IsBeingRead) return isThere && host is not null;
        var hook = OnHookSettingManager.Instance;
        return hook.StaysForLoot() ? !OnHookSettingManager.FightComesFirst() : hook.AwaitsLoot || TaskManager.Instance.TaskFollowPathFinding(task);
    }

    static bool PicksUp()
    {
        var hook = OnHookSettingManager.Instance;
        if (!hook.PickAIPath && (hook.SearchPoint != default || !hook.isCanPickNext) || OnHookSettingManager.FightComesFirst()) return false;
        if (hook.IsAutoPick())
        {
            hook.PickPathFinding();
            return true;
        }
        hook.PickAIPath = hook.isCanPickNext = false;
        return false;
    }

    /// <summary>Locks a monster of the kind that the player's task wants, if one is within reach. A monster that has struck the player comes before
    /// it, but after an enemy whom he has chosen himself.</summary>
    static void LockQuarry(CharacterPlayer me, FightProperty fight)
    {
        string? wanted = TaskManager.Instance.followTask is { finishType: eTaskFinish.killEnemy, finishParams: [var first, ..] } ? first : null;
        if (MonsterManager.Instance.Assailant is { } assailant && !BeyondReach(me, assailant))
        {
            bool isQuarry = fight.m_kLockedEnemy is CharacterMonster locked && !MonsterManager.HasStruckPlayer(locked)
                && (wanted is not null || AutoPlay.Ground?.name == locked.monster_property.name);
            if (isQuarry || fight.m_kLockedEnemy is null) fight.SetLockedEnemy(assailant);
            return;
        }
        if (wanted is null) return;
        var name = wanted.IndexOf(',') is var comma and >= 0 ? wanted.AsSpan(0, comma) : wanted;
        if (uint.TryParse(name, out uint kind) && MonsterManager.Instance.GetNearestTempIDMonster(kind) is { } quarry && !BeyondReach(me, quarry))
            fight.SetLockedEnemy(quarry);
        else if (fight.m_kLockedEnemy is CharacterMonster other && AStarAlgorithm.GetInstance().characterDisGrid(me, other) >= Near)
            fight.SetLockedEnemy(null);
    }

    static Character? Choose(CharacterAI ai, CharacterPlayer me, FightProperty fight)
    {
        var target = fight.m_kLockedEnemy;
        bool locked = target is not null;
        target ??= Next(ai, me);
        if (target is null) return null;
        if (BeyondReach(me, target))
        {
            if (locked) fight.SetLockedEnemy(null);
            // The player also forgets whom he has struck last, and who has struck him. That character would otherwise remain his next target, whoever
            // stands beside him.
            me.skill?.setSkillTarget(null);
            me.AttackTarget = null;
            if (AStarAlgorithm.GetInstance().vecDisGrid(me.mirroPos, me.fixedRangeHookPos) > 0)
                ai.SendStateMessage(CS_PURSUE, me.fixedRangeHookPos);
            return null;
        }
        if (!locked) fight.SetLockedEnemy(target);
        if (target is CharacterPetNew or CharacterFenShen && (CharacterAI.IsMasterless(target) || !BattleManager.Instance.CanBeAttackByMe(target, false)))
        {
            fight.m_kLockedEnemy = null;
            ai.SetCharacterState(CS_IDLE);
            return null;
        }
        return target is CharacterPlayerOther && CharacterPlayer.character_property.BInSameTeam(target) ? ai.GetNearestEnemy() : target;
    }

    /// <summary>The monsters of a hunting ground that the player has chosen come before all others that have not struck him. His skills reach the next
    /// herd, and without this rule he would move there and stay.</summary>
    static Character? Next(CharacterAI ai, CharacterPlayer me)
    {
        var nearest = ai.GetNearestEnemy();
        // A player who begins to fight on his way to the lord stays where he is, and so does one who has chosen to fight only around one place.
        if (nearest is null or CharacterMonster && me.fixedRangeHookPos == default && TaskManager.Instance.LordsPlace is { } place
            && AStarAlgorithm.GetInstance().vecDisGrid(place, me.mirroPos) <= 2 * NearLord) return NextAround(place, ai, me, nearest);
        return nearest is CharacterMonster && AutoPlay.Ground is { } ground
            && MonsterManager.Instance.NearestOf(ground, monster => !BeyondReach(me, monster)) is { } quarry ? quarry : nearest;
    }

    /// <summary>The player waits for the lord of his task: he fights only monsters near the lord's place, and comes back if he was drawn away from
    /// it.</summary>
    static Character? NextAround(Vector3 place, CharacterAI ai, CharacterPlayer me, Character? nearest)
    {
        if (nearest is not null && IsNear(nearest)) return nearest;
        if (MonsterManager.Instance.NearestWhere(IsNear) is { } other) return other;
        if (!IsNear(me)) ai.SendStateMessage(CS_PURSUE, place);
        return null;

        bool IsNear(Character one) => AStarAlgorithm.GetInstance().vecDisGrid(place, one.mirroPos) <= NearLord;
    }

    /// <summary>Whether an enemy has left the area to which the player has limited his automatic fighting. There is no limit without a chosen range,
    /// nor in an instance: its enemies wait elsewhere, and the player would stand at the entrance until the time is up.</summary>
    static bool BeyondReach(CharacterPlayer me, Character target)
    {
        var hook = OnHookSettingManager.Instance;
        int reach = (int)hook.eHookRange - 1;
        return hook.isFixedRangeHook && !AutoPlay.IsShut && me.fixedRangeHookPos != default && reach >= 0 && reach < me.fixedRangeHookArr.Length
            && Vector3.Distance(me.fixedRangeHookPos, target.getPosition()) > me.fixedRangeHookArr[reach];
    }

    static bool MayFight => testtest.gMap?.isMeInInvalidPkArea() != true && (Global.InDamageSyncMap() || Global.InMapType(MapCate.Arena));
}
