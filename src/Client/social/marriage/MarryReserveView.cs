/*
 * Shows what a wedding costs and which times it could take place. MarryReserveView compares the
 * fee from the settings with what the player owns, and its button leads on to MarryScheduleView.
 * That window draws one row for each entry of MarryManager.marryTimeList, and a click only moves
 * the mark between the rows, without sending anything.
 */
using System.Globalization;

namespace Qinglan;

/// <summary>The window with the price of a wedding and the player's balance.</summary>
sealed class MarryReserveView : UIBase
{
    public const string Window = "ui_marry_reserve";

    public override void Wake()
    {
        RegistUIButton("Background/btn_close", () => UIManager.Instance.closeWindow(Window));
        RegistUIButton("bottom/BtnReserve", () => UIManager.Instance.openWindow(MarryScheduleView.Window, isCloseAll: true));
    }

    public override void OnEnable()
    {
        base.OnEnable();
        FollowWealth(InitInfo);
    }

    void InitInfo()
    {
        // Fee throws if its setting is not an asset and an amount separated by a comma.
        var (asset, amount) = MarryManager.Instance.Fee;
        var icon = SourceManager.Instance.getTextByIconName(Global.GetGameZiYuanTexturePathByEassetType(asset) ?? "", "");
        F<Image>("bottom/use/Texture").Texture = F<Image>("bottom/own/Texture").Texture = icon;
        Node.SetLabel("bottom/use/Label", Grouped(amount));
        Node.SetLabel("bottom/own/Label", Grouped(Global.GetAssetNumberByType(asset)));
    }

    /// <summary>
    /// The invariant culture gives the same grouping on every system: 1234567 becomes "1,234,567".
    /// </summary>
    static string Grouped(int amount) => amount.ToString("N0", CultureInfo.InvariantCulture);
}

/// <summary>The window with the times for weddings. The player can select one, but the server does not accept reservations.</summary>
sealed class MarryScheduleView : UIBase
{
    public const string Window = "ui_marry_schedule";
    const string Free = "img_yuyuan_1", Chosen = "img_yuyuan_2";

    /// <summary>The text and the sprite of a time, by its state.</summary>
    static readonly (string desc, string spriteName, bool isEnable)[] looks =
        [("可预约", Free, true), ("可预约", Chosen, true), ("已被预约", "img_yuyuan", false), ("已预约", "img_yuyuan_3", false)];

    [Child("right/Panel/grid")] Node grid = null!;
    [Child("right/Panel/item")] Node item = null!;

    public override void Wake()
    {
        RegistUIButton("Background/btn_close", () => UIManager.Instance.closeWindow(Window));
        // The rows are filled here only, so the list must be in MarryManager before the window
        // wakes.
        DisplayTimeList();
    }

    /// <param name="time">The time of day: hours times 100, plus minutes.</param>
    public static string Clock(int time) => $"{time / 100}:{time % 100:00}";

    void DisplayTimeList() => ViewHelper.FormatTemplate(item, grid, MarryManager.Instance.marryTimeList, (MarryTimeVo slot, Node row) =>
    {
        // The state is an index into looks, so it has to lie between 0 and 3.
        var (look, sprite) = (looks[slot.isReserve], row.Find("Sprite"));
        row.SetLabel("Label", look.desc);
        // A start of 930 and an end of 1405 give "9:30-14:05".
        row.SetLabel("time", $"{Clock(slot.startTime)}-{Clock(slot.endTime)}");
        (sprite.Get<Image>().Sprite, sprite.Get<HitBox>().Enabled) = (look.spriteName, look.isEnable);
        sprite.Events.Click += ClickCall;
    });

    void ClickCall(Node clicked)
    {
        // The sprite itself records the choice: the row marked before becomes free again, while
        // reserved rows keep their look.
        foreach (var sprite in grid.Children.Select(row => row.Get<Image>("Sprite")))
            if (sprite.Sprite == Chosen) sprite.Sprite = Free;
        clicked.Get<Image>().Sprite = Chosen;
    }
}
