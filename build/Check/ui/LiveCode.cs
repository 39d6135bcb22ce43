using Mono.Cecil;
using Mono.Cecil.Cil;
using Mono.Cecil.Rocks;

namespace Check;

/// <summary>Finds the code of the client and the realm that can run, by following the calls from where the programs start. An entry of a table in the
/// code, such as <c>["btn_take"] = Take</c>, can run if something has its key, for example a button.</summary>
/// <param name="sees">Called for each instruction that can run, with its method.</param>
/// <param name="bears">Called with the class that holds a table in the code, and a key of this table. Tells whether something has this key.</param>
sealed class LiveCode(Action<Instruction, MethodDefinition> sees, Func<TypeDefinition, object, bool> bears)
{
    readonly HashSet<MethodDefinition> methods = [];
    readonly HashSet<TypeDefinition> types = [];
    readonly Stack<MethodDefinition> unread = [];
    readonly List<(Func<bool> Comes, Action Begins)> waiting = [];

    public ModuleDefinition Client { get; } = Programs.With(typeof(Qinglan.Game));
    public ModuleDefinition Realm { get; } = Programs.With(typeof(Realm.Server));

    /// <summary>Follows all calls to their end, also those that become possible meanwhile.</summary>
    public void Follow()
    {
        List<(Func<bool>, Action Begins)> begun;
        do
        {
            while (unread.TryPop(out var method)) Read(method);
            begun = waiting.FindAll(one => one.Comes());
            waiting.RemoveAll(begun.Contains);
            begun.ForEach(one => one.Begins());
        }
        while (begun.Count > 0);
    }

    public void When(Func<bool> comes, Action begins) => waiting.Add((comes, begins));

    /// <summary>Adds a class or method that a layout or a script names.</summary>
    /// <param name="method">The name of the method; null if an object of the class is created.</param>
    public void Live(string type, string? method = null)
    {
        if (Client.GetType("Qinglan." + type) is not { } named) return;
        if (method is null) Live(named);
        else foreach (var one in named.Methods.Where(one => one.Name == method)) Live(one);
    }

    /// <summary>Adds a class of which an object is created. All methods that the class overrides may be called.</summary>
    public void Live(TypeReference? reference)
    {
        if (reference?.Resolve() is not { } type || !IsOurs(type) || !types.Add(type)) return;
        Live(type.BaseType);
        foreach (var method in type.Methods.Where(method => method.IsVirtual || method.IsConstructor)) Live(method);
    }

    public void Live(MethodDefinition? method)
    {
        if (method is null || !IsOurs(method) || !methods.Add(method)) return;
        unread.Push(method);
        Live(method.DeclaringType.GetStaticConstructor());
    }

    bool IsOurs(IMemberDefinition member) => (member as TypeDefinition ?? member.DeclaringType).Module is var module && (module == Client || module == Realm);

    void Read(MethodDefinition method)
    {
        (object? Key, int End) entry = default;
        foreach (var at in method.HasBody ? method.Body.Instructions : [])
        {
            sees(at, method);
            if ((at.Operand as string ?? (object?)at.Number()) is { } key && at.Taker().Taker is { Operand: MethodReference entered } end
                && entered.Name is "set_Item" or "Add" or ".ctor") entry = (key, end.Offset);
            if (at is { OpCode.Code: Code.Ldtoken, Operand: TypeReference named }) Live(named);
            if (at.Operand is not MethodReference called) continue;
            foreach (var argument in (called as GenericInstanceMethod)?.GenericArguments ?? []) Live(argument);
            foreach (var argument in (called.DeclaringType as GenericInstanceType)?.GenericArguments ?? []) Live(argument);
            if (at.OpCode.Code == Code.Newobj) Live(called.DeclaringType);
            var (target, kept) = (called.Resolve(), entry.Key);
            if (at.OpCode.Code == Code.Ldftn && at.Offset < entry.End) When(() => bears(method.DeclaringType, kept!), () => Live(target));
            else Live(target);
        }
    }
}
