namespace Realm;

/// <summary>Plays a <see cref="Realm.Player"/> who has no client. When no feature needs him, the resident strolls or hunts in his map; a feature can
/// give him orders. In a private instance he fights all enemies, the nearest first, unless he has another order.</summary>
sealed partial class Resident(Player player)
{
    const double ShortestThought = 1.5, LongestThought = 4, IdleCheckSeconds = 0.5, DeathSeconds = 8;
    /// <summary>One resident of this many refuses whatever he is asked.</summary>
    public const int UnsociableOneIn = 10;
    /// <summary>How near to his leader a following resident stops, and from how far away he is put beside him, in cells.</summary>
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
    /// <summary>True if no feature needs this resident: he may log out, or be picked for something.</summary>
    public bool IsFree => IsOnHisOwn && reservations.Count == 0;
    /// <summary>True while the resident strolls or hunts for himself. He earns nothing by that.</summary>
    public bool IsOnHisOwn => order is null && player.Instance is not PrivateInstance;
    public bool IsSociable => IsSociableRole(player.Role);

    Server Server => player.Server;
    double Now => Server.Timers.Now;

    public static bool IsSociableRole(Role role) => role.Id % UnsociableOneIn != UnsociableOneIn - 1;

    /// <summary>Keeps the resident online, and from being picked by others, until the same owner releases him.</summary>
    public void Reserve(object owner) => reservations.Add(owner);
    public void Release(object owner) => reservations.Remove(owner);

    /// <summary>Orders the resident to walk behind the leader through all maps and lines, and to fight whom the leader fights. He enters a private
    /// instance only when the feature lets him in.</summary>
    public void Follow(Player leader) => Obey(new Following(leader));

    /// <summary>Orders the resident to travel to the entrance of the map, walk to the cell or as near as he can, and stay there.</summary>
    public void GoTo(Place place, Action? arrived = null) => Obey(new Going(place, arrived));

    /// <summary>Orders the resident to stand where he is and only defend himself.</summary>
    public void Stay() => Obey(new Staying());

    /// <summary>Ends the resident's order. Outside of a private instance he returns to his own map.</summary>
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

    /// <summary>Lets the resident act after the time that a person would take to read and click, if he is still online then.</summary>
    public void AfterThinking(Action act, double atMost = LongestThought) =>
        Server.Timers.After(Math.Min(Dice.Between(ShortestThought, LongestThought), atMost), () =>
        {
            if (player.IsOnline) act();
        });

    /// <summary>Lets the resident say something to the players who see him.</summary>
    public void Say(string words)
    {
        if (!Edicts.IsMuted(player)) player.Instance?.Tell(player, () => ChatMessages.Line(player.Role, ChatChannel.Nearby, words));
    }

    public void Act(MapInstance here, double now)
    {
        if (now < due || player.Buffs.Holds) return;
        // A map stands still while it is empty. The resident does not make up for that time.
        due = Math.Max(due, now - 0.2);
        if (!player.Alive) Revive(here);
        else if (Fight(here)) return;
        else if (order is Following following) KeepUp(here, following.Leader);
        else if (order is Going going) WalkOn(here, going);
        else if (IsOnHisOwn) Stroll(here);
        else due += IdleCheckSeconds;
    }

    public void NoteDeath() => (due, target) = (Now + DeathSeconds, null);

    /// <summary>Called when the resident has been put into another map, or elsewhere on the same one.</summary>
    public void NoteTravel() => (route, target, goal, due) = (null, null, (player.X, player.Z), Now + IdleCheckSeconds);

    void Obey(Order given)
    {
        (order, target, route) = (given, null, null);
        // A resident acts only in a map that runs, so his map is started if he is in none.
        if (player.Instance is null) player.Travel(player.Role.Place, Server.Instances.Open(player.Role.Place.Map));
    }

    /// <summary>Revives the resident, except in a match, which revives its players itself.</summary>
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

    /// <summary>Moves the resident to a free cell, as several followers would otherwise stop on the same one.</summary>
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

    /// <summary>Takes one step towards the cell. Returns false if the resident is there or cannot get any nearer.</summary>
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
