/*
 * Gives each request number a name as a compile-time constant, so that it can serve as a case
 * label; code in other assemblies keeps the old value until it is rebuilt.
 */
namespace Rules;

/// <summary>Numbers of the server's actions for events and lucky wheels, which the client can request.</summary>
public static class EventActions
{
    /// <summary>
    /// The groups for the opening, the festival and the merge lie ten apart and are built alike:
    /// 38000010 shows, 38000011 shows a page, 38000012 takes.
    /// </summary>
    public const uint AskNotices = 90280001,
        ShowOpening = 38000010, ShowOpeningPage = 38000011, TakeOfOpening = 38000012,
        ShowFestival = 38000020, ShowFestivalPage = 38000021, TakeOfFestival = 38000022,
        ShowMerge = 38000030, ShowMergePage = 38000031, TakeOfMerge = 38000032,
        SolvePuzzle = 38000041, CombineBlessings = 40000007, AskMagicBox = 90001002,
        OpenBox = 90002000, OpenTenBoxes = 90002001, AskTurntable = 10001312, TurnOnce = 10001313,
        TurnFiveTimes = 10001314, TurntableLanded = 10001315, TurnDial = 90230001, AskLuckyWheel = 90350001,
        SpinLuckyWheel = 90350002, LuckyWheelLanded = 90350003, SpinMirrorWheel = 90370001, MirrorWheelLanded = 90370002,
        SpinBossWheel = 90360001, BossWheelLanded = 90360002;
}
