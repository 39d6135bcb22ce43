namespace Qinglan;

/// <summary>Tells the server that the player leaves the game.</summary>
sealed class GCAskLogout() : ClientRequest(eC2GType.C2G_Logout);
