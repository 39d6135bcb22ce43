namespace Qinglan;

/// <summary>Small wishes that need no more than a number; the operation tells what the number is.</summary>
sealed class GCAskUseItem(ushort m_un16OperateID, uint m_u32MaterialID) : ClientRequest(eC2GType.C2G_AskUseItem)
{
    protected override void Write(FrameWriter w) => w.U16(m_un16OperateID).U32(m_u32MaterialID);
}
