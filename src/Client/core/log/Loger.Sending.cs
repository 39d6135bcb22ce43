namespace Qinglan;

partial class Loger
{
    /// <summary>Sends the whole file to the collector that the chosen server has named.</summary>
    public static void SentLog(int level)
    {
        if (MainLogic.sMainLogic is not { LogUrl.Length: > 0 } main || !main.Exists) return;
        if (Files.Read(FileName) is { } file)
            main.Run(HttpRequest.RequestPost(main.LogUrl, new() { ["file"] = file }, level.ToString()));
    }
}
