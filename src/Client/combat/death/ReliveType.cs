namespace Qinglan;

enum ReliveType : byte
{
    /// <summary>Paid for.</summary>
    Asset,
    /// <summary>Free, after waiting or in town.</summary>
    Time,
}
