namespace Realm;

/// <summary>
/// Plays a <see cref="Realm.Player"/> who has no client. Left alone he strolls or hunts in his map; a feature gives him
/// orders. In a private instance he fights all enemies, the nearest first, unless he has another order.
/// </summary>
sealed partial class Resident(Player player)
{
    const double ShortestThought = 1.5, LongestThought = 4, IdleCheckSeconds = 0.5, DeathSeconds = 8;
    /// <summary>One in so many refuses what he is asked.</summary>
    const int UnsociableOneIn = 10;
    /// <summary>Cells from his leader: there he stops, and from there on he is put beside him.</summary>
    const int FollowDistance = 3, LostDistance = 24;

    abstract record Order;
    sealed record Following(Player Leader) : Order;
    sealed record Going(Place To, Action? Arrived) : Order;
    sealed record Staying : Order;

    readonly HashSet<object> reservations = [];
    Order? order;
    Route? route;
    double due;

    public Player Player => player;
    public Player? Leader => (order as Following)?.Leader;
    public bool HasOrder => order is not null;
    /// <summary>No feature needs him: he may log out, or be picked by another.</summary>
    public bool IsFree => IsOnHisOwn && reservations.Count == 0;
    /// <summary>He strolls or hunts for himself, which earns him nothing.</summary>
    public bool IsOnHisOwn => order is null && player.Instance is not PrivateInstance;
    public bool IsSociable => IsSociableRole(player.Role);

    Server Server => player.Server;
    double Now => Server.Timers.Now;

    public static bool IsSociableRole(Role role) => role.Id % UnsociableOneIn != UnsociableOneIn - 1;

    /// <summary>Keeps him online, and from being picked, until the same owner releases him.</summary>
    public void Reserve(object owner) => reservations.Add(owner);
    public void Release(object owner) => reservations.Remove(owner);

    /// <summary>He walks behind the leader through all maps and lines, and fights whom the leader fights. Into a private
    /// instance he comes only when the feature lets him enter.</summary>
    public void Follow(Player leader) => Obey(new Following(leader));

    /// <summary>He travels to the entrance of the map, walks to the cell or as near as he can, and stays there.</summary>
    public void GoTo(Place place, Action? arrived = null) => Obey(new Going(place, arrived));

    /// <summary>He stands where he is and only defends himself.</summary>
    public void Stay() => Obey(new Staying());

    /// <summary>Ends his order. Outside of a private instance he returns to his own map.</summary>
    public void Dismiss()
    {
        if (player.Instance is PrivateInstance) (order, target) = (null, null);
        else ReturnToOwnLife();
    }

    public void ReturnToOwnLife()
    {
        order = null;
        GoHome();
    }

    /// <summary>After as long as a person takes to read and click, if he is still online.</summary>
    public void AfterThinking(Action act, double atMost = LongestThought) =>
        Server.Timers.After(Math.Min(Dice.Between(ShortestThought, LongestThought), atMost), () =>
        {
            if (player.IsOnline) act();
        });

    /// <summary>To those who see him.</summary>
    public void Say(string words)
    {
        if (!Edicts.IsMuted(player)) player.Instance?.Tell(player, () => ChatMessages.Line(player.Role, ChatChannel.Nearby, words));
    }

    public void Act(MapInstance here, double now)
    {
        if (now < due || player.Buffs.Holds) return;
        // The map is not stepped while it is empty; that time is not made up for.
        due = Math.Max(due, now - 0.2);
        if (!player.Alive) Revive(here);
        else if (Fight(here)) return;
        else if (order is Following following) KeepUp(here, following.Leader);
        else if (order is Going going) WalkOn(here, going);
        else if (IsOnHisOwn) Stroll(here);
        else due += IdleCheckSeconds;
    }

    public void NoteDeath() => (due, target) = (Now + DeathSeconds, null);

    /// <summary>He has been put into another map, or elsewhere in the same.</summary>
    public void NoteTravel() => (route, target, goal, due) = (null, null, (player.X, player.Z), Now + IdleCheckSeconds);

    void Obey(Order given)
    {
        (order, target, route) = (given, null, null);
        // His map may not run yet, and he acts only in one that does.
        if (player.Instance is null) player.Travel(player.Role.Place, Server.Instances.Open(player.Role.Place.Map));
    }

    /// <summary>A match revives its players itself.</summary>
    void Revive(MapInstance here)
    {
        if (here is Match) due += IdleCheckSeconds;
        else if (IsOnHisOwn) GoHome();
        else player.Travel(here.EntranceFor(player));
    }

    void KeepUp(MapInstance here, Player leader)
    {
        var there = leader.Instance;
        int distance = MapInstance.Distance(player, leader);
        bool mayJoin = here is not PrivateInstance && there is not (null or PrivateInstance);
        if (!leader.IsOnline) Dismiss();
        else if (there == here ? distance > LostDistance : mayJoin) player.Join(there!, leader);
        else if (there == here && distance > FollowDistance) Step(here, leader.X, leader.Z);
        else if (there == here && !here.Terrain.IsVacant(player.X, player.Z, player)) StepAside(here, leader);
        else due += IdleCheckSeconds;
    }

    /// <summary>Several followers would else stop on one cell.</summary>
    void StepAside(MapInstance here, Player leader)
    {
        var ground = here.Terrain;
        bool Fits(int x, int z) => Terrain.Distance(leader, x, z) <= FollowDistance && ground.IsVacant(x, z, player);
        if (ground.Find(player.X, player.Z, 2, Fits) is var (x, z)) Step(here, x, z);
        else due += IdleCheckSeconds;
    }

    void WalkOn(MapInstance here, Going going)
    {
        var to = going.To;
        if (here.Map.Id != to.Map && Server.Maps.EntranceOf(to.Map) is { } entrance) player.Travel(entrance);
        else if (player.Buffs.Roots) due += IdleCheckSeconds;
        else if (here.Map.Id != to.Map || !Step(here, to.X, to.Z))
        {
            order = new Staying();
            going.Arrived?.Invoke();
        }
    }

    /// <summary>False at the goal, or if there is no way on.</summary>
    bool Step(MapInstance here, int toX, int toZ)
    {
        route ??= IsOnHisOwn ? new(here, Room) : new(here) { MostCellsSearched = int.MaxValue };
        var at = player.Role.Place;
        int code = player.Buffs.Roots ? 0 : route.Next(at.X, at.Z, toX, toZ);
        due += Steps.Time(Math.Max(code, 1), player.Speed);
        if (code == 0) return false;
        player.Role.Place = at with { X = at.X + Steps.Of(code).X, Z = at.Z + Steps.Of(code).Z };
        player.TellStep(at.X, at.Z, (byte)code);
        return true;
    }
}
