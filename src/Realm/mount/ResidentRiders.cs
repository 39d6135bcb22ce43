namespace Realm;

/// <summary>Residents own the mounts of their level. Some ride through the town, and take players for a round.</summary>
static class ResidentRiders
{
    const int RiderOneIn = 4, InvitingCells = 6;
    const double InvitingSeconds = 20, FarewellSeconds = 8;

    static readonly Counter invited = Counter.Daily("ride.invited");

    [FurnishesResidents]
    public static void Furnish(Server server, Role role, Random dice)
    {
        var reached = RidingStageRow.Of(server, role).FindAll(stage => stage.RoleLevel <= role.Level);
        if (reached.Count == 0) return;
        var stable = role.State<Stable>();
        stable.Stage = Math.Max(1, reached.Count - (int)(role.Id % 3));
        stable.Owned = [.. reached.Take(stable.Stage).Select(stage => stage.Mount - 1)];
        stable.Chosen = (byte)stable.Owned.Max();
    }

    public static void MountInTown(Player resident)
    {
        if (resident.Role.Place.Map == MapIds.City && resident.Role.Id % RiderOneIn == 0) resident.Mount();
        else resident.Dismount();
    }

    /// <summary>Once a day a resident who is the player's friend and rides by offers him a seat.</summary>
    [OnEnter]
    public static void ExpectFriends(Player player)
    {
        if (player.Resident is not null) return;
        player.Every(InvitingSeconds, () =>
        {
            var friend = player.Instance?.Residents.FirstOrDefault(resident => resident is { IsFree: true, Player.Ride.HasRoom: true }
                && MapInstance.Distance(resident.Player, player) <= InvitingCells && player.Role.IsFriendOf(resident.Player.Role));
            if (friend is null || player.Counters[invited] > 0) return;
            if (SharedRides.Invite(friend.Player, player) == Result.Answered) player.Counters.Add(invited);
        });
    }

    /// <summary>A resident who has nothing else to do carries his passenger to the far side of the map.</summary>
    public static void ShowAround(Player owner)
    {
        if (owner is not { Resident: { IsFree: true } resident, Instance: { } here } || !here.Terrain.People.Any()) return;
        var (x, z) = here.Terrain.People.MaxBy(spot => Terrain.Distance(owner, spot.X, spot.Z));
        resident.Say("坐稳了，带你去转转！");
        resident.GoTo(here.PlaceNear(x, z), () =>
        {
            resident.Say("到啦，后会有期。");
            owner.Ride?.UnseatAll();
            owner.Server.Timers.After(FarewellSeconds, () =>
            {
                if (owner.IsOnline && resident.Leader is null) resident.Dismiss();
            });
        });
    }
}
