/*
 * Gives both mount pages and the gain dialog the same model, icon and amount display through small
 * helpers.
 */
namespace Qinglan;

/// <summary>How the mount windows show a mount.</summary>
static class MountWidgets
{
    public static void ShowMount(this FigureStand stand, MountPictureVo mount) =>
        stand.ShowModel(mount.model, CharacterAvatar.MountClips + Path.GetFileName(mount.model));

    public static void ShowMountIcon(this Image icon, MountPictureVo mount, int index)
    {
        // Grey is set first because the next line reads it to pick the icon.
        icon.Grey = MountManager.Instance.getUnlockMount(index) == MountManager.Locked;
        icon.Texture = Portraits.Head(icon.Grey ? mount.gradicon : mount.icon);
    }

    /// <summary>
    /// Movement speed is a percentage: 5 becomes "+5%", but "+5" for other types.
    /// </summary>
    public static string AmountText((int Type, int Amount) gift) =>
        gift.Type == (int)eFighintPropertyCate.eFPC_MoveSpeed ? $"+{gift.Amount}%" : $"+{gift.Amount}";
}
