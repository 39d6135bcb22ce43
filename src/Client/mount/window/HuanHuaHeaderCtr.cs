/*
 * Lists the mounts as a column of headers and shows the selected one with its model, text,
 * attributes and action button. ShowFirst has to run before anything else: it takes over the
 * manager's list and selects entry 0. After that, ScrollToHeader or a click on a header goes
 * through HeaderClickCallBack, which redraws the rest. The methods share currentClickIndex, a
 * position in the manager's list that is also handed back to the manager to ask for a mount's
 * state or to choose it.
 */
namespace Qinglan;

/// <summary>The page of all mounts: the player looks at one, and chooses it for riding.</summary>
sealed class HuanHuaHeaderCtr : UIBase
{
    const string Plain = "BTN_zuoqihuanhuaxuanzeyeqian_ZC", Marked = "BTN_zuoqihuanhuaxuanzeyeqian_xuanzhong", List = "Scroll View";
    const int MountsOfShop = 4, ByArt = 0, ByShop = 1;
    const float HeaderHeight = 76;

    List<MountPictureVo> mountModelList = [];
    int currentClickIndex;

    static MountManager Mounts => MountManager.Instance;

    public void ShowFirst()
    {
        mountModelList = Mounts.modelPictureList;
        F("middle/showbutton").Events.Click = _ => OnMountClick();
        SetHasGotAttribute();
        // Without this reset, a page that already stood on entry 0 would make HeaderClickCallBack
        // return early, and nothing would be redrawn.
        currentClickIndex = -1;
        ScrollToHeader(0);
    }

    public void ScrollToHeader(int index)
    {
        HeaderClickCallBack(index);
        // Headers are a fixed height apart, so entry 3 lies at 3 * 76 = 228.
        F<ScrollView>(List).ScrollTo(new(0, index * HeaderHeight));
    }

    /// <summary>Shows the button for the selected mount. If there is nothing to press, only the label tells how the mount is gained.</summary>
    public void ShowButton()
    {
        int state = Mounts.getUnlockMount(currentClickIndex);
        var mount = Mounts.MountVoByKey(mountModelList[currentClickIndex].Mounts_ID);
        // True only for a locked mount whose row exists, which is why the label below may use
        // mount without a null check. A chosen mount keeps its button, but grey.
        bool onlyTold = state == MountManager.Locked && mount?.openreason == ByArt;
        F("middle/showbutton").Active = !onlyTold;
        F<Image>("middle/showbutton").Grey = state == MountManager.Chosen;
        F<Label>("middle/Label").Text = state switch
        {
            MountManager.Chosen => "已幻化",
            MountManager.Unlocked => "幻化",
            _ => onlyTold ? ColorConst.Format("fcb136", mount!.getway) : "获取途径",
        };
    }

    void HeaderClickCallBack(int index)
    {
        // An index outside the list changes nothing, because ShowButton later indexes the list
        // directly with the value stored here.
        if (index == currentClickIndex || mountModelList.ElementAtOrDefault(index) is not { } skin) return;
        currentClickIndex = index;
        F<FigureStand>("BgRotationArea").ShowMount(skin);
        F<Label>("middle/nameLabel").Text = skin.name;
        F<Label>("middle/describe").Text = skin.dec;
        ShowButton();
        ShowPairs(skin.WhenChosen, "right/hhAttribute/titleLabel/propertyLabel", "right/hhAttribute/titleLabel/propertyLabel1");
        ShowPairs(skin.WhenOwned, "right/sjAttribute/mgLabel", "right/sjAttribute/mfLabel");
        ShowHeadList();
    }

    void OnMountClick()
    {
        int state = Mounts.getUnlockMount(currentClickIndex);
        // A chosen mount matches neither branch, so pressing its button does nothing.
        if (state == MountManager.Unlocked) Mounts.AskSelectMountIndex(currentClickIndex);
        else if (state == MountManager.Locked && Mounts.MountVoByKey(mountModelList[currentClickIndex].Mounts_ID)?.openreason == ByShop)
            UIManager.Instance.OpenAlone(() => ShopManager.Instance.AskShopData(0, MountsOfShop));
    }

    void ShowHeadList() => ViewHelper.FormatTemplate(F($"{List}/head"), F($"{List}/left"), mountModelList, (skin, head) =>
    {
        int index = mountModelList.IndexOf(skin);
        head.Get<Image>("background").Sprite = index == currentClickIndex ? Marked : Plain;
        head.Get<Image>("Texture").ShowMountIcon(skin, index);
        head.Get<Label>("Label").Text = skin.name;
        head.Get<Label>("seats").Text = Mounts.MountVoByKey(skin.Mounts_ID) is { rideNum: > 1 } shared ? $"可{shared.rideNum}人共乘" : "单人坐骑";
        head.Events.Click = _ => HeaderClickCallBack(index);
    });

    void ShowPairs((int Type, int Amount)[] gifts, params string[] labels)
    {
        // Labels without a gift are emptied, or the text of the mount shown before would remain.
        // Gifts beyond the number of labels are not shown.
        foreach (var (i, path) in labels.Index())
        {
            F<Label>(path).Text = i < gifts.Length ? Global.GetPropertyString(gifts[i].Type, true) : "";
            F<Label>($"{path}/number").Text = i < gifts.Length ? MountWidgets.AmountText(gifts[i]) : "";
        }
    }

    /// <summary>Shows one line for each attribute, summed over the mounts that the player has.</summary>
    void SetHasGotAttribute()
    {
        // The index is taken before filtering, so it is still the position that getUnlockMount
        // expects. Two owned mounts that give 100 and 50 of one type end up as a single row of
        // +150.
        var owned = mountModelList.Where((_, index) => Mounts.getUnlockMount(index) != MountManager.Locked).ToList();
        var sums = owned.SelectMany(skin => skin.WhenOwned).GroupBy(gift => gift.Type, gift => gift.Amount).ToList();
        F<Label>("right/collected/count").Text = $"已收集坐骑 {owned.Count}/{mountModelList.Count}";
        ViewHelper.FormatTemplate(F("right/collected/propertyLabel"), F("right/collected/rows"), sums, (same, row) =>
        {
            row.Get<Label>("name").Text = Global.GetPropertyString(same.Key, true);
            row.Get<Label>("number").Text = $"+{same.Sum()}";
        });
    }
}
