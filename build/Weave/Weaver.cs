using Mono.Cecil;

namespace Weave;

/// <summary>Gives the methods of an assembly their slots.</summary>
sealed class Weaver : IDisposable
{
    const string Home = "Qinglan", SlotClass = "HookSlots";

    readonly string file;
    readonly DefaultAssemblyResolver resolver = new();
    readonly AssemblyDefinition assembly;

    public Weaver(string file, string[] folders)
    {
        this.file = file;
        foreach (string folder in folders) resolver.AddSearchDirectory(folder);
        assembly = AssemblyDefinition.ReadAssembly(file, new() { ReadSymbols = true, InMemory = true, AssemblyResolver = resolver });
    }

    /// <summary>Does nothing to an assembly that has its slots.</summary>
    public void Run()
    {
        var module = assembly.MainModule;
        if (module.GetType(Home, SlotClass) is not null) return;
        var types = module.GetTypes().Where(Shape.CanHaveSlots).ToArray();
        // A class of their own: a field in the method's class would run that one's initializers at other times.
        var slots = new TypeDefinition(Home, SlotClass,
            TypeAttributes.Abstract | TypeAttributes.Sealed | TypeAttributes.BeforeFieldInit, module.TypeSystem.Object);
        var writer = new SlotWriter(module, slots);
        foreach (var type in types)
            foreach (var method in type.Methods.Where(Shape.CanHaveSlot).ToArray())
                writer.Add(method);
        module.Types.Add(slots);
        Save();
    }

    public void Dispose()
    {
        assembly.Dispose();
        resolver.Dispose();
    }

    /// <summary>Whole or not at all: the compiler would not make a half-written file anew.</summary>
    void Save()
    {
        string made = file + ".woven", symbols = Path.ChangeExtension(file, ".pdb");
        assembly.Write(made, new() { WriteSymbols = true });
        File.Move(Path.ChangeExtension(made, ".pdb"), symbols, overwrite: true);
        File.Move(made, file, overwrite: true);
    }
}
