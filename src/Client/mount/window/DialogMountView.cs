/*
 * Presents one mount with its model, name and description; on confirmation it closes and tries to
 * open the mount window at that mount. OnOpneUI keeps the row in a field because the jump comes
 * only after ClosePanel. The jump needs a mounts entry in FastOpenHash and a player level that
 * reaches its value.
 */
namespace Qinglan;

/// <summary>Shows a mount that the player has just gained, and leads to it in the mount window.</summary>
sealed class DialogMountView : UIBase
{
    public const string Window = "ui_Dialog_mount";

    MountPictureVo? gained;

    public override void Wake() => RegistUIButton("TopTopUI/sureButton", ClosePanel);

    /// <param name="args">The mount's picture row.</param>
    public override void OnOpneUI(object? args)
    {
        if (args is not MountPictureVo skin) return;
        gained = skin;
        F<Label>("name").Text = skin.name;
        F<Label>("describe").Text = skin.dec;
        F<FigureStand>("fazhen").ShowMount(skin);
    }

    void ClosePanel()
    {
        UIManager.Instance.closeWindow(Window);
        SkipRelevantAvater();
    }

    void SkipRelevantAvater()
    {
        if (!FastOpenManager.Instance.FastOpenHash.TryGetValue(FunctionName.Mounts, out var function)) return;
        if (CharacterPlayer.character_property.getLevel() < function.Value)
        {
            ViewHelper.DisplayMessageLanguage("Mount_DontHuanHua_2", function.Value);
            return;
        }
        int index = MountManager.Instance.modelPictureList.FindIndex(skin => skin == gained);
        MountManager.Instance.OpenMount(view =>
        {
            // The tab must change before the scroll: the change runs ShowFirst, which fills the
            // list and selects entry 0, and would undo a selection made earlier.
            Gate.Send(MsgConstant.MSG_MOUNT_SELECT_LAB, MountLab.MountLab_1);
            view.Skins.ScrollToHeader(index);
        });
    }
}
