using Realm;

namespace Showcase;

/// <summary>Items and steps that the samples and chapters of equipment growth share.</summary>
static class ForgingSteps
{
    public const uint Iron = 5000101, ColdIron = 5000102, Copper = 5000103, Charm = 5000704, Luck = 5100001, GreatLuck = 5100002;
    public const uint Stardust = 18600010, HalfMoon = 18600000, FullMoon = 18600002, RefineStone = 33001001, LockJade = 33001002;
    public const uint GoldSand = 18800011, DarkSand = 18800021, Essence = 18800031, Cloth = 6200007, Wood = 6200009;
    public const ushort Blade = EquipmentRules.RolePlaces + (int)eEquipPart.eGreatSword;

    public static int Power => (int)CharacterPlayer.character_property.getFightPower();

    /// <summary>The client's record of the piece at this place.</summary>
    public static EquipmentStruct At(int place) => EquipmentManager.GetInstance().GetDataByItemId(place)!;

    public static ushort PlaceOf(this Playing game, uint item) => game.OnRealm.Role.Bag.Stacks.First(at => at.Value.Item == item).Key;

    /// <summary>Gives the player a piece to wear, with all its rows of refining and any further growth.</summary>
    public static void Wear(this Player player, eEquipPart part, int level, int quality, Func<EquipmentRecord, EquipmentRecord>? grow = null)
    {
        var piece = Refining.WithAllRows(player.Server, new(PreparedOutfit.Piece(part, level, quality)) { Bound = true });
        player.SetPiece(Outfits.PlaceOf(EquipmentRules.RolePlaces, part), piece with { Equipment = grow?.Invoke(piece.Equipment!) ?? piece.Equipment });
    }

    /// <summary>Changes a piece in the realm, without an action of the player.</summary>
    public static Playing Change(this Playing game, ushort place, Func<EquipmentRecord, EquipmentRecord> change)
    {
        var piece = game.OnRealm.PieceAt(place)!;
        game.OnRealm.SetPiece(place, piece with { Equipment = change(piece.Equipment!) });
        return game.Wait(0.2f);
    }

    /// <summary>Taps a button whose action costs this item, and waits until the item has been paid.</summary>
    public static Playing Spend(this Playing game, string button, uint item)
    {
        long before = game.OnRealm.Role.Owns(item);
        return game.Tap(button).Await(() => game.OnRealm.Role.Owns(item) < before).Wait(0.3f);
    }

    public static Playing OpenTab(this Playing game, Table tab) => game.TapFunction("equip").Tap($"Table/{tab}");
}
