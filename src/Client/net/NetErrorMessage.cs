namespace Qinglan;

/// <summary>The answer to most requests: which one it answers, and how it went.</summary>
[ServerMessage(eG2CType.G2C_ErrorMssage)]
sealed partial class NetErrorMessage : ServerMessage
{
    const int Kicked = -99999834;

    public int protocolId;
    public int errorCode;
    public uint strLength;
    public string errorMessage = "";

    /// <summary>What the client tells itself when the server cut the connection.</summary>
    public static byte[] ConnectionReset() => new FrameWriter(eG2CType.G2C_ErrorMssage)
        .I32((int)eC2GType.C2G_Login).I32(Kicked).U32(0).ToFrame();

    protected override void Read(ref FrameReader r)
    {
        protocolId = r.I32();
        errorCode = r.I32();
        strLength = r.U32();
        errorMessage = r.Text((int)Math.Min(strLength, int.MaxValue));
    }
}
