namespace Qinglan;

/// <summary>The icon of a worn piece, with a red dot while a gem of the bag could be set into it.</summary>
sealed class StrengThenDisplayItem : HelperView
{
    /// <summary>A place is that of its wearer plus the part.</summary>
    const int PlacesOfWearer = 10000;

    [Child("notify")] Node _notify = null!;

    /// <summary>The place of the piece; 0 for none.</summary>
    public new int Id { get; private set; }

    public override void OnEnable()
    {
        WhileShown(() => Dispatcher.BagItemChange += ShowDot, () => Dispatcher.BagItemChange -= ShowDot);
        WhileShown(() => Dispatcher.PlayerLevel += ShowDot, () => Dispatcher.PlayerLevel -= ShowDot);
        WhileShown(() => Dispatcher.UpdateEquipPartNotify += ShowDotOf, () => Dispatcher.UpdateEquipPartNotify -= ShowDotOf);
    }

    public void Display(int id)
    {
        Id = id;
        ShowDot();
    }

    /// <summary>The dots of a tab have changed; that of gems is the only one shown here.</summary>
    void ShowDotOf(Table tab)
    {
        _notify.Active = false;
        if (tab == Table.Table4) ShowDot();
    }

    void ShowDot()
    {
        var inlays = InlayManager.Instance;
        if (!inlays._beSelect) return;
        inlays.SortGems();
        _notify.Active = inlays.CheckCanAddGemByPart((eEquipPart)(Id % PlacesOfWearer));
    }
}
