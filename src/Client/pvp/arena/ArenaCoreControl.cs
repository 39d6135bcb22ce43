using static Qinglan.CharacterAI.CHARACTER_STATE;
using static Rules.BUFF_TYPE;
using static Rules.eFighintPropertyCate;

namespace Qinglan;

enum EArenaStatus { ENone, EPrepare, EFight, EResult, EBackCity }

/// <summary>Controls a duel in the arena. The client itself moves the opponent and counts all hits; the server learns only who has fallen.</summary>
sealed class ArenaCoreControl : Component
{
    const int fightTime = ArenaRules.FightSeconds, ChallengerId = 9999, DefaultMap = 1000;
    const byte FacesViewer = 5;

    static ArenaCoreControl? running;

    EArenaStatus _nextStatus, _curStatus;
    CharacterPlayerOther? _challenger;
    /// <summary>The player's attributes as they were before the duel's buffs.</summary>
    CharacterFightProperty? _fp;
    bool reported;

    /// <summary>True while the two fighters can hit each other.</summary>
    public static bool IsFighting => running is { _curStatus: EArenaStatus.EFight, reported: false };
    /// <summary>True once a fighter has fallen or the time is over.</summary>
    public static bool IsDecided => running is { reported: true } or { _curStatus: > EArenaStatus.EFight };

    /// <summary>True from the beginning of the fight until the player leaves the arena.</summary>
    public static bool CountsWounds => running is { _curStatus: >= EArenaStatus.EFight };

    static CharacterPlayer? Me => CharacterPlayer.sPlayerMe.Exists ? CharacterPlayer.sPlayerMe : null;

    public override void OnEnable() => running = this;

    public override void OnDisable()
    {
        running = null;
        ArenaBuffManager.Instance.CleanUp();
        CacheSPlayerMeFightProperty(false);
        // The server does not know the wounds of the duel, and would not revive the player. So the client restores his health.
        if (Me is not { } me) return;
        me.GetProperty().setHP(me.GetProperty().getHPMax());
        if (CharacterAI.IsInState(me, CS_DIE)) me.OnRevive();
    }

    public static void BeginArenaBattle() => ChangeArenaStatus(EArenaStatus.EPrepare);

    public static void ChangeArenaStatus(EArenaStatus status)
    {
        if (running is null) return;
        running._nextStatus = status;
        Gate.Send(MsgConstant.MSG_SHENGWANG_NOTIFY);
    }

    public static void SetAutoFight(bool auto)
    {
        if (running is null) return;
        Global.AutoFight = auto;
        // A paused automatic fight would otherwise go on by itself after the player has switched it off.
        Global.SemiFightState = 0;
        if (auto) Me?.FightPropert?.SetLockedEnemy(running._challenger);
    }

    /// <summary>Uses a skill exactly as its key does, so that the player fights equally well with the mouse.</summary>
    /// <param name="id">The skill's ID; 0 for the basic attack.</param>
    public static void ReleaseSkill(int id)
    {
        if (running?._challenger is not { Exists: true }) return;
        if (id == 0) BtnFightMsg.IsCanUseAttack();
        else ShortcutView.instance?.GetSkills().FirstOrDefault(button => button.SkillId == id)?.UseSkill(id);
    }

    /// <summary>Called when a buff of the opponent begins or ends. He does not act as long as he is stunned or frozen.</summary>
    static void OnOpponentsBuff(Character opponent, BuffEvent change)
    {
        OnBuffChange(opponent, change);
        if (!BuffRules.Holds(change.buff.thType) || opponent.GetAI() is not { } mind) return;
        mind.m_bAIAvailable = IsFighting && !ArenaBuffManager.Instance.Holds(opponent);
    }

    public static void OnBuffChange(Character sender, BuffEvent change)
    {
        if (sender is CharacterPlayer) ArenaCoreView.Instance?.DisPlayBuffIconList();
        var (values, type, mind) = (sender.GetProperty()!.fightProperty, change.buff.thType, sender.GetAI());
        bool hastens = type == BT_BUFF_ANDSPEED, changesPace = hastens || type == BT_BUFF_SPEED;
        if (change.operation == ArenaBuffManager.Removed)
        {
            values.RemoveBuff(type);
            if (changesPace) values.SetBuffSpeed(hastens, 0, change.buff.m_nBuffId);
            return;
        }
        if (changesPace) values.SetBuffSpeed(hastens, change.buff.power[0], change.buff.m_nBuffId);
        // A rooted fighter only ends his walk, as he may still strike.
        if (BuffRules.Holds(type) || BuffRules.Roots(type) && mind?.GetCharacterState() is CS_MOVE or CS_PURSUE) mind?.SendStateMessage(CS_IDLE);
        for (var kind = eFPC_MaxHP; kind < eFpc_End; kind++)
            if (SignOf(type, kind) is var sign and not 0) values.AddBuff(type, kind, sign * change.buff.power[0]);
    }

    /// <summary>Changes to the next phase of the duel. It never returns to an earlier phase, and waits until the opponent is known.</summary>
    public override void Update()
    {
        if (_nextStatus <= _curStatus) _nextStatus = EArenaStatus.ENone;
        else if (ArenaManager.Instance.ChallengerInfo is { } opponent)
        {
            (_curStatus, _nextStatus) = (_nextStatus, EArenaStatus.ENone);
            switch (_curStatus)
            {
                case EArenaStatus.EPrepare: PrepareFight(opponent); break;
                case EArenaStatus.EFight: StartFight(); break;
                case EArenaStatus.EResult: EndFight(); break;
                default: BackToCity(); break;
            }
        }
        ArenaBuffManager.Instance.OnUpdate();
        if (IsFighting) ReportDeath();
    }

    /// <summary>Tells whether a type of buff raises or lowers an attribute. In a duel more types do so than on the server.</summary>
    static int SignOf(BUFF_TYPE type, eFighintPropertyCate kind) => (type, kind) switch
    {
        (BT_EFFECT_ADDLIFEONCE, eFPC_MaxHP) => 1,
        (BT_EFFECT_SUBLIFEONCE, eFPC_MaxHP) or (BT_UNKNOE, eFPC_n32Lucky) or (BT_BUFF_SPEED, eFPC_MoveSpeed) => -1,
        _ => BuffRules.Sign(type, kind),
    };

    void PrepareFight(GSNotifyChallegerInfo opponent)
    {
        if (Me is not { } me) return;
        CreateChallenger(opponent, me);
        ArenaCoreView.Begin3SecondCount();
        ArenaBuffManager.Instance.Reset();
        ArenaBuffManager.Instance.CreateUser(me, OnBuffChange);
        if (_challenger is { } enemy) ArenaBuffManager.Instance.CreateUser(enemy, OnOpponentsBuff);
        CacheSPlayerMeFightProperty(true);
    }

    void StartFight()
    {
        _challenger?.playerOther_ai.m_bAIAvailable = true;
        Me?.FightPropert?.SetLockedEnemy(_challenger);
        ArenaCoreView.BeginFight(fightTime);
    }

    void EndFight()
    {
        _challenger?.playerOther_ai.m_bAIAvailable = false;
        // The time ends here a moment before the server notices. If the player left in between, he would get no honour.
        if (!reported) ArenaManager.Instance.ReportResult(false);
        SetAutoFight(false);
        Me?.DropWaitingAction();
        ArenaCoreView.ShowResult(ArenaCoreView.isWin);
        ArenaBuffManager.Instance.CleanUp();
        CacheSPlayerMeFightProperty(false);
        Global.bInArena = false;
    }

    static void BackToCity()
    {
        MessageManager.Instance.sendMessageChangeScene(DefaultMap, true, true);
        UIManager.Instance.initCityUI = UiNameConst.ui_arena;
    }

    void ReportDeath()
    {
        bool lost = Me?.GetProperty().getHP() < 1;
        reported = lost || _challenger?.GetProperty()?.getHP() < 1;
        if (reported) ArenaManager.Instance.ReportResult(!lost);
    }

    void CacheSPlayerMeFightProperty(bool cache)
    {
        var record = CharacterPlayer.character_property;
        if (!cache && _fp is not null) record.fightProperty = _fp;
        _fp = cache ? record.fightProperty.Clone() : null;
    }

    void CreateChallenger(GSNotifyChallegerInfo opponent, CharacterPlayer me)
    {
        uint health = (uint)opponent.m_fightProperty.GetValue(eFPC_MaxHP);
        var (x, z) = ArenaManager.Instance.Sheet?.Cell ?? (13, 11);
        _challenger = PlayerManager.Instance.CreateOthersImmidiately(new()
        {
            m_un32ObjID = ChallengerId, m_n32RoleNickName = opponent.roleName, m_bCareerID = opponent.career, m_bGender = (byte)opponent.sex,
            un16Hair = opponent.u16hair, un16Face = opponent.u16face, m_un32Level = opponent.level,
            m_fCurPosX = x, m_fCurPosZ = z, m_dir = FacesViewer,
            m_un32MaxHp = health, m_un32CurHp = health, m_un32MaxMp = opponent.maxMP, m_un32CurMp = opponent.maxMP,
            m_u32WingID = opponent.wingId, m_un32WeaponTypeID = opponent.weaponID, m_un32CoatTypeID = opponent.suitID,
            m_un32FashionTypeID = opponent.fashionID, u32HairTypeID = opponent.hairID,
        });
        if (_challenger is not { } enemy) return;
        enemy.Node.Add<CoolDownProperty>();
        enemy.Node.Add<AIPathFinding>();
        enemy.Node.Add<SkillArea>(area => area.owner = enemy);
        enemy.Node.Add<FightProperty>().m_kLockedEnemy = me;
        enemy.GetProperty()!.fightProperty = opponent.m_fightProperty;
        var mind = enemy.playerOther_ai;
        mind.SendStateMessage(CS_IDLE);
        mind.m_kAISkillBehavious.AddRange(opponent.skillIds.Where(id => id != 0).Select((id, i) => new CharacterAI.AISkillData(i + 1, (int)id)));
        mind.Sort_AISkillData();
        var towardsEnemy = Global.Convert3DCamera(enemy.mirroPos, 0) - Global.Convert3DCamera(me.mirroPos, 0);
        me.setFaceDirImediatly(towardsEnemy);
        enemy.setFaceDirImediatly(-towardsEnemy);
    }
}
