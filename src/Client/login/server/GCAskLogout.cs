namespace Qinglan;

/// <summary>The player leaves the game.</summary>
sealed class GCAskLogout() : ClientRequest(eC2GType.C2G_Logout);
