using static Qinglan.eSkillType;

namespace Qinglan;

/// <summary>The characters whom a blow of a skill reaches. Of the enemies of each kind, the nearest come first.</summary>
sealed record SkillTargets(List<Character> Players, List<Character> Monsters, List<Character> Pets)
{
    const int SplatterCells = 4;

    public IEnumerable<Character> All => Players.Concat(Monsters).Concat(Pets);

    /// <summary>The targets of a blow. Null if the skill needs a single target, and that one cannot be attacked.</summary>
    /// <param name="target">The target of the skill; null for none.</param>
    /// <param name="aim">Where the target stood when the skill began to strike.</param>
    public static SkillTargets? Of(SkillAppear cast, Character? target, Vector3 aim)
    {
        var (row, place, me) = (cast.m_kData, cast.getOwner().mirroPos, CharacterPlayer.sPlayerMe!);
        return row.type switch
        {
            eSkillType_Normal or eSkillType_Simple or eSkillType_Dash or eSkillType_Exclusive
                when !BattleManager.Instance.CanBeAttackByMe(target, false) => null,
            eSkillType_Normal when me.HasBuff(BUFF_TYPE.BUFF_EFFECT_Splatting) => Around(place, SplatterCells),
            eSkillType_Normal or eSkillType_Simple or eSkillType_Dash => Only(target),
            eSkillType_Exclusive => Only(target as CharacterPlayerOther),
            eSkillType_RangeAhead => Around(aim, row.Radius),
            eSkillType_RangeSelf or eSkillType_Cyclone or eSkillType_DrumSkill => Around(place, row.Radius),
            eSkillType_RangeLine or eSkillType_Pierce => InLine(me.mirroPos, aim, row),
            eSkillType_Cure or eSkillType_Effect_Skill when row.damageNum > 1 => Friends(place, row.Radius),
            // In a duel, the only other player is the opponent. The cure would be lost if he dodged it.
            eSkillType_Cure when !Global.InMapType(MapCate.Arena) && target is CharacterPlayerOther or CharacterPetNew => Only(target),
            eSkillType_Cure or eSkillType_Effect_Skill => Only(me),
            _ => Only(null),
        };
    }

    static SkillTargets Only(Character? one) => new(
        one is CharacterPlayer or CharacterPlayerOther ? [one] : [], one is CharacterMonster ? [one] : [], one is CharacterPetNew ? [one] : []);

    static SkillTargets Around(Vector3 place, int cells)
    {
        PlayerManager.Instance.getPointAreaPlayers(place, cells, out var players);
        MonsterManager.Instance.getPointAreaMonsters(place, cells, out var monsters);
        PlayerManager.Instance.getPointAreaPets(place, cells, out var pets);
        return new(players, monsters, pets);
    }

    static SkillTargets InLine(Vector3 from, Vector3 over, SkillDataItem row)
    {
        PlayerManager.Instance.getLineAreaPlayers(row.skillWidth, row.skillLength, from, over, out var players);
        MonsterManager.Instance.getLineAreaMonsters(row.skillWidth, row.skillLength, from, over, out var monsters);
        PlayerManager.Instance.getLineAreaPetList(row.skillWidth, row.Radius, from, over, out var pets);
        return new(players, monsters, pets);
    }

    /// <summary>The player, his team and their pets.</summary>
    static SkillTargets Friends(Vector3 place, int cells)
    {
        PlayerManager.Instance.getPointAreaFriendPlayers(place, cells, out var players);
        PlayerManager.Instance.getPointAreaFriendPets(place, cells, out var pets);
        return new(players, [], pets);
    }
}
