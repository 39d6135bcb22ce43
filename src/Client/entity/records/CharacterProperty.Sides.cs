namespace Qinglan;

// Who is friend and who is foe.
partial class CharacterProperty
{
    const int FirstGuildMonster = 8, LastGuildMonster = 11;

    BATTLE_MODE _fightMode;
    uint lastModeChangeTime;

    /// <summary>Called after every change of the mode of fighting; and when another enemy is locked, or other characters can or cannot be attacked
    /// any more.</summary>
    public Action? OnFightModeChangedAction, OnLockedTargetChangedAction;
    /// <summary>The side on which the player fights.</summary>
    public uint faction { get; set; }

    public BATTLE_MODE FightMode
    {
        get => _fightMode;
        set
        {
            _fightMode = value;
            OnFightModeChangedAction?.Invoke();
        }
    }

    public void resetModeChangeTime() => lastModeChangeTime = Global.ToUnixTimeStamp(Time.Utc);

    /// <summary>The seconds between the last change of the mode of fighting and this time. The beginning of a guild war counts as a change.</summary>
    public int compareModeChangeTime(uint time) => (int)(time - lastModeChangeTime);

    public bool BInSameTeam(Character character) => teamID != 0 && character.GetProperty()?.teamID == teamID;
    public bool BInSameGuildId(uint id) => guild_id != 0 && id == guild_id;
    public bool BInSameFaction(uint other) => other == faction;

    /// <param name="showMessage">Whether the player is told why he cannot attack.</param>
    public bool BInSameGuild(CharacterPlayerOther other, bool showMessage)
    {
        if (other.GetProperty() is not CharacterOtherProperty their || !BInSameGuildId(their.guildID)) return false;
        if (showMessage) ViewHelper.DisplayMessageLanguage("PlayerInPeaceStateCanNotAttack");
        return true;
    }

    /// <summary>Whether a target is on the player's side. An unknown target counts as a friend, so that nobody attacks it.</summary>
    /// <param name="applyMode">Whether the mode of fighting counts as well.</param>
    public bool BInSameFaction(Character? target, bool applyMode, bool showHint) => target?.GetProperty() switch
    {
        _ when !target.Exists => true,
        CharacterOtherProperty player => player.faction == faction || BInSameTeam(target),
        MonsterProperty monster => IsFriend(monster, applyMode, showHint),
        _ => false,
    };

    bool IsFriend(MonsterProperty monster, bool applyMode, bool showHint)
    {
        if (ConfigDataManager.GetInstance().getMonsterConfig().getMonsterData(monster.template_id) is not { } row) return true;
        bool same = monster.faction == faction;
        if (row.type is >= FirstGuildMonster and <= LastGuildMonster)
        {
            bool friend = same || guild_id == 0;
            if (friend && showHint) ViewHelper.DisplayMessageLanguage(guild_id == 0 ? "NO_GUILD" : "SAME_GUILD_MONSTER");
            return friend;
        }
        if (!applyMode || _fightMode == BATTLE_MODE.BM_PEASE) return same;
        return _fightMode == BATTLE_MODE.BM_CAMP && same;
    }
}
