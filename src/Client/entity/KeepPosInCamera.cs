namespace Qinglan;

/// <summary>Places a node where a point of the map is seen, to be written.</summary>
sealed partial class KeepPosInCamera : Component
{
    /// <param name="haveChara">The node is a character's.</param>
    public void changePos(Vector3 mapPos, bool haveChara) { }
}
