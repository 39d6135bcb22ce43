using Mono.Cecil;
using Mono.Cecil.Cil;
using Mono.Cecil.Rocks;
using Realm;
using Rules;

namespace Check;

/// <summary>Items and currencies that the realm's code itself names when it takes or gives something.</summary>
static class GoodsInCode
{
    /// <summary>Lists each item with the parameter to which the code passes it, such as "cost" or "reward".</summary>
    public static IEnumerable<(uint Item, string Parameter, string Where)> All() =>
        from type in Programs.With(typeof(Goods)).GetTypes()
        from method in type.Methods.Where(method => method.HasBody)
        from at in method.Body.Instructions
        let made = Made(at)
        where made.Item > 0
        from use in made.By!.Uses(method, nameof(Goods))
        where use.Argument >= 0
        select (made.Item, use.Method.Parameters[use.Argument].Name, type.Name);

    static (uint Item, Instruction? By) Made(Instruction at)
    {
        if (at.Operand is MethodReference { DeclaringType.Name: nameof(Money), Parameters.Count: 1, ReturnType.Name: nameof(Goods) } money)
            return (((Goods)typeof(Money).GetMethod(money.Name)!.Invoke(null, [1L])!).Item, at);
        return at.Number() is not { } number || at.Taker() is not ({ Operand: MethodReference maker } taker, 0) ? default
            : maker is { Name: ".ctor", DeclaringType.Name: nameof(Goods) } ? ((uint)number, taker)
            : maker is { Name: nameof(Money.Of), DeclaringType.Name: nameof(Money) } ? (Money.Of((eGoldType)number, 1).Item, taker)
            : default;
    }
}
