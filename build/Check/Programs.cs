using Mono.Cecil;

namespace Check;

/// <summary>The compiled code of the game. PERF: many rules look through it, and each program is read once.</summary>
static class Programs
{
    static readonly Dictionary<string, ModuleDefinition> read = [];

    /// <param name="type">Any type of the wanted program.</param>
    public static ModuleDefinition With(Type type)
    {
        string file = type.Assembly.Location;
        return read.TryGetValue(file, out var program) ? program : read[file] = ModuleDefinition.ReadModule(file);
    }
}
