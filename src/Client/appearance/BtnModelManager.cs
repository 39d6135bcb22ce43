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

    /// <summary>The kind of the last preview.</summary>
    public int smortsort;

    [Unbuilt]
    public void ShowItemModel(int itemtype, int shopID)
    {
        smortsort = itemtype;
        if (itemtype == ShopManager.Mounts && MountManager.Instance.GetMountPictureDataByID(shopID) is { } mount)
            UIManager.Instance.openWindow(BtnModelView.Window, false, mount);
    }
}
