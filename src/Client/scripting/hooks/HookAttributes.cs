namespace Qinglan;

/// <summary>Scripts can't replace the methods of this class.</summary>
[AttributeUsage(AttributeTargets.Class)]
sealed class NoHookAttribute : Attribute;

/// <summary>Set by build/Weave: the number of the method's slot.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class HookSlotAttribute(int number) : Attribute
{
    public int Number => number;
}
