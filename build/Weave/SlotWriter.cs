/*
 * Gives a method a slot: a static field in the slots type, a guard before the method's own code
 * and a detour beside it. The guard calls the detour, which passes the arguments as an object
 * array to Hook.Call and hands back its result. Arguments and results are boxed on the way, so
 * only methods that pass Shape.CanHaveSlot fit.
 */
using Mono.Cecil;
using Mono.Cecil.Cil;
using Mono.Cecil.Rocks;

namespace Weave;

/// <summary>
/// Writes what stands before a method's own code:
/// <code>if (HookSlots.s7 != null &amp;&amp; Hook.Takes(HookSlots.s7)) return Detour(arguments);</code>
/// The detour is a method of its own, so that small methods stay small enough to be inlined.
/// </summary>
sealed class SlotWriter(ModuleDefinition module, TypeDefinition slots)
{
    /// <summary>The runtime always inlines a method with at most this many bytes of code.</summary>
    const int AlwaysInlined = 16;

    readonly TypeDefinition hook = module.GetType("Qinglan", "Hook");
    readonly MethodDefinition takes = Method(module, "Hook", "Takes"), call = Method(module, "Hook", "Call"),
        mark = Method(module, "HookSlotAttribute", ".ctor");

    /// <summary>
    /// Adds a method to the declaring type, so a caller that loops over that type's methods needs a
    /// copy of the list.
    /// </summary>
    public void Add(MethodDefinition method)
    {
        // Counted before the new field is added: with seven fields present, the next is s7. The
        // attribute records the same number.
        int number = slots.Fields.Count;
        var slot = new FieldDefinition("s" + number, FieldAttributes.Static | FieldAttributes.Assembly, hook);
        slots.Fields.Add(slot);
        method.CustomAttributes.Add(new(mark) { ConstructorArguments = { new(module.TypeSystem.Int32, number) } });
        var detour = Detour(method, slot);
        method.DeclaringType.Methods.Add(detour);
        // With a slot, a plain getter is too long to be inlined by itself, so the runtime is asked for it.
        if (method.Body.CodeSize <= AlwaysInlined && !method.NoInlining) method.AggressiveInlining = true;
        Lead(method, slot, detour);
    }

    /// <summary>
    /// Takes the first method of that name, whatever its parameters. If there is none, First throws
    /// while the SlotWriter is being constructed, before a method is changed.
    /// </summary>
    static MethodDefinition Method(ModuleDefinition module, string type, string name) =>
        module.GetType("Qinglan", type).Methods.First(m => m.Name == name);

    void Lead(MethodDefinition method, FieldDefinition slot, MethodDefinition detour)
    {
        method.Body.SimplifyMacros();
        var il = method.Body.GetILProcessor();
        // Each Put inserts right before this instruction, so the guard stands in the order of the
        // calls. A loop that jumps back to it does not run the guard again.
        var own = method.Body.Instructions[0];
        void Put(Instruction instruction) => il.InsertBefore(own, instruction);
        Put(il.Create(OpCodes.Ldsfld, slot));
        Put(il.Create(OpCodes.Brfalse, own));
        Put(il.Create(OpCodes.Ldsfld, slot));
        Put(il.Create(OpCodes.Call, takes));
        Put(il.Create(OpCodes.Brfalse, own));
        if (method.HasThis) Put(il.Create(OpCodes.Ldarg, method.Body.ThisParameter));
        foreach (var parameter in method.Parameters) Put(il.Create(OpCodes.Ldarg, parameter));
        Put(il.Create(OpCodes.Call, detour));
        Put(il.Create(OpCodes.Ret));
        method.Body.OptimizeMacros();
    }

    /// <summary>Creates the method that packs the arguments, calls the script and unpacks its results.</summary>
    MethodDefinition Detour(MethodDefinition method, FieldDefinition slot)
    {
        var kind = MethodAttributes.Private | MethodAttributes.HideBySig | (method.IsStatic ? MethodAttributes.Static : 0);
        // A name such as "<Open>s7" is unique even among overloads, and its leading "<" makes
        // Shape refuse the detour a slot of its own.
        var detour = new MethodDefinition($"<{method.Name}>{slot.Name}", kind, method.ReturnType) { NoInlining = true };
        // The copies lose their in and out marks, so the tests below ask the parameters of the
        // original method.
        foreach (var p in method.Parameters) detour.Parameters.Add(new(p.Name, ParameterAttributes.None, p.ParameterType));
        var arguments = new VariableDefinition(new ArrayType(module.TypeSystem.Object));
        detour.Body.Variables.Add(arguments);
        detour.Body.InitLocals = true;
        var il = detour.Body.GetILProcessor();

        il.Emit(OpCodes.Ldc_I4, method.Parameters.Count);
        il.Emit(OpCodes.Newarr, module.TypeSystem.Object);
        il.Emit(OpCodes.Stloc, arguments);
        for (int i = 0; i < method.Parameters.Count; i++)
        {
            var type = Shape.Value(method.Parameters[i]);
            il.Emit(OpCodes.Ldloc, arguments);
            il.Emit(OpCodes.Ldc_I4, i);
            il.Emit(OpCodes.Ldarg, detour.Parameters[i]);
            // A by-reference argument is an address, so its value is loaded before boxing. Boxing
            // leaves a reference type as it is, so strings and numbers take the same path.
            if (IsReference(method.Parameters[i])) il.Emit(OpCodes.Ldobj, type);
            il.Emit(OpCodes.Box, type);
            il.Emit(OpCodes.Stelem_Ref);
        }

        il.Emit(OpCodes.Ldsfld, slot);
        if (method.IsStatic) il.Emit(OpCodes.Ldnull);
        else il.Emit(OpCodes.Ldarg_0);
        il.Emit(OpCodes.Ldloc, arguments);
        il.Emit(OpCodes.Call, call);

        // The result of Call waits on the stack while changed values are copied from the array to
        // the caller's variables. Each turn leaves the stack as it found it.
        for (int i = 0; i < method.Parameters.Count; i++)
        {
            if (!Shape.GivesBack(method.Parameters[i])) continue;
            var type = Shape.Value(method.Parameters[i]);
            il.Emit(OpCodes.Ldarg, detour.Parameters[i]);
            il.Emit(OpCodes.Ldloc, arguments);
            il.Emit(OpCodes.Ldc_I4, i);
            il.Emit(OpCodes.Ldelem_Ref);
            il.Emit(OpCodes.Unbox_Any, type);
            il.Emit(OpCodes.Stobj, type);
        }
        // Call leaves an object even for a void method, and it must be off the stack before the
        // return. Otherwise a value type is unboxed, which needs exactly the declared type, and a
        // reference type is cast.
        if (method.ReturnType.MetadataType == MetadataType.Void) il.Emit(OpCodes.Pop);
        else il.Emit(OpCodes.Unbox_Any, method.ReturnType);
        il.Emit(OpCodes.Ret);
        detour.Body.OptimizeMacros();
        return detour;
    }

    /// <summary>
    /// The reference may be wrapped in a modifier, as C# does for the in parameters of virtual
    /// methods.
    /// </summary>
    static bool IsReference(ParameterDefinition parameter) =>
        parameter.ParameterType is ByReferenceType or IModifierType { ElementType: ByReferenceType };
}
