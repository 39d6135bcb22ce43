/*
 * Lets the player found a guild: it checks the name and the means of payment, then sends the
 * request. The selected currency in useType drives the markers, the amount shown and the check of
 * the price. Use is the one place that changes it, and redraws all three displays.
 */
using System.Text;

namespace Qinglan;

/// <summary>The window for founding a guild. The player enters its name, and pays with gold or diamonds.</summary>
sealed class buildGuildView : UIBase
{
    [Child("info/Input")] TextInput input = null!;
    [Child("info/select/have/Label")] Label myMoney = null!;
    [Child("info/select/info/selGold")] Node selectGold = null!;
    [Child("info/select/info/selDiamond")] Node selectDiamond = null!;
    BuildType useType;
    /// <summary>
    /// The label's own colour, kept from Wake so that Use can restore it after red.
    /// </summary>
    Color plain;

    bool InGold => useType == BuildType.BuildType_Gold;
    long Owned => Cost.BalanceOf(InGold ? eGoldType.gold : eGoldType.zuanshi);
    /// <summary>Whether the player has enough gold. A payment in diamonds is only checked by the server.</summary>
    bool CanPay => !InGold || Owned >= GuildRules.FoundingPrice;

    public override void Wake()
    {
        RegistUIButton("btn/create", SendAskCreateGuild);
        RegistUIButton("info/select/gold", UseTypeGold);
        RegistUIButton("info/select/diamond", UseTypeDiamond);
        input.Submitted = _ => Submit();
        plain = myMoney.Color;
    }

    public override void OnEnable()
    {
        base.OnEnable();
        // The callback reads useType when it runs, so a redraw keeps the player's choice.
        FollowWealth(() => Use(useType));
    }

    public void UseTypeGold() => Use(BuildType.BuildType_Gold);
    public void UseTypeDiamond() => Use(BuildType.BuildType_Diamond);
    public void Submit() => input.Text = GuildTexts.CutToWidth(input.Text, Constant.GUILD_NAME_MAX_LENGTH);

    public void SendAskCreateGuild()
    {
        string name = input.Text.Trim();
        // The refusal comes before the windows close, so the player keeps his text and can correct
        // it.
        if (Refusal(name) is { } reason)
        {
            ViewHelper.DisplayMessageLanguage(reason);
            return;
        }
        UIManager.Instance.closeAllUI(false, false);
        new GCAskCreateGuild(name, useType).Send();
    }

    /// <summary>
    /// Gives the key of the first failed check, or null if the name may be sent. CheckSymbol and
    /// CheckSpace return true for a good name, CheckFilter for a bad one. The limits count UTF-8
    /// bytes: three common Chinese characters make 9. The prompt text counts as empty.
    /// </summary>
    string? Refusal(string name)
    {
        var filter = LeachDirtyManager.Instance;
        int bytes = Encoding.UTF8.GetByteCount(name);
        return GuildManager.HasGuild ? "eGuild_Already_Join"
            : name == "" || name == LanguageManager.GetText("eGuild_Name_Write") ? "eGuild_Name_Is_empty"
            : !filter.CheckSymbol(name) ? "eGuild_Name_Symbol_Unlawful"
            : !filter.CheckSpace(name) ? "eGuild_Name_Space_UnlawFul"
            : filter.CheckFilter(name) ? "eGuild_Name_filter"
            : bytes < Constant.GUILD_NAME_MAIN_LENGTH ? "eGuild_Name_Short_Of"
            : bytes > Constant.GUILD_NAME_MAX_LENGTH ? "eGuild_Name_Out_Of"
            : !CanPay ? "eGuild_MoneyNotEnough"
            : null;
    }

    void Use(BuildType type)
    {
        // Has to be set first, because InGold, Owned and CanPay are all derived from it.
        useType = type;
        (selectGold.Active, selectDiamond.Active) = (InGold, !InGold);
        (myMoney.Text, myMoney.Color) = ($"{Owned:N0}", CanPay ? plain : ColorConst.Color_Red_Color);
    }
}
