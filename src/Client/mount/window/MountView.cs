/*
 * Runs the mount window: MountView holds the two tab pages, MountMediator turns messages into
 * calls on it, and BtnMountMsg turns button presses into messages or manager calls. Wake builds
 * the pages Practice and Skins, then OnOpneUI opens the first tab through LabChange. The open tab
 * is kept in the manager's SelectLab, not in the view. On the first tab, Select shows one mount
 * and refresh redraws the practice page and the icons; the combat power is recomputed after each
 * tab change, refresh or button update.
 */
using static Qinglan.MountLab;
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The mount window: its two tabs, and on the first the mounts that the riding art brings.</summary>
sealed class MountView : UIBase
{
    public const string Window = "ui_mounts";
    /// <summary>From this entry on, the icons are scrolled to their end.</summary>
    const int SecondHalf = 5;

    [Child("qishu/Left")] Node stage = null!;
    [Child("qishu/icons")] ScrollView icons = null!;
    List<MountPictureVo> canShowList = [];
    int currentSelectIndex = -1;

    /// <summary>
    /// Gives null once the window's object no longer exists, so a destroyed view is not handed out.
    /// </summary>
    public static MountView? mountView { get => field.Exists ? field : null; private set; }

    public MountQiShuAttributeCtr Practice { get; private set; } = null!;
    public HuanHuaHeaderCtr Skins { get; private set; } = null!;

    static MountManager Mounts => MountManager.Instance;

    public override ViewMediator Register() => new MountMediator(this);

    public override void Wake()
    {
        mountView = this;
        // One career's rows are enough to list the mounts, and rows without a picture are dropped.
        // Positions in this list are passed to getUnlockMount, which MountPower calls with
        // positions in modelPictureList, so both must agree in order.
        canShowList = [.. Mounts.mountUnLockList.Where(row => row.occupation == 1)
            .Select(row => Mounts.GetMountPictureDataByID(row.mountsID)).OfType<MountPictureVo>()];
        Practice = F("qishu").Add<MountQiShuAttributeCtr>();
        Skins = F("huanhua").Add<HuanHuaHeaderCtr>();
        RegistUIButton("qishu/Left/leftArrow", () => Select(currentSelectIndex - 1));
        RegistUIButton("qishu/Left/rightArrow", () => Select(currentSelectIndex + 1));
        RegistUIButton("qishu/Left/rule", () => ShowRules(true));
        RegistUIButton("qishu/ruleMask", () => ShowRules(false));
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.DisplayGetPath;
    }

    public override void OnOpneUI(object? args)
    {
        // SelectLab outlives the window. Without this reset, LabChange would return early if the
        // first tab was open last time, and nothing would be drawn.
        Mounts.SelectLab = MountLab_none;
        LabChange(MountLab_0);
    }

    public void LabChange(MountLab lab)
    {
        if (lab == Mounts.SelectLab) return;
        Mounts.SelectLab = lab;
        bool skins = lab == MountLab_1;
        F<Label>("title").Text = skins ? "幻 化" : "骑 术";
        (F<Toggle>("tabs/tab1").On, F<Toggle>("tabs/tab2").On) = (!skins, skins);
        (F("qishu").Active, F("huanhua").Active) = (!skins, skins);
        if (skins) Skins.ShowFirst();
        else
        {
            // Forgets the selection so that Select below draws the mount even if it is the same
            // one as before.
            currentSelectIndex = -1;
            Practice.ResetBaGua();
            refresh();
            // With the first two mounts unlocked and the third locked, this selects index 1. If
            // the very first is locked the result is -1, which is raised to 0.
            Select(Math.Max(GetMaxUnLockMount(), 0));
        }
        RefreshAddZhanLi();
    }

    public void refresh()
    {
        Practice.Redraw();
        UnLockMessage();
        RefreshAddZhanLi();
    }

    public void updateChangeButtonState()
    {
        // ShowButton needs the list and selection that ShowFirst sets, so it is called only while
        // the second tab is open.
        if (Mounts.SelectLab == MountLab_1) Skins.ShowButton();
        RefreshAddZhanLi();
    }

    void RefreshAddZhanLi() => F<Label>("power/num").Text = $"{MountPower.Of(MountQiShuAttributeCtr.Totals())}";

    /// <summary>The position of the last mount before the first locked one.</summary>
    int GetMaxUnLockMount() => canShowList.TakeWhile((_, index) => Mounts.getUnlockMount(index) != MountManager.Locked).Count() - 1;

    /// <summary>
    /// Redraws all icons, so it is called again after each selection to move the frame, and after
    /// each refresh to update the locked look.
    /// </summary>
    void UnLockMessage() => ViewHelper.FormatTemplate(F("qishu/icons/unLock"), F("qishu/icons/grid"), canShowList, (mount, icon) =>
    {
        int index = canShowList.IndexOf(mount);
        icon.Get<Image>("Texture").ShowMountIcon(mount, index);
        icon.Get<Label>("stage").Text = $"{index + 1}阶";
        icon.Find("select").Active = index == currentSelectIndex;
        icon.Events.Click = _ => Select(index);
    });

    void Select(int index)
    {
        // The arrows simply ask for the neighbouring index; one past either end finds no mount and
        // is ignored here.
        if (index == currentSelectIndex || canShowList.ElementAtOrDefault(index) is not { } mount) return;
        currentSelectIndex = index;
        (stage.Find("leftArrow").Active, stage.Find("rightArrow").Active) = (index > 0, index < canShowList.Count - 1);
        stage.Get<FigureStand>("fazhen").ShowMount(mount);
        stage.Get<Label>("name").Text = mount.name;
        stage.Get<Label>("titleLabel").Text = mount.type == 1 ? "技能属性" : "幻化属性";
        // Type 1 shows its description as a skill; other types list what they give when chosen,
        // one attribute on each line.
        stage.Get<Label>("attribute").Text = mount.type == 1 ? mount.dec
            : string.Join('\n', mount.WhenChosen.Select(gift => Global.GetPropertyString(gift.Type, true) + MountWidgets.AmountText(gift)));
        UnLockMessage();
        // Index 4 scrolls to the start and index 5 to the end; the extreme values leave it to
        // ScrollTo to stop at the edge.
        icons.ScrollTo(new(index >= SecondHalf ? float.MaxValue : float.MinValue, 0));
    }

    void ShowRules(bool shown) => F("qishu/rulePanel").Active = F("qishu/ruleMask").Active = shown;
}

/// <summary>
/// The payload of MSG_MOUNT_SELECT_LAB must be a MountLab; the tab buttons and DialogMountView send
/// it.
/// </summary>
sealed class MountMediator(MountView view) : ViewMediator<MountView>(view, MediatorName.MOUNT_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_MOUNT_UPDATE_EXP] = _ => View.refresh(),
        [MSG_MOUNT_SELECT_LAB] = With<MountLab>(View.LabChange),
        [MSG_MOUNT_UPDATE_BUTTON_STATE] = _ => View.updateChangeButtonState(),
    };
}

sealed class BtnMountMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["closeMount"] = MountManager.Instance.CloseMount,
        ["tab1"] = () => Gate.Send(MSG_MOUNT_SELECT_LAB, MountLab_0),
        ["tab2"] = () => Gate.Send(MSG_MOUNT_SELECT_LAB, MountLab_1),
        ["button1"] = () => Practise(false),
        ["button2"] = () => Practise(true),
    };

    void Practise(bool eightTimes)
    {
        var waiting = Node.Get<UIButtonWaiting>();
        if (waiting._isStartClick) return;
        // Set before the request goes out, so that a second press is dropped while the flag
        // stands.
        waiting._isStartClick = true;
        MountManager.Instance.LearnMountSkill(eightTimes);
    }
}
