namespace Qinglan;

partial class NetErrorMessage
{
    /// <summary>The client repeats the report of a cleared floor until the server accepts it, so a refusal changes nothing here.</summary>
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
