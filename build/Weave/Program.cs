/*
 * Runs the Weaver on one assembly, or returns 2 unless given exactly two arguments.
 */
using Weave;

if (args is not [var assembly, var folders])
{
    Console.Error.WriteLine("Usage: Weave ASSEMBLY FOLDER;FOLDER... (where the assemblies lie that it needs)");
    return 2;
}
using var weaver = new Weaver(assembly, folders.Split(';', StringSplitOptions.RemoveEmptyEntries));
weaver.Run();
return 0;
