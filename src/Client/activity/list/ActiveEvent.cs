namespace Qinglan;

/// <summary>An activity with fixed hours begins or ends.</summary>
/// <param name="operatorType">"open" or "close".</param>
sealed record ActiveEvent(string operatorType);
