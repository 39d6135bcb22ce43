/*
 * Fills whichever labels and images its panel has, and refills them when the player's data
 * changes. Wake collects the widgets under the sibling node playerInfo, Start fills them once, and
 * after that the events hooked up in OnEnable do it. Missing widgets stay null, or an empty array
 * for the power digits, so the code tests for null before it writes. Two further events report by
 * how much an amount changed, and only start the blinking.
 */
namespace Qinglan;

/// <summary>The player's name, level, power and wealth. Each panel contains only the widgets that it needs. Gold and diamonds blink when they
/// change.</summary>
sealed class PlayerChange : HelperView
{
    const float BlinkSeconds = 1, BlinkStep = 0.1f;

    [Child("lbl_name")] public Label? lblName;
    [Child("diamond/lbl_diamond")] public Label? lblDiamond;
    [Child("gold/lbl_gold")] public Label? lblGold;

    public Label? lblLevel;
    public Image? playerbg;
    Image[] powerSps = [];

    public override void Wake()
    {
        if (Node.Parent?.FindOrNull("playerInfo") is not { } info) return;
        lblLevel = info.GetOrNull<Label>("lbl_level");
        playerbg = info.GetOrNull<Image>("player");
        powerSps = [.. (info.FindOrNull("fightPower")?.Children ?? []).Select(static digit => digit.Get<Image>())];
    }

    static DataChangeNotifyer Purse => DataChangeNotifyer.GetInstance();

    public override void OnEnable()
    {
        WhileShown(() => Dispatcher.PlayerAsset += OnPlayerAsset, () => Dispatcher.PlayerAsset -= OnPlayerAsset);
        WhileShown(() => Dispatcher.PlayerProperty += OnPlayerProperty, () => Dispatcher.PlayerProperty -= OnPlayerProperty);
        WhileShown(() => Purse.EventChangeCurrency += OnCurrencyChange, () => Purse.EventChangeCurrency -= OnCurrencyChange);
        WhileShown(() => Purse.EventChangeMoney += OnMoneyChange, () => Purse.EventChangeMoney -= OnMoneyChange);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        // A panel hidden in the middle of a blink would otherwise keep a red or green label.
        lblGold?.Color = Color.White;
        lblDiamond?.Color = Color.White;
    }

    public override void Start()
    {
        var me = CharacterPlayer.character_property;
        if (lblName is not null) lblName.Text = me.getNickName();
        // A career outside this range leaves the picture as it is.
        if (playerbg is not null && me.getCareer() is >= CHARACTER_CAREER.CC_WUXUAN and <= CHARACTER_CAREER.CC_MOMEI)
            playerbg.Sprite = ViewHelper.GetHeadIcon(me.getCareer())!;
        OnPlayerAsset();
        OnPlayerProperty();
    }

    public void OnPlayerAsset()
    {
        // Without a record of the wealth, both labels keep their text.
        if (CharacterPlayer.character_asset is not { } owned) return;
        if (lblDiamond is not null) lblDiamond.Text = $"{owned.diamond}";
        if (lblGold is not null) lblGold.Text = $"{owned.gold}";
    }

    public void OnPlayerProperty()
    {
        var me = CharacterPlayer.character_property;
        if (lblLevel is not null) lblLevel.Text = $"{me.getLevel()}";
        FloatBloodNum.setPowerSp(me.getFightPower(), powerSps);
    }

    /// <summary>
    /// Mind the names: a change of currency blinks the gold, and a change of money blinks the
    /// diamonds.
    /// </summary>
    public void OnCurrencyChange(int change) => Blink(lblGold, change);
    public void OnMoneyChange(int change) => Blink(lblDiamond, change);

    void Blink(Label? label, int change)
    {
        // A label that is missing, disabled or hidden does not blink.
        if (label is { Enabled: true, Active: true }) Run(shakeLabel(label, change));
    }

    /// <summary>Blinks a label: red for a loss, green for a gain. It is white afterwards.</summary>
    public static IEnumerator shakeLabel(Label label, int change)
    {
        // A change of 0 counts as a gain.
        var colour = label.Color = change < 0 ? ColorConst.Color_Red_Color : ColorConst.Color_Green_Color;
        // Makes ten passes of 0.1 seconds, and each flips the colour. The first flip gives white
        // and the tenth gives red or green again, so white must be set once more after the loop.
        for (float time = 0; time < BlinkSeconds; time += BlinkStep)
        {
            yield return WaitHelp.Instance.Wait(BlinkStep);
            label.Color = label.Color == Color.White ? colour : Color.White;
        }
        label.Color = Color.White;
    }
}
