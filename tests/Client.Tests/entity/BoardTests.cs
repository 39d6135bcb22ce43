namespace Client.Tests;

public sealed class BoardTests
{
    /// <summary>If a character's head only sways across the border between two pixels, the name above it must not move. If the character walks, the
    /// name must follow.</summary>
    [Theory]
    [InlineData(100, 100.49f, 100)]
    [InlineData(100, 100.51f, 100)]
    [InlineData(100, 99.4f, 100)]
    [InlineData(100, 101.2f, 101)]
    [InlineData(100, 250.6f, 251)]
    public void Names_do_not_tremble(float last, float now, float then) => Assert.Equal(then, Overhead.Steady(last, now));

    [Theory]
    [InlineData(19, "1de81d")]
    [InlineData(20, "f61515")]
    [InlineData(100, "f61515")]
    [InlineData(101, "000000")]
    public void Names_tell_who_has_killed(int kills, string colour) => Assert.Equal(Color.Hex(colour), NameColors.OfPlayer(kills));

    [Theory]
    [InlineData(14, "f61515")]
    [InlineData(13, "f9f934")]
    [InlineData(0, "f9f934")]
    [InlineData(-1, "1de81d")]
    public void Names_tell_how_dangerous_a_monster_is(int level, string colour) => Assert.Equal(Color.Hex(colour), NameColors.OfMonster(level, 10));
}
