using System.Text;

namespace Qinglan;

/// <summary>The server asks for the log. The game's own server never sends this.</summary>
[ServerMessage(eG2CType.ToGCFromGS_GSNotifySendErrorTxt)]
sealed class GSNotifySendLog : ServerMessage
{
    public uint PlayerId;

    protected override void Read(ref FrameReader r) => PlayerId = r.U32();

    protected override void Apply()
    {
        Loger.LogError($"{new string('_', 35)}PlayerID:({unchecked((int)PlayerId)})");
        Loger.SentLog(0);
    }
}

enum REPORT_TYPE : uint { eNone, eBug, eComplaint, eSuggest, eOther }

/// <summary>For scripts: sends a report that the player has written. Its title is always empty.</summary>
sealed class GCReportBug(REPORT_TYPE type, string content) : ClientRequest(eC2GType.C2G_ReportBug)
{
    public REPORT_TYPE reportType = type;
    public byte[] content = Encoding.UTF8.GetBytes(content);

    protected override void Write(FrameWriter w) => w.U32((uint)reportType).U32(0).U32((uint)content.Length).Bytes(content);
}
