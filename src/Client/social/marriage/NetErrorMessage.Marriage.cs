namespace Qinglan;

partial class NetErrorMessage
{
    /// <summary>If the server refuses a proposal, the player can try again at once: the pause between proposals does not apply.</summary>
    [ResultOf(eC2GType.G2C_GCReqCoertship)]
    public static bool Proposed(int code)
    {
        if (code != Success) MarryManager.Instance.curMarryTime = 0;
        return false;
    }
}
