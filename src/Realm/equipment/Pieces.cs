namespace Realm;

/// <summary>A player's equipment by the place that his client names: in the bag, on the role or on the clone.</summary>
static class Pieces
{
    /// <summary>Before the bag, so that the client can compare what lies there with what is worn.</summary>
    [OnEnter(Order = -3)]
    public static void TellWorn(Player player)
    {
        foreach (ushort place in player.Role.State<Outfits>().Pieces.Keys) Tell(player, place);
    }

    /// <summary>Null if no equipment is there.</summary>
    public static Goods? PieceAt(this Player player, ushort place) => IsWorn(place) ? player.Role.State<Outfits>()[place]
        : player.ItemAt(place) is { Type: eItemType.eEquip } ? player.Role.Bag[place] : null;

    /// <summary>Puts a changed piece, or none, at a place. His client is told; of a worn piece also the new attributes and looks.</summary>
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

    /// <summary>He can wear the piece, and it is better than what he wears for its part or has in the bag for it. What pieces have grown does not
    /// count: it can be moved to others.</summary>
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

    /// <summary>Sends the record of a place, also that of an empty one.</summary>
    public static void Tell(Player player, ushort place) =>
        player.Send(ItemMessages.Equipment(player.Server, place, player.PieceAt(place), IsWorn(place) ? Outfits.PartAt(place) : eEquipPart.eNone));

    static bool IsWorn(ushort place) => place >= EquipmentRules.RolePlaces;
}
