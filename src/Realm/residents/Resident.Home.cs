namespace Realm;

// What the resident does when no feature needs him: he walks from stop to stop or hunts, and keeps out of real players' way.
sealed partial class Resident
{
    /// <summary>How far from a stop the resident stands, and how near to a player he never stays, in cells.</summary>
    const int Strolls = 4, Room = 2;
    /// <summary>How far from his stop the resident hunts, and how far his prey must be from any player, in cells.</summary>
    const int Hunts = 8, DistanceFromPlayers = 4;
    const double ShortestRest = 3, LongestRest = 12;

    IReadOnlyList<(int X, int Z)> stops = [];
    (int X, int Z) goal;
    double restsUntil;

    public bool Stands => (player.X, player.Z) == goal;

    ResidentLife Life => player.Role.State<ResidentLife>();

    /// <summary>Sends the resident to the map in which he spends this hour of the day. If no player has opened the map yet, he is in no instance
    /// until one does.</summary>
    public void GoHome()
    {
        uint map = Server.Residents.MapOf(player.Role);
        if (Server.Instances.Of(map, Server.Residents.LineOf(player.Role, map)) is { HasStarted: true } line) SettleIn(line);
        else player.Travel(Server.Maps.EntranceOf(map) ?? Place.Start, into: null);
    }

    /// <summary>Puts the resident into his map and chooses his stops. A hunter has one stop, in the middle of the monsters that he hunts. Others
    /// visit the entrance and the NPCs.</summary>
    public void SettleIn(MapInstance line)
    {
        var ground = line.Terrain;
        var herd = Spots.OfMap(Server, line.Map.Id).Where(spot => spot.Kind == Life.Quarry).ToList();
        stops = herd.Count > 0 ? [((int)herd.Average(spot => spot.X), (int)herd.Average(spot => spot.Z))] : [line.Map.Entrance, .. ground.People];
        var stop = stops[Dice.Shared.Next(stops.Count)];
        var (x, z) = ground.Find(stop.X, stop.Z, Strolls, (x, z) => HasRoom(ground, x, z)) ?? line.Map.Entrance;
        player.Travel(new(line.Map.Id, line.Map.Client, x, z), line);
        ResidentRiders.MountInTown(player);
        due += Dice.Between(0, 2);
    }

    bool HasRoom(Terrain ground, int x, int z) => ground.IsVacant(x, z, player) && !ground.HasPlayerWithin(x, z, Room);

    void Stroll(MapInstance here)
    {
        var ground = here.Terrain;
        if (!Stands)
        {
            if (!Step(here, goal.X, goal.Z)) goal = (player.X, player.Z);
            restsUntil = Now + Dice.Between(ShortestRest, LongestRest);
            return;
        }
        due += IdleCheckSeconds;
        bool content = ground.IsOpen(player.X, player.Z) && HasRoom(ground, player.X, player.Z);
        if (content && Now < restsUntil) return;
        Aim(ChoosePrey(here));
        if (target is not null) return;
        // A resident who still rests but stands in somebody's way only steps aside. Otherwise he walks to another stop.
        var (x, z) = Now < restsUntil || stops.Count == 0 ? goal : stops[Dice.Shared.Next(stops.Count)];
        goal = ground.Find(x, z, Strolls, (x, z) => HasRoom(ground, x, z)) ?? goal;
    }

    /// <summary>Returns the monster that the resident hunts next: one that nobody has hurt and that no player stands near. Null while he has less
    /// than half of his health.</summary>
    Monster? ChoosePrey(MapInstance here)
    {
        if (stops is not [var stop] || player.Hp * 2 < player.Value(eFighintPropertyCate.eFPC_MaxHP)) return null;
        var (ground, quarry) = (here.Terrain, Life.Quarry);
        return here.Monsters
            .Where(monster => monster.Spot.Kind == quarry && monster.Hp == monster.Spot.Hp && ground.IsOpen(monster.X, monster.Z))
            .Where(monster => Terrain.Distance(monster, stop.X, stop.Z) <= Hunts && !ground.HasPlayerWithin(monster.X, monster.Z, DistanceFromPlayers))
            .MinBy(monster => MapInstance.Distance(player, monster));
    }

    bool IsWantedByPlayer(MapInstance here, Monster monster) => monster.IsClaimed || monster.Hp == monster.Spot.Hp
        && MapInstance.Distance(player, monster) > Reach && here.Terrain.HasPlayerWithin(monster.X, monster.Z, DistanceFromPlayers);
}
