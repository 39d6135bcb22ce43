/*
 * Answers the result code TeamListChanged by calling DungeonManager's ViewDungeonView, then
 * returns true.
 */
namespace Qinglan;

partial class NetErrorMessage
{
    [ResultCode(ResultCodes.TeamListChanged)]
    public static bool TeamListChanged(int code)
    {
        DungeonManager.Instance.ViewDungeonView();
        return true;
    }
}
