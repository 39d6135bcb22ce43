/*
 * Shows the player's bars and fighting values in the role window and keeps them current while it
 * is open. OnEnable ties each change event to the smallest refresh that covers it, and
 * RefreshAllPropertyInfo redraws everything for changes of property or growth. Values are read
 * afresh from CharacterPlayer on each refresh, so the view holds no copy that could go stale.
 * Table values are scaled just before they are shown.
 */
using static Rules.eFighintPropertyCate;

namespace Qinglan;

/// <summary>The right half of the role window: the player's bars and fighting values.</summary>
sealed class PersonaeAttributeView : UIBase
{
    const int MostRepute = 10000;
    /// <summary>Divisors for values from the tables: speeds and the strength of critical hits are stored in ten-thousandths, shares in hundredths of
    /// a percent.</summary>
    const float TenThousand = 10000, Hundred = 100;

    [Child("baseScrollView/Grid")] Node basics = null!;
    [Child("equipScrollView/Grid")] Node extras = null!;

    static CharacterProperty Me => CharacterPlayer.character_property;
    /// <summary>
    /// Before the player's assets exist, a new empty object stands in for them, so the refreshes
    /// need no null checks. It is made anew on each access and is only fit for reading.
    /// </summary>
    static CharacterAsset Wealth => CharacterPlayer.character_asset ?? new();

    public override void OnEnable()
    {
        base.OnEnable();
        // The first action subscribes and the second unsubscribes; both must name the same event
        // and method, or the handler would stay attached after the view is hidden.
        WhileShown(() => Dispatcher.PlayerHpChange += RefreshHp, () => Dispatcher.PlayerHpChange -= RefreshHp);
        WhileShown(() => Dispatcher.PlayerMpChange += RefreshMp, () => Dispatcher.PlayerMpChange -= RefreshMp);
        WhileShown(() => Dispatcher.PlayerAngerChange += RefreshAnger, () => Dispatcher.PlayerAngerChange -= RefreshAnger);
        WhileShown(() => Dispatcher.PlayerProperty += RefreshAllPropertyInfo, () => Dispatcher.PlayerProperty -= RefreshAllPropertyInfo);
        FollowGrowth(RefreshAllPropertyInfo);
        // A change of wealth redraws only the vigour, repute and fortune rows, not the fighting
        // values.
        FollowWealth(RefreshWealth);
    }

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        RegistUIButton("help", OpenHelpPanel);
        RegistUIButton("huoyue/openShop", OpenShopBuyEnergy);
        extras.Get<Label>("zhuanshengcount/Label (2)").Text = LanguageManager.GetText("fenshen_zhuansheng_count");
        extras.Get<Label>("shanghaifanshe/Label (2)").Text = LanguageManager.GetText("eFPC_Thorns");
    }

    public void RefreshAllPropertyInfo()
    {
        RefreshHp();
        RefreshMp();
        RefreshExp();
        RefreshAnger();
        RefreshWealth();
        RefreshBaseAttribute();
        RefreshEquipAttribute();
    }

    void RefreshWealth()
    {
        RefreshActivity();
        RefreshPrestige();
        RefreshOtherExp();
    }

    public void RefreshHp() => ShowBar("life", Me.hp, Me.hp_max);
    public void RefreshMp() => ShowBar("magic", Me.mp, Me.mp_max);
    public void RefreshExp() => RoleManager.ShowExperience(F<Slider>("exp/Slider"), F<Label>("exp/num"), Me.getExperience(), Me.level);
    public void RefreshAnger() => ShowBar("anger", Me.GetAngerValue(), Me.GetMaxAngerValue());
    /// <summary>
    /// The upper end of this bar is worked out from the level, so it has to be redrawn when the
    /// level changes; RefreshAllPropertyInfo does that through RefreshWealth.
    /// </summary>
    public void RefreshActivity() => ShowBar("huoyue", Wealth.Energy, VigourRules.Most(Me.level));
    public void RefreshPrestige() => ShowRepute(Node);

    /// <summary>Shows the player's repute. The clone's window uses this too.</summary>
    public static void ShowRepute(Node page)
    {
        // The cast comes before the division, since two integers would give 0 below the maximum. A
        // repute of 2500 gives 0.25.
        page.Get<Slider>("shengwang/Slider").Value = (float)Wealth.Repute / MostRepute;
        page.Get<Label>("shengwang/num").Text = $"{Wealth.Repute}";
    }

    public void RefreshOtherExp() => Show(Node, "otherExp", Wealth.CurFortuneExp);

    public void RefreshBaseAttribute()
    {
        Show(basics, "paNum", $"{Value(eFPC_PAttackDL)}-{Value(eFPC_PAttackUL)}");
        Show(basics, "pdNum", Value(eFPC_PDefense));
        Show(basics, "maNum", $"{Value(eFPC_MAttackDL)}-{Value(eFPC_MAttackUL)}");
        Show(basics, "mdNum", Value(eFPC_MDefense));
        Show(basics, "hitNum", Value(eFPC_Precise));
        Show(basics, "dodgeNum", Value(eFPC_Dodge));
    }

    public void RefreshEquipAttribute()
    {
        // The first division is between integers and drops the last two digits, so the speed shows
        // two decimals at most: 12345 becomes 123, then 12300, and is shown as 1.23.
        Show(extras, "GongSu", Value(eFPC_AttackSpeed) / 100 * 100 / TenThousand);
        Show(extras, "HuiXinYiJi", Value(eFPC_Knowing));
        Show(extras, "XingYunYiJi", Value(eFPC_n32Lucky));
        Show(extras, "pkNum", Me.pkValue);
        Show(extras, "YiSu", $"{Me.getMoveSpeed():G7}");
        // CriticalCap takes the first factor of the critical row: 15000 / 10000 * 100 shows as
        // 150%. If the row or its list is missing or empty, it gives 0. G7 rounds to seven digits
        // and so hides the small errors of float arithmetic.
        Show(extras, "HuiXinYiJiMax", $"{CriticalCap():G7}%");
        // Shares are divided by a float, so fractions survive: 250 shows as 2.5%.
        Show(extras, "WuShiFangYu", $"{Value(eFPC_DefenseReduce) / Hundred}%");
        Show(extras, "RenXing", 0);
        Show(extras, "huiF", Value(eFPC_n32Rever1));
        Show(extras, "luckyF", Value(eFPC_n32Rever2));
        Show(extras, "zhuanshengcount", Me.GetFenShenZhuanShengLv());
        Show(extras, "shanghaifanshe", $"{Value(eFPC_Thorns) / Hundred}%");
        Show(extras, "_perty_36", Value(eFPC_FrozenDefense));
        Show(extras, "_perty_37", Value(eFPC_StunDefense));
    }

    public void OpenShopBuyEnergy() => ShopManager.Instance.OfferItem(Pills.Vigour);
    /// <summary>
    /// Does nothing when the view does not stand inside a role window.
    /// </summary>
    public void OpenHelpPanel() => GetParentUI<PersonaeView>()?.OpenDummy();

    /// <summary>The damage of a critical hit, in percent of a normal hit.</summary>
    static float CriticalCap() => ViewHelper.FindPublicById(HitFactors.CriticalRow)?.type8List is [var factor, ..]
        ? factor / TenThousand * Hundred
        : 0;

    static int Value(eFighintPropertyCate kind) => Me.fightProperty.GetValue(kind);

    /// <summary>
    /// Each row keeps its value in a child named "Label (3)", so a row in the layout has to have
    /// one. The value may be a number or a finished text.
    /// </summary>
    static void Show(Node list, string row, object value) => list.Get<Label>($"{row}/Label (3)").Text = $"{value}";

    void ShowBar(string row, long value, long most) =>
        ViewHelper.ShowProgress(F<Slider>($"{row}/Slider"), F<Label>($"{row}/num"), value, most);
}
