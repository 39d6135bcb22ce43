namespace Qinglan;

/// <summary>Keeps what the server has reported about the wedding for which the player has asked.</summary>
sealed class MarryWeddingManager
{
    const float RosesSeconds = 4;

    public static MarryWeddingManager Instance => One<MarryWeddingManager>.Instance;

    /// <summary>A mask with a bit for each rule of the wedding that is met.</summary>
    public int MarryNUM { get; set; }
    /// <summary>1 if the wedding has taken place.</summary>
    public int Marry { get; set; }

    public void ShowEffect(float seconds = RosesSeconds)
    {
        var root = UIManager.Instance.AnyRoot;
        BundleMemManager.Instance.loadTemplate("Effect/Prefab/UI/ui_meigui", template =>
        {
            if (!root.Exists || template?.Create(root) is not { } roses) return;
            roses.SetLayer(Layers.Of(Constant.UI_CULLMASK_TOPTOPUI));
            roses.SetLabel("words", LanguageManager.GetText("marry_blessing"));
            roses.DestroyLater(seconds);
        });
    }
}

/// <summary>The window with the five rules of a wedding. Each is marked as met or not.</summary>
sealed class MarryWeddingView : UIBase
{
    public const string Window = "ui_wedding";
    const string MetColour = "154C00FF", UnmetColour = "f61515";
    const float RosesSeconds = 3;

    string[] rules = [];

    public override ViewMediator Register() => new MarryWeddingMediator(this);

    public override void Wake()
    {
        var marriage = MarryManager.Instance;
        rules =
        [
            LanguageManager.GetText("marry_condition_near"),
            LanguageManager.GetText("marry_condition_betrothed"),
            ViewHelper.FormatLanguage("marry_condition_level", MarriageRules.LeaderLevel, marriage.Setting(MarryManager.PartnerLevelRow)),
            ViewHelper.FormatLanguage("marry_condition_friendship", marriage.Setting(MarryManager.FriendshipRow)),
            // The name of the money has a colour of its own, but a rule has that of its state.
            ViewHelper.FormatLanguage("marry_condition_fee", marriage.Fee.Amount, ColorConst.GetClearColorString(Cost.NameOf((eGoldType)marriage.Fee.Asset))),
        ];
        foreach (var (i, rule) in rules.Index()) Node.SetLabel($"center/rules/rules{i + 1}", rule);
    }

    public void ShowTeam(int mask)
    {
        foreach (var (i, rule) in rules.Index())
        {
            bool met = (mask >> i & 1) != 0;
            Node.SetLabel($"center/rules/rules{i + 1}", ColorConst.Format(met ? MetColour : UnmetColour, rule));
            F<Image>($"center/rules/rules{i + 1}/Sprite").Sprite = met ? "common_check" : "common_cha";
        }
    }

    public void ShowEffect()
    {
        if (MarryWeddingManager.Instance.Marry == 1) MarryWeddingManager.Instance.ShowEffect(RosesSeconds);
        else ViewHelper.DisplayMessage("结婚失败。");
    }
}

sealed class MarryWeddingMediator(MarryWeddingView view) : ViewMediator<MarryWeddingView>(view, MediatorName.MARRY_SHOW)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MsgConstant.MSG_MARRY_TEAM] = With<int>(View.ShowTeam),
        [MsgConstant.MSG_MARRY_MARRY] = _ => View.ShowEffect(),
    };
}

sealed class BtnWeddingMsg : Buttons
{
    const string CLOSE_ROLE = "close_role", BUTTON = "button";

    protected override Dictionary<string, Action> Clicks => new() { [CLOSE_ROLE] = CloseWindow, [BUTTON] = Wed };

    void Wed()
    {
        if (MarryManager.Instance.currMarryInfo.RoleId != 0 || MarryWeddingManager.Instance.MarryNUM != MarriageRules.AllWeddingRules)
        {
            ViewHelper.DisplayMessage("条件不满足，无法结婚");
            return;
        }
        LuaAction.sendAction(LuaAction.ACTION_GET_JIEHUN, 0, 0);
        CloseWindow();
    }
}
