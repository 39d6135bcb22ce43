namespace Qinglan;

/// <summary>Asks for the table of what the shop sells.</summary>
sealed class GCAskShopTemp() : ClientRequest(eC2GType.C2G_AskShopTemp);
