namespace Tour;

/// <param name="Words">What the player does, as a report would tell it.</param>
sealed record Step(string Words, Action<Player> Play);

/// <summary>The player could not go on as he wanted to.</summary>
sealed class Trouble(string message) : Exception(message);
