namespace Qinglan;

/// <summary>Something has happened for which a step of the guide may wait.</summary>
sealed record Trigger(TriggerType Type, string Param);
