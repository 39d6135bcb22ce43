namespace Realm;

/// <summary>A turn of the newcomers' dial, which always stops on its third cell.</summary>
[Table("gambl")]
sealed record DialTurnRow(int Id, int Cost, OnceFlag Mask, int Award3);

/// <summary>The lucky wheel and the dial of the welfare hub, and two more wheels, each of which is opened by an item.</summary>
static class Wheels
{
    public const uint Mirror = 34003801, BossToken = 34003802;
    const int DialDays = 5, TokenLevel = 30, Lord = 2;

    [Table("Monsterdata")]
    public sealed record MonsterRankRow(int MonsterType = 0);

    [Performs(EventActions.AskLuckyWheel)]
    public static Result ShowLuckyWheel(Player player, uint first, uint second) => Show(player, DrawKind.LuckyWheel, 1, 1);

    [Uses(Mirror)]
    public static Result ShowMirrorWheel(Player player, ItemUse use) => Show(player, DrawKind.MirrorWheel, 2, 1);

    [Uses(BossToken)]
    public static Result ShowBossWheel(Player player, ItemUse use) => Show(player, DrawKind.BossWheel, 2, 2);

    [Performs(EventActions.SpinLuckyWheel)]
    public static Result SpinLuckyWheel(Player player, uint first, uint second) =>
        player.Level < LotteryRules.WheelLevel ? Result.LevelTooLow : Spin(player, DrawKind.LuckyWheel, Money.Diamonds(LotteryRules.LuckyWheelPrice));

    [Performs(EventActions.SpinMirrorWheel)]
    public static Result SpinMirrorWheel(Player player, uint first, uint second) => Spin(player, DrawKind.MirrorWheel, new(Mirror));

    [Performs(EventActions.SpinBossWheel)]
    public static Result SpinBossWheel(Player player, uint first, uint second) => Spin(player, DrawKind.BossWheel, new(BossToken));

    /// <summary>For the first lord that a player helps to kill in a day, he gets a token to spin the wheel later. Showing the wheel at once would
    /// close the windows of a fight that goes on.</summary>
    [OnKill]
    public static void DropToken(Kill kill)
    {
        if (kill is not { Victim: Monster monster, Victor: { } victor }
            || kill.Server.Row<MonsterRankRow>(monster.Spot.Kind)?.MonsterType != Lord) return;
        foreach (var player in victor.SharersOf(monster).Where(one => one is { Resident: null, Level: >= TokenLevel }))
            player.Claim(Counter.Daily("wheel.token"), [new(BossToken) { Bound = true }], whenFull: WhenFull.Mail);
    }

    [Performs(EventActions.TurnDial)]
    public static Result TurnDial(Player player, uint first, uint second)
    {
        if (player.Level < LotteryRules.WheelLevel) return Result.LevelTooLow;
        if (player.RoleDay > DialDays) return Result.NotOpen;
        var turn = player.Server.Rows<DialTurnRow>().OrderBy(row => row.Id).FirstOrDefault(row => !player.Counters.Has(row.Mask));
        return turn is null ? Result.LimitReached
            : player.Claim(turn.Mask, [Money.BoundDiamonds(turn.Award3)], cost: turn.Cost > 0 ? [Money.Diamonds(turn.Cost)] : []);
    }

    static Result Show(Player player, DrawKind wheel, uint window, uint list)
    {
        player.Send(ScriptMessages.Of(ScriptType.FillWheel, window, list, player.Server.PrizesOf(wheel).Ids()));
        return Result.Answered;
    }

    static Result Spin(Player player, DrawKind wheel, Goods cost)
    {
        if (player.PayForDraws(cost, 1) is { } refusal) return refusal;
        player.Send(ScriptMessages.Of(ScriptType.StopWheel, text: player.Draw(wheel, 1).Ids()));
        return Result.Answered;
    }
}
