namespace Realm;

/// <summary>What monsters leave, and who gets it.</summary>
static class Drops
{
    /// <summary>How many seconds a drop lies on the ground. This is longer than the fight with a lord, during which an automatic fight picks nothing
    /// up.</summary>
    public const uint Lies = 120;
    /// <summary>For how many seconds only its owner can pick a drop up. This is longer than any map instance keeps it for him.</summary>
    const uint Owned = 24 * 60 * 60;
    /// <summary>How many cells away a player can pick a drop up. His client asks from the next cell, and even before it has told the step to that
    /// cell.</summary>
    const int Reach = 3;
    /// <summary>The lowest quality of equipment.</summary>
    const int White = 1;
    /// <summary>The settings of an automatic fight can choose equipment from this level on. All lower pieces are left lying.</summary>
    const int ChosenFrom = 40;

    static uint numbers;

    [OnKill]
    public static void DropLoot(Kill kill)
    {
        // The lair of a boss closes at his fall, so nothing is dropped there. Each player in it gets a share of his own instead.
        if (kill is not { Victim: Monster monster, Victor: { } player, Instance: not BossLair }) return;
        // In a team each drop goes to one of its real players.
        var owners = player.SharersOf(monster).FindAll(one => one.Resident is null);
        foreach (var (item, count) in Draw(kill.Server, monster))
        {
            var owner = owners is [var only] ? only : Dice.Any(owners) ?? player;
            if (!TakesAtOnce(owner, item)) Put(kill.Instance, owner, item, count, monster.X, monster.Z);
        }
    }

    /// <summary>Gives a piece of a low level to its owner at once, if it is better than his own and his bag has room.</summary>
    static bool TakesAtOnce(Player owner, uint item) => owner.Resident is null
        && Item.Of(owner.Server, item) is { Type: eItemType.eEquip, Level: < ChosenFrom } && owner.LacksPiece(item) && owner.Give(new Goods(item)).Done;

    /// <summary>Draws what a monster leaves for a player who need not pick it up.</summary>
    public static Goods[] DrawFor(Server server, Monster monster) =>
        [.. Draw(server, monster).Select(drop => new Goods(Drop.GainOf(drop.Item), drop.Count))];

    /// <summary>Puts a drop on a free cell near the given one.</summary>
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

    /// <summary>Gives a player all drops that he has not picked up yet, when he is led away from them. If he has left the world, they come by
    /// mail.</summary>
    /// <param name="poor">Whether <see cref="IsPoor"/> equipment is included; false if the player has left it lying on purpose.</param>
    public static void GiveAllOf(Player player, MapInstance from, bool poor = true)
    {
        var goods = LyingFor(player, from, poor);
        foreach (var drop in OwnOf(player, from, poor).ToList()) from.Remove(drop);
        if (player.IsOnline) player.Grant(goods);
        else SendLeftBehind(player, goods);
    }

    /// <summary>What <see cref="GiveAllOf"/> would give the player.</summary>
    public static Goods[] LyingFor(Player player, MapInstance there, bool poor) =>
        [.. OwnOf(player, there, poor).GroupBy(drop => drop.Gain, (item, all) => new Goods(item, all.Sum(drop => drop.Count)))];

    public static void SendLeftBehind(Player player, Goods[] goods)
    {
        if (goods.Length > 0) player.Server.SendMail(player.Role, "遗落的战利品", "你离开时，这些战利品还留在地上，已替你收好。", goods);
    }

    static IEnumerable<Drop> OwnOf(Player player, MapInstance there, bool poor) =>
        there.Beings.OfType<Drop>().Where(drop => drop.Owner == player.Role.Id && (poor || !IsPoor(player, drop.Gain)));

    /// <summary>Whether a piece of equipment is white or made for another career. A fight leaves many such pieces.</summary>
    public static bool IsPoor(Player player, uint item) => Item.Of(player.Server, item) is { Type: eItemType.eEquip } piece
        && (piece.Quality <= White
            || !Careers.Admits(player.Server.Row<WearableRow>(item)!.Career, (CHARACTER_CAREER)player.Role.Career));

    static int HandOver(Player player, Drop drop) =>
        MapInstance.Distance(player, drop) > Reach ? (int)Result.TooFar
        : !player.Alive || drop.Owner != player.Role.Id && player.Server.UnixTime < drop.FreeAt ? (int)Result.Failed
        : (int)player.Give(new Goods(drop.Gain, drop.Count)).Result;

    /// <summary>Draws what a monster leaves: always gold, about as much as the row says, and each item by its own chance in percent.</summary>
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
