namespace Qinglan;

// Red dots: something waits behind the button.
partial class MainView
{
    [Child("bottom_right/package/notify")] Node _bagNotify = null!;
    [Child("bottom_right/funcNotify")] Node _bottomRightFuncNotify = null!;

    bool _equipFlag;

    public void UpdataBagFullNotify()
    {
        uint places = BagManager.Instance.CanUseBagSize;
        _bagNotify.Active = places > 0 && ItemManager.GetInstance().items.Count >= places;
    }

    /// <summary>Some equipment could be made better at once.</summary>
    public void OnEquipNotify()
    {
        _equipFlag = Global.checkBeEquipStreng() || Global.checkBeEquipStone() || Global.checkBeFenShenEquipStreng() || Global.checkBeFenShenEquipStone();
        OnFuncBottomRightNotify();
    }

    /// <summary>Collects the dots of the buttons that are folded away.</summary>
    public void OnFuncBottomRightNotify()
    {
        if (_btnBottomRightFunc.Active) _bottomRightFuncNotify.Active = _equipFlag;
    }
}
