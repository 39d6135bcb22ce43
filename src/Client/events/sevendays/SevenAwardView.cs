/*
 * Shows the seven days and the details of the selected one, from the state that SevenAwardManager
 * keeps. Opening selects the current day; a click on a cell selects another, which loads its
 * awards and figure and then refreshes all states. A claim only sends a request: the button and
 * the cells change when the server's new flags reach the manager, which sends the messages that
 * the mediator turns into RefreshState.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The window of the gifts for the first seven days: a cell for each day, and the selected day's figure, four awards and claim
/// button.</summary>
sealed class SevenAwardView : UIBase
{
    const int AWARD_NUM = 4, FashionBody = 1;
    const string ClaimableEffect = "Effect/Prefab/UI/ui_liuguang/ui_lingqu";

    [Child("awardGrid/Grid")] Node _itemGrid = null!;
    int nCurSelectDay;

    static SevenAwardManager Manager => SevenAwardManager.Instance;
    /// <summary>
    /// The manager's dayNum is 0 before the server's report and after the last gift, so it is
    /// raised to 1 here, and a number above 7 is cut to 7.
    /// </summary>
    static int Today => Math.Clamp(Manager.dayNum, 1, SevenAwardManager.SEVENDAY);

    public override ViewMediator Register() => new SevenAwardMediator(this);

    public override void OnOpneUI(object? args)
    {
        RegistUIButton("btn/AwardGet", () => Manager.AskAwardByDay(nCurSelectDay));
        RegistUIButton("Background/btn_close", () =>
        {
            Manager.FinishIfClaimed();
            UIManager.Instance.closeWindow(SevenAwardManager.Window);
        });
        SelectDayAward(Today);
    }

    public void SelectDayAward(int day)
    {
        // Selecting the day already shown does nothing, so its figure isn't loaded again. The
        // field starts at 0, which no day uses, so the first selection passes.
        if (day == nCurSelectDay) return;
        nCurSelectDay = day;
        if (Manager.FindSevenAwardVoByDayInHash(day) is { } row) DisplayItemAward(row);
        RefreshState();
    }

    public void RefreshState()
    {
        F<Image>("topUI/dayNum").Texture = SourceManager.Instance.getTextByIconName($"LABEL_qiriqiandao_{Today}", "UI/Texture/jiangli/");
        F<Label>("topUI/today").Text = $"今天是第{Today}天";
        updataAwardList();
        // A day without a row gives eGiftState_None, which shows the disabled button.
        SetState(Manager.GetSevenAwardState(Manager.FindSevenAwardVoByDayInHash(nCurSelectDay)));
    }

    public void updataAwardList() => ViewHelper.FormatTemplate(F("awardGrid/item"), _itemGrid, Manager.SevenDayHash, (row, _, cell) =>
    {
        if (row is null) return;
        var state = Manager.GetSevenAwardState(row);
        cell.Get<Label>("dayNum").Text = $"第{row.day}天";
        cell.Get<Image>("icon").Texture = SourceManager.Instance.getTextByIconName(row.award_item[0].Item.icon);
        (cell.Find("haveSigned").Active, cell.Find("select").Active) = (state == AwardState.eGiftState_HaveReceived, row.day == nCurSelectDay);
        ShowCanReceiveEffect(cell.Get<ResultEffect>("effect"), state == AwardState.eGiftState_CanReceive);
        cell.Events.Click = _ => SelectDayAward(row.day);
    });

    static void ShowCanReceiveEffect(ResultEffect effect, bool show)
    {
        // The list is rebuilt on each refresh, so the effect is started only where none is shown;
        // otherwise it would restart each time.
        if (!show) effect.Clear();
        else if (effect.Shown is null) effect.Play(ClaimableEffect);
    }

    public void DisplayItemAward(SevenAwardVo row)
    {
        // The award cells are named from 1, and awards after the fourth are left out. The row
        // needs at least one award, as the first gives the title.
        foreach (var (i, award) in row.award_item.Take(AWARD_NUM).Index()) F<ItemCell>($"award/{i + 1}").Show(award.Id, award.Num);
        F<Label>("award/itemName").Text = row.award_item[0].Item.name;
        ShowModel(row);
    }

    public void SetState(AwardState state)
    {
        F("btn/AwardGet").Active = state == AwardState.eGiftState_CanReceive;
        F("btn/AwardGet_Have").Active = state == AwardState.eGiftState_HaveReceived;
        F("btn/AwardGet_Disable").Active = state == AwardState.eGiftState_None;
    }

    /// <summary>Shows the day's figure. The stand scales it to fit, and drops a figure that has loaded after the player has selected another
    /// day.</summary>
    public void ShowModel(SevenAwardVo row)
    {
        // The first model is for men and the second for women, so a row needs both.
        var model = row.model_item[CharacterPlayer.character_property.sex == Constant.SEX_MALE ? 0 : 1];
        var stand = F<FigureStand>("award/leftModel");
        (stand.Angle, stand.Lift) = (model.rotation.Y, model.modelXYZ.Y);
        // An animation path that is empty or the word "null" means no animation folder; from any
        // other path the last part is cut off. Only a body with model type 1 gets the player's own
        // head and hair.
        stand.Load(model.path, model.Anim_Path is "" or "null" ? null : Path.GetDirectoryName(model.Anim_Path),
            row.showModelType == FashionBody ? SevenAwardManager.ShowFashionModelType : null);
    }
}

sealed class SevenAwardMediator(SevenAwardView view) : ViewMediator<SevenAwardView>(view, MediatorName.SEVEN_AWARD_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_SEVEN_REFRESH_AWARD] = _ => View.RefreshState(),
        [MSG_SEVENAWARD_NOTIFY] = _ => View.RefreshState(),
    };
}
