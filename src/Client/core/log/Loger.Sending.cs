namespace Qinglan;

partial class Loger
{
    /// <summary>Sends the whole file to the collector that the chosen server has named.</summary>
    /// <param name="ended">Called at the end with whether the log has arrived.</param>
    public static void SentLog(int level, Action<bool>? ended = null)
    {
        if (MainLogic.sMainLogic is { LogUrl.Length: > 0, Exists: true } main && Files.Read(FileName) is { } file)
            main.Run(HttpRequest.RequestPost(main.LogUrl, new() { ["file"] = file }, level.ToString(), ended));
        else ended?.Invoke(false);
    }
}
