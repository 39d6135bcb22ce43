/*
 * Redeems a typed code: the matching row is looked up, noted as used by the role, and its award
 * goes out by mail. The outcome travels in its own message, so the request counts as answered even
 * when the code is refused.
 */
using static Rules.EUseGiftCodeResult;

namespace Realm;

[Table("GiftCode")]
sealed record GiftCodeRow(int Id, string Code, string Name, Goods[] Award);

/// <summary>Gift codes that are the same for everybody. Each role may use each code once.</summary>
static class GiftCodes
{
    const int Width = 19;

    static readonly Counter used = Counter.Lifetime("giftcode");

    [Answers(eC2GType.C2G_AskUseGiftCode)]
    public static Result Use(Player player, ref FrameReader r)
    {
        player.Send(new FrameWriter(eG2CType.GSNotifyUseGiftResult).I32((int)Redeem(player, r.Text(Width))));
        return Result.Answered;
    }

    static EUseGiftCodeResult Redeem(Player player, string code)
    {
        // Case is ignored, so of two rows whose codes differ only in case, just the first can be
        // redeemed.
        var row = player.Server.Rows<GiftCodeRow>().FirstOrDefault(row => row.Code.Equals(code, StringComparison.OrdinalIgnoreCase));
        if (row is null) return eUseResult_CodeNotExist;
        if (player.Counters.Has(used.For(row.Id))) return eUseResult_HadUsed;
        player.Counters.Add(used.For(row.Id));
        player.Server.SendMail(player.Role, row.Name, "礼包码兑换成功，请少侠查收。", Rewards.Bound(row.Award));
        return eUseResult_Success;
    }
}
