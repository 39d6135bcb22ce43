using System.Reflection;

namespace Realm;

/// <summary>
/// Marks a method that hears of everybody who falls, once, after the players have been told:
/// <code>
/// [OnKill]
/// public static void Drop(Kill kill)
/// {
///     if (kill is { Victim: Monster monster, Victor: { } player }) …
/// }
/// </code>
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class OnKillAttribute : Attribute;

/// <param name="By">Who gave the last blow.</param>
sealed record Kill(Server Server, MapInstance Instance, IFighter Victim, IFighter By)
{
    static readonly List<Action<Kill>> listeners = [.. typeof(Kill).Assembly.GetTypes()
        .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
        .Where(method => method.IsDefined(typeof(OnKillAttribute))).Select(method => method.CreateDelegate<Action<Kill>>())];

    /// <summary>The player who has earned it, by his own hand or through a companion.</summary>
    public Player? Victor => By.Leader as Player;

    public static void Announce(Kill kill) => listeners.ForEach(hear => hear(kill));
}
