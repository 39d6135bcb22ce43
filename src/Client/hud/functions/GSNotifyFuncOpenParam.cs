namespace Qinglan;

/// <summary>The client does nothing with this message, as it opens features by its own table.</summary>
[ServerMessage(eG2CType.GSNotifyFuncOpenParam)]
sealed class GSNotifyFuncOpenParam : ServerMessage;
