namespace Rules;

/// <summary>Hides a class or a method from scripts. Every method that opens a file at a path given by its caller must have this mark.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Method)]
public sealed class NotForScriptsAttribute : Attribute;
