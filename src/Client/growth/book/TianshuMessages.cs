namespace Qinglan;

/// <summary>A message with a count for each of the ten characters of the heavenly book.</summary>
abstract class CharacterCounts : ServerMessage
{
    protected uint[] Counts { get; private set; } = [];

    protected override void Read(ref FrameReader r) => Counts = [.. r.List(HeavenlyBookRules.Characters, static (ref FrameReader r) => r.U32())];
}

/// <summary>Tells how many of each character the player holds.</summary>
[ServerMessage(eG2CType.GS_GSNotifyTianshuZiNum)]
sealed class NotifyTianshuZiNum : CharacterCounts
{
    protected override void Apply()
    {
        TianshuManager.Instance.alltianshuzi = Counts;
        TianshuManager.Instance.UpdateTianshuZInum();
    }
}

/// <summary>Tells how many of each character a fragment has given.</summary>
[ServerMessage(eG2CType.GS_GSNotifyTianshuMarkInfo)]
sealed class NotifyTianshuMarkInfo : CharacterCounts
{
    protected override void Apply()
    {
        var book = TianshuManager.Instance;
        book.tianshuZi = Counts;
        book.UpdateTianshuNum();
        book.OpenTianshuOk();
    }
}

/// <summary>Tells how many fragments the player has bought today.</summary>
[ServerMessage(eG2CType.GS_GSNotifyTianshuBuyNum)]
sealed class NotifyTianshuBuyNum : ServerMessage
{
    byte bought;

    protected override void Read(ref FrameReader r) => bought = r.U8();
    protected override void Apply() => TianshuManager.Instance.BuyTime = bought;
}

// ---- requests

sealed class GCAskTianshuBuy(uint count) : ClientRequest(eC2GType.GC_GCReqBuyTianshu)
{
    protected override void Write(FrameWriter w) => w.U32(count);
}

/// <summary>Asks to exchange the set of characters in a row of the table.</summary>
sealed class GCAskTianshuZiNum(uint row) : ClientRequest(eC2GType.GC_GCReqTianshuZiNum)
{
    protected override void Write(FrameWriter w) => w.U32(row);
}

/// <summary>Asks to decipher one fragment.</summary>
sealed class GCAskMarkTianshu() : ClientRequest(eC2GType.GC_GCReqMarkTianshu);
