using static Qinglan.eSkillType;

namespace Qinglan;

/// <summary>Whom a skill reaches. The nearest come first.</summary>
static class SkillTargets
{
    const int SplatterCells = 4;

    /// <param name="target">Whom the skill means; null for nobody.</param>
    /// <param name="aim">Where the target stood when the skill began to strike.</param>
    public static List<Character> Of(SkillAppear cast, Character? target, Vector3 aim)
    {
        var (row, caster) = (cast.m_kData, cast.getOwner());
        switch (row.type)
        {
            case eSkillType_Normal when CharacterPlayer.sPlayerMe?.HasBuff(BUFF_TYPE.BUFF_EFFECT_Splatting) == true:
                return Around(caster.mirroPos, SplatterCells);
            case eSkillType_Normal or eSkillType_Simple or eSkillType_Dash:
                return MayStrike(target) ? [target!] : [];
            case eSkillType_Exclusive:
                return target is CharacterPlayerOther && MayStrike(target) ? [target] : [];
            case eSkillType_RangeAhead:
                return Around(aim, row.Radius);
            case eSkillType_RangeSelf or eSkillType_Cyclone or eSkillType_DrumSkill:
                return Around(caster.mirroPos, row.Radius);
            case eSkillType_RangeLine or eSkillType_Pierce:
                return InLine(caster.mirroPos, aim, row.skillWidth, row.skillLength);
            case eSkillType_Cure or eSkillType_Effect_Skill:
                if (row.damageNum > 1) return Friends(caster.mirroPos, row.Radius);
                return target is CharacterPlayerOther or CharacterPetNew && row.type == eSkillType_Cure ? [target] : [CharacterPlayer.sPlayerMe!];
            default:
                return [];
        }
    }

    /// <summary>Those whom the player may attack within so many cells.</summary>
    public static List<Character> Around(Vector3 place, int cells) =>
        Sorted(place, enemy => AStarAlgorithm.GetInstance().vecDisGrid(place, enemy.mirroPos) <= cells && MayStrike(enemy));

    public static List<Character> InLine(Vector3 from, Vector3 over, int width, int length) =>
        Sorted(from, enemy => AStarAlgorithm.GetInstance().isPointInLineArea(width, length, default, from, over, enemy.mirroPos) && MayStrike(enemy));

    /// <summary>The player, his team and their pets.</summary>
    public static List<Character> Friends(Vector3 place, int cells)
    {
        var all = new List<Character>();
        foreach (var member in TeamManager.Instance.TeamMemList)
            if (PlayerManager.Instance.getPlayerOther((int)member.roleID) is { } friend) AddNear(friend);
        if (CharacterPlayer.sPlayerMe is { } me) AddNear(me);
        return all;

        void AddNear(Character friend)
        {
            foreach (var one in (ReadOnlySpan<Character?>)[friend, friend.m_kPet])
                if (one.Exists && AStarAlgorithm.GetInstance().vecDisGrid(place, one.mirroPos) <= cells) all.Add(one);
        }
    }

    static bool MayStrike(Character? enemy) => BattleManager.Instance.CanBeAttackByMe(enemy, false);

    static List<Character> Sorted(Vector3 place, Func<Character, bool> reached)
    {
        var players = PlayerManager.Instance.player_other_list;
        return
        [
            .. players.Concat<Character>(MonsterManager.Instance.getAllMonsterList()).Concat(players.Select(player => player.m_kPet).OfType<Character>())
                .Where(reached).OrderBy(one => Vector3.DistanceSquared(one.mirroPos, place)),
        ];
    }
}
