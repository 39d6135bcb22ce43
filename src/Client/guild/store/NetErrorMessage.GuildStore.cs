namespace Qinglan;

partial class NetErrorMessage
{
    /// <summary>The stock has changed since it was shown.</summary>
    [ResultCode(ResultCodes.GuildStoreChanged)]
    public static bool StockChanged(int code)
    {
        new C2S_437().Send();
        return false;
    }
}
