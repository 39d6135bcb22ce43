namespace Showcase;

/// <summary>Thrown when the player can't go on, or meets something that no player should meet.</summary>
sealed class Trouble(string message) : Exception(message);
