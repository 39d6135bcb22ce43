namespace Qinglan;

// Where a character is. Its figure stands where that point of the map is seen.
partial class Character
{
    /// <summary>On the map, in units.</summary>
    public Vector3 mirroPos { get; set; }
}
