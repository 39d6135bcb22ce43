namespace Qinglan;

/// <summary>Knows the player's guild, to be written.</summary>
[Unbuilt]
[NoHook]
sealed partial class GuildManager
{
    public static GuildManager Instance => One<GuildManager>.Instance;

    /// <summary>What the player has given to the guild and not yet spent.</summary>
    public int InfoOwnContribution { get; set; }

    [Unbuilt] public void RequestGuildMember() { }
    [Unbuilt] public List<FriendVo> GetOnlineMeberList() => [];
    [Unbuilt] public void SendAskEnterGuildLingdi() { }

    /// <summary>The name of an office.</summary>
    [Unbuilt] public static string FormatOffcerString(int office) => "";

    [Unbuilt] public void openWindow(Table tab) => FastOpenManager.Open("ui_guild");

    // Called at the logout.
    [Unbuilt] public void ClearLearnableSkills() { }
    [Unbuilt] public void clearShowInfo() { }

    public int CostContribute;
    [Unbuilt] public void SendAskMyGuildInfo() { }
    [Unbuilt] public void OpenWindowGuildDonate() => FastOpenManager.TellNotOpen();
}
