namespace Realm;

/// <summary><c>(Player)</c>: a role has entered the world. The method sends everything that the client must know, as the client may still hold
/// another role's data.</summary>
sealed class OnEnterAttribute : ListenerAttribute;

/// <summary><c>(Player)</c>: a role is about to leave the world, by a log-out or a lost connection.</summary>
sealed class OnLeaveAttribute : ListenerAttribute;

/// <summary><c>(Player)</c>: the machine has slept, so the world's clock was put forward, while all timers stood still. The client knows the new time
/// already.</summary>
sealed class OnWakeAttribute : ListenerAttribute;

/// <summary><c>(Player, int levelBefore)</c>: a player has risen. Called only once, even if he has gained several levels.</summary>
sealed class OnLevelUpAttribute : ListenerAttribute;

/// <summary><c>(Kill)</c>: somebody has died, and the players have been told.</summary>
sealed class OnKillAttribute : ListenerAttribute;

/// <summary><c>(Player, Goods)</c>: items or currency have come into the bag or the purse.</summary>
sealed class OnGainAttribute : ListenerAttribute;

/// <summary><c>(Player, Goods)</c>: items or currency were paid.</summary>
sealed class OnSpendAttribute : ListenerAttribute;

/// <summary><c>(Player, Deed, int id)</c>: a feature has called <see cref="Events.Finish"/>.</summary>
sealed class OnFinishAttribute : ListenerAttribute;

/// <summary><c>(Player)</c> or <c>(Server)</c>: a new day has begun. Called at midnight, or once at the next login or start, however many days have
/// passed.</summary>
sealed class OnNewDayAttribute : ListenerAttribute;

/// <summary><c>(Server, Role)</c>: a role is being deleted. The method removes it from guilds, lists of friends and the like.</summary>
sealed class OnRoleDeletedAttribute : ListenerAttribute;

/// <summary>Calls the marked static methods of all features. If one of them throws, that is logged, and the others are still called.</summary>
static class Events
{
    static readonly Action<Player>[] entered = Marked.Methods<OnEnterAttribute, Action<Player>>();
    static readonly Action<Player>[] left = Marked.Methods<OnLeaveAttribute, Action<Player>>();
    static readonly Action<Player>[] woken = Marked.Methods<OnWakeAttribute, Action<Player>>();
    static readonly Action<Player, int>[] leveledUp = Marked.Methods<OnLevelUpAttribute, Action<Player, int>>();
    static readonly Action<Kill>[] killed = Marked.Methods<OnKillAttribute, Action<Kill>>();
    static readonly Action<Player, Goods>[] gained = Marked.Methods<OnGainAttribute, Action<Player, Goods>>();
    static readonly Action<Player, Goods>[] spent = Marked.Methods<OnSpendAttribute, Action<Player, Goods>>();
    static readonly Action<Player, Deed, int>[] finished = Marked.Methods<OnFinishAttribute, Action<Player, Deed, int>>();
    static readonly Action<Server, Role>[] deleted = Marked.Methods<OnRoleDeletedAttribute, Action<Server, Role>>();
    static readonly Action<Player>[] newDayOfPlayer = NewDayListeners<Player>();
    static readonly Action<Server>[] newDayOfWorld = NewDayListeners<Server>();

    public static void Entered(Player player) => Raise(player.Server, entered, call => call(player));
    public static void Left(Player player) => Raise(player.Server, left, call => call(player));
    public static void Woken(Player player) => Raise(player.Server, woken, call => call(player));
    public static void LeveledUp(Player player, int before) => Raise(player.Server, leveledUp, call => call(player, before));
    public static void Killed(Kill kill) => Raise(kill.Server, killed, call => call(kill));
    public static void Gained(Player player, Goods goods) => Raise(player.Server, gained, call => call(player, goods));
    public static void Spent(Player player, Goods goods) => Raise(player.Server, spent, call => call(player, goods));
    public static void RoleDeleted(Server server, Role role) => Raise(server, deleted, call => call(server, role));
    public static void NewDay(Player player) => Raise(player.Server, newDayOfPlayer, call => call(player));
    public static void NewDay(Server server) => Raise(server, newDayOfWorld, call => call(server));

    /// <summary>Tells quests, daily activities and achievements that the player has done something once.</summary>
    public static void Finish(this Player player, Deed deed, int id = 0) => Raise(player.Server, finished, call => call(player, deed, id));

    public static void Raise<TCall>(Server server, TCall[] listeners, Action<TCall> call)
    {
        foreach (var listener in listeners) server.Guarded(() => call(listener));
    }

    static Action<T>[] NewDayListeners<T>() =>
    [
        .. from found in Marked.Methods<OnNewDayAttribute>()
           where found.Method.GetParameters() is [var first, ..] && first.ParameterType == typeof(Server) == (typeof(T) == typeof(Server))
           select Marked.Bind<Action<T>>(found.Method),
    ];
}
