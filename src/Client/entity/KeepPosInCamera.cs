namespace Qinglan;

/// <summary>Places a node where a point of the map is seen, to be written.</summary>
sealed partial class KeepPosInCamera : Component;
