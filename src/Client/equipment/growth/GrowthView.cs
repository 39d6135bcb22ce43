namespace Qinglan;

/// <summary>What the pages of strengthening, stars, refining and sharpening have in common.</summary>
abstract class GrowthView : ModelView
{
    protected const int SureRate = 100;
    const float FadeSeconds = 0.15f;

    protected static string GoldText => $"{GrowthChecks.OwnedGold:N0}";

    public override void OnEnable()
    {
        base.OnEnable();
        NPCManager.Instance.createCamera(false);
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.DisplayInfo;
        FollowWealth(ShowWealth);
        WhileShown(() => Dispatcher.BagItemChange += ShowPieces, () => Dispatcher.BagItemChange -= ShowPieces);
        FollowBuffs(ShowChance);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.None;
    }

    /// <summary>Shows the player's gold and materials anew after either has changed.</summary>
    protected abstract void ShowWealth();

    /// <summary>Shows the chance of success anew: an omen that raises it may have begun or ended.</summary>
    protected virtual void ShowChance() { }

    /// <summary>Shows the list anew, as pieces may have come into the bag or left it. The selection stays; a list that was empty selects its first
    /// piece.</summary>
    protected abstract void ShowPieces();

    protected void Write(string path, object text) => F<Label>(path).Text = $"{text}";

    protected void HideOnTap(string path) => RegistUIButton(path, () => F(path).Active = false);

    protected static string NameOf(eFighintPropertyCate attribute) => EquipmentManager.GetEquipAttributeName(attribute, false, false);

    /// <param name="function">The function whose chance today's omen may raise.</param>
    protected static string RateText(int function, EquipLevelTemplate row, bool lucky) =>
        PercentText(row.Weight + OmenLuck(function) + (lucky ? row.LuckyItemUsed_Weight : 0));

    /// <summary>True if success is certain, so that lucky items and charms would be wasted.</summary>
    protected static bool IsSure(int function, EquipLevelTemplate row) => row.Weight + OmenLuck(function) >= SureRate;

    /// <summary>What today's omen adds to the chance of a function, in percent.</summary>
    public static int OmenLuck(int function) =>
        CharacterPlayer.sPlayerMe?.isHaveTheBuff(PrayerRules.OmenOf(function)) == true ? PrayerRules.LuckPercent : 0;

    public static string PercentText(int rate) => $"{Math.Min(rate, SureRate)}%";

    /// <summary>Fills the rows "0", "1" and "2" of a page for pieces at their limit.</summary>
    protected static void ShowLimitRows(Node grid, List<AttributeValue>? attributes)
    {
        foreach (var (i, row) in grid.Children.Index())
        {
            row.Active = i < attributes?.Count;
            if (!row.Active) continue;
            row.Get<Label>("name").Text = NameOf(attributes![i].Type);
            row.Get<Label>("value1").Text = $"{attributes[i].Value}";
        }
    }

    protected static void FadeFrame(Node frame, bool shown) => Tween.Fade(frame, FadeSeconds, frame.Get<Widget>().Alpha, shown ? 1 : 0);
}
