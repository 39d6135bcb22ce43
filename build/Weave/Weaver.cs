using Mono.Cecil;

namespace Weave;

/// <summary>Gives each method of an assembly a slot, through which a script can replace the method.</summary>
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

    /// <summary>Adds the slots. An assembly that already has slots stays unchanged.</summary>
    public void Run()
    {
        var module = assembly.MainModule;
        if (module.GetType(Home, SlotClass) is not null) return;
        var types = module.GetTypes().Where(Shape.CanHaveSlots).ToArray();
        // The slots lie in a class of their own: a new field in the class of a method would change when that class runs its initializers.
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

    /// <summary>Replaces the assembly in one step: the compiler would take a half-written file for finished, and not compile it again.</summary>
    void Save()
    {
        string made = file + ".woven", symbols = Path.ChangeExtension(file, ".pdb");
        assembly.Write(made, new() { WriteSymbols = true });
        File.Move(Path.ChangeExtension(made, ".pdb"), symbols, overwrite: true);
        File.Move(made, file, overwrite: true);
    }
}
