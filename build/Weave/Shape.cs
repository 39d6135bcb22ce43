using Mono.Cecil;

namespace Weave;

/// <summary>Tells which methods can have a slot, through which a script can replace them.</summary>
static class Shape
{
    public static bool CanHaveSlots(TypeDefinition type)
    {
        for (var t = type; t is not null; t = t.DeclaringType)
            if (t.HasGenericParameters || t.Name.StartsWith('<') || Has(t, "NoHookAttribute")) return false;
        return type is { IsClass: true, IsValueType: false } && Outermost(type).Namespace == "Qinglan";
    }

    public static bool CanHaveSlot(MethodDefinition method) =>
        method is { HasBody: true, IsConstructor: false, HasGenericParameters: false }
        && !method.Name.StartsWith('<')
        && (method.IsSpecialName || !Has(method, "CompilerGeneratedAttribute"))
        && method.ReturnType is not (ByReferenceType or IModifierType) && CanBeBoxed(method.ReturnType)
        && method.Parameters.All(p => CanBeBoxed(Value(p)));

    /// <summary>The type of a parameter's value, without "ref", "in" or "out".</summary>
    public static TypeReference Value(ParameterDefinition parameter)
    {
        var type = parameter.ParameterType is IModifierType modified ? modified.ElementType : parameter.ParameterType;
        return type is ByReferenceType reference ? reference.ElementType : type;
    }

    /// <summary>True for "ref" and "out" parameters, whose values the script may change. An "in" parameter can only be read.</summary>
    public static bool GivesBack(ParameterDefinition parameter) =>
        parameter.ParameterType is ByReferenceType && !parameter.IsIn && !Has(parameter, "IsReadOnlyAttribute");

    static bool CanBeBoxed(TypeReference type) => type is not (PointerType or FunctionPointerType)
        && !(type.IsValueType && type.Resolve() is { } definition && Has(definition, "IsByRefLikeAttribute"));

    static TypeDefinition Outermost(TypeDefinition type) => type.DeclaringType is { } outer ? Outermost(outer) : type;

    static bool Has(ICustomAttributeProvider item, string attribute) =>
        item.HasCustomAttributes && item.CustomAttributes.Any(a => a.AttributeType.Name == attribute);
}
