/*
 * Builds the list of sold stacks and the answer to a buy-back, which echoes the sale's id after
 * the result.
 */
namespace Realm;

static class RecyclingMessages
{
    /// <summary>
    /// The count is one byte, so at most 255 stacks fit.
    /// </summary>
    public static FrameWriter Sold(List<SoldStack> stacks) =>
        new FrameWriter(eG2CType.GS_GSNotifyBagToHsInfo).U8((byte)stacks.Count).All(stacks, Write);

    public static FrameWriter BoughtBack(uint id, Result result) => new FrameWriter(eG2CType.GS_GSNotifyHsToBagInfo).I32((int)result).U32(id);

    static void Write(FrameWriter w, SoldStack sold) => ItemMessages.WriteListed(w.U32(sold.Id), sold.Place, sold.Goods);
}
