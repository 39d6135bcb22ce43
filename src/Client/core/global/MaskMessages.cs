/*
 * Takes the server's changes to the masks in Global and then tells the rest of the client. Reading
 * only fills the message's fields; Global changes in Apply. Three messages overwrite one 32-bit
 * word by its index, while the login message replaces a whole 64-bit mask chosen by its kind.
 */
namespace Qinglan;

/// <summary>The server replaces one word of a mask.</summary>
abstract class MaskMessage : ServerMessage
{
    public byte Index;
    public uint Value;

    /// <summary>
    /// Sealed, so that the subclasses share one layout: a byte, then four bytes.
    /// </summary>
    protected sealed override void Read(ref FrameReader r)
    {
        Index = r.U8();
        Value = r.U32();
    }

    /// <summary>Writes the word into the mask, unless the mask has no word with this index.</summary>
    protected void Store(uint[] mask)
    {
        // With 4 words, index 3 is the last one stored; 4 changes nothing and raises no event
        // here.
        if (Index >= mask.Length) return;
        mask[Index] = Value;
        EDispatcher.GetInstance().OnUpdateMask();
    }
}

[ServerMessage(eG2CType.G2C_GSUpdateDayMask)]
sealed class GSUpdateDayMask : MaskMessage
{
    protected override void Apply() => Store(Global.dayMask);
}

[ServerMessage(eG2CType.GS_UpdateDayMaskByte)]
sealed class UpdateDayMaskByte : MaskMessage
{
    protected override void Apply()
    {
        Store(Global.dayByteMask);
        // Comes after the store, so listeners find the new word, but is raised even for an index
        // out of range.
        EDispatcher.GetInstance().OnUpdateByteMask();
    }
}

[ServerMessage(eG2CType.GS_GCUpdateOnceMask)]
sealed class UpdateOnceMask : MaskMessage
{
    protected override void Apply()
    {
        Store(Global.taskMaskOnce);
        Gate.instance.sendNotification(MsgConstant.MSG_DRAGONSTONELEVEL);
    }
}

[ServerMessage(eG2CType.GS_GCNotifyUpdateLoginMask)]
sealed class UpdateLoginMask : ServerMessage
{
    public byte Kind;
    public ulong Value;

    protected override void Read(ref FrameReader r)
    {
        Kind = r.U8();
        Value = r.U64();
    }

    protected override void Apply()
    {
        // Another kind changes neither mask, yet the event still follows.
        if (Kind == 1) Global.loginAwardMask = Value;
        else if (Kind == 2) Global.loginGetAwardMask = Value;
        EDispatcher.GetInstance().OnUpdateLoginAward();
    }
}
