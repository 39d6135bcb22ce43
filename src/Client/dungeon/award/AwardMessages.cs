/*
 * Moves the star rating and the turning of cards between the server and AwardManager. Read takes
 * the fields in the order in which they lie in the frame, and Apply then passes them on; the
 * request writes a single byte.
 */
namespace Qinglan;

[ServerMessage(eG2CType.G2C_GSNotifyGateStar)]
sealed class NotifyGateStar : ServerMessage
{
    byte stars;
    uint seconds;

    protected override void Read(ref FrameReader r) => (stars, seconds) = (r.U8(), r.U32());
    protected override void Apply() => AwardManager.Instance.resetStar(stars, seconds);
}

/// <param name="u8Count">How many cards the player has turned, including this one.</param>
sealed class CopyMapOpenCardReq(byte u8Count) : ClientRequest(eC2GType.C2G_GCCopyMapOpenCardReq)
{
    protected override void Write(FrameWriter w) => w.U8(u8Count);
}

/// <summary>Tells which item lies under the card that the player has clicked.</summary>
[ServerMessage(eG2CType.GS2G_GCCopyMapOpenCardRes)]
sealed class CopyMapOpenCardRes : ServerMessage
{
    int result;
    byte turnCount;
    uint itemId;
    short itemCount;

    protected override void Read(ref FrameReader r)
    {
        result = r.I32();
        turnCount = r.U8();
        itemId = r.U32();
        itemCount = (short)r.U16();
    }

    protected override void Apply()
    {
        var awards = AwardManager.Instance;
        // A negative result ends here: the turn index is cleared, the count stays as it was, and
        // turnCardResult isn't called.
        if (result < 0)
        {
            awards.clearTurnIndex();
            return;
        }
        awards.TurnCount = turnCount;
        awards.turnCardResult(itemId, itemCount, turnCount);
    }
}
