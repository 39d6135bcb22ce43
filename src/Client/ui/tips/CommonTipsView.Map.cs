/*
 * Puts the description of an item into the tips. For a treasure map, LinkTo writes the map and
 * coordinates into the link as text, and OnLabelClick takes that text apart again, so both must
 * keep to the same format.
 */
using System.Globalization;

namespace Qinglan;

// The place in the text of a treasure map is a link. A tap on it sends the player there.
partial class CommonTipsView
{
    void ShowDescription(ItemTemplate item, ItemStruct? tapped)
    {
        _description.Text = item.itemType == eItemType.eTreasureMap && tapped is not null
            && ConfigDataManager.GetInstance().GetTaoBaoConfig().getTreasureMap((int)item.id) is { } place
            ? ViewHelper.Format(item.discription, LinkTo(place))
            : item.discription;
        _description.Node.Events.Click = OnLabelClick;
    }

    /// <summary>
    /// Map 12 gives an address such as 12_(1.0, 2.5, 3.0). The invariant culture matters: a decimal
    /// comma would yield more than three coordinates on a tap.
    /// </summary>
    static string LinkTo(TreasureMap place) => string.Create(CultureInfo.InvariantCulture,
        $"[url={place.mapId}_({place.des.X:0.0}, {place.des.Y:0.0}, {place.des.Z:0.0})][f61515][u]{place.serverDes}[/u][-][/url]");

    public void OnLabelClick(Node clicked)
    {
        // Text shorter than two characters has no brackets to cut off below.
        if (_description.LinkAt(Input.PressedAt)?.Split('_') is not [var map, var place, ..] || place.Length < 2) return;
        if (!Cells.TryInt(map, out int mapId) || place[1..^1].Split(',') is not [var x, var y, var z]) return;
        var target = new Vector3(Cells.Float(x), Cells.Float(y), Cells.Float(z));
        if (TreasureMapManager.Instance.CheckCanDig())
            TreasureMapManager.Instance.moveTo(mapId, target, (int)(TipsManager.Instance.Iteminfo?.Id ?? 0));
    }
}
