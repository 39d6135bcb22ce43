/*
 * Builds the frames that show a client its depot pages and the outcome of moves between bag and
 * depot; store places pass through Slot, because the wire counts from 0.
 */
namespace Realm;

static class DepotMessages
{
    /// <summary>
    /// The list may name a place that was just emptied; its null entry then goes to WriteStack as
    /// it is.
    /// </summary>
    public static FrameWriter Slots(int page, ItemStore store, IReadOnlyCollection<ushort> places) =>
        new FrameWriter(eG2CType.GSNotifyDepotGoodsList).U8((byte)page).U8(BagRules.PlacesOfDepotPage).U16((ushort)places.Count)
            .All(places, (w, place) => ItemMessages.WriteStack(w, Slot(place), store[place]));

    public static FrameWriter Equipment(Server server, int page, ushort place, Goods piece) =>
        ItemMessages.WriteEquipment(new FrameWriter(eG2CType.GSNotifyDepotEquipList).U8((byte)page), server, Slot(place), piece);

    public static FrameWriter Unlocked(Depot depot) => new FrameWriter(eG2CType.G2C_GSNotifyUnlockDepotRes).U8((byte)depot.LastOpenPage);

    /// <summary>
    /// The bag slot comes from the request and already counts from 0, so it bypasses Slot. Counts
    /// reads totals, so call this after the move.
    /// </summary>
    public static FrameWriter Stored(byte bagSlot, byte page, ushort count, ItemStore store, List<ushort> filled) =>
        Counts(new FrameWriter(eG2CType.GSFromGS_GSNotifyMoveToDepotRet).U8(bagSlot).U8(page).U16(count), store, filled);

    public static FrameWriter Fetched(byte page, byte slot, ushort count, ItemStore bag, List<ushort> filled) =>
        Counts(new FrameWriter(eG2CType.GSFromGS_GSNotifyMoveToBagRet).U8(page).U8(slot).U16(count), bag, filled);

    /// <summary>Writes how many items each of these places holds now.</summary>
    static FrameWriter Counts(FrameWriter w, ItemStore store, List<ushort> places) =>
        w.U8((byte)places.Count).All(places, (w, place) => w.U8(Slot(place)).U16((ushort)store[place]!.Count));

    /// <summary>
    /// Place 1 becomes slot 0; places start at 1.
    /// </summary>
    public static byte Slot(ushort place) => (byte)(place - 1);
}
