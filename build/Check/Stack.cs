using Mono.Cecil;
using Mono.Cecil.Cil;

namespace Check;

/// <summary>Follows a value through compiled code, from the instruction that puts it on the stack to the code that uses it.</summary>
static class Stack
{
    public static int? Number(this Instruction at) => at.OpCode.Code switch
    {
        >= Code.Ldc_I4_M1 and <= Code.Ldc_I4_8 and var code => code - Code.Ldc_I4_0,
        Code.Ldc_I4_S or Code.Ldc_I4 => Convert.ToInt32(at.Operand),
        _ => null,
    };

    /// <summary>Finds the instruction that takes the value, and as which of its arguments.</summary>
    public static (Instruction? Taker, int Argument) Taker(this Instruction put)
    {
        int above = 0;
        for (var at = put.Next; at is not null; at = at.OpCode.FlowControl == FlowControl.Branch ? (Instruction)at.Operand : at.Next)
        {
            if (at.OpCode.Code == Code.Ret && above == 0) return (at, 0);
            if (at.OpCode.FlowControl is FlowControl.Return or FlowControl.Throw) break;
            // When a value is duplicated, the original stays where it was on the stack.
            int left = above - (at.OpCode.Code == Code.Dup ? 0 : Taken(at));
            if (left < 0) return (at, at.Operand is MethodReference called ? called.Parameters.Count - 1 - above : 0);
            above = left + (at.OpCode.Code == Code.Dup ? 1 : Given(at));
        }
        return default;
    }

    /// <summary>Finds the methods to which the value is passed, and as which argument; also by way of variables, arrays and methods that pass it on.
    /// Argument -1 stands for a method's result.</summary>
    /// <param name="wraps">The name of a type. Results of this type still contain the value.</param>
    public static IEnumerable<(MethodReference Method, int Argument)> Uses(this Instruction put, MethodDefinition within, string? wraps = null, int depth = 0)
    {
        var (taker, argument) = put.Taker();
        IEnumerable<(Instruction, MethodDefinition)> next = [];
        if (taker is null || depth > 9) yield break;
        if (taker.OpCode.Code == Code.Ret) yield return (within, -1);
        else if (taker.OpCode.Code is Code.Stelem_Ref or Code.Stelem_Any)
            next = [(Before(taker, Code.Newarr), within)];
        else if (taker.Operand is FieldReference field)
            next = from type in within.DeclaringType.NestedTypes.Append(within.DeclaringType).Append(within.DeclaringType.DeclaringType ?? within.DeclaringType)
                   from method in type.Methods.Where(method => method.HasBody)
                   from at in method.Body.Instructions
                   where at.OpCode.Name.StartsWith("ldsfld") || at.OpCode.Name.StartsWith("ldfld")
                   where ((FieldReference)at.Operand).FullName == field.FullName
                   select (at, method);
        else if (taker.Operand is MethodReference called)
        {
            yield return (called, argument);
            if (called.Resolve() is { HasBody: true } own && own.Module == within.Module && own != within)
                next = own.Body.Instructions.Where(at => ArgumentRead(at, own) == argument).Select(at => (at, own));
            var result = taker.OpCode.Code == Code.Newobj ? called.DeclaringType : called.ReturnType;
            if (wraps is not null && result.FullName.Contains(wraps)) next = next.Append((taker, within));
        }
        else if (Variable(taker, Code.Stloc_0, within) is { } kept)
            next = within.Body.Instructions.Where(at => at.Offset > taker.Offset && Variable(at, Code.Ldloc_0, within) == kept).Select(at => (at, within));
        foreach (var (at, method) in next)
            foreach (var use in at.Uses(method, wraps, depth + 1)) yield return use;
    }

    static Instruction Before(Instruction at, Code code) => at.OpCode.Code == code || at.Previous is null ? at : Before(at.Previous, code);

    static int? ArgumentRead(Instruction at, MethodDefinition within) => at.OpCode.Code switch
    {
        >= Code.Ldarg_0 and <= Code.Ldarg_3 and var code => code - Code.Ldarg_0 - (within.HasThis ? 1 : 0),
        Code.Ldarg_S or Code.Ldarg => ((ParameterDefinition)at.Operand).Index,
        _ => null,
    };

    /// <param name="first">The first instruction of a group that stores or reads variables. The instructions for the first four variables follow each
    /// other.</param>
    static VariableDefinition? Variable(Instruction at, Code first, MethodDefinition within) =>
        at.OpCode.Code >= first && at.OpCode.Code <= first + 3 ? within.Body.Variables[at.OpCode.Code - first]
        : at.OpCode.Name.StartsWith(first == Code.Stloc_0 ? "stloc" : "ldloc") ? at.Operand as VariableDefinition
        : null;

    static int Taken(Instruction at) => at.Operand is MethodReference called && at.OpCode.FlowControl == FlowControl.Call
        ? called.Parameters.Count + (called.HasThis && at.OpCode.Code != Code.Newobj ? 1 : 0)
        : at.OpCode.StackBehaviourPop switch
        {
            StackBehaviour.Pop0 => 0,
            StackBehaviour.Pop1 or StackBehaviour.Popi or StackBehaviour.Popref => 1,
            >= StackBehaviour.Popi_popi_popi and not StackBehaviour.Popref_pop1 and not StackBehaviour.Popref_popi => 3,
            _ => 2,
        };

    static int Given(Instruction at) => at.Operand is MethodReference called && at.OpCode.FlowControl == FlowControl.Call
        ? called.ReturnType.FullName.StartsWith("System.Void") && at.OpCode.Code != Code.Newobj ? 0 : 1
        : at.OpCode.StackBehaviourPush switch { StackBehaviour.Push0 => 0, StackBehaviour.Push1_push1 => 2, _ => 1 };
}
