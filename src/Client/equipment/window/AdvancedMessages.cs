namespace Qinglan;

/// <summary>Asks to strengthen a piece, or to advance it.</summary>
sealed class GCAskIntensifyEquip() : ClientRequest(eC2GType.C2G_AskIntensifyEquip)
{
    public const byte Strengthen = 0, Advance = 1;

    public ushort u16bagPos;
    /// <summary>The luck stone to use; 0 for none.</summary>
    public uint u32LuckStoneId;
    public byte u8UseBaoDiStone, option;

    protected override void Write(FrameWriter w) => w.U16(u16bagPos).U32(u32LuckStoneId).U8(u8UseBaoDiStone).U8(option);
}
