/*
 * Serves the requests about a role's homestead, from travelling there to raising its levels and
 * growing crops. The travelling methods end in Farmstead.Enter, and the level methods charge
 * through PayLevel. Seeds bought with SellSeeds go into a field with Plant and come out as goods
 * with Harvest. The lasting state is in the role's Farm, none in this class. Raising, planting and
 * harvesting check and settle the goods first, then alter the Farm and announce it through Report,
 * so a refusal leaves the Farm as it was.
 */
namespace Realm;

/// <summary>Entering a homestead, raising its buildings, and the way from a seed to its harvest.</summary>
static class Farming
{
    const int Steward = 10000391;
    /// <summary>
    /// The homestead's own results share one run of numbers, from HomeInstance.NotOwn at -99993900
    /// to Furnishing's -99993910, so a new one must not reuse a number of the other classes.
    /// </summary>
    const Result FieldNotFree = (Result)(-99993901), NoCrop = (Result)(-99993902), NoSuchFarm = (Result)(-99993903);

    /// <summary>
    /// Passes each stored ripening time through Credible, with the crop's full growing time in
    /// seconds, or 0 when its kind has no row. The loop only replaces values under existing keys;
    /// adding a field here would break the enumeration. The description is sent last so that it
    /// shows the adjusted times.
    /// </summary>
    [OnEnter]
    public static void Tell(Player player)
    {
        var (server, crops) = (player.Server, player.Role.State<Farm>().Crops);
        foreach (var (field, crop) in crops)
            crops[field] = crop with { RipeAt = server.Credible(crop.RipeAt, (server.Row<CropRow>(crop.Kind)?.Minutes ?? 0) * 60) };
        player.Send(Farm.Describe(player.Role));
    }

    [Performs(HomesteadActions.GoHome)]
    public static Result Enter(Player player, uint first, uint second) => player.IsNearNpc(Steward) ? Farmstead.Enter(player, player.Role) : Result.TooFar;

    /// <summary>
    /// The weight of 1 or 0 gives residents whose level opens the home an equal chance. If nobody
    /// is drawn, Visit receives null and answers NoSuchFarm.
    /// </summary>
    [Performs(HomesteadActions.VisitNeighbour)]
    public static Result VisitAnyone(Player player, uint first, uint second) => !player.IsNearNpc(Steward) ? Result.TooFar
        : Visit(player, Prizes.DrawDistinct(player.Server.Residents.All, role => HasFarm(player.Server, role) ? 1 : 0, 1).FirstOrDefault());

    [Answers(eC2GType.G2C_GCHomeVisitReq, Skips = 20)]
    public static Result Visit(Player player, ref FrameReader r) => Visit(player, player.Server.Roles.Find(r.U32()));

    static Result Visit(Player player, Role? host)
    {
        if (host is null || !HasFarm(player.Server, host)) return NoSuchFarm;
        // Settle runs only if the way is free, and before the host's farm is shown.
        // Farmstead.Enter repeats the check and returns the refusal itself.
        if (HomeInstance.CheckWay(player) == Result.Done) ResidentHomes.Settle(player.Server, host);
        return Farmstead.Enter(player, host);
    }

    static bool HasFarm(Server server, Role role) => role.Level >= server.Tables.LevelOfFunction(FunctionName.Home);

    // ---- levels

    [Answers(eC2GType.G2C_GCHomeUpLevReq)]
    public static Result RaiseHome(Player player, ref FrameReader r)
    {
        var farm = player.Role.State<Farm>();
        if (PayLevel<FarmHomeRow>(player, (uint)farm.Level) is not Result.Done and var refusal) return refusal;
        farm.Level++;
        return Report(player, () => new FrameWriter(eG2CType.G2C_GSHomeUpLevelRes).I32(0).U16((ushort)farm.Level));
    }

    [Answers(eC2GType.G2C_GCHomeEquipSelfUpReq)]
    public static Result RaiseBuilding(Player player, ref FrameReader r)
    {
        var (id, place, buildings) = (r.U32(), r.U16(), player.Role.State<Farm>().Buildings);
        // A place beyond the array yields 0, so without the test for 0 an id of 0 would match a
        // place that does not exist.
        if (id == 0 || buildings.ElementAtOrDefault(place) != id) return Result.Invalid;
        if (PayLevel<FarmBuildingRow>(player, id) is not Result.Done and var refusal) return refusal;
        buildings[place]++;
        return Report(player, () => new FrameWriter(eG2CType.G2C_GCHomeEquipInfo).U32(id + 1).U16(place));
    }

    /// <summary>
    /// Charges the row of the present level, but only if a row for the next one exists: going from
    /// level 3 to 4 costs what row 3 says, and the last row's cost is never asked. Buildings pass
    /// their row id as the level. The owner may be anywhere except in another role's homestead.
    /// </summary>
    static Result PayLevel<TRow>(Player player, uint level) where TRow : FarmLevel
    {
        if (!player.HasReached(FunctionName.Home)) return Result.LevelTooLow;
        if (player.Instance is Farmstead visited && visited.Host != player.Role) return HomeInstance.NotOwn;
        return player.Server.Row<TRow>(level + 1) is null ? Result.AtMaximum : player.Pay(player.Server.Row<TRow>(level)!.Cost);
    }

    /// <summary>Sends a change to the owner, and to the visitors who are in the homestead with him.</summary>
    static Result Report(Player owner, Func<FrameWriter> change)
    {
        // Relies on the callers having made sure that a Farmstead around the owner is his own;
        // PayLevel and IsAtHome do so.
        if (owner.Instance is Farmstead farm) farm.TellAll(change);
        else owner.Send(change());
        return Result.Answered;
    }

    // ---- seeds and crops

    static bool IsAtHome(Player player) => player.Instance is Farmstead farm && farm.Host == player.Role;

    /// <summary>
    /// Both the offer and the sale use this list, so a seed above the home's level can be neither
    /// seen nor bought.
    /// </summary>
    static IEnumerable<CropRow> SeedsFor(Player player) => player.Server.Rows<CropRow>().Where(crop => crop.Level <= player.Role.State<Farm>().Level);

    [Performs(HomesteadActions.OfferSeeds)]
    public static Result ShowSeeds(Player player, uint first, uint second) =>
        EndTalkWith(player, ScriptMessages.Of(ScriptType.OfferSeeds,
            text: string.Join('|', SeedsFor(player).Select(crop => $"{crop.Id},{crop.Seed},{crop.Price}"))));

    [Performs(HomesteadActions.OpenConsole)]
    public static Result ShowConsole(Player player, uint first, uint second) => EndTalkWith(player, ScriptMessages.Of(ScriptType.OpenHomeConsole));

    static Result EndTalkWith(Player player, FrameWriter window)
    {
        if (!IsAtHome(player)) return HomeInstance.NotOwn;
        player.Send(ScriptMessages.EndTalk());
        player.Send(window);
        return Result.Answered;
    }

    [Performs(HomesteadActions.BuySeeds)]
    public static Result SellSeeds(Player player, uint id, uint count)
    {
        if (!IsAtHome(player)) return HomeInstance.NotOwn;
        // The limit on the count comes before the cast to int below. The price is int times uint,
        // which C# computes as long, so it cannot wrap at 32 bits.
        if (count is 0 or > ShopRules.MostAtOnce || SeedsFor(player).FirstOrDefault(crop => crop.Id == id) is not { } crop) return Result.Invalid;
        return player.Exchange([Money.Gold(crop.Price * count)], [new(crop.Seed, (int)count)]) is { Refused: true } refusal ? refusal : Result.Answered;
    }

    [Answers(eC2GType.G2C_GCHomePlantMakeReq)]
    public static Result Plant(Player player, ref FrameReader r)
    {
        var (kind, field, farm) = (r.U32(), r.U16(), player.Role.State<Farm>());
        if (!IsAtHome(player)) return HomeInstance.NotOwn;
        if (player.Server.Row<CropRow>(kind) is not { } row) return Result.Invalid;
        // Fields count from 1: with a Tian of 6, fields 1 to 6 can be planted if they are empty.
        if (field < 1 || field > player.Server.Row<FarmHomeRow>(farm.Level)!.Tian || farm.Crops.ContainsKey(field)) return FieldNotFree;
        if (player.Pay(new Goods(row.Seed, row.Seeds)) is { Refused: true } refusal) return refusal;
        var crop = farm.Crops[field] = new(kind, player.Server.UnixTime + (uint)row.Minutes * 60);
        player.Send(new FrameWriter(eG2CType.G2C_GSHomePlantMakeRes).I32(0));
        return ReportCrop(player, field, crop);
    }

    [Answers(eC2GType.G2C_GCHomePlantGetReq)]
    public static Result Harvest(Player player, ref FrameReader r)
    {
        var (field, farm) = (r.U16(), player.Role.State<Farm>());
        if (!IsAtHome(player)) return HomeInstance.NotOwn;
        if (!farm.Crops.TryGetValue(field, out var crop) || player.Server.Row<CropRow>(crop.Kind) is not { } row) return NoCrop;
        if (crop.RipeAt > player.Server.UnixTime)
        {
            // Rounds up to whole minutes: 61 seconds left are shown as 2, and 1 second as 1.
            player.Send(ScriptMessages.Notice($"还没有成熟，再等{(crop.RipeAt - player.Server.UnixTime + 59) / 60}分钟吧"));
            return Result.Answered;
        }
        // The harvest is handed over before the crop is removed, so a refused gift leaves the ripe
        // crop in its field.
        if (player.Give(new Goods(row.Harvest, farm.YieldOf(row))) is { Refused: true } refusal) return refusal;
        farm.Crops.Remove(field);
        player.Send(new FrameWriter(eG2CType.G2C_GSHomePlantGetRes).I32(0));
        // The crop is already gone from the farm; its kind goes out once more with a ripening time
        // of 0.
        return ReportCrop(player, field, crop with { RipeAt = 0 });
    }

    static Result ReportCrop(Player owner, int field, Crop crop) =>
        Report(owner, () => new FrameWriter(eG2CType.G2C_GCHomePlantInfo).U32(crop.Kind).U16((ushort)field).U32(crop.RipeAt));
}
