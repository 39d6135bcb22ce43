/*
 * Carries furniture through its stages: Make turns materials into an item, Store turns the item
 * into a count in the saved House, and Arrange moves pieces between that count and the rooms or
 * courtyard. The instance keeps the placed list and the visible figures in step through Put and
 * Lift, so placed pieces are changed only through these. The methods at the end serve the menus of
 * placed furniture and the rest that one of them offers.
 */
namespace Realm;

/// <summary>Furniture is made into the bag, goes from there into the home's store, and is placed from it.</summary>
static class Furnishing
{
    public const Result NoneInStore = (Result)(-99993908);
    const Result NoRoom = (Result)(-99993909), BadPlace = (Result)(-99993910);

    /// <summary>
    /// The product has the same id as the furniture row, which lets Store count the used item under
    /// its item id. A kind without a list of materials cannot be made.
    /// </summary>
    public static Result Make(Player player, uint id, bool bound)
    {
        if (player.Server.Row<FurnitureRow>(id) is not { NeedItem.Length: > 0 } kind) return Result.Invalid;
        var recipe = new Recipe([.. kind.NeedItem.Select(material => new Ingredient(material.Item, material.Count))], Money.Gold(0), new(id));
        if (player.Make(recipe, bound ? Stock.UnboundFirst : Stock.Unbound) is { Refused: true } refusal) return refusal;
        player.Send(ScriptMessages.Notice("制作完成，在背包中使用即可收入家园"));
        return Result.Answered;
    }

    [Uses(eItemType.eJiaJu)]
    public static Result Store(Player player, ItemUse use)
    {
        if (player.Pay(use.Cost) is { Refused: true } refusal) return refusal;
        player.Role.State<House>().Store(use.Item.Id, use.Count);
        return HouseRequests.Report(player, "已收入家园，回家后点击“布置”即可摆放");
    }

    /// <summary>
    /// The id has two meanings: a kind of furniture when placing, but a figure in the instance when
    /// moving or taking back. Move therefore takes the kind from the piece found. An unknown figure
    /// ends as Invalid, and any direction other than 0 becomes 180.
    /// </summary>
    [Answers(eC2GType.c2s_902)]
    public static Result Arrange(Player player, ref FrameReader r)
    {
        var action = (FurnitureAction)r.U32();
        uint id = r.U32();
        int x = r.I32();
        int z = r.I32();
        int direction = r.I32();
        if (player.Instance is not HouseInstance home || home.Host != player.Role) return HomeInstance.NotOwn;
        var (house, wish) = (player.Role.State<House>(), new Placement(id, x, z, direction == 0 ? 0 : 180));
        var result = (action, home.PieceOf(id)) switch
        {
            (FurnitureAction.Place, _) => Place(home, house, wish),
            (FurnitureAction.Move, { } piece) => Move(home, piece, wish with { Furniture = piece.Furniture }),
            (FurnitureAction.TakeBack, { } piece) => TakeBack(home, house, piece),
            _ => Result.Invalid,
        };
        return result == Result.Done ? HouseRequests.Report(player) : result;
    }

    /// <summary>
    /// All checks precede the first change, so a refused piece stays in store. With a Room of 20, a
    /// piece is accepted while 19 are placed and refused at 20.
    /// </summary>
    static Result Place(HouseInstance home, House house, Placement piece)
    {
        if (home.Server.Row<FurnitureRow>(piece.Furniture) is not { Npc: not 0 } kind || kind.Type != home.Type) return Result.Invalid;
        if (house.Stored.GetValueOrDefault(kind.Id) == 0) return NoneInStore;
        if (home.Part.Placed.Count >= home.Server.Row<HouseRow>(home.Part.Row)!.Room) return NoRoom;
        if (!home.Fits(piece)) return BadPlace;
        house.Store(kind.Id, -1);
        home.Put(piece);
        return Result.Done;
    }

    /// <summary>Moves a piece of furniture. The client has dragged its figure already, so a refused piece is shown anew at its old place.</summary>
    static Result Move(HouseInstance home, Placement piece, Placement moved)
    {
        // The piece itself is left out of the test, or its old place would block a move by a
        // single cell. The test must precede Lift, whose outcome decides nothing: the piece is put
        // down again either way.
        bool fits = home.Fits(moved, piece);
        home.Lift(piece);
        home.Put(fits ? moved : piece);
        return fits ? Result.Done : BadPlace;
    }

    /// <summary>
    /// The piece must come from PieceOf, as Lift throws if no figure shows it.
    /// </summary>
    static Result TakeBack(HouseInstance home, House house, Placement piece)
    {
        home.Lift(piece);
        house.Store(piece.Furniture, 1);
        return Result.Done;
    }

    // ---- what a tap on a piece offers

    [Performs(HomesteadActions.SeatMenu)]
    public static Result OfferRest(Player player, uint first, uint second) => Offer(player, $"小憩片刻${HomesteadActions.Rest}");

    [Performs(HomesteadActions.TableMenu)]
    public static Result OfferDrink(Player player, uint first, uint second) => Offer(player, $"小酌一杯${HomesteadActions.OfferDrinks}");

    /// <summary>
    /// A menu entry is its label, a literal dollar sign and the action that it leads to.
    /// </summary>
    static Result Offer(Player player, string menu)
    {
        const uint add = 3, atFurniture = 4;
        player.Send(ScriptMessages.Of(ScriptType.ShowMenu, add, atFurniture, menu));
        return Result.Answered;
    }

    /// <summary>
    /// Works for visitors too, in the rooms and in the courtyard. Mana is restored by what is
    /// missing: 320 of 500 gives 180.
    /// </summary>
    [Performs(HomesteadActions.Rest)]
    public static Result Recover(Player player, uint first, uint second)
    {
        if (player.Instance is not HouseInstance || !player.Alive) return Result.NotAllowed;
        player.Restore(eItemType.eHPMedicine, player.Value(eFighintPropertyCate.eFPC_MaxHP));
        player.Restore(eItemType.eMPMedicine, player.Value(eFighintPropertyCate.eFPC_MaxMP) - player.Mp);
        player.Send(ScriptMessages.Notice("一觉醒来，气血与法力都已回满"));
        return Result.Answered;
    }
}
