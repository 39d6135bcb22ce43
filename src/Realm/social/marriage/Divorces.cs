/*
 * Ends marriages in one of two ways, chosen by the ID in the request. With 0, Force takes the fee
 * and parts the couple at once. With the spouse's ID, Ask puts a question to the spouse, Answer
 * passes the reply on, and HearAnswer parts the couple if it is yes.
 */
namespace Realm;

/// <summary>Divorces at the matchmaker. They are free if both spouses agree, and otherwise cost a fee.</summary>
static class Divorces
{
    const string Topic = "divorce";

    [Answers(eC2GType.G2C_GCReqDivorce)]
    public static Result Ask(Player player, ref FrameReader r)
    {
        uint asked = r.U32();
        if (r.Short) return Result.Invalid;
        if (player.Server.SpouseOf(player.Role) is not { } spouse) return Marriages.NotMarried;
        if (!player.IsNearNpc(MarriageRules.Matchmaker)) return Result.TooFar;
        if (asked == 0) return Force(player, spouse);
        // Agreement needs the spouse in the player's team of two and near him; the paid way above
        // does not.
        if (player.SpouseBeside is not { } partner || asked != spouse.Id) return Marriages.NotTogether;
        if (!player.Server.Asks.Put(new(Topic, player, partner, reply => HearAnswer(player, partner, reply)))) return Result.AskedJustNow;
        partner.Send(MarriageMessages.Question(eG2CType.C2G_GSSNotifyDivorce, player.Role));
        return Result.Answered;
    }

    [Answers(eC2GType.GCConFirmDivorce)]
    public static Result Answer(Player player, ref FrameReader r)
    {
        var (from, yes) = (r.U32(), r.Bool());
        return player.Server.Asks.Answer(player, Topic, yes, from) ? Result.Answered : Weddings.NoLongerAsked;
    }

    static Result Force(Player player, Role spouse)
    {
        // Payment comes first, so a refused fee leaves the marriage untouched.
        if (player.Pay(new MarriageTerms(player.Server).DivorceFee) is { Refused: true } refusal) return refusal;
        Marriages.Part(player.Server, player.Role);
        player.Server.SendMail(spouse, "一纸离书", $"{player.Role.Name}已请月老解开了你们的红线。一别两宽，各自珍重。");
        player.Send(ScriptMessages.Notice("mandatory_divorce_done"));
        return Result.Answered;
    }

    static void HearAnswer(Player player, Player partner, Reply reply)
    {
        // The marriage may have ended while the question was open, for instance by a paid divorce.
        if (player.Role.Looks.Spouse != partner.Role.Id) return;
        if (reply is Reply.None or Reply.Gone)
        {
            player.Send(ScriptMessages.Notice("marry_no_answer"));
            return;
        }
        if (reply == Reply.Yes) Marriages.Part(player.Server, player.Role);
        // A refusal is also told to both, but changes nothing.
        foreach (var one in (Player[])[player, partner]) one.Send(MarriageMessages.DivorceAnswered(player.Role, partner.Role, reply == Reply.Yes));
    }
}
