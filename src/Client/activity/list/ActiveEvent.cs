namespace Qinglan;

/// <summary>Tells the listeners that an activity with fixed hours begins or ends.</summary>
/// <param name="operatorType">"open" or "close".</param>
sealed record ActiveEvent(string operatorType);
