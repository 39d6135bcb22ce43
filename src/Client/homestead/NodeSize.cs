namespace Qinglan;

/// <summary>The width and the depth of something. For a building, they are in halves of a unit.</summary>
sealed class NodeSize
{
    public int Value { get; set; }
    public int Value2 { get; set; }
}
