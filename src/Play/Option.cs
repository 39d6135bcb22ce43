namespace Play;

/// <param name="Value">What follows the option, such as FILE; empty if nothing does.</param>
/// <param name="Help">One line for --help.</param>
/// <param name="Set">Takes the value over.</param>
sealed record Option(string Name, string Value, string Help, Action<Options, string> Set);
