namespace Qinglan;

partial class NetErrorMessage
{
    /// <summary>After a refusal the floor is reported again.</summary>
    [ResultOf(eC2GType.C2G_ReportTowerInstanceScore)]
    public static bool FloorReported(int code)
    {
        if (code == Success)
        {
            DemonManager.Instance.isWaittingRespond = false;
            DemonManager.Instance.haveGetRespond = true;
        }
        return code == Success;
    }
}
