namespace Realm;

/// <summary>Swaps the strengthening or the refined properties of a worn piece with those of a piece in the bag. Rolled properties that wait to be
/// saved are swapped too.</summary>
static class Inheriting
{
    const byte Strengthening = 1, Refining = 2;
    const Result NothingToInherit = (Result)(-99990203);

    /// <summary>The places that the client's page of inheriting has announced for its next request.</summary>
    sealed class Announced { public (uint Receiver, uint Giver)? Places; }

    /// <summary>Notes which request is about inheriting. Other pages send the same request for moves with other prices, and there the number that
    /// means refining here means stars.</summary>
    [Performs(EquipmentActions.AnnounceInheritance)]
    public static Result Announce(Player player, uint receiver, uint giver)
    {
        player.Transient<Announced>().Places = (receiver, giver);
        return Result.Answered;
    }

    /// <summary>Answers a request that was announced before. Null if it was not, because it then comes from another page.</summary>
    public static Result? Answer(Player player, ushort receiver, ushort giver, byte kinds)
    {
        var announced = player.Transient<Announced>();
        bool ours = announced.Places == (receiver, giver);
        announced.Places = null;
        return ours ? Pass(player, receiver, giver, kinds) : null;
    }

    static Result Pass(Player player, ushort receiver, ushort giver, byte kinds)
    {
        if (kinds is < Strengthening or > (Strengthening | Refining)) return Result.Invalid;
        if (receiver is < EquipmentRules.RolePlaces or >= EquipmentRules.ClonePlaces || giver >= EquipmentRules.RolePlaces) return Result.Invalid;
        if (player.PieceAt(receiver) is not { Equipment: { } to } worn || player.PieceAt(giver) is not { Equipment: { } from } spare)
            return Result.NoSuchItem;
        if (player.Server.Row<EquipmentRow>(worn.Item)?.Part != player.Server.Row<EquipmentRow>(spare.Item)?.Part) return Result.Invalid;

        bool strengthening = (kinds & Strengthening) != 0, refining = (kinds & Refining) != 0;
        if ((strengthening && from.StrengthenLevel <= to.StrengthenLevel) || (refining && from.Refinements.IsEmpty)) return NothingToInherit;
        if (strengthening && GrowthTrack.Strengthening.StepTo(player.Server, worn, from.StrengthenLevel) is null) return Transfers.DoNotFit;
        int price = player.Server.Row<InheritRow>(Item.Of(player.Server, worn.Item)!.Level / EquipmentRules.LevelsOfInheritPrice)?.Gold ?? 0;
        if (player.Pay(Money.Gold(price).Times(strengthening && refining ? 2 : 1)) is { Refused: true } refusal) return refusal;
        player.SetPiece(giver, spare with { Equipment = Take(from, to) });
        player.SetPiece(receiver, worn with { Equipment = Take(to, from) });
        return Result.Done;

        EquipmentRecord Take(EquipmentRecord own, EquipmentRecord other)
        {
            if (strengthening) own = own with { StrengthenLevel = other.StrengthenLevel };
            return refining ? own with { Refinements = other.Refinements, NextRefinements = other.NextRefinements } : own;
        }
    }
}
