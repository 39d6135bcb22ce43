/*
 * Names the numbers as uint constants without any logic; a changed number reaches other assemblies
 * only when they are rebuilt.
 */
namespace Rules;

/// <summary>Numbers of the server's actions for guilds and their wars, which the client can request.</summary>
public static class GuildActions
{
    /// <summary>
    /// These numbers are not unique across the rules: JoinSiege equals GuildRules.BeastFeed
    /// (34000003) and JoinWar equals HeavenlyBookRules.Fragment (34000005), so the number alone
    /// does not tell which is meant.
    /// </summary>
    public const uint BeatFirstDrum = 4999201, BeatSecondDrum = 4999202, CheerForCrystals = 20000981, CheerForDiamonds = 20000982,
        Fish = 33000001, Mine = 33000002, Gather = 33000003,
        JoinSiege = 34000003, BuyForMerit = 34000004, JoinWar = 34000005,
        OpenShop = 80000106, Donate = 90060001, AskAwards = 90070002, ClaimDemon = 90070003,
        AskExpeditions = 90080000, OpenExpedition = 90080001, ClaimExpedition = 90080002, EnterExpedition = 90080003,
        ProtectElf = 90090001, ClaimElf = 90090002, ClaimCityGift = 90110001,
        AskWorship = 90120001, WorshipForGold = 90120002, WorshipForDiamonds = 90120003, WorshipForCrystals = 90120004,
        ShowGrace = 90340005, OrderHunt = 90340021;
}
