namespace Realm;

/// <summary>One room of an instance. The rooms of a map are played in the order of their ids.</summary>
/// <param name="Middle">The cell to which the arrow leads the players, and around which the monsters appear.</param>
/// <param name="Waves">For each wave its kinds of monsters, each followed by a count.</param>
/// <param name="Boss">The boss, who appears alone after the waves; 0 for none.</param>
/// <param name="Barriers">Rectangles of cells, "x,z,toX,toZ", that are barred until this room is clear.</param>
/// <param name="Chest">What each player finds in his chest after the last room.</param>
[Table("Room")]
sealed record RoomRow(int Id, uint MapId, [Column("Pos")] GridCell Middle, int[][] Waves = null!, uint Boss = 0,
    int[][] Barriers = null!, Goods[] Chest = null!);

/// <summary>An instance that players fight through room by room. An arrow leads them to the next room, where waves of monsters appear and then the
/// boss. When a room is clear its barriers open. After the last room the instance is won, and a chest appears.</summary>
class RoomInstance(Server server, Map map) : PrivateInstance(server, map)
{
    /// <summary>How near to a room's middle a player must come to start its fight, how far from it the monsters appear, and how far they see, in
    /// cells.</summary>
    const int StartRange = 4, SpawnRange = 3, Sight = 12;
    /// <summary>Seconds between two checks of the fight, and between two waves.</summary>
    const double CheckInterval = 0.2, BetweenWaves = 1.2;

    /// <summary>The roles that have not opened their chest yet.</summary>
    readonly HashSet<uint> chestOwners = [];
    HashSet<(int X, int Z)>? reachable;
    Monster? boss;
    int wavesBegun, enemiesRisen;

    /// <summary>The room that the players approach or fight in, counted from 0. After the last room this is the number of rooms.</summary>
    public int RoomIndex { get; private set; }
    public bool IsFighting { get; private set; }

    protected virtual IReadOnlyList<RoomRow> Rooms =>
        field ??= [.. Server.Rows<RoomRow>().Where(room => room.MapId == Map.Id).OrderBy(room => room.Id)];

    protected override bool ShowsClock => double.IsFinite(TimeLimit);

    RoomRow Room => Rooms[RoomIndex];

    /// <summary>Cells behind a closed barrier cannot be walked on, so that no leap leads there.</summary>
    public override bool IsWalkable(int x, int z) => (reachable ??= FindReachable()).Contains((x, z));

    /// <summary>Loot never vanishes here. A room can take longer than loot usually lies, and an automatic fight picks nothing up before the room is
    /// clear.</summary>
    public override bool Keeps(Drop drop) => true;

    public override void ShowScenery(Player player)
    {
        foreach (var room in Rooms.Skip(RoomIndex))
            if (room.Barriers.Length > 0) player.Send(LevelMessages.Bar(room.Id, BarredCells(room)));
        // A player who arrives while others are fighting is led to them.
        if (Ending is null) player.Send(LevelMessages.At(LevelCue.Lead, Room.Middle));
        player.Send(Goals());
        if (ShowsClock) player.Send(HudMessages.EndsAt(Server.UnixTime + (uint)SecondsLeft));
    }

    /// <summary>Gives the player the contents of his chest. Only players who were there at the victory have one, and each can open it once.</summary>
    public void OpenChest(Player player)
    {
        if (!chestOwners.Remove(player.Role.Id)) return;
        player.Grant([.. ChestFor(player)]);
        OnChestOpened(player);
    }

    /// <summary>Lets a derived class change each monster before it appears, for example make it stronger.</summary>
    protected virtual Spot Adjust(Spot spot) => spot;
    protected virtual IEnumerable<Goods> ChestFor(Player player) => Rooms[^1].Chest;
    /// <summary>What a player who was away at the victory gets by mail.</summary>
    protected virtual IEnumerable<Goods> ShareOf(Player absent) => ChestFor(absent);
    protected virtual void OnRoomCleared(int index) { }
    /// <summary>Called when a player has opened his chest, or has left and was given its contents.</summary>
    protected virtual void OnChestOpened(Player player) { }

    protected override void OnStarted() => Every(CheckInterval, Advance);

    /// <summary>Tells the players that the time is up, as no window does.</summary>
    protected override void RunOut()
    {
        if (Ending is null && ShowsClock) TellAll(() => ScriptMessages.Notice("time_is_up"));
        base.RunOut();
    }

    protected override void OnLeft(Player player)
    {
        OpenChest(player);
        player.Send(HudMessages.Goals(""));
        if (ShowsClock) player.Send(HudMessages.EndsAt(0));
    }

    protected override void OnKill(Kill kill)
    {
        bool lastWave = IsFighting && wavesBegun == Room.Waves.Length && (Room.Boss == 0 || boss is not null);
        if (kill.Victim is Monster last && lastWave && RoomIndex == Rooms.Count - 1 && !HasEnemies)
        {
            TellAll(() => LevelMessages.At(LevelCue.LastBlow, new(last.X, last.Z)));
            // The victory is counted at once and not at the next check, so that nobody can leave with the loot before.
            After(0, () => Advance());
        }
        TellAll(Goals);
    }

    FrameWriter Goals()
    {
        var rooms = new Goal("肃清区域", RoomIndex, Rooms.Count, Place: RoomIndex < Rooms.Count ? Room.Middle : null);
        int slain = enemiesRisen - Monsters.Count(monster => monster is { Alive: true, Spot.Faction: 0 });
        return HudMessages.Goals("副本目标", IsFighting ? [rooms, new("剩余敌人", slain, EnemiesOf(Room), CountsDown: true)] : [rooms]);
    }

    static int EnemiesOf(RoomRow room) => room.Waves.Sum(wave => wave.Chunk(2).Sum(group => group[1])) + (room.Boss == 0 ? 0 : 1);

    bool HasEnemies => Monsters.Any(monster => monster is { Alive: true, Spot.Faction: 0 });

    /// <summary>Takes the next step of the fight. Returns false to end the regular checks: while a pause lasts, and at the end.</summary>
    bool Advance()
    {
        if (Ending is not null) return false;
        if (!IsFighting)
        {
            if (!Terrain.HasPlayerWithin(Room.Middle.X, Room.Middle.Z, StartRange)) return true;
            (IsFighting, wavesBegun, enemiesRisen, boss) = (true, 0, 0, null);
            TellAll(() => LevelMessages.At(LevelCue.EndLead, default));
            RaiseNext();
            return true;
        }
        if (HasEnemies) return true;
        if (wavesBegun == Room.Waves.Length && (Room.Boss == 0 || boss is not null))
        {
            ClearRoom();
            return true;
        }
        After(BetweenWaves, () =>
        {
            if (Ending is not null) return;
            RaiseNext();
            Every(CheckInterval, Advance);
        });
        return false;
    }

    void RaiseNext()
    {
        if (wavesBegun < Room.Waves.Length)
        {
            foreach (int[] group in Room.Waves[wavesBegun++].Chunk(2))
                for (int i = 0; i < group[1]; i++) Raise((uint)group[0], FreeCell());
        }
        else if (Room.Boss != 0) RaiseBoss();
        TellAll(Goals);
    }

    void RaiseBoss()
    {
        boss = Raise(Room.Boss, Room.Middle);
        Introduce(boss);
    }

    Monster Raise(uint kind, GridCell cell)
    {
        TellAll(() => LevelMessages.At(LevelCue.Rise, cell));
        enemiesRisen++;
        return Spawn(Adjust(Spots.At(Server, kind, cell.X, cell.Z)), Sight);
    }

    GridCell FreeCell() =>
        Terrain.Find(Room.Middle.X, Room.Middle.Z, SpawnRange, (x, z) => Terrain.IsVacant(x, z)) is var (x, z)
            ? new(x, z) : Room.Middle;

    void ClearRoom()
    {
        var cleared = Room;
        (IsFighting, reachable) = (false, null);
        TellAll(() => LevelMessages.At(LevelCue.Open, default, cleared.Id));
        OnRoomCleared(RoomIndex++);
        TellAll(Goals);
        if (RoomIndex < Rooms.Count)
        {
            TellAll(() => LevelMessages.At(LevelCue.Lead, Room.Middle));
            return;
        }
        TellAll(() => LevelMessages.At(LevelCue.EndLead, default));
        foreach (var player in Players.Where(player => ChestFor(player).Any()))
        {
            chestOwners.Add(player.Role.Id);
            var place = PlaceNear(cleared.Middle.X, cleared.Middle.Z);
            player.Send(LevelMessages.At(LevelCue.Chest, new(place.X, place.Z), cleared.Id));
        }
        foreach (var player in Absent.Where(player => ChestFor(player).Any()))
            Server.SendMail(player.Role, "同伴捎来的奖励", "你离开时，同伴们已经通关。这是你应得的一份。", ShareOf(player));
        Finish(Realm.Ending.Won);
    }

    IEnumerable<(int X, int Z)> BarredCells(RoomRow room) =>
        from corners in room.Barriers
        from x in Enumerable.Range(corners[0], corners[2] - corners[0] + 1)
        from z in Enumerable.Range(corners[1], corners[3] - corners[1] + 1)
        where Map.Grid.Walkable(x, z)
        select (x, z);

    HashSet<(int X, int Z)> FindReachable()
    {
        var barred = Rooms.Skip(RoomIndex).SelectMany(BarredCells).ToHashSet();
        HashSet<(int X, int Z)> found = [Map.Entrance];
        var next = new Queue<(int X, int Z)>(found);
        while (next.TryDequeue(out var cell))
            for (int code = 1; code < Steps.Count; code++)
            {
                var near = (X: cell.X + Steps.Of(code).X, Z: cell.Z + Steps.Of(code).Z);
                if (Map.Grid.Walkable(near.X, near.Z) && !barred.Contains(near) && found.Add(near)) next.Enqueue(near);
            }
        return found;
    }
}
