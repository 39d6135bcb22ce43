using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>Decides whom the player may attack, and finds the next target. The other files of this class hold the mark of the locked enemy, the hits
/// that this client counts itself, and what the client tells the server.</summary>
sealed partial class BattleManager
{
    /// <summary>A player whose guilt for his kills reaches this value bears a red name.</summary>
    public const int pkValueToRedName = PkRules.RedName;
    const float Everywhere = 99999;

    readonly List<CharacterPlayerOther> switchedPayer = [];
    readonly List<CharacterMonster> switchedMons = [];

    public static BattleManager Instance => One<BattleManager>.Instance;

    /// <summary>The character whom the player's next helping skill will help.</summary>
    public Character? m_skillPlayer;
    public int m_curSkillID;
    /// <summary>For scripts: the characters whom the last blow of the player or of his pet has reached. In the arena the lists stay empty.</summary>
    public List<Character> m_roles = [], m_monsters = [], m_pets = [];

    static CharacterProperty Mine => CharacterPlayer.character_property;

    public void ClearFightDirty()
    {
        m_monsters.Clear();
        m_roles.Clear();
        m_pets.Clear();
    }

    public Character? GetViewRangeEnemy(Character fighter) => fighter.GetAI()?.GetNearestEnemy();

    // ---- for scripts

    public List<Character>? GetRangeCharacter(int nDegree, float radius, Character _character) =>
        MonsterManager.Instance.GetAngleRangleMonster(nDegree, radius, _character);

    public List<Character>? GetRangeCharacterOtherPlayer(int nDegree, float radius, Character _character) =>
        PlayerManager.Instance.GetAngleRanglePlayer(nDegree, radius, _character);

    /// <summary>All enemies within the skill's reach: the monsters first, then the players.</summary>
    public List<Character>? SearchAllEnemy(int nSkillId, Character _character)
    {
        var skill = ConfigDataManager.GetInstance().getSkillConfig().getSkillData(nSkillId);
        if (skill.skillAngle < 1) return null;
        return [.. SearchEnemy(skill, _character) ?? [], .. GetRangeCharacterOtherPlayer(skill.skillAngle, skill.Radius, _character) ?? []];
    }

    public List<Character>? SearchEnemy(SkillDataItem skill, Character _character) =>
        skill.skillAngle < 1 ? null : GetRangeCharacter(skill.skillAngle, skill.Radius, _character);

    public void HitBackFlyBrokenProcess(SkillAppear skill, Character target) => target.BeHitBackHitFlyHitBroken(skill);

    // ---- who may be attacked

    /// <param name="isShowMsg">Whether the player is told why he cannot attack. About the monsters of guilds he always is.</param>
    public bool CanBeAttackByMe(Character? target, bool isShowMsg)
    {
        if (!target.Exists || target.isRoleModel || target.skill?.getHurtHide() == true || CharacterAI.IsInState(target, CS_DIE))
            return false;
        if (target is CharacterMonster monster) return CanAttack(monster, showHint: true);
        if (target == CharacterPlayer.sPlayerMe?.m_kPet) return Refuse("PlayerInPeaceStateCanNotAttack", isShowMsg);
        if (MasterOf(target) is not { } player) return false;
        return target is CharacterFenShen && IsNovice(player) ? Refuse("pk_limit_pk_level", isShowMsg) : CanAttack(player, isShowMsg);
    }

    /// <summary>Whether the map and the player's mode of fighting forbid an attack on this target, so that he can only have chosen it to look at
    /// it.</summary>
    public bool Spares(Character target) => target is CharacterMonster monster ? !CanAttack(monster, showHint: false)
        : !Global.InMapType(MapCate.Arena) && MasterOf(target) is { } player
            && player.GetProperty() is CharacterOtherProperty their && !IsFoe(player, their, isShowMsg: false);

    static bool CanAttack(CharacterMonster target, bool showHint)
    {
        var monster = target.monster_property;
        if (monster.FairyTeamId != 0 && monster.FairyTeamId == Mine.teamID) return false;
        if (monster.MasterRoleId != 0 && monster.MasterRoleId == Mine.getRoleID()) return false;
        if (Mine.BInSameFaction(target, true, showHint)) return false;
        return Mine.FightMode switch
        {
            BATTLE_MODE.BM_UNION => !Mine.BInSameGuildId(monster.faction),
            BATTLE_MODE.BM_PEASE => monster.MasterRoleId == 0,
            _ => true,
        };
    }

    /// <summary>The other player whose protection covers the target: the target itself, or the master of a companion. Null for the player and his own
    /// companions, who are never attacked.</summary>
    static CharacterPlayerOther? MasterOf(Character target) =>
        target as CharacterPlayerOther ?? PlayerManager.Instance.player_other_list.Find(player => player.m_kPet == target || player.m_kFenShen == target);

    bool CanAttack(CharacterPlayerOther player, bool isShowMsg)
    {
        if (player.GetProperty() is not CharacterOtherProperty their || Mine.BInSameTeam(player) || player.NotBeAttack) return false;
        if (Global.InMapType(MapCate.Arena)) return ArenaCoreControl.IsFighting;
        if (player.HasBuff(BUFF_TYPE.BT_PK_PROTECT)) return Refuse("pk_protected", isShowMsg);
        if (IsNovice(player)) return Refuse("pk_limit_pk_level", isShowMsg);
        return IsFoe(player, their, isShowMsg);
    }

    /// <summary>Whether this map and the player's mode of fighting make the other player an enemy.</summary>
    bool IsFoe(CharacterPlayerOther player, CharacterOtherProperty their, bool isShowMsg)
    {
        if (Global.InKingCityMap()) return !Mine.BInSameGuild(player, isShowMsg);
        if (Global.InFactionMap()) return !Mine.BInSameFaction(player, false, false);
        return Mine.FightMode switch
        {
            BATTLE_MODE.BM_PEASE => HasAttackedMe(player) || Refuse("CanNotAttack_1", isShowMsg),
            BATTLE_MODE.BM_GOODWILL => their.pkValue >= pkValueToRedName || their.isInServerState(ServerState.ServerState_blindName) || HasAttackedMe(player),
            BATTLE_MODE.BM_UNION => !Mine.BInSameGuild(player, isShowMsg),
            BATTLE_MODE.BM_BUND => !Mine.BInSameGuild(player, showMessage: false),
            BATTLE_MODE.BM_CAMP => Mine.faction != their.faction,
            _ => true,
        };
    }

    /// <summary>Whether the other player is protected by his low level. In peace mode nobody is, as the player can then only strike back.</summary>
    static bool IsNovice(Character player) =>
        Mine.FightMode != BATTLE_MODE.BM_PEASE && player.GetProperty()?.getLevel() < Global.m_Pk_LimiteLevel;

    static bool HasAttackedMe(CharacterPlayerOther player)
    {
        PlayerManager.Instance.RefreshAttacterList();
        return PlayerManager.Instance.AttackerList.ContainsKey(player.GetProperty()!.GetInstanceID());
    }

    static bool Refuse(string why, bool show)
    {
        if (show) ViewHelper.DisplayMessageLanguage(why);
        return false;
    }

    // ---- whom to attack next

    /// <summary>The nearest target other than the locked enemy. Attackers come before players with a bad name, then other players, then
    /// monsters.</summary>
    public Character? GetNearestCanAttackChara(List<CharacterPlayerOther>? players, List<CharacterMonster>? monsters)
    {
        // Loot on the ground comes before a new target, unless a fight has to be finished first.
        if (OnHookSettingManager.Instance.PickAIPath && !OnHookSettingManager.FightComesFirst()) return null;
        return NearestOf(players, monsters);
    }

    Character? NearestOf(List<CharacterPlayerOther>? players, List<CharacterMonster>? monsters)
    {
        if (players is { Count: > 0 })
        {
            var manager = PlayerManager.Instance;
            manager.RefreshAttacterList();
            manager.GetBlindNamePlayer();
            // Of several players at the same distance, the last in the list is chosen.
            var left = Enumerable.Reverse(players).ToList();
            var attackers = left.FindAll(manager.AttackerPlayer.Contains);
            left.RemoveAll(attackers.Contains);
            var badNames = left.FindAll(manager.BlindNamePlayer.Contains);
            left.RemoveAll(badNames.Contains);
            if ((Nearest(attackers) ?? Nearest(badNames) ?? Nearest(left)) is { } player) return player;
        }
        return monsters is null ? null : Nearest(monsters);
    }

    public void TargetDis(Character targerPlayer, int playerIndex, ref float tempDis, ref int index)
    {
        float distance = Vector3.Distance(CharacterPlayer.sPlayerMe!.getPosition(), targerPlayer.getPosition());
        if (distance < tempDis) (tempDis, index) = (distance, playerIndex);
    }

    /// <summary>Locks another target at each call, and begins anew when all have had their turn.</summary>
    public void SwitchBattleTarget()
    {
        switchedPayer.RemoveAll(static player => !player.Exists);
        switchedMons.RemoveAll(static monster => !monster.Exists);
        var players = PlayerManager.Instance.player_other_list;
        var monsters = MonsterManager.Instance.getAllMonsterList();
        var next = NearestOf(players.FindAll(player => !switchedPayer.Contains(player)), null);
        if (next is null && !Global.InMapType(MapCate.LifeTree) && !Global.InKingCityMap())
            next = NearestOf(null, monsters.FindAll(monster => !switchedMons.Contains(monster)));
        if (next is null)
        {
            switchedPayer.Clear();
            switchedMons.Clear();
            next = NearestOf(players, monsters);
        }
        if (next is CharacterMonster beast) switchedMons.Add(beast);
        else if (next is CharacterPlayerOther other) switchedPayer.Add(other);
        CharacterPlayer.sPlayerMe?.FightPropert?.SetLockedEnemy(next);
    }

    T? Nearest<T>(List<T> candidates) where T : Character
    {
        if (CharacterPlayer.sPlayerMe is not { } me) return null;
        var locked = me.FightPropert?.m_kLockedEnemy;
        (float distance, int best) = (Everywhere, -1);
        for (int i = 0; i < candidates.Count; i++)
            if (candidates[i] != locked && CanBeAttackByMe(candidates[i], false) && IsWorthTheWay(candidates[i]))
                TargetDis(candidates[i], i, ref distance, ref best);
        return best < 0 ? null : candidates[best];

        // In automatic fighting, an enemy whom the player cannot reach is left out. He would otherwise choose the same enemy behind a wall again and
        // again.
        bool IsWorthTheWay(T enemy) => !Global.AutoFight || AStarAlgorithm.GetInstance().CanReach(me.mirroPos, enemy.mirroPos);
    }
}
