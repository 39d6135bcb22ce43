namespace Rules;

/// <summary>Marks what only stands in for a feature that is not written yet. Whoever writes the real thing removes the mark.</summary>
[AttributeUsage(AttributeTargets.All)]
public sealed class UnbuiltAttribute : Attribute;
