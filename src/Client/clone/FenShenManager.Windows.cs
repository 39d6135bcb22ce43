namespace Qinglan;

// The clone's windows, and what the windows of role and equipment show of the clone.
partial class FenShenManager
{
    static readonly string[] rebirthBadges = ["IMG_yizhuan", "IMG_erzhuan", "IMG_sanzhuan", "IMG_sizhuan", "IMG_wuzhuan"];

    /// <summary>The number of the open tab in the clone's window.</summary>
    public int currentSelectPanel;

    /// <summary>Level, career and sex of the player or of his clone.</summary>
    public static CharacterBaseProperty RecordOf(bool clone) =>
        clone && CharacterPlayer.sPlayerMe is { } me ? me.fsv.fenshen_property : CharacterPlayer.character_property;

    public static string NameOf(bool clone) => CharacterPlayer.character_property.nick_name + (clone ? "的分身" : "");

    /// <summary>Whether the clone has enough rebirths for equipment, skills and a spirit. If not, the player gets a message.</summary>
    public static bool CheckWearsEquipment()
    {
        if (CharacterPlayer.character_property.GetFenShenZhuanShengLv() >= EquipmentRules.CloneRebirthToWear) return true;
        ViewHelper.DisplayMessageLanguage("fenshen_need_second_zhuansheng");
        return false;
    }

    /// <summary>The caption of the button that switches a window between player and clone. It names the one who is not on show.</summary>
    public static string SwitchCaption(bool cloneShown) =>
        LanguageManager.GetText(cloneShown ? "bag_fenshen_roushen_button" : "bag_fenshen_fenshen_button");

    public void RefreshFenShunZhuanShengCount(Image badge, int level)
    {
        if (level < 0 || level > rebirthBadges.Length) return;
        badge.Active = level > 0;
        if (level > 0) badge.Sprite = rebirthBadges[level - 1];
    }

    public void OpenRoleFenShen() => UIManager.Instance.OpenAlone(() =>
    {
        currentSelectPanel = FenShenView.AttributeTab;
        UIManager.Instance.openWindowAsy<FenShenView>(FenShenView.Window, complete: view => view.ChangePanelState());
    });

    /// <param name="index">The number of the panel that opens first.</param>
    public void OpenFenShenYuanShen(int index) => UIManager.Instance.OpenAlone(() =>
        UIManager.Instance.openWindowAsy<FenShenYuanShenView>(FenShenYuanShenView.Window, complete: _ => ShowSpiritPanel(index)));

    /// <summary>Opens a panel of the spirit window by its notification. The notifications have consecutive numbers, in the order of the
    /// panels.</summary>
    public static void ShowSpiritPanel(int panel)
    {
        if (panel is >= FenShenYuanShenView.CultivationPanel and <= FenShenYuanShenView.LookPanel)
            Gate.Send(MsgConstant.MSG_REFRESH_FENSHEN_YUANSHEN_XIUWEI + panel);
    }

    public static void TellWindow(int notification)
    {
        if (UIManager.Instance.isWindowOpen(FenShenView.Window)) Gate.Send(notification);
    }

    /// <summary>Shows the clone on the <see cref="FigureStand"/> of this node.</summary>
    public void InitFenShenModel(Node trans) => InitCommonModel(trans, fenShenYuanShenInfoFromService.uHuanHua);

    /// <summary>Shows the clone in any look on the <see cref="FigureStand"/> of this node. A clone that is still an egg has only one look.</summary>
    public void InitCommonModel(Node modelRoot, uint look)
    {
        int rebirths = Math.Max(CharacterPlayer.character_property.GetFenShenZhuanShengLv(), CharacterFenShen.EggRebirths);
        var (figure, clips) = CharacterFenShen.LookOf(Clone.fenshen_property, rebirths, look);
        if (figure == "") modelRoot.Get<FigureStand>().Clear();
        else modelRoot.Get<FigureStand>().ShowModel(figure, clips);
    }
}
