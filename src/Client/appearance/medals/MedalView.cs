/*
 * Draws the medal page: the current medal, the next one, the honour held against the honour
 * needed, and the limits on levelling up. MedalView keeps no data and reads MedalManager at each
 * draw. BtnMedalMsg turns a click into a message, and MedalMediator answers messages with a full
 * or partial redraw. MedalViewAttribute sets out the bonuses in rows of two for this page and for
 * the small tips panel.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The page that shows the player's medal beside the next one.</summary>
sealed class MedalView : UIBase
{
    static MedalManager Medals => MedalManager.Instance;

    public override ViewMediator Register() => new MedalMediator(this);

    public override void Start()
    {
        Node.Parent!.Get<Label>("Background/label_title").Text = LanguageManager.GetText("声 望");
        // Draws what is known at the start; later changes arrive as messages through the mediator.
        DisplayMedal();
    }

    public void DisplayMedal()
    {
        Display_LevelUpLimit();
        DisplayLeft();
        DisplayRight();
        changeHonor();
        disappearLevelUpBtn();
    }

    public void Display_LevelUpLimit()
    {
        var label = F<Label>("NextMedal/level");
        // Without a next medal the limit is 0, which hides the label. At level 30 with a limit of
        // 40 it shows; at 40 it is gone.
        int needed = Medals.NextVo?.limiteLevel ?? 0;
        (label.Active, label.Text) = (CharacterPlayer.character_property.getLevel() < needed, $"{needed}级解锁");
    }

    public void DisplayLeft()
    {
        if (Medals.CurVo is not { } medal) return;
        ShowSide("CurrentMedal", "Panel/GridLeft", medal, bonus => $"[CB9653]{NameOf(bonus)}[-][bd9868] +{bonus.Value}[-]");
        var attributes = medal.Attributes.Select(bonus => ((int)bonus.Type, bonus.Value));
        F<Label>("power/num").Text = $"{ConfigDataManager.GetInstance().GetZhanliconfig().PowerOf(attributes)}";
    }

    static string NameOf(AttributeValue bonus) => ColorConst.GetClearColorString(EquipmentManager.GetEquipAttributeName(bonus.Type, true, false));

    void DisplayRight()
    {
        // At the highest level NextVo is the current medal, so both sides show the same one.
        if (Medals.NextVo is { } next) ShowSide("NextMedal", "Panel/GridRight", next, bonus => $"[2db813]{NameOf(bonus)} +{bonus.Value}[-]");
    }

    void ShowSide(string side, string grid, MedalVo medal, Func<AttributeValue, string> describe)
    {
        F<Label>($"{side}/MedalName").Text = medal.Title;
        F<Image>($"{side}/MedalSprite").Texture = MedalManager.PictureOf(medal);
        MedalViewAttribute.ShowAll(F("Attributes"), F(grid), medal, describe);
    }

    void changeHonor()
    {
        // The price of the next level is stored with the current medal, and its first entry
        // counts, as in MedalLevelUp. A medal without costs gives 0.
        int honor = ViewHelper.GetCurrencyByType(eGoldType.rongyu), cost = Medals.CurVo is { Consumes: [var first, ..] } ? first.Value : 0;
        F<Label>("CurrentMedal/CurrentHonor").Text = $"{honor}";
        F<Label>("NextMedal/NextHonor").Text = $"{cost}";
        // Exactly enough honour counts as enough: 100/100 gets the second colour, 99/100 the
        // first.
        F<Label>("bottom/honor").Text = ColorConst.Format(honor < cost ? "f61515" : "37E532", $"{honor}/{cost}");
    }

    void disappearLevelUpBtn()
    {
        // At the top there is nothing left to buy, so the button and the price give way to the
        // label for the full level.
        if (Medals.CurLevel != Medals.MaxLevel) return;
        F("ShengjiButton").Active = F("NextMedal/NextHonor").Active = false;
        F("fullLevelLabel").Active = true;
    }
}

/// <summary>A row of two attributes.</summary>
sealed class MedalViewAttribute : Component
{
    /// <summary>
    /// The two labels are child nodes named "0" and "1"; the template must have both.
    /// </summary>
    public string LeftText { get => Node.Get<Label>("0").Text; set => Node.Get<Label>("0").Text = value; }
    public string RightText { get => Node.Get<Label>("1").Text; set => Node.Get<Label>("1").Text = value; }

    public static void ShowAll(Node template, Node grid, MedalVo medal, Func<AttributeValue, string> describe)
    {
        // Five attributes become rows of 2, 2 and 1. Chunk yields no empty group, so pair[0] below
        // exists, and a missing second text is replaced by an empty one to clear the label.
        List<string[]> pairs = [.. medal.Attributes.Select(describe).Chunk(2)];
        ViewHelper.FormatTemplate(template, grid, pairs, (string[] pair, Node node) =>
        {
            var row = node.Get<MedalViewAttribute>();
            (row.LeftText, row.RightText) = (pair[0], pair.ElementAtOrDefault(1) ?? "");
        });
    }
}

sealed class MedalMediator(MedalView view) : ViewMediator<MedalView>(view, MediatorName.MEDAL_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_MEDAL_DISPLAY_VIEW] = _ => View.DisplayMedal(),
        [MSG_MEDAL_SWING_MEDAL_LEVELUP] = _ =>
        {
            // Only sends the request if the checks pass, so the redraw after it still shows the
            // old level. The new one is drawn when GetServerData sends MSG_MEDAL_DISPLAY_VIEW.
            MedalManager.Instance.MedalLevelUp();
            View.DisplayMedal();
        },
        [MSG_MEDAL_BAG_MEDAL_SHOW] = _ => View.DisplayLeft(),
        [MSG_MEDAL_LEVELLIMIT] = _ => View.Display_LevelUpLimit(),
    };
}

sealed class BtnMedalMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["ShengjiButton"] = () => Gate.Send(MSG_MEDAL_SWING_MEDAL_LEVELUP),
        ["ShengjiButtonTips"] = () => FastOpenManager.Instance.OpenWindow(FunctionName.Medal, closeAllUi: true),
    };
}
