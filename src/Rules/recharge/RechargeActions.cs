namespace Rules;

/// <summary>Numbers of the server's actions for the recharge window, which the client can request.</summary>
public static class RechargeActions
{
    public const uint BuyLevelFund = 90210001, ClaimLevelFund = 90210002, ClaimOfToday = 90210003, BuyOffer = 90210004,
        BuyLoginFund = 90210005, ClaimLoginFund = 90210006, ClaimFirst = 90210007, ClaimBought = 90210008, ClaimSpent = 90210009;
}
