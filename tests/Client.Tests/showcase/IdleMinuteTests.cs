namespace Client.Tests;

public class IdleMinuteTests
{
    /// <summary>The samples of the login are left out, as the screen does not lock itself before the player is in the world.</summary>
    public static TheoryData<string> Names => [.. Sample.All.Where(sample => sample.Feature != "login").Select(sample => sample.Name)];

    [Theory]
    [MemberData(nameof(Names))]
    public void A_minute_of_nothing_brings_nothing_over_a_window(string name)
    {
        var sample = Sample.Find(name)!;
        sample.Run(new() { Rich = true }, game =>
        {
            var window = game.See(sample.Window);
            IdleMinute.Pass(game.Wait(1), window);
        });
    }
}
