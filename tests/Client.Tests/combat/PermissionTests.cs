/*
 * Checks whom the player may attack, which CanBeAttackByMe decides from his mode and from the
 * state of the other player. Each case creates that other player, sets the mode, and then changes
 * the one thing its text names. The order matters: an attack must be on record before a case can
 * shift its time.
 */
namespace Client.Tests;

/// <summary>
/// The rows sit on both sides of the limits: level 29 or 30 in free mode, and 19 or 20 crimes in
/// goodwill mode. A recent attacker may be struck back even at level 5.
/// </summary>
public class PermissionTests
{
    const int Other = 4711;

    /// <summary>In peace mode a player may attack only those who have attacked recently. Otherwise the mode decides, but novices and friends may
    /// never be attacked.</summary>
    [Theory]
    [InlineData("BM_PEASE", 50, 0, "", false)]
    [InlineData("BM_PEASE", 5, 0, "attacked", true)]
    [InlineData("BM_PEASE", 50, 0, "attacked long ago", false)]
    [InlineData("BM_PEASE", 50, 0, "attacked only to answer what was long ago", false)]
    [InlineData("BM_PEASE", 50, 0, "attacked before the clock was set back", true)]
    [InlineData("BM_FREE", 30, 0, "", true)]
    [InlineData("BM_FREE", 29, 0, "", false)]
    [InlineData("BM_FREE", 50, 0, "team", false)]
    [InlineData("BM_GOODWILL", 50, 19, "", false)]
    [InlineData("BM_GOODWILL", 50, 20, "", true)]
    [InlineData("BM_GOODWILL", 50, 0, "attacked", true)]
    [InlineData("BM_UNION", 50, 0, "guild", false)]
    [InlineData("BM_BUND", 50, 0, "", true)]
    [InlineData("BM_CAMP", 50, 0, "", false)]
    [InlineData("BM_FREE", 50, 0, "dead", false)]
    public void Players_may_be_attacked(string mode, int level, int crimes, string case_, bool allowed)
    {
        using var stage = new PlayerStage();
        var record = new CharacterOtherProperty { pkValue = (ushort)crimes };
        record.setSeverID(Other);
        record.setCareer(CHARACTER_CAREER.CC_WUXUAN);
        record.setLevel(level);
        record.setHPMax(100);
        record.setHP(100);
        var player = PlayerManager.Instance.createPlayerOther(record, default, stage.Me.mirroPos)!;
        stage.Record.FightMode = Enum.Parse<BATTLE_MODE>(mode);
        if (case_.StartsWith("attacked", StringComparison.Ordinal))
        {
            player.SGcharacter_other_property!.faction = 2;
            PlayerStage.Receive(eG2CType.s2c_470, w => w.U32(Other).U32(case_.Contains("answer") ? 60u : 0));
            // An attack that was only an answer is entered in the list too. That case is therefore
            // refused for its age, not because the entry is missing.
            Assert.NotEmpty(PlayerManager.Instance.AttackerList);
        }
        switch (case_)
        {
            case "attacked long ago": PlayerManager.Instance.AttackerList[Other] -= 60; break;
            // This puts the attack one unit into the future. Its age is then negative, and it must
            // still count as recent.
            case "attacked before the clock was set back": PlayerManager.Instance.AttackerList[Other]++; break;
            case "team": stage.Record.teamID = record.teamID = 7; break;
            case "guild": stage.Record.guild_id = record.guildID = 7; break;
            // Only the state says that he is dead, as his record keeps its 100 health.
            case "dead": player.playerOther_ai.SendStateMessage(CharacterAI.CHARACTER_STATE.CS_DIE); break;
        }
        Assert.Equal(allowed, BattleManager.Instance.CanBeAttackByMe(player, false));
        Assert.False(BattleManager.Instance.CanBeAttackByMe(stage.Me, false));
    }
}
