using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>Asks to strengthen a piece, or to advance it.</summary>
sealed class GCAskIntensifyEquip() : ClientRequest(eC2GType.C2G_AskIntensifyEquip)
{
    public const byte Strengthen = 0, Advance = 1;

    public ushort u16bagPos;
    /// <summary>0 for none.</summary>
    public uint u32LuckStoneId;
    public byte u8UseBaoDiStone, option;

    protected override void Write(FrameWriter w) => w.U16(u16bagPos).U32(u32LuckStoneId).U8(u8UseBaoDiStone).U8(option);
}

partial class NetErrorMessage
{
    const int AdvanceLost = -99999315;

    /// <summary>The answer does not say what was asked for. It belongs to the tab that is on show, and to no other.</summary>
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
        Gate.Send(MSG_ADVANCED_EFFECT, code == Success ? Success : Failure);
        Gate.Send(MSG_ADVANCED_ASK_CALLBACK_RESULT, code == Success);
        return true;
    }
}
