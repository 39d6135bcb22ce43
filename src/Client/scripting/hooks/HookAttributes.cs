namespace Qinglan;

/// <summary>Scripts can't replace the methods of this class.</summary>
[AttributeUsage(AttributeTargets.Class)]
sealed class NoHookAttribute : Attribute;

/// <summary>The number of the slot in which a script can replace the method. The tool build/Weave sets it.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class HookSlotAttribute(int number) : Attribute
{
    public int Number => number;
}
