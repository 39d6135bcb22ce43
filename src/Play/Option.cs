namespace Play;

/// <param name="Value">What follows the option, such as FILE; empty if nothing does.</param>
/// <param name="Help">One line for --help.</param>
/// <param name="Set">Stores the value in the options.</param>
sealed record Option(string Name, string Value, string Help, Action<Options, string> Set);
