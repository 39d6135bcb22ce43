namespace Qinglan;

/// <summary>Only scripts act on it: the client opens functions by its own table.</summary>
[ServerMessage(eG2CType.GSNotifyFuncOpenParam)]
sealed class GSNotifyFuncOpenParam : ServerMessage;
