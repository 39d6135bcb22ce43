namespace Qinglan;

/// <summary>What furniture needs of the window in which a house is arranged.</summary>
[Unbuilt]
abstract class NewHomeHouseView : UIBase
{
    /// <summary>While the window is open.</summary>
    public static NewHomeHouseView? instance { get; protected set; }

    public NPCAction? nowSelectItem { get; set; }
    public Vector3 selectItemOldPos;
    /// <summary>A touch lies on the window; the chosen piece stands where it must not.</summary>
    public bool PressUI, OutMapPos;
    /// <summary>The chosen piece overlaps another.</summary>
    public bool ChongDiePos;

    [Unbuilt] public void UseJiaJuItem(ItemInfo furniture) { }
}
