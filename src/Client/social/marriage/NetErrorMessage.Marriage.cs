namespace Qinglan;

partial class NetErrorMessage
{
    /// <summary>What was never asked needs no pause.</summary>
    [ResultOf(eC2GType.G2C_GCReqCoertship)]
    public static bool Proposed(int code)
    {
        if (code != Success) MarryManager.Instance.curMarryTime = 0;
        return false;
    }
}
