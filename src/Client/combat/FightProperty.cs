using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>Whom a character fights, and whether the player is in a fight at all.</summary>
sealed class FightProperty : Component
{
    Character? m_kOwner, mklockenemy;
    float m_FightStateLastTime;
    bool m_benterfight;

    /// <summary>Seconds for which somebody is locked.</summary>
    public float m_AutoFightDelayTime;

    /// <summary>Setting it tells nobody; <see cref="SetLockedEnemy"/> does.</summary>
    public Character? m_kLockedEnemy
    {
        get => mklockenemy.Exists ? mklockenemy : null;
        set
        {
            mklockenemy = value;
            // Else the player would strike whomever he touches next.
            if (value is null && m_kOwner is CharacterPlayer { NeedAttackPersist: true } player) player.NeedAttackPersist = false;
        }
    }

    /// <summary>Nobody if the player has only chosen a mate or a companion of his own, to help or to look at him; nor whom he spares, as long as
    /// there is another enemy.</summary>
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

    /// <summary>Ends by itself when nobody strikes for a while.</summary>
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

    /// <summary>The window and the mark of the target follow.</summary>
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
        // Whoever fights by himself has turned to another at once if this one may not be attacked.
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
        // Whoever listens may clear locks in turn, and must not hear of that for ever.
        if (ReferenceEquals(mklockenemy, enemy)) return;
        m_kLockedEnemy = enemy;
        CharacterPlayer.character_property.OnLockedTargetChangedAction?.Invoke();
    }
}
