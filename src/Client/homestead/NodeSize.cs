namespace Qinglan;

/// <summary>How many cells something covers.</summary>
sealed class NodeSize
{
    public int Value { get; set; }
    public int Value2 { get; set; }
}
