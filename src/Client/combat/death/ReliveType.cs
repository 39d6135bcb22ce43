namespace Qinglan;

enum ReliveType : byte
{
    /// <summary>The player pays for the revival.</summary>
    Asset,
    /// <summary>The revival is free, after waiting or in town.</summary>
    Time,
}
