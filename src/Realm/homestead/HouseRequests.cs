/*
 * Serves the life of a house: buying, raising, styling, upkeep and the ways into it. Act reads the
 * client's request and hands it to one method for each action, while Wear runs on a new day and
 * AddShare feeds the home's environment into the role's attributes. The state is the role's saved
 * House; HouseInstance runs the maps that are built from it. Changes are written to the House
 * first and then go through Report, since the attributes and the messages are both computed from
 * it.
 */
namespace Realm;

/// <summary>Buying, raising, entering and keeping a house.</summary>
static class HouseRequests
{
    const int DailyWear = 5;
    const Result NoHouse = (Result)(-99993904), HasHouse = (Result)(-99993905), InGoodOrder = (Result)(-99993906), HostHasNoHouse = (Result)(-99993907);

    [OnEnter]
    public static void Tell(Player player)
    {
        var (house, server) = (player.Role.State<House>(), player.Server);
        // The row ids are 0 for a home that is not bought. The last message lists every kind of
        // furniture, even with counts of 0, and counts placed pieces only in the part that the
        // kind belongs to.
        player.Send(new FrameWriter(eG2CType.s2c_903).Text(player.Role.Name, Role.NameLength).U32(house.Rooms.Row).U32(house.Court.Row)
            .I32(house.Environment(server)).I32(house.Durability).I32(house.Tidiness));
        player.Send(ScriptMessages.Of(ScriptType.TellCourtStyle, house.StyleRow(server)?.Id ?? 0, house.Court.StylePiece));
        var kinds = server.Rows<FurnitureRow>().ToList();
        player.Send(new FrameWriter(eG2CType.s2c_904).I32(kinds.Count).All(kinds, (w, kind) =>
            w.U32(kind.Id).I32(house.Part(kind.Type).Placed.Count(piece => piece.Furniture == kind.Id)).I32(house.Stored.GetValueOrDefault(kind.Id))));
    }

    /// <summary>Called after any change of the home: updates the player's attributes, and tells him of his home.</summary>
    public static Result Report(Player player, string? notice = null)
    {
        player.UpdateAttributes();
        Tell(player);
        if (notice is not null) player.Send(ScriptMessages.Notice(notice));
        return Result.Answered;
    }

    [AddsAttributes]
    public static void AddShare(Server server, Role role, AttributeSum sum)
    {
        // A resident's home gives him no attributes. It is only there to be visited.
        if (role.State<House>() is var house && !house.IsBought() || server.Residents.All.Contains(role)) return;
        int points = house.Environment(server);
        // Takes the last row whose threshold is reached, so the table must be in ascending order:
        // with thresholds 100, 200 and 300, 250 points give only the bonuses of 200. Below the
        // first threshold there are none.
        foreach (int[] bonus in server.Rows<FortuneRow>().LastOrDefault(level => level.Environment <= points)?.AddAttribute ?? [])
        {
            sum.Add((eFighintPropertyCate)bonus[0], bonus[1]);
            sum.AddPercent((eFighintPropertyCate)bonus[0], bonus[2]);
        }
    }

    /// <summary>
    /// Both values stop at 0, so 3 points of durability become 0 and not -2. Report follows because
    /// wear lowers the environment and with it the attributes.
    /// </summary>
    [OnNewDay]
    public static void Wear(Player player)
    {
        if (player.Role.State<House>() is var house && !house.IsBought() || player.Resident is not null) return;
        (house.Durability, house.Tidiness) = (Math.Max(house.Durability - DailyWear, 0), Math.Max(house.Tidiness - DailyWear, 0));
        Report(player);
    }

    [Answers(eC2GType.c2s_901)]
    public static Result Act(Player player, ref FrameReader r)
    {
        var action = (HomeAction)r.U32();
        uint id = r.U32();
        bool bound = r.I32() != 0;
        var house = player.Role.State<House>();
        if (!player.HasReached(FunctionName.Home)) return Result.LevelTooLow;
        // The order of the arms matters: those above the NoHouse arm work without a house, those
        // below may rely on a bought one. The id is a house row, a role, a piece of furniture or a
        // style, depending on the action.
        return action switch
        {
            HomeAction.Buy => Buy(player, house, id),
            HomeAction.Enter => Enter(player, player.Server.Roles.Find(id)),
            HomeAction.MakeFurniture => Furnishing.Make(player, id, bound),
            _ when !house.IsBought() => NoHouse,
            HomeAction.Upgrade => Upgrade(player, house, id),
            HomeAction.ChangeStyle => ChangeStyle(player, house, id),
            HomeAction.Repair => Keep(player, HomeRules.RepairRow, house.Durability, most => house.Durability = most),
            HomeAction.Clean => Keep(player, HomeRules.CleaningRow, house.Tidiness, most => house.Tidiness = most),
            _ => Result.Invalid,
        };
    }

    static Result Buy(Player player, House house, uint id)
    {
        if (house.IsBought()) return HasHouse;
        if (player.Server.Row<HouseRow>(id) is not { Type: HomeRules.Indoors, Resource: [var currency, var price] }) return Result.Invalid;
        if (player.Pay(Money.Of((eGoldType)currency, price)) is { Refused: true } refusal) return refusal;
        house.Found(player.Server, id);
        Report(player, "乔迁之喜！点击“家园”即可回家");
        // The purchase stands even if the player cannot travel now; he is then simply left where
        // he is.
        return HomeInstance.CheckWay(player) == Result.Done ? HouseInstance.Enter(player, player.Role, HomeRules.Indoors) : Result.Answered;
    }

    static Result Upgrade(Player player, House house, uint id)
    {
        // The prices are counted from the present level: from 2 to 4 the index is 4 - 2 - 1 = 1,
        // the second entry, paid in one step. The same or a lower level gives a negative index,
        // hence null and Invalid.
        if (player.Server.Row<HouseRow>(id) is not { } goal || player.Server.Row<HouseRow>(house.Part(goal.Type).Row) is not { } now
            || now.UpResource.ElementAtOrDefault(goal.Level - now.Level - 1) is not [_, var currency, var price]) return Result.Invalid;
        if (player.Pay(Money.Of((eGoldType)currency, price)) is { Refused: true } refusal) return refusal;
        house.Part(goal.Type).Row = id;
        return Report(player, "升级成功");
    }

    static Result Enter(Player player, Role? host)
    {
        if (HomeInstance.CheckWay(player) is not Result.Done and var refusal) return refusal;
        if (host is null) return HostHasNoHouse;
        // Settle comes before IsBought is read, so that a house it may provide counts.
        ResidentHomes.Settle(player.Server, host);
        return host.State<House>().IsBought() ? HouseInstance.Enter(player, host, HomeRules.Indoors) : host == player.Role ? NoHouse : HostHasNoHouse;
    }

    /// <param name="id">A style of the courtyard, or a style piece in store. Such a piece is not used up.</param>
    static Result ChangeStyle(Player player, House house, uint id)
    {
        int type = HomeRules.Courtyard;
        // The id is tried as a style piece first and as a courtyard style second. Choosing a
        // courtyard style clears the applied piece, because MapOf prefers the piece's map and
        // would hide the new style.
        if (player.Server.Row<FurnitureRow>(id) is { } piece && HomeRules.IsStyleClass(piece.Class))
        {
            if (house.Stored.GetValueOrDefault(id) == 0) return Furnishing.NoneInStore;
            house.Part(type = piece.Type).StylePiece = id;
        }
        else if (player.Server.Row<CourtStyleRow>(id) is { } style && style.Level == house.StyleRow(player.Server)?.Level)
            (house.CourtStyle, house.Court.StylePiece) = (style.Type, 0);
        else return Result.Invalid;
        Report(player, "风格已更换");
        // Must follow the change of the House, as Restyle compares the running map with the one
        // that the House now asks for.
        HouseInstance.Restyle(player.Server, player.Role, type);
        return Result.Answered;
    }

    /// <summary>
    /// Charges for the missing points only: at 3 gold a point, going from 85 to 100 costs 45. The
    /// callback writes the value back, and runs only after the payment.
    /// </summary>
    static Result Keep(Player player, int row, int points, Action<int> restore)
    {
        var (price, most) = House.Upkeep(player.Server, row);
        if (points >= most) return InGoodOrder;
        if (player.Pay(Money.Gold(price * (most - points))) is { Refused: true } refusal) return refusal;
        restore(most);
        return Report(player, "家里焕然一新");
    }

    /// <summary>
    /// Uses the host of the present house, not the player's own, so a visitor stays in the home
    /// that he is visiting.
    /// </summary>
    [Performs(HomesteadActions.TakeDoor)]
    public static Result Pass(Player player, uint first, uint second) => player.Instance is not HouseInstance here ? Result.Invalid
        : HouseInstance.Enter(player, here.Host, here.Type == HomeRules.Indoors ? HomeRules.Courtyard : HomeRules.Indoors);
}
