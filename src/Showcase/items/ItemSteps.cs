namespace Showcase;

/// <summary>Items with which the samples and chapters of the bag play, and the player's steps in the open bag.</summary>
static class ItemSteps
{
    public const uint Coins = 1000001, Pill = 2100001, Ginseng = 2100032, Bun = 2200001, Peach = 2200003, Charm = Charms.Town;
    public const uint Iron = 5000101, Stone = 5000201, Gem = 3000702, Letter = 6000001;
    public const uint Chest = 4000011, Purse = 4100001, Peaches = 4100002, RedPacket = 4100003, ChoiceChest = 4100004;
    public const uint WhiteBlade = 10110510, BlueRobe = 10320330, OrangeBlade = 10310540;

    /// <summary>The player's gold, as the client knows it.</summary>
    public static int Gold => CharacterPlayer.character_asset!.gold;

    public static uint Owned(uint item) => ItemManager.GetInstance().GetItemNumById(item);

    /// <summary>The path of the cell with the first stack of an item, while the bag shows all items.</summary>
    public static string CellOf(uint item) => ItemManager.GetInstance().GetItemByTempId((int)item) is { } stack
        ? $"bagPanel/Grid/{stack.instanceId}"
        : throw new Trouble($"The bag holds no item {item}.");

    public static Playing TapItem(this Playing game, uint item) => game.Tap(CellOf(item) + "/icon");
    public static Playing Use(this Playing game, uint item) => game.TapItem(item).Tap("itemtips/open");
    public static Playing Tick(this Playing game, uint item) => game.Tap(CellOf(item) + "/HSicon");
}
