namespace Realm;

/// <summary>What monsters leave, and who gets it.</summary>
static class Drops
{
    /// <summary>Seconds for which a drop lies: longer than the fight with a lord, during which an automatic fight picks nothing up.</summary>
    public const uint Lies = 120;
    /// <summary>Seconds for which it is its owner's: longer than any instance keeps it for him.</summary>
    const uint Owned = 24 * 60 * 60;
    /// <summary>Cells. A client asks from the next cell, and has yet to tell the step that it is taking.</summary>
    const int Reach = 3;
    /// <summary>The lowest quality of equipment.</summary>
    const int White = 1;
    /// <summary>From this level of a piece on, the settings of an automatic fight can choose it. It leaves all others lying.</summary>
    const int ChosenFrom = 40;

    static uint numbers;

    [OnKill]
    public static void DropLoot(Kill kill)
    {
        // The lair of a boss closes at his fall: he gives each player there his own share.
        if (kill is not { Victim: Monster monster, Victor: { } player, Instance: not BossLair }) return;
        // In a team each drop goes to one of its real players.
        var owners = player.SharersOf(monster).FindAll(one => one.Resident is null);
        foreach (var (item, count) in Draw(kill.Server, monster))
        {
            var owner = owners is [var only] ? only : Dice.Any(owners) ?? player;
            if (!TakesAtOnce(owner, item)) Put(kill.Instance, owner, item, count, monster.X, monster.Z);
        }
    }

    /// <summary>Low equipment that is better than his own, if the bag has room.</summary>
    static bool TakesAtOnce(Player owner, uint item) => owner.Resident is null
        && Item.Of(owner.Server, item) is { Type: eItemType.eEquip, Level: < ChosenFrom } && owner.LacksPiece(item) && owner.Give(new Goods(item)).Done;

    /// <summary>What this monster leaves this time, for who need not pick it up.</summary>
    public static Goods[] DrawFor(Server server, Monster monster) =>
        [.. Draw(server, monster).Select(drop => new Goods(Drop.GainOf(drop.Item), drop.Count))];

    /// <summary>On a free cell near the given one.</summary>
    public static Drop Put(MapInstance instance, Player owner, uint item, int count, int x, int z)
    {
        var server = owner.Server;
        var taken = instance.Beings.OfType<Drop>().Select(other => (other.X, other.Z)).ToHashSet();
        var cell = Enumerable.Range(0, Steps.Count).Select(Steps.Of).Select(step => (X: x + step.X, Z: z + step.Z))
            .FirstOrDefault(near => instance.IsWalkable(near.X, near.Z) && !taken.Contains(near), (X: x, Z: z));
        var drop = new Drop(Interlocked.Increment(ref numbers), item, count, cell.X, cell.Z, owner.Role.Id, server.UnixTime + Owned);
        instance.Add(drop);
        server.Timers.After(Lies, () =>
        {
            if (!instance.Keeps(drop)) instance.Remove(drop);
        });
        return drop;
    }

    [Answers(eC2GType.C2G_GCMapItemPickUpReq)]
    public static Result PickUp(Player player, ref FrameReader r)
    {
        uint id = r.U32();
        var instance = player.Instance;
        var drop = instance?.Beings.OfType<Drop>().FirstOrDefault(lying => lying.Id == id);
        int result = drop is null ? ResultCodes.DropGone : HandOver(player, drop);
        player.Send(new FrameWriter(eG2CType.GS2G_GSNotifyMapItemPickUpResult).I32(result).U32(id));
        if (result == (int)Result.Done) instance!.Remove(drop!);
        return Result.Answered;
    }

    /// <summary>For one who is led away from what he has not picked up yet. Whoever has left the world reads of it when he is back.</summary>
    /// <param name="poor">Also <see cref="IsPoor"/> equipment; false if he has left that lying on purpose.</param>
    public static void GiveAllOf(Player player, MapInstance from, bool poor = true)
    {
        var goods = LyingFor(player, from, poor);
        foreach (var drop in OwnOf(player, from, poor).ToList()) from.Remove(drop);
        if (player.IsOnline) player.Grant(goods);
        else SendLeftBehind(player, goods);
    }

    /// <summary>What <see cref="GiveAllOf"/> would give him.</summary>
    public static Goods[] LyingFor(Player player, MapInstance there, bool poor) =>
        [.. OwnOf(player, there, poor).GroupBy(drop => drop.Gain, (item, all) => new Goods(item, all.Sum(drop => drop.Count)))];

    public static void SendLeftBehind(Player player, Goods[] goods)
    {
        if (goods.Length > 0) player.Server.SendMail(player.Role, "遗落的战利品", "你离开时，这些战利品还留在地上，已替你收好。", goods);
    }

    static IEnumerable<Drop> OwnOf(Player player, MapInstance there, bool poor) =>
        there.Beings.OfType<Drop>().Where(drop => drop.Owner == player.Role.Id && (poor || !IsPoor(player, drop.Gain)));

    /// <summary>White equipment, and such for other careers: a fight leaves a lot of it.</summary>
    static bool IsPoor(Player player, uint item) => Item.Of(player.Server, item) is { Type: eItemType.eEquip } piece
        && (piece.Quality <= White
            || !Careers.Admits(player.Server.Row<WearableRow>(item)!.Career, (CHARACTER_CAREER)player.Role.Career));

    static int HandOver(Player player, Drop drop) =>
        MapInstance.Distance(player, drop) > Reach ? (int)Result.TooFar
        : !player.Alive || drop.Owner != player.Role.Id && player.Server.UnixTime < drop.FreeAt ? (int)Result.Failed
        : (int)player.Give(new Goods(drop.Gain, drop.Count)).Result;

    /// <summary>Gold always, about as much as the row says; each of its goods by its own chance in percent.</summary>
    static IEnumerable<(uint Item, int Count)> Draw(Server server, Monster monster)
    {
        if (server.Row<DropRow>(server.Row<MonsterRow>(monster.Spot.Kind)?.Drops ?? 0) is not { } loot) yield break;
        if (loot.Gold is > 0 and var gold) yield return (Drop.Gold, Dice.Shared.Next(gold - gold / 4, gold + gold / 4 + 1));
        foreach (var (item, count, percent) in loot.Items.Zip(loot.Counts, loot.Percents))
            if (Dice.Shared.Next(100) < percent && item != 0) yield return (item, Math.Max(count, 1));
    }
}

[Table("DropOut")]
sealed record DropRow([Column("dropGoods#TypeID")] uint[] Items, [Column("dropGoods#Num")] int[] Counts,
    [Column("dropGoods#Rate")] int[] Percents, [Column("dropSiliver")] int Gold = 0);
