namespace Qinglan;

/// <summary>A price or a needed item with its icon, red while the player has too little. It is updated whenever the player's purse or bag
/// changes.</summary>
sealed class Cost : Component
{
    enum Form { Price, OwnedAndPrice, Balance }

    [Child("icon")] public Image? Icon;
    [Child("Label")] public Label? Amount;

    /// <summary>The currency of the price; none if an item from the bag is needed.</summary>
    eGoldType currency;
    int itemId, need;
    Form form;
    long shownOwned;

    public bool Enough => Owned >= need;

    long Owned => currency == eGoldType.none ? ItemManager.GetInstance().GetItemNumById((uint)itemId) : BalanceOf(currency);

    public void Show(eGoldType type, int price) => Set(type, CurrencyItems.First + (int)type, price, Form.Price);
    /// <summary>Shows what the player has before the price, as "300/500".</summary>
    public void ShowOwned(eGoldType type, int price) => Set(type, CurrencyItems.First + (int)type, price, Form.OwnedAndPrice);
    public void ShowBalance(eGoldType type) => Set(type, CurrencyItems.First + (int)type, 0, Form.Balance);
    public void ShowItem(int id, int count) => Set(eGoldType.none, id, count, Form.OwnedAndPrice);

    /// <summary>Whether the player can pay. If not, he gets a message, or is offered the missing item.</summary>
    public bool Check()
    {
        if (currency == eGoldType.none) return FeebManager.Instance.CheckIsHave((uint)itemId, need);
        if (Enough) return true;
        // The shared check only knows the common currencies, and accepts any other without a message.
        if (ViewHelper.CheckIsHava(currency, need, true)) ViewHelper.TellShortage(itemId);
        return false;
    }

    public override void Update()
    {
        if (itemId != 0 && Owned != shownOwned) ShowAmount();
    }

    /// <summary>Shortens large sums, as in "12.5万".</summary>
    public static string Short(long amount) => amount switch
    {
        < 100_000 => $"{amount}",
        < 100_000_000 => $"{amount / 1000 / 10.0:0.#}万",
        _ => $"{amount / 1_000_000 / 100.0:0.##}亿",
    };

    public static long BalanceOf(eGoldType type) => type switch
    {
        eGoldType.fushi => SkillTalentManager.Instance.SkillPoint,
        eGoldType.exp => CharacterPlayer.character_property.getExperience(),
        eGoldType.gongxiandu => GuildManager.Instance.InfoOwnContribution,
        eGoldType.battleAchievement => CharacterPlayer.character_asset?.BattleAchievement ?? 0,
        eGoldType.lovenum => CharacterPlayer.character_asset?.MarryLoveNum ?? 0,
        eGoldType.bindDiamond => CharacterPlayer.character_asset?.binddiamond ?? 0,
        eGoldType.uELO => CharacterPlayer.character_asset?.uELO ?? 0,
        _ => ViewHelper.GetCurrencyByType(type),
    };

    public static string NameOf(eGoldType type) => Item(CurrencyItems.First + (int)type).name;

    static ItemTemplate Item(int id) => ItemManager.GetInstance().GetTemplateByTempId((uint)id);

    void Set(eGoldType type, int id, int amount, Form shownAs)
    {
        (currency, itemId, need, form) = (type, id, amount, shownAs);
        string? sprite = SourceManager.getIconByType(type);
        Icon?.Sprite = sprite ?? "";
        Icon?.Texture = sprite is null ? SourceManager.Instance.getTextByIconName(Item(id).icon, "") : null;
        ShowAmount();
    }

    void ShowAmount()
    {
        shownOwned = Owned;
        string color = Enough ? ColorConst.Color_Green : ColorConst.Color_Red;
        (Amount ?? Node.Get<Label>()).Text = form switch
        {
            Form.Price => ColorConst.Format(color, Short(need)),
            Form.OwnedAndPrice => ColorConst.Format(color, $"{Short(shownOwned)}/{Short(need)}"),
            _ => Short(shownOwned),
        };
    }
}
