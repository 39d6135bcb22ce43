namespace Realm;

[Table("PandoraMap")]
sealed record PandoraRow(uint MapId, string OpenTime);

/// <summary>The price of a challenge. The row's id is the number of the challenge within the day, from 1.</summary>
/// <param name="Price">A currency and an amount; a single 0 if the challenge is free.</param>
[Table("PandoraNum")]
sealed record PandoraPriceRow([Column("TiaoZhan_resource")] int[] Price);

/// <summary>An activity that consists of one fight. It counts as done when the fight is won.</summary>
sealed class ActivityFight(Server server, Map map, int activity) : RoomInstance(server, map)
{
    const int Wolves = 43, Aside = 3;
    const uint WolvesMap = 200100038;

    [Performs(ActivityActions.FightWolves)]
    public static Result FightWolves(Player player, uint first, uint second) =>
        player.Hindrance ?? Activities.Refusal(player, Wolves) ?? Begin(player, WolvesMap, Wolves);

    [Performs(ActivityActions.OpenPandora)]
    public static Result OpenPandora(Player player, uint first, uint second)
    {
        player.Send(ScriptMessages.Of(ScriptType.OpenPandora));
        return Result.Answered;
    }

    [Performs(ActivityActions.ChallengePandora)]
    public static Result ChallengePandora(Player player, uint id, uint second)
    {
        var server = player.Server;
        if (server.Row<PandoraRow>(id) is not { } row) return Result.Invalid;
        if ((player.Hindrance ?? Activities.Refusal(player, ActivityRules.Pandora)) is { } reason) return reason;
        if (!Schedule.Covers(row.OpenTime, server.Clock)) return Result.NotOpen;
        if (server.Row<PandoraPriceRow>(Activities.TimesDone(player, ActivityRules.Pandora) + 1) is { Price: [var currency, var amount] }
            && player.PayEntry([Money.Of((eGoldType)currency, amount)]) is { Refused: true } refusal) return refusal;
        return Begin(player, row.MapId, ActivityRules.Pandora);
    }

    public override Place EntranceFor(Player player) => PlaceBeside(Rooms[0].Middle.X, Rooms[0].Middle.Z, -Aside, 0);

    protected override void OnFinished(Ending ending)
    {
        if (ending != Realm.Ending.Won) return;
        foreach (var player in Participants) player.CountVictory(activity: activity);
    }

    static Result Begin(Player player, uint map, int activity)
    {
        new ActivityFight(player.Server, player.Server.Maps[map]!, activity) { TimeLimit = 300, SecondsAfterResult = 15 }.Enter(player);
        return Result.Answered;
    }
}
