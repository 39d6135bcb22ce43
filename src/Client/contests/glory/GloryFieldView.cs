/*
 * Shows the entry window of the field of glory with its daily awards. Wake fills in the player's
 * record and binds the clicks; ShowInfo, which GloryFieldManager calls on opening, adds the
 * schedule and the figure and then calls RefreshAward. The message BattleDailyReward calls
 * RefreshAward again when new states arrive. Each state goes to an AwardItemView, which decides
 * what a tap on its slot does. BtnGloryFieldMsg binds the buttons for the queue and the shop.
 */
namespace Qinglan;

/// <summary>The window from which the player enters the field of glory. It shows when the field is open, the player's record and the awards of the
/// day.</summary>
sealed class GloryFieldView : UIBase
{
    public const string Window = "ui_glory_field";
    public const int AWARD_NUM = 3;
    const int ACTIVE_HONOUR_ID = GloryRules.Activity, DaysOfWeek = 7;

    public static GloryFieldView? _view => UIManager.Instance.ViewOf<GloryFieldView>(Window);

    [Child("left/score/tip")] Node _tip = null!;
    [Child("left/fazhen")] FigureStand stand = null!;

    static GloryFieldManager Glory => GloryFieldManager.Instance;

    public override void Wake()
    {
        // If there is no character_asset, the interpolated text is simply empty.
        Node.Get<Label>("left/score/Label").Text = $"{CharacterPlayer.character_asset?.uELO}";
        Node.Get<Label>("left/firstNum/Label").Text = $"{Glory.uFistTeamRankCount}";
        for (int slot = 0; slot < AWARD_NUM; slot++) Node.Find($"right/award/{slot}/award").Events.Click = AskReceiveAward;
        _tip.Events.Click = _ => _tip.Find("tip_content").Active = Input.Switched(_tip.Find("tip_content").Active);
        RegistUIButton("Background/btn_close", GloryFieldManager.CloseWindow);
    }

    public void ShowInfo()
    {
        var dataItem = ActivitysManager.Table.getActivitysData(ACTIVE_HONOUR_ID);
        Node.Get<Label>("right/joinLevel/Label").Text = $"{dataItem.level}";
        Node.Get<Label>("right/time/time").Text = dataItem.time == "0" ? "全天" : dataItem.time;
        // A missing list of weekdays counts as every day, just like a list of all seven. Otherwise
        // the first description is shown, or nothing if there is none.
        Node.Get<Label>("right/time/dayTime").Text =
            dataItem.openWeeks is null or { Count: DaysOfWeek } ? "每天" : dataItem.desc.FirstOrDefault("");
        stand.ShowPlayer();
        RefreshAward();
    }

    public void RefreshAward()
    {
        // A missing row of settings gives an empty list, and awards beyond the third are cut off,
        // as the window has only three slots.
        foreach (var (i, award) in (Glory.GetBatFielComData(GloryFieldManager.AWARD_ID, false)?.awardAdd ?? []).Take(AWARD_NUM).Index())
        {
            var slot = Node.Find($"right/award/{i}");
            slot.Get<Image>("icon").Texture = SourceManager.Instance.getTextByIconName(ItemTemplate.Of(award.Id)?.icon);
            slot.Get<Label>("num").Text = $"{award.Num}";
            // The states come in a message of their own, so the list may still be empty. Icon and
            // number are drawn all the same, and Init follows when RefreshAward runs again.
            if (i < Glory._awardState.Count) slot.Get<AwardItemView>().Init(award.Id, Glory._awardState[i]);
        }
    }

    static void AskReceiveAward(Node clicked)
    {
        // The clicked node is right/award/{slot}/award, so its parent's name is the slot: a click
        // below "2" asks for award 2. A name that is not a number sends nothing.
        if (uint.TryParse(clicked.Parent!.Name, out uint slot)) GloryFieldManager.AskDailyAward(slot);
    }
}

/// <summary>One of the daily awards. A tap takes the award if it is due, and otherwise shows the item's tips.</summary>
sealed class AwardItemView : Component
{
    const string Glow = "Effect/Prefab/UI/ui_liuguang/ui_lingqu";
    const float GlowScale = 0.85f;

    [Child("icon")] Node icon = null!;
    [Child("mengban")] Node mengban = null!;
    [Child("award/haveSigned")] Node haveAwarded = null!;
    [Child("award")] HitBox box = null!;
    [Child("effect")] Node effect = null!;

    bool glows;

    public void Init(uint tmpId, EAwardState state)
    {
        BtnTipsMsg.On(icon).Hold(new ItemInfo(tmpId, 0, 0, 0));
        // The state is cast from a raw byte. A value outside the enum, such as 3, leaves the slot
        // as it looks now.
        if (Enum.IsDefined(state)) SetState(state);
    }

    void SetState(EAwardState state)
    {
        // Just one of the two hit boxes is enabled: the award's own if it is due, otherwise the
        // icon's, which holds the item's tips.
        bool due = state == EAwardState.eAwardState_CanReceive;
        mengban.Active = state == EAwardState.eAwardState_None;
        haveAwarded.Active = state == EAwardState.eAwardState_HaveReceived;
        (box.Enabled, icon.Get<HitBox>().Enabled) = (due, !due);
        ShowCanReceiveEffect(due);
    }

    void ShowCanReceiveEffect(bool isShow)
    {
        // RefreshAward can run repeatedly with the same state; without this check the effect would
        // be destroyed and loaded anew each time.
        if (isShow == glows) return;
        glows = isShow;
        effect.DestroyChildren();
        if (isShow) BundleMemManager.Instance.loadTemplate(Glow, template =>
        {
            // The template may arrive late. By then the slot may be gone, the award taken, or the
            // glow switched off and on again, in which case two loads are under way and only the
            // first may create a child.
            if (template is not null && effect.Exists && glows && effect.Children.Length == 0) template.Create(effect).LocalScale = new(GlowScale);
        });
    }
}

sealed class BtnGloryFieldMsg : Buttons
{
    /// <summary>
    /// Joining sends its request at once, while cancelling only opens a dialog; GloryAnswers holds
    /// the action that leaves the queue.
    /// </summary>
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["Btn_match"] = GloryFieldManager.AskJoinMatch,
        ["btnCancel"] = () => UIManager.Instance.ShowDialog(eDialogSureType.eGloryMatchCancel, "是否退出战场匹配"),
        ["Btn_openshop"] = () => LuaAction.sendAction(ContestActions.OpenGloryShop, 0, 0),
    };
}
