using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>Whom a character fights, and whether the player is in a fight at all.</summary>
sealed class FightProperty : Component
{
    Character? m_kOwner, mklockenemy;
    float m_FightStateLastTime;
    bool m_benterfight;

    /// <summary>For scripts: the seconds for which the character has had a locked enemy. The end of a player's skill sets them back to 0.</summary>
    public float m_AutoFightDelayTime;

    /// <summary>The locked enemy. Setting it here informs no window; <see cref="SetLockedEnemy"/> does.</summary>
    public Character? m_kLockedEnemy
    {
        get => mklockenemy.Exists ? mklockenemy : null;
        set
        {
            mklockenemy = value;
            // Without a locked enemy the player stops attacking, or he would strike whomever he touches next.
            if (value is null && m_kOwner is CharacterPlayer { NeedAttackPersist: true } player) player.NeedAttackPersist = false;
        }
    }

    /// <summary>The locked character, if the player means to fight it. Null for a teammate or a companion of his own, whom he has chosen to help or
    /// to look at, and for somebody whom he spares while another enemy is near.</summary>
    public Character? LockedFoe
    {
        get
        {
            if (m_kLockedEnemy is not { } locked) return null;
            var leader = locked is ICompanion { Master: { } master } ? master : locked;
            if (leader is CharacterPlayer || CharacterPlayer.character_property.BInSameTeam(leader)) return null;
            return BattleManager.Instance.Spares(locked) && m_kOwner?.GetAI()?.GetNearestEnemy() is not null ? null : locked;
        }
    }

    /// <summary>Whether the player is in a fight; always false for others. A fight ends by itself when no blow has fallen for a while.</summary>
    public bool m_bEnterFight
    {
        get => m_benterfight;
        set
        {
            m_FightStateLastTime = 0;
            if (value == m_benterfight) return;
            m_benterfight = value;
            ViewHelper.DisplayRoutine(value ? "进入战斗状态!!!" : "离开战斗状态!!!");
        }
    }

    public override void Wake()
    {
        m_kOwner = Node.GetOrNull<Character>();
        if (m_kOwner is null) Destroy();
    }

    /// <summary>Locks an enemy, and updates the target's window and mark.</summary>
    public void SetLockedEnemy(Character? enemy)
    {
        var battle = BattleManager.Instance;
        if (enemy is CharacterPlayerOther && Global.AutoFight && !Global.InMapType(MapCate.Arena) && !battle.CanBeAttackByMe(enemy, false))
        {
            battle.ShowCharacterLocked(enemy);
            return;
        }
        if (TeamManager.Instance.SelectTeamDisplayRefresh is { Exists: true } chosen && chosen.Figure != enemy)
            Gate.instance.sendNotification(MsgConstant.MSG_TEAM_UPDATE_SELECT_TEAMMEM_INFO, false);
        if (!enemy.Exists)
        {
            Lock(null);
            if (m_kOwner is not CharacterPlayer) return;
            Gate.instance.sendNotification(MsgConstant.MSG_SHOW_OR_HIDE_TARGET, false);
            battle.HideCharacterLocked();
            return;
        }
        NPCManager.Instance.HideNpcSelectObject();
        if (CharacterAI.IsInState(enemy, CS_DIE)) return;
        Gate.instance.sendNotification(MsgConstant.MSG_SET_TARGET_INFO, enemy);
        if (enemy is not CharacterPlayer) Gate.instance.sendNotification(MsgConstant.MSG_UPDATE_TARGET_INFO, enemy);
        Gate.instance.sendNotification(MsgConstant.MSG_SHOW_OR_HIDE_TARGET, enemy is not CharacterPlayer);
        if (m_kOwner is CharacterPlayer) battle.ShowCharacterLocked(enemy);
        if (enemy == mklockenemy) return;
        Lock(enemy);
        // If this enemy may not be attacked, automatic fighting has already locked another one.
        if (m_kOwner is CharacterPlayer && enemy == mklockenemy) Gate.instance.sendNotification(MsgConstant.MSG_CHANGE_TARGE, enemy);
    }

    public override void Update()
    {
        if (m_benterfight && (m_FightStateLastTime += Time.Delta) > Global.FightStateAllTime) m_bEnterFight = false;
        if (mklockenemy is not { } enemy) return;
        m_AutoFightDelayTime += Time.Delta;
        bool hides = enemy.Exists && enemy.HasBuff(BUFF_TYPE.BT_HIDING) && !CharacterPlayer.character_property.BInSameTeam(enemy);
        if (enemy.Exists && !hides && !CharacterAI.IsInState(enemy, CS_DIE)) return;
        m_kLockedEnemy = null;
        BattleManager.Instance.HideCharacterLocked();
    }

    void Lock(Character? enemy)
    {
        // Listeners may clear the lock in turn, and would otherwise be called again without end.
        if (ReferenceEquals(mklockenemy, enemy)) return;
        m_kLockedEnemy = enemy;
        CharacterPlayer.character_property.OnLockedTargetChangedAction?.Invoke();
    }
}
