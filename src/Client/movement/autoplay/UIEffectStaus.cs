namespace Qinglan;

/// <summary>Whether the hint that the player walks by itself is shown; None before its first use.</summary>
enum UIEffectStaus
{
    None, TrueStaus, FalseStaus,
}
