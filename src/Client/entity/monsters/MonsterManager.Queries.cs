namespace Qinglan;

// Searches among the monsters, mostly for the characters who fight them.
partial class MonsterManager
{
    const float Everywhere = 99999;
    /// <summary>A monster that is this many cells away from the player, or more, does not count as close.</summary>
    const int StillClose = 8;

    public CharacterMonster? GetMonster(int instanceID)
    {
        foreach (var monster in m_kMonsterList)
            if (monster.monster_property.instance_id == instanceID) return monster;
        return null;
    }

    /// <summary>Whether the monster stands in the map already.</summary>
    public bool isMonsterExist(int id) => GetMonster(id) is not null;
    public bool isMonsterExist(uint id) => isMonsterExist((int)id);
    public bool IsThereMonster() => m_kMonsterList.Count > 0;
    public List<CharacterMonster> getAllMonsterList() => m_kMonsterList;

    /// <summary>Whether the body of a boss of this kind is still lying there.</summary>
    public bool LordLies(uint kind) => m_kMonsterList.Exists(monster => monster.m_bIsNetDead
        && monster.monster_property.type == MonsterProperty.MONSTER_LEVEL_TYPE.MLT_BOSS && monster.monster_property.template_id == kind);

    public List<Character> GetMonsterByType(uint type) => [.. m_kMonsterList.Where(monster => monster.monster_property.template_id == type)];
    public List<Vector3> GetOtherMonsters(CharacterMonster kMe) =>
        [.. m_kMonsterList.Where(monster => monster != kMe).Select(monster => monster.mirroPos)];

    /// <summary>The nearest monster of this kind that the player could fight.</summary>
    public CharacterMonster? GetNearestTempIDMonster(uint monster_tempid) =>
        NearestPrey(monster => monster.monster_property.template_id == monster_tempid);

    /// <summary>The nearest monster that lives on a hunting ground, if the player could fight and reach it.</summary>
    public CharacterMonster? NearestOf(HookTaskVo ground, Predicate<CharacterMonster> fits) =>
        ground.mapid != SceneManager.Instance.currentMapID ? null : NearestWhere(monster => monster.monster_property.name == ground.name && fits(monster));

    /// <summary>The nearest monster that fits, if the player could fight and reach it.</summary>
    public CharacterMonster? NearestWhere(Predicate<CharacterMonster> fits) => NearestPrey(monster =>
        fits(monster) && AStarAlgorithm.GetInstance().CanReach(CharacterPlayer.sPlayerMe!.mirroPos, monster.mirroPos));

    CharacterMonster? NearestPrey(Predicate<CharacterMonster> fits) => CharacterPlayer.sPlayerMe is not { } me ? null
        : Nearest(me.Position, Everywhere, monster => monster.Position, monster => fits(monster)
            && !CharacterPlayer.character_property.BInSameFaction(monster, false, false) && Areas.CanBeHurt(monster));

    /// <summary>The nearest monster that has struck the player and is still close to him, if he can strike back.</summary>
    public CharacterMonster? Assailant => CharacterPlayer.sPlayerMe is not { } me ? null
        : Nearest(me.Position, Everywhere, monster => monster.Position, HasStruckPlayer);

    public static bool HasStruckPlayer(CharacterMonster monster) => monster.AttackTarget is CharacterPlayer me && monster.monster_property.getHP() > 0
        && AStarAlgorithm.GetInstance().vecDisGrid(me.mirroPos, monster.mirroPos) < StillClose
        && AStarAlgorithm.GetInstance().CanReach(me.mirroPos, monster.mirroPos)
        && BattleManager.Instance.CanBeAttackByMe(monster, false) && testtest.gMap?.isMeInInvalidPkArea() != true;

    public Character? GetPointNearestMonster(Vector3 pos, float r) =>
        Nearest(pos, r, monster => monster.mirroPos, monster => !Areas.IsDead(monster));

    /// <summary>Sorts all monsters by their distance from a point of the map.</summary>
    public void getPointNearestMonsterList(Vector3 point)
    {
        m_kMonsterListNearest.Clear();
        m_kMonsterListNearest.AddRange(Areas.NearestFirst(m_kMonsterList, point));
    }

    /// <summary>The monsters within this many cells of the character, the nearest first. Null if there are no monsters at all.</summary>
    public List<Character>? GetAngleRangleMonster(int nDegree, float radius, Character _character)
    {
        getPointNearestMonsterList(_character.mirroPos);
        return m_kMonsterListNearest.Count == 0 ? null : [.. m_kMonsterListNearest.InReachOf(_character, radius)];
    }

    /// <summary>The monsters within this many cells of the point that the player may attack, the nearest first.</summary>
    public void getPointAreaMonsters(Vector3 tarMonster, int damageRadius, out List<Character> monsterList)
    {
        getPointNearestMonsterList(tarMonster);
        monsterList = [.. m_kMonsterListNearest.Around(tarMonster, damageRadius).Attackable()];
    }

    public void getLineAreaMonsters(int lineW, int lineL, Vector3 attacker, Vector3 targetCharacter, out List<Character> monsterList)
    {
        getPointNearestMonsterList(attacker);
        monsterList = [.. m_kMonsterListNearest.InLine(lineW, lineL, attacker, targetCharacter).Attackable()];
    }

    public void getMonsterNeighbors(CharacterMonster m, float r, out List<CharacterMonster> neighbors) =>
        neighbors = m_kMonsterList.FindAll(monster => monster != m && Vector3.DistanceSquared(monster.mirroPos, m.mirroPos) < r * r);

    /// <summary>Whether the monster's death ends the fight. This is so for the last monster in towers, and where the last treasure of a level waits
    /// until its area is clear.</summary>
    public bool IsLastMonster(CharacterMonster character) =>
        (Global.inTowerMap() || character.owner_area?.monster_clear_handler is Box { is_complete: true })
        && m_kMonsterList.TrueForAll(monster => monster.monster_property.getHP() < 1);

    public void ClearHasBeenDamagedFlag() { }

    /// <summary>The nearest monster that fits. Of several at the same distance the first in the list is chosen.</summary>
    CharacterMonster? Nearest(Vector3 point, float within, Func<CharacterMonster, Vector3> place, Predicate<CharacterMonster> fits)
    {
        CharacterMonster? best = null;
        foreach (var monster in m_kMonsterList)
            if (fits(monster) && Vector3.Distance(place(monster), point) is var distance && distance < within) (best, within) = (monster, distance);
        return best;
    }
}
