namespace Rules;

/// <summary>Hides a class or a member from scripts. Whatever opens a file by a path that its caller names must have this mark.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Method)]
public sealed class NotForScriptsAttribute : Attribute;
