namespace Realm;

/// <summary>The charm that takes its user to the city.</summary>
static class TownCharm
{
    const Result AlreadyThere = (Result)(-99990167);

    /// <summary>Takes the player to the city. The charm does not work for the dead, nor in a dungeon or a match.</summary>
    [Uses(Charms.Town)]
    public static Result Travel(Player player, ItemUse use)
    {
        if (!player.Alive || player.Instance is PrivateInstance) return Result.NotUsableHereNow;
        if (player.Duty == Tournaments.IsUnderWay) return Tournaments.IsUnderWay;
        if (Edicts.IsJailed(player)) return WarRefusal.Jailed;
        if (player.Server.Maps.EntranceOf(MapIds.City) is not { } gate) return Result.Invalid;
        if (player.Role.Place.Map == gate.Map) return AlreadyThere;
        return player.Pay(Goods.At(use.Place)) is { Refused: true } refusal ? refusal : player.Travel(gate);
    }
}
