namespace Qinglan;

/// <summary>The icon of a worn piece, with a red dot while a gem of the bag could be set into it.</summary>
sealed class StrengThenDisplayItem : HelperView
{
    /// <summary>Divided by this number, the place of a worn piece leaves its part of the body as the remainder. The rest of the place tells who wears
    /// it.</summary>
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

    /// <summary>Called when the red dots of a tab have changed. This icon shows only those of the tab of gems.</summary>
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
