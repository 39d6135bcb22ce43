namespace Qinglan;

/// <summary>Knows what the shops sell, to be written.</summary>
sealed partial class ShopManager
{
    public static ShopManager Instance => One<ShopManager>.Instance;

    /// <summary>What the current purchase is paid with: 0 diamonds, 1 bound diamonds.</summary>
    public int isOrNotBind;
}
