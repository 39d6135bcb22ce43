using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>Whom the player may attack, and how he finds them. Its other files hold the mark of the locked enemy, the hits that
/// this client counts itself, and what it tells the server.</summary>
sealed partial class BattleManager
{
    /// <summary>Whoever has killed so often without need bears a red name.</summary>
    public const int pkValueToRedName = PkRules.RedName;
    const float Everywhere = 99999;

    readonly List<CharacterPlayerOther> switchedPayer = [];
    readonly List<CharacterMonster> switchedMons = [];

    public static BattleManager Instance => One<BattleManager>.Instance;

    /// <summary>Whom the next helping skill helps.</summary>
    public Character? m_skillPlayer;
    public int m_curSkillID;
    /// <summary>Whom the present skill of the player reaches.</summary>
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

    /// <summary>The monsters first, then the players.</summary>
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

    /// <param name="isShowMsg">The player is told why not.</param>
    public bool CanBeAttackByMe(Character? target, bool isShowMsg)
    {
        if (!target.Exists || target.isRoleModel || target.skill?.getHurtHide() == true || CharacterAI.IsInState(target, CS_DIE))
            return false;
        if (target is CharacterMonster monster) return CanAttack(monster, showHint: true);
        if (target == CharacterPlayer.sPlayerMe?.m_kPet) return Refuse("PlayerInPeaceStateCanNotAttack", isShowMsg);
        if (MasterOf(target) is not { } player) return false;
        return target is CharacterFenShen && IsNovice(player) ? Refuse("pk_limit_pk_level", isShowMsg) : CanAttack(player, isShowMsg);
    }

    /// <summary>The player would not fight him anyway, and has chosen him only to look at him.</summary>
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

    /// <summary>Companions are protected as their masters are; the player and his own are never attacked.</summary>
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

    /// <summary>Whether the player fights against such as him at all, here and as he has chosen.</summary>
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

    /// <summary>In peace the player only strikes back, and then at anybody.</summary>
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

    /// <summary>Attackers come before those with a bad name, then other players, then monsters. The locked enemy is not meant.</summary>
    public Character? GetNearestCanAttackChara(List<CharacterPlayerOther>? players, List<CharacterMonster>? monsters)
    {
        // What lies there to be picked up comes first.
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
            // Of several that are equally near the last one.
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

    /// <summary>One after the other, and then the first one again. The player chooses, whatever he does meanwhile.</summary>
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

        // Fighting by himself he would choose the same enemy behind a wall again and again.
        bool IsWorthTheWay(T enemy) => !Global.AutoFight || AStarAlgorithm.GetInstance().CanReach(me.mirroPos, enemy.mirroPos);
    }
}
