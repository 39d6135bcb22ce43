/*
 * Reports both outcomes of strengthening through one handler, told apart by the code. The effect
 * needs the window; the sound and the system line do not.
 */
namespace Qinglan;

partial class NetErrorMessage
{
    [ResultCode(ResultCodes.DivineWeaponStrengthened), ResultCode(ResultCodes.DivineWeaponNotStrengthened)]
    public static bool DivineWeaponTried(int code)
    {
        bool succeeded = code == ResultCodes.DivineWeaponStrengthened;
        ShenBingView._instance?.PlsyEffect(succeeded ? Success : Failure);
        AudioManager.Instance.PlayUIAudio(succeeded ? "Sound/ui/kaiguang" : "Sound/ui/Failed");
        TalkManager.Instance.AddSystemLine(succeeded ? "强化成功" : "强化失败");
        return false;
    }
}
