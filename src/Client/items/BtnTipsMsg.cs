namespace Qinglan;

/// <summary>Put on the picture of an item: a click asks what it is. Windows set the item before. So far it only notes what was
/// asked for: the tips themselves are to be written.</summary>
[Unbuilt]
sealed class BtnTipsMsg : Component
{
    /// <summary>The item in the bag or on the body, if there is no ready record.</summary>
    public int InstanceId { get; set; }
    public ItemInfo? Iteminfo { get; set; }

    public override void OnClick() => (TipsManager.Instance.Iteminfo, TipsManager.Instance.IconTrans) = (Iteminfo, Node);
}
