/*
 * Shows one map of the magic box and lets the player challenge its monster.
 * PandoraManager.OpenWindow chooses CurrentPandora, opens the window and sends MSG_PANDORA_SHOW,
 * on which PandoraMediator hands the map to PandoraView.Show. The price is drawn apart from that,
 * by OnEnable and on each change notice. BtnPandoraMsg turns clicks into the close message or the
 * request to the server.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class PandoraView : UIBase
{
    static readonly SDayTimeFormat wholeDay = new(0, 0, 23, 59);

    [Child("left/info/name")] Label _name = null!;
    [Child("left/info/img")] Image _img = null!;
    [Child("left/info/des")] Label _desc = null!;
    [Child("left/info/title")] Label _title = null!;
    [Child("right/info/introduce/content")] Label _content = null!;
    [Child("right/info/rule/content")] Label _ruleContent = null!;
    [Child("right/info/time/content")] Label _time = null!;
    [Child("right/info/award/itemlist")] AwardRow _itemList = null!;

    /// <summary>
    /// With a MaxNum of 5 and 3 left for today, ChallengeText looks up row 5 - 3 + 1 = 3. A row
    /// that costs 0 reads as free, and a missing row gives the text without a price.
    /// </summary>
    [Child("btnchallenge/Label")] Label challenge = null!;

    public override ViewMediator Register() => new PandoraMediator(this);

    public override void OnEnable()
    {
        base.OnEnable();
        // The event tells only of later changes, so the price is also drawn once right after this.
        WhileShown(() => Dispatcher.ActiveNotiveChange += ShowPrice, () => Dispatcher.ActiveNotiveChange -= ShowPrice);
        ShowPrice();
    }

    /// <summary>Shows the price of the next challenge, which depends on the number of victories today.</summary>
    void ShowPrice() => challenge.Text = PandoraManager.ChallengeText;

    public void Show(PandoraVo vo)
    {
        var map = ConfigDataManager.GetInstance().getMapConfig().getMapData((int)vo.MapId);
        (_name.Text, _desc.Text, _ruleContent.Text) = (vo.MonsterName, vo.Desc, vo.RuleDesc);
        _img.Texture = SourceManager.Instance.getTextByIconName(map.texture, "UI/Texture/smallmap/");
        _title.Text = LanguageManager.GetText("pandora_defeat") + vo.MonsterName;
        _content.Text = ViewHelper.FormatLanguage("pandora_intro", map.nEnterLevel);
        _itemList.Show(ActivitysManager.Table.getActivitysData(ActivityRules.Pandora).ConsumeItem);
        // One rule that equals wholeDay, 0:00 to 23:59, is enough for the all-day text; otherwise
        // the hours are listed.
        _time.Text = vo.Schedule.Exists(rule => rule.kDayTime == wholeDay)
            ? LanguageManager.GetText("pandora_full_time") : EventView.HoursText(vo.Schedule);
    }
}

sealed class PandoraMediator(PandoraView view) : ViewMediator<PandoraView>(view, MediatorName.PANDORA_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_CLOSE_PANDORA_UI] = _ => PandoraManager.Instance.CloseWindow(),
        [MSG_PANDORA_SHOW] = _ => View.Show(PandoraManager.Instance.CurrentPandora!),
    };
}

sealed class BtnPandoraMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["close"] = () => Gate.Send(MSG_CLOSE_PANDORA_UI),
        ["btnchallenge"] = Challenge,
    };

    static void Challenge()
    {
        var box = PandoraManager.Instance.CurrentPandora!;
        // The check for room goes by the ID of the map, but the request names the box by its own
        // ID.
        if (MessageManager.HasRoomFor((int)box.MapId)) LuaAction.sendAction(ActivityActions.ChallengePandora, (uint)box.ID, 0);
    }
}
