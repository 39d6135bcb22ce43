/*
 * Lists the crops with the seeds held and needed for each, and lets only those be planted for
 * which there are enough. BtnHomeSteadMsg works out the crop from the number of the clicked row
 * plus one, so the rows must keep the order of getFarmCrops.
 */
namespace Qinglan;

/// <summary>The crops to choose from for the field to which the player has gone.</summary>
sealed class FarmListView : UIBase
{
    public const string Window = "ui_main_farm";

    [Child("Farm/list")] ScrollView _FarmList = null!;
    [Child("Farm/list/item")] Node _farmCropTemplate = null!;
    [Child("Farm/list/grid")] Node _framCropGrid = null!;

    public void DisPlayFramCrop()
    {
        ViewHelper.FormatTemplate(_farmCropTemplate, _framCropGrid, HomeSteadManager.Instance.getFarmCrops(), (HomeSteadFarmCropVo crop, Node row) =>
        {
            uint held = ItemManager.GetInstance().GetItemNumById((uint)crop.useItemID);
            // With 5 needed, 5 held is enough, while 3 shows "3/5" in red and switches the button
            // off.
            bool enough = held >= crop.useNum;
            row.Get<ItemCell>().Show(crop.useItemID);
            row.Get<Label>("desc").Text = ItemTemplate.Of(crop.useItemID).discription;
            row.Get<Label>("Label").Text = ColorConst.Format(enough ? ColorConst.Color_Green : ColorConst.Color_Red, $"{held}/{crop.useNum}");
            row.Get<Image>("btnCrop").Sprite = enough ? "common_button1" : "common_button1_hui";
            row.Get<HitArea>("btnCrop").Enabled = enough;
        });
        _FarmList.Reset();
    }
}
