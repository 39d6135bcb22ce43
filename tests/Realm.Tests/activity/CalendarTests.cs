/*
 * Checks that events run by their schedules, are announced in the chat and change the reward for a
 * kill. Each test has its own server, which reads the small tables written here. At sets the
 * server's clock and lets it step, so that the calendar notices the new time, and Said then
 * collects what a visitor was told in the chat.
 */
using System.Globalization;
using System.Text;

namespace RealmTests;

public sealed class CalendarTests : IDisposable
{
    readonly Content content = new(
        ("Huodong.xml", """
            <RECORDS>
              <Row ID="1" map="100000010" huodong_name="熔魔" huodong_jiangli="铜" huodong_time="[*][*][*][*][12:00-12:30]"/>
              <Row ID="2" map="100000010" double="1" huodong_name="双倍" huodong_jiangli="经验" huodong_time="[*][*][*][*][15:00-16:00]"/>
            </RECORDS>
            """),
        ("WorldBoss.xml", """<RECORDS><Row ID="1" MonsterDataID="4001" MonsterSpawnPos="10,0,10"/></RECORDS>"""),
        ("Monsterdata.xml", """<RECORDS><Row ID="4001" hp="100" level="1" exp="7"/></RECORDS>"""));
    readonly Server server;

    /// <summary>
    /// Whatever the server logs fails the test, so faults in these tables do not pass unnoticed.
    /// </summary>
    public CalendarTests() => server = new(new() { Content = content.Folder, Log = Assert.Fail });

    MapInstance Meadow => server.Instances.Of(Content.Meadow)!;

    public void Dispose()
    {
        server.Dispose();
        content.Dispose();
    }

    /// <summary>
    /// The brackets hold year, month, day, weekday and time, and a semicolon separates
    /// alternatives. The end of a time is excluded, so 12:30 is too late. Weekday 0 is Sunday,
    /// which 2026-01-04 was, and day 14 is not within 1,15-20.
    /// </summary>
    [Theory]
    [InlineData("[*][*][*][*][12:00-12:30]", "2026-01-05 12:00", true)]
    [InlineData("[*][*][*][*][12:00-12:30]", "2026-01-05 12:30", false)]
    [InlineData("[*][*][*][6,0][10:00-24:00]", "2026-01-04 23:59", true)]
    [InlineData("[*][*][*][6,0][10:00-24:00]", "2026-01-05 23:59", false)]
    [InlineData("[*][*][*][1][8:00-9:00];[2026][5-6][1,15-20][*][10:00-12:00]", "2026-06-17 11:00", true)]
    [InlineData("[2026][5-6][1,15-20][*][10:00-12:00]", "2026-06-14 11:00", false)]
    [InlineData("", "2026-06-14 11:00", false)]
    public void Schedules_are_read(string schedule, string time, bool runs) =>
        Assert.Equal(runs, Schedule.Covers(schedule, DateTime.Parse(time, CultureInfo.InvariantCulture)));

    [Fact]
    public void An_event_is_announced_when_it_begins_and_ends_and_to_whoever_comes_meanwhile()
    {
        var early = Visitor.Enter(server, 1, "mei");
        At(11, 59);
        Assert.False(server.Calendar.Runs(1));
        At(12, 0);
        Assert.Contains("正在", Said(early));
        Assert.Contains("正在", Said(Visitor.Enter(server, 2, "lan")));
        At(12, 31);
        Assert.False(server.Calendar.Runs(1));
        Assert.Contains("结束", Said(early));
    }

    /// <summary>
    /// At 14:30 the second event has not begun and the monster gives its 7 points. At 15:30 it runs
    /// and gives 14.
    /// </summary>
    [Theory]
    [InlineData(14, 1)]
    [InlineData(15, 2)]
    public void An_event_doubles_the_experience(int hour, ulong times)
    {
        Visitor.Enter(server, 1, "mei");
        At(hour, 30);
        Beat(new(server, Meadow, Spots.Of(server, Meadow, server.Row<WorldBossRow>(1)!.Spawn)));
        Assert.Equal(7 * times, server.Players[1].Role.Exp);
    }

    void Beat(Monster monster)
    {
        // The kill is reported by hand, so that no fight with its chances is needed.
        monster.Fall(server.Players[1]);
        Events.Killed(new(server, Meadow, monster, server.Players[1]));
    }

    void At(int hour, int minute)
    {
        server.Clock = server.Options.Start.Date.AddHours(hour).AddMinutes(minute);
        server.Step(6);
    }

    /// <summary>
    /// Reading empties the visitor's messages, so each call sees only what was said since the one
    /// before.
    /// </summary>
    static string Said(Visitor visitor) =>
        string.Concat(visitor.Read().Where(message => message.Id == eG2CType.G2C_NotifyChatInfo).Select(message => Encoding.UTF8.GetString(message.Body)));
}
