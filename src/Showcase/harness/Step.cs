namespace Showcase;

/// <param name="Words">What the player does, as a report would tell it.</param>
/// <param name="Settle">Seconds until the picture: windows open and figures load, but blows are soon over.</param>
sealed record Step(string Words, Action<Player> Play, float Settle = 1);

/// <summary>The player could not go on as he wanted to.</summary>
sealed class Trouble(string message) : Exception(message);
