using static Showcase.Playing;

namespace Showcase;

/// <summary>How a player keeps his equipment, his potions and his bag in order.</summary>
static class Belongings
{
    const string PotionButton = "BtnMedicineItem_HP";
    /// <summary>If the bag has fewer free places than this, the player sells items.</summary>
    public const int SparePlaces = 12;

    /// <summary>The types of items that the player then sells, besides weaker equipment and potions.</summary>
    static readonly eItemType[] loot = [eItemType.eMaterial, eItemType.eGem, eItemType.eAddPetExp, eItemType.ePetEquip];

    static IEnumerable<ItemStruct> Items => ItemManager.GetInstance().items.Values;

    /// <summary>Puts on better equipment, selects the strongest potion, mounts as soon as the player can, and sells items when the bag is nearly
    /// full.</summary>
    public static void Tend(Playing game)
    {
        foreach (var piece in Items.Where(item => IsUsable(game, item, eItemType.eEquip)).ToArray())
            if (IsBetter(piece)) Wear(game, piece);
        var potions = Items.Where(item => IsUsable(game, item, eItemType.eHPMedicine)).OrderBy(item => item.Template.usedLevel).ToList();
        if (potions is [.., var strongest] && strongest.tempId != SettingManager.Instance._EatHpMedicineID && Find(PotionButton) is not null)
            game.CloseWindows().Hold(PotionButton, 1.5f).TapText(strongest.Template.name);
        if (MountManager.Instance.MountInLock && ItemManager.GetInstance().GetItemByTempId((int)MountSteps.HorseReins) is not null)
            game.Tap("package").Use(MountSteps.HorseReins).Tap($"{DialogMountView.Window}/sureButton").Tap("closeMount");
        if (BagManager.Instance.getBagUnUseSize() < SparePlaces)
            Sell(game, potions.Where(potion => potion.tempId != potions[^1].tempId).Concat(Items.Where(IsUseless)));
        game.CloseWindows();
    }

    static bool IsUsable(Playing game, ItemStruct item, eItemType type) => item.Template.itemType == type && item.Template.usedLevel <= game.OnRealm.Level;

    static bool IsBetter(ItemStruct piece) => Careers.Admits(piece.Template.career, CharacterPlayer.character_property.getCareer())
        && EquipmentMarks.BeatsWornByBasePower(piece.Template);

    static bool IsUseless(ItemStruct item) => item.Template.itemType == eItemType.eEquip ? !IsBetter(item) : loot.Contains(item.Template.itemType);

    static void Wear(Playing game, ItemStruct piece)
    {
        if (Find("ui_bag") is null) game.Tap("package");
        game.Tap($"bagPanel/Grid/{piece.instanceId}/icon").Tap("right_left");
        ConfirmIfAsked(game);
    }

    static void Sell(Playing game, IEnumerable<ItemStruct> items)
    {
        if (Find("ui_bag") is null) game.Tap("package");
        game.Tap("recovery");
        foreach (var item in items.Where(HuiShouManager.CanRecycle).ToArray()) game.Tap($"bagPanel/Grid/{item.instanceId}/HSicon");
        game.Tap("Sprite_go");
        ConfirmIfAsked(game);
    }

    static void ConfirmIfAsked(Playing game)
    {
        game.Wait(0.3f);
        if (Find("ui_dialog/btn_sure") is not null) game.Confirm();
    }
}
