namespace Qinglan;

partial class NetErrorMessage
{
    /// <summary>Handles the refusal of a request because the warehouse has changed since the player saw it: asks for the new stock.</summary>
    [ResultCode(ResultCodes.GuildStoreChanged)]
    public static bool StockChanged(int code)
    {
        new C2S_437().Send();
        return false;
    }
}
