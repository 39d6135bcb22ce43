namespace Realm;

/// <summary>A player's equipment by the place that his client names: in the bag, on the role or on the clone.</summary>
static class Pieces
{
    /// <summary>Sends the worn pieces before the bag, so that the client can compare the pieces in the bag with them.</summary>
    [OnEnter(Order = -3)]
    public static void TellWorn(Player player)
    {
        foreach (ushort place in player.Role.State<Outfits>().Pieces.Keys) Tell(player, place);
    }

    /// <summary>The piece at a place; null if no equipment is there.</summary>
    public static Goods? PieceAt(this Player player, ushort place) => IsWorn(place) ? player.Role.State<Outfits>()[place]
        : player.ItemAt(place) is { Type: eItemType.eEquip } ? player.Role.Bag[place] : null;

    /// <summary>Puts a changed piece, or none, at a place, and tells the client. If the place is a worn one, the new attributes and looks are sent
    /// too.</summary>
    public static void SetPiece(this Player player, ushort place, Goods? piece)
    {
        if (!IsWorn(place))
        {
            player.EditBag(bag => bag[place] = piece);
            return;
        }
        Dressing.Set(player.Role, place, piece);
        Tell(player, place);
        if (place >= EquipmentRules.ClonePlaces) player.Retinue.Clone?.UpdateAttributes(player);
        else
        {
            player.UpdateAttributes();
            if (Outfits.PartAt(place) is eEquipPart.eGreatSword or eEquipPart.eSuit) player.ShowWorn(Outfits.PartAt(place));
        }
    }

    /// <summary>Whether the player can wear a piece, and has no better one for its part, worn or in the bag. Strengthening and other growth do not
    /// count, because they can be moved to another piece.</summary>
    public static bool LacksPiece(this Player player, uint item)
    {
        var (server, role) = (player.Server, player.Role);
        if (server.Row<EquipmentRow>(item) is not { Part: var part } || !CanWear(item)) return false;
        int score = ScoreOf(item), hands = part == eEquipPart.eRing ? 2 : 1;
        return role.State<Outfits>().Of(EquipmentRules.RolePlaces).Values.Concat(role.Bag.Stacks.Values).Select(piece => piece.Item)
            .Count(own => server.Row<EquipmentRow>(own)?.Part == part && CanWear(own) && ScoreOf(own) >= score) < hands;

        bool CanWear(uint kind) => server.Row<WearableRow>(kind)?.Fits(role) == true;
        int ScoreOf(uint kind) => EquipmentShare.ScoreOf(server, part, new(kind));
    }

    public static EquipmentRecord RecordOf(this Server server, Goods piece) => piece.Equipment ?? EquipmentRecord.New(server, piece.Item);

    /// <summary>Sends the record of the piece at a place, also if the place is empty.</summary>
    public static void Tell(Player player, ushort place) =>
        player.Send(ItemMessages.Equipment(player.Server, place, player.PieceAt(place), IsWorn(place) ? Outfits.PartAt(place) : eEquipPart.eNone));

    static bool IsWorn(ushort place) => place >= EquipmentRules.RolePlaces;
}
