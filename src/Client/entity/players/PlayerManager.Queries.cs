namespace Qinglan;

// Searches among the other players and their pets, for skills and for the choice of a target.
partial class PlayerManager
{
    /// <summary>Sorts the other players, not the monsters, by their distance from the point. Of two at the same distance, the one who appeared later
    /// comes first.</summary>
    public void getPointNearestMonsterList(Vector3 point)
    {
        player_other_list.RemoveAll(static player => !player.Exists);
        player_other_nearst_list.Clear();
        player_other_nearst_list.AddRange(Areas.NearestFirst(Enumerable.Reverse(player_other_list), point));
    }

    public void getPointNearestPetsList(Vector3 point, out List<Character> pets) => pets = [.. PetsFrom(point)];

    // ---- whom a blow reaches, the nearest first

    public void getPointAreaPlayers(Vector3 tarPlayer, int damageRadius, out List<Character> players) =>
        players = [.. PlayersFrom(tarPlayer).Around(tarPlayer, damageRadius).Attackable()];

    public void getPointAreaPlayersDontAttack(Vector3 tarPlayer, int damageRadius, out List<Character> players) =>
        players = [.. PlayersFrom(tarPlayer).Around(tarPlayer, damageRadius)];

    public void getPointAreaPets(Vector3 tarPos, int damageRadius, out List<Character> pets) =>
        pets = [.. PetsFrom(tarPos).Around(tarPos, damageRadius).Attackable()];

    public void getLineAreaPlayers(int lineW, int lineL, Vector3 attacker, Vector3 targetCharacter, out List<Character> players) =>
        players = [.. PlayersFrom(attacker).InLine(lineW, lineL, attacker, targetCharacter).Attackable()];

    public void getLineAreaPetList(int lineW, int lineL, Vector3 attacker, Vector3 targetCharacter, out List<Character> pets) =>
        pets = [.. PetsFrom(attacker).InLine(lineW, lineL, attacker, targetCharacter).Attackable()];

    /// <summary>The players within this many cells who are not behind the character. Null if there are no other players at all.</summary>
    /// <param name="nDegree">Not used, as the front is always half a circle.</param>
    public List<Character>? GetAngleRanglePlayer(int nDegree, float radius, Character _character)
    {
        getPointNearestMonsterList(_character.mirroPos);
        if (player_other_nearst_list.Count == 0) return null;
        return [.. player_other_nearst_list.InReachOf(_character, radius)
            .Where(player => player != _character && Vector3.Dot(player.Position - _character.Position, _character.getFaceDir()) >= 0)];
    }

    // ---- whom a blessing reaches: the team, and the player wherever he stands; each of them once

    public void getPointAreaFriendPlayers(Vector3 tarPlayer, int damageRadius, out List<Character> players) =>
        players = Friends(tarPlayer, damageRadius, static member => member);

    public void getPointAreaFriendPets(Vector3 tarPlayer, int damageRadius, out List<Character> pets) =>
        pets = Friends(tarPlayer, damageRadius, static member => member.m_kPet);

    // ---- the nearest

    /// <param name="distNearest">The distance to the nearest player; infinite if there is none.</param>
    public Character? getNearestPNotSameTeam(Vector3 pos, out float distNearest)
    {
        var mine = CharacterPlayer.character_property;
        bool SameGuild(CharacterPlayerOther player) => mine.getGuildID() != 0 && player.SGcharacter_other_property!.guildID == mine.getGuildID();
        return NearestLiving(player_other_list.Where(player => !SameGuild(player) && !mine.BInSameTeam(player)), pos, out distNearest);
    }

    /// <param name="self">Whether the player himself counts as well.</param>
    public Character? getNearestPlayer(Vector3 pos, out float distNearest, bool self) => NearestLiving(
        self && CharacterPlayer.sPlayerMe.Exists ? [CharacterPlayer.sPlayerMe, .. player_other_list] : player_other_list, pos, out distNearest);

    /// <summary>Finds the players whose names show that anybody may attack them.</summary>
    public void GetBlindNamePlayer()
    {
        BlindNamePlayer.Clear();
        BlindNamePlayer.AddRange(player_other_list.Where(static player => player.GetProperty() is { } record
            && (record.pkValue >= BattleManager.pkValueToRedName || record.isInServerState(ServerState.ServerState_blindName))));
    }

    List<CharacterPlayerOther> PlayersFrom(Vector3 point)
    {
        getPointNearestMonsterList(point);
        return player_other_nearst_list;
    }

    IEnumerable<Character> PetsFrom(Vector3 point) =>
        Areas.NearestFirst(player_other_list.Where(static player => player.m_kPet.Exists).Select(static player => player.m_kPet!), point);

    List<Character> Friends(Vector3 point, int cells, Func<Character, Character?> meant)
    {
        var team = TeamManager.Instance.TeamMemList.Select(member => getPlayerOtherAndMe((int)member.roleID)).OfType<Character>();
        List<Character> all = [.. team.Select(meant).Where(static one => one.Exists).Cast<Character>().Around(point, cells)];
        if (CharacterPlayer.sPlayerMe is { } me && meant(me) is { } own && own.Exists && !all.Contains(own)) all.Add(own);
        return all;
    }

    static Character? NearestLiving(IEnumerable<Character> players, Vector3 point, out float distance)
    {
        var nearest = players.Where(static player => !Areas.IsDead(player)).MinBy(player => Vector3.Distance(player.mirroPos, point));
        distance = nearest is null ? float.PositiveInfinity : Vector3.Distance(nearest.mirroPos, point);
        return nearest;
    }
}
