/*
 * Handles the reply that a city's award is already taken: an open window of cities marks it as
 * claimed.
 */
namespace Qinglan;

partial class NetErrorMessage
{
    [ResultCode(ResultCodes.CityAwardTaken)]
    public static bool OccupationAwardTaken(int code)
    {
        WuChengView.Instance?.GetAwardSuc2(false);
        return false;
    }
}
