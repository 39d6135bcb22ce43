using System.Reflection;
using Realm;

namespace Showcase;

/// <summary>Prepares a player who has already done everything that can be done only so often a day.</summary>
static class UsedUpDay
{
    const int Often = 200;

    /// <summary>The daily counters of all features, each of which lies in a static field.</summary>
    static readonly Counter[] counters =
    [
        .. from type in typeof(Server).Assembly.GetTypes()
           where !type.ContainsGenericParameters
           from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
           where field.FieldType == typeof(Counter)
           let counter = (Counter)field.GetValue(null)!
           where counter.Period == Period.Day
           select counter,
    ];

    public static void Bring(Playing game) => Use(game, Often, activity => activity.Limit);

    /// <summary>The player has done everything once, but can still join whatever allows more than one entry a day.</summary>
    public static void Begin(Playing game) => Use(game, 1, activity => Math.Min(1, activity.Limit - 1));

    static void Use(Playing game, int times, Func<ActivityRow, int> joins)
    {
        var player = game.OnRealm;
        foreach (var counter in counters) player.Counters[counter] = times;
        foreach (var counter in Enum.GetValues<DayCounter>())
            if (MaskBits.Of(counter) is { IsInRange: true }) player.Counters[counter] = times;
        int liveness = 0;
        foreach (var activity in player.Server.Rows<ActivityRow>().Where(row => row.Limit > 0))
        {
            player.Counters[Counter.Daily("activity.done").For(activity.Id)] = joins(activity);
            liveness += Math.Min(joins(activity) * activity.Liveness[0], activity.Liveness[1]);
        }
        player.Counters[Counter.Daily("activity.liveness")] = liveness;
        game.Relogin();
    }
}
