namespace Qinglan;

/// <summary>Asks to set a gem into a socket. Gem 0 takes the present gem out.</summary>
abstract class SocketRequest(eC2GType request) : ClientRequest(request)
{
    public byte part, index;
    public uint id;

    protected override void Write(FrameWriter w) => w.U8(part).U8(index).U32(id);
}

sealed class GCAskInlayGem() : SocketRequest(eC2GType.C2G_AskInlayGem);

sealed class C2S_708_GCReqFSEmbedGem() : SocketRequest(eC2GType.c2s_708_GCReqFSEmbedGem);

/// <summary>What one socket holds.</summary>
readonly record struct SocketContent(int Part, int Index, int Gem)
{
    public static SocketContent Read(ref FrameReader r) => new(r.U8(), r.U8(), r.I32());

    /// <summary>Writes the gem into its socket. A socket that does not exist is skipped.</summary>
    public void PutInto(Dictionary<eEquipPart, InlayEquipVo> sockets) =>
        sockets.GetValueOrDefault((eEquipPart)Part)?.Gems.ElementAtOrDefault(Index)?.Id = Gem;
}

/// <summary>Brings all sockets of the role or of its clone.</summary>
abstract class SocketMessage : ServerMessage
{
    protected List<SocketContent> Contents { get; private set; } = [];

    protected override void Read(ref FrameReader r) => Contents = r.List(r.U16(), SocketContent.Read);
}

[ServerMessage(eG2CType.G2C_GemChange)]
sealed class NetLoginEquipmentInlay : SocketMessage
{
    protected override void Apply() => InlayManager.Instance.SetSockets(Contents, ofRole: true);
}

[ServerMessage(eG2CType.s2c_713_GSNotifyFSEmbedGem)]
sealed class S2C_713_GSNotifyFSEmbedGem : SocketMessage
{
    protected override void Apply() => InlayManager.Instance.SetSockets(Contents, ofRole: false);
}
