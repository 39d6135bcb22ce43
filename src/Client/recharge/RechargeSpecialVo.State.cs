namespace Qinglan;

partial class RechargeSpecialVo
{
    /// <summary>How often the player has bought this offer today.</summary>
    public int state => maskType == 1 ? (int)Global.getDayByteMask(mask) : 1;
    /// <summary>How often the player can still buy this offer today.</summary>
    public int count => day_limit - (int)Global.getDayByteMask(mask);
    /// <summary>True if the player can't buy this offer again today.</summary>
    public bool State => state >= day_limit;
}
