/*
 * Keeps a tally of each role's monster kills for the current day and cuts the experience from
 * monsters once it passes a limit from the PublicData table. CountKill stores the tally in the
 * role's Hunt, and Yield compares it with the limit. The client gets the tally on entering, on
 * request and when a kill reaches the limit.
 */
namespace Realm;

/// <summary>How many monsters a role has killed on a day, counted since 1970.</summary>
sealed record Hunt(uint Day, uint Kills);

sealed partial class Role
{
    public Hunt Hunt { get; set; } = new(0, 0);
}

/// <summary>Beyond a daily number of kills, monsters give less experience.</summary>
static class Hunts
{
    const uint Day = 24 * 60 * 60;
    const int LimitsRow = 8210008;

    [OnEnter]
    public static void TellLimit(Player player)
    {
        player.Send(new FrameWriter(eG2CType.s2c_460).I32(Limits(player).Most));
        player.Send(Count(player));
    }

    [Answers(eC2GType.ToGSFromGC_GCReqKillMonsterCount)]
    public static Result TellCount(Player player, ref FrameReader r)
    {
        player.Send(Count(player));
        return Result.Answered;
    }

    [OnKill]
    public static void CountKill(Kill kill)
    {
        if (kill is not { Victim: Monster, Victor: { } player }) return;
        // Kills gives 0 if the stored day is over, so a new day's first kill stores 1 without any
        // reset.
        player.Role.Hunt = new(player.Server.UnixTime / Day, Kills(player) + 1);
        if (Kills(player) == Limits(player).Most) player.Send(Count(player));
    }

    /// <summary>What is left to him of a monster's experience.</summary>
    public static int Yield(Player player, int experience) =>
        Limits(player) is var (most, percent) && Kills(player) > most ? experience * percent / 100 : experience;

    static uint Kills(Player player) => player.Role.Hunt.Day == player.Server.UnixTime / Day ? player.Role.Hunt.Kills : 0;
    static FrameWriter Count(Player player) => new FrameWriter(eG2CType.GS_GSNotifyKillMonsterCount).U32(Kills(player));

    /// <summary>
    /// The value needs exactly three parts: "500,0,40" gives (500, 40), so at 501 kills 200
    /// experience becomes 80. Otherwise the limit is out of reach.
    /// </summary>
    static (int Most, int Percent) Limits(Player player) =>
        player.Server.Tables["PublicData"].GetValueOrDefault(LimitsRow)?["Value"].Split(',') is [var most, _, var percent]
            ? (int.Parse(most), int.Parse(percent))
            : (int.MaxValue, 100);
}
