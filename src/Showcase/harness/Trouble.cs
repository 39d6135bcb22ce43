namespace Showcase;

/// <summary>The player could not go on, or met something that no player should.</summary>
sealed class Trouble(string message) : Exception(message);
