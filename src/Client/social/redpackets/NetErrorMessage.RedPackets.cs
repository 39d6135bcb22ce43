/*
 * Clears the red packet draft on success only, so a failed attempt keeps it.
 */
namespace Qinglan;

partial class NetErrorMessage
{
    [ResultOf(eC2GType.C2G_GCAskActiveRedPacket)]
    public static bool PacketGiven(int code)
    {
        if (code == Success) Drafts.Instance[RedPapperManager.Window] = "";
        return false;
    }
}
