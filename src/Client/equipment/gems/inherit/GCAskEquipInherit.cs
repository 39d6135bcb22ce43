namespace Qinglan;

/// <summary>Asks to move growth from one piece of equipment to another.</summary>
sealed class GCAskEquipInherit() : ClientRequest(eC2GType.C2G_AskEquipInherit)
{
    /// <summary>The places of the piece that receives the growth and of the piece that gives it.</summary>
    public ushort u16bagPos1, u16bagPos2;
    /// <summary>What is moved, one bit for each kind: 1 strengthening, 2 stars, 4 refining, 8 sharpening. Only the page of inheriting sends 2 for
    /// refining.</summary>
    public byte u8Type;

    public byte[] ToBytes(byte kinds, ushort receiver, ushort giver)
    {
        (u8Type, u16bagPos1, u16bagPos2) = (kinds, receiver, giver);
        return ToBytes();
    }

    public void Send(byte kinds, int receiver, int giver) => NetBase.GetInstance().Send(ToBytes(kinds, (ushort)receiver, (ushort)giver), true);

    protected override void Write(FrameWriter w) => w.U16(u16bagPos1).U16(u16bagPos2).U8(u8Type);
}
