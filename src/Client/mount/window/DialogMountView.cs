namespace Qinglan;

/// <summary>Shows a mount that the player has just gained, and leads to it in the mount window.</summary>
sealed class DialogMountView : UIBase
{
    public const string Window = "ui_Dialog_mount";

    public override void Wake() => RegistUIButton("TopTopUI/sureButton", ClosePanel);

    /// <param name="args">The mount's picture row.</param>
    public override void OnOpneUI(object? args)
    {
        if (args is not MountPictureVo skin) return;
        F<Label>("name").Text = skin.name;
        F<Label>("describe").Text = skin.dec;
        F<FigureStand>("fazhen").ShowMount(skin);
    }

    static void ClosePanel()
    {
        UIManager.Instance.closeWindow(Window);
        SkipRelevantAvater();
    }

    static void SkipRelevantAvater()
    {
        if (!FastOpenManager.Instance.FastOpenHash.TryGetValue(FunctionName.Mounts, out var function)) return;
        if (CharacterPlayer.character_property.getLevel() < function.Value)
        {
            ViewHelper.DisplayMessageLanguage("Mount_DontHuanHua_2", function.Value);
            return;
        }
        int index = IndexOfUnlocked();
        TipsManager.Instance.Iteminfo = null;
        MountManager.Instance.OpenMount(view =>
        {
            Gate.Send(MsgConstant.MSG_MOUNT_SELECT_LAB, MountLab.MountLab_1);
            view.Skins.ScrollToHeader(index);
        });
    }

    /// <summary>The mount whose name the used reins bear, or else that of the riding art's stage.</summary>
    static int IndexOfUnlocked()
    {
        var mounts = MountManager.Instance;
        if (TipsManager.Instance.Iteminfo is not { } item || ItemTemplate.Of(item.Id) is not { itemType: eItemType.eMountUnLock } reins)
            return mounts.CurServerData.mountSkillLevel - 1;
        string? name = Array.Find(reins.name.Split('[', ']'), static piece => piece is [> '\u4E00' and < '\u9FA5', ..]);
        return mounts.modelPictureList.FindIndex(skin => skin.name == name);
    }
}
