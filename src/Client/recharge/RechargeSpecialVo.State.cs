namespace Qinglan;

partial class RechargeSpecialVo
{
    /// <summary>Purchases made today.</summary>
    public int state => maskType == 1 ? (int)Global.getDayByteMask(mask) : 1;
    /// <summary>Purchases left today.</summary>
    public int count => day_limit - (int)Global.getDayByteMask(mask);
    /// <summary>Sold out for today.</summary>
    public bool State => state >= day_limit;
}
