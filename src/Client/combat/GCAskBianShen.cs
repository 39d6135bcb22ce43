namespace Qinglan;

/// <summary>Asks to be transformed.</summary>
sealed class GCAskBianShen() : ClientRequest(eC2GType.C2G_GCBianShenReq);
