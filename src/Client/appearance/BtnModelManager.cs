namespace Qinglan;

/// <summary>What the player tries on: the next figure of himself that a window shows wears it once.</summary>
sealed class BtnModelManager
{
    public static BtnModelManager Instance => One<BtnModelManager>.Instance;

    /// <summary>Clothes or hair.</summary>
    public bool isfh;
    public int fhid;

    public bool iswingtrue;
    public int wingId;

    public bool isMount;
    /// <summary>Counts from 1.</summary>
    public int mountId;
}
