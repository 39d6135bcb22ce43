using static Qinglan.MsgConstant;

namespace Qinglan;

partial class NetErrorMessage
{
    const int AdvanceLost = -99999315;

    /// <summary>Handles the answer to both strengthening and advancing. It does not say what was asked for, so the open tab gets it.</summary>
    [ResultOf(eC2GType.C2G_AskIntensifyEquip)]
    public static bool Intensified(int code) => UIManager._curtClickName switch
    {
        nameof(Table.Table1) => Strengthened(code),
        nameof(Table.Table2) => Advanced(code),
        _ => true,
    };

    static bool Advanced(int code)
    {
        if (code is not (Success or Failure or AdvanceLost)) return false;
        AudioManager.Instance.PlayResult(succeeded: code == Success);
        Gate.Send(MSG_ADVANCED_EFFECT, code == Success ? Success : Failure);
        Gate.Send(MSG_ADVANCED_ASK_CALLBACK_RESULT, code == Success);
        return true;
    }
}
