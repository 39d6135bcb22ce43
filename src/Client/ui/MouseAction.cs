namespace Qinglan;

/// <summary>What a button does when it is clicked, to be written.</summary>
partial class MouseAction : Component;
