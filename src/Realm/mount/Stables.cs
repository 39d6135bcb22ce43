namespace Realm;

/// <summary>A role's mounts, by their index, and its riding art.</summary>
[Saved("stable")]
sealed class Stable
{
    public const byte None = 255;

    public HashSet<int> Owned { get; set; } = [];
    public byte Chosen { get; set; } = None;
    public int Stage { get; set; } = 1;
    /// <summary>The steps that the role has practised in its current stage.</summary>
    public int Steps { get; set; }

    /// <summary>Whether the role has the first horse. Without it, it can neither get other mounts nor practise the riding art.</summary>
    [System.Text.Json.Serialization.JsonIgnore] public bool IsOpen => Owned.Contains(0);
}

/// <summary>Gaining mounts, choosing one, and practising the riding art.</summary>
static class Stables
{
    [OnEnter]
    public static void Tell(Player player) => player.Send(MountMessages.Info(player.Role.State<Stable>()));

    [AddsAttributes]
    public static void AddShare(Server server, Role role, AttributeSum sum)
    {
        var stable = role.State<Stable>();
        if (!stable.IsOpen) return;
        var stages = RidingStageRow.Of(server, role).ConvertAll(row => row.Stage);
        foreach (var (type, amount) in RidingStage.Totals(stages, stable.Stage, stable.Steps)) sum.Add((eFighintPropertyCate)type, amount);
        foreach (int index in stable.Owned) sum.AddPairs(server.Row<MountGiftRow>(index + 1)?.WhenOwned ?? []);
        sum.AddPairs(server.Row<MountGiftRow>(stable.Chosen + 1)?.WhenChosen ?? []);
    }

    [OwnedOnce]
    public static Result? Judge(Server server, Role role, Item item) => item.Type == eItemType.eMountUnLock
        ? WhyUseless(role.State<Stable>(), server.Row<ReinsRow>(item.Id)!.Mount - 1) : null;

    [Answers(eC2GType.C2G_GCRequestUnlockMount)]
    public static Result UseReins(Player player, ref FrameReader r)
    {
        uint place = r.U32();
        if (place > ushort.MaxValue || player.ItemAt((ushort)place) is not { Type: eItemType.eMountUnLock } reins) return Result.NoSuchItem;
        var stable = player.Role.State<Stable>();
        int index = player.Server.Row<ReinsRow>(reins.Id)!.Mount - 1;
        if (player.Level < reins.Level) return Result.LevelTooLow;
        if (WhyUseless(stable, index) is not Result.Done and var useless) return useless;
        if (player.Pay(Goods.At((ushort)place, 1)) is { Refused: true } refusal) return refusal;
        if (index == 0)
        {
            // The client chooses the first horse by itself only where it may be ridden. Elsewhere the player would be left without a ride button, so
            // the server chooses it.
            stable.Chosen = 0;
            Tell(player);
        }
        Unlock(player, index);
        player.UpdateAttributes();
        player.Finish(Deed.ItemUse, (int)reins.Id);
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCAskSelectMountIndex)]
    public static Result Choose(Player player, ref FrameReader r)
    {
        byte index = r.U8();
        var stable = player.Role.State<Stable>();
        if (!stable.Owned.Contains(index) || MountRow.At(player.Server, index) is not { } mount) return MountRefusal.NotOwned;
        if (player.Level < mount.RoleLevel) return Result.LevelTooLow;
        if (!mount.MayEnter(player.Server, player.Role.Place.Map)) return MountRefusal.NotHere;
        stable.Chosen = index;
        player.UpdateAttributes();
        if (player.Ride is { } ride && ride.Owner == player && ride.Index != index) player.Mount();
        return Result.Answered;
    }

    /// <summary>Practises the riding art by one step or by eight, but by no more steps than the player can pay for.</summary>
    [Answers(eC2GType.C2G_GCAskUpRideSkillAttri)]
    public static Result Practise(Player player, ref FrameReader r)
    {
        int times = r.I16();
        var stable = player.Role.State<Stable>();
        if (times is not (1 or RidingStage.Pieces)) return Result.Invalid;
        if (!stable.IsOpen) return MountRefusal.NoFirstHorse;
        var stages = RidingStageRow.Of(player.Server, player.Role);
        var first = TakeStep(player, stable, stages);
        if (first != Result.Done) return first;
        var last = Result.Done;
        while (--times > 0 && last == Result.Done) last = TakeStep(player, stable, stages);
        player.Send(MountMessages.Art(stable));
        foreach (var reached in stages.Take(stable.Stage)) Unlock(player, reached.Mount - 1);
        player.UpdateAttributes();
        // Tells the player why he got fewer steps than he asked for.
        if (last != Result.Done) player.Send(ResultMessage.Of(eC2GType.C2G_GCAskUpRideSkillAttri, last));
        return Result.Answered;
    }

    static Result WhyUseless(Stable stable, int index) => stable.Owned.Contains(index) ? MountRefusal.OwnedAlready
        : index != 0 && !stable.IsOpen ? MountRefusal.NoFirstHorse : Result.Done;

    static Result TakeStep(Player player, Stable stable, List<RidingStageRow> stages)
    {
        if (stable.Stage >= stages.Count) return Result.AtMaximum;
        var row = stages[stable.Stage - 1];
        if (player.Level < row.RoleLevel) return Result.LevelTooLow;
        if (player.Pay(new Goods(row.Item, row.Count), Money.Gold(row.Stage.CostAfter(stable.Steps))) is { Refused: true } refusal) return refusal;
        if (++stable.Steps >= row.Stage.Steps) (stable.Stage, stable.Steps) = (stable.Stage + 1, 0);
        player.Finish(Deed.Improvement, FunctionName.Mounts);
        return Result.Done;
    }

    static void Unlock(Player player, int index)
    {
        if (player.Role.State<Stable>().Owned.Add(index)) player.Send(MountMessages.Unlocked(index));
    }
}
