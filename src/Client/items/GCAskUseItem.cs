namespace Qinglan;

/// <summary>A request for one of several small operations that need only one number. The operation decides what the number means.</summary>
sealed class GCAskUseItem(ushort m_un16OperateID, uint m_u32MaterialID) : ClientRequest(eC2GType.C2G_AskUseItem)
{
    protected override void Write(FrameWriter w) => w.U16(m_un16OperateID).U32(m_u32MaterialID);
}
