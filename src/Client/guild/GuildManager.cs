namespace Qinglan;

/// <summary>Knows the player's guild, to be written.</summary>
[NoHook]
sealed partial class GuildManager
{
    public static GuildManager Instance => One<GuildManager>.Instance;

    /// <summary>What the player has given to the guild and not yet spent.</summary>
    public int InfoOwnContribution { get; set; }

    public void SendAskEnterGuildLingdi() { }

    /// <summary>The name of an office.</summary>
    public static string FormatOffcerString(int office) => "";
}
