namespace Rules;

public enum ChatChannel : byte
{
    World = 1, Rumour, Map, Guild, Team, Camp, Recruiting, System, Loudspeaker, Whisper, Announcement, AnnouncementAndSystem, Nearby,
    /// <summary>A line that is shown for a moment and not kept.</summary>
    Floating,
    Top = 17,
}

public static class ChatRules
{
    /// <summary>Rows of the public data: the level and the price for the world channel, and the level for most other channels.</summary>
    public const int WorldSetting = 1018002, LevelSetting = 1018003;
    public const uint Loudspeaker = 5001401, GuildLoudspeaker = 5001402;
    /// <summary>How many characters a line of chat without links can have.</summary>
    public const int LongestLine = 100;

    const int TrustedLevel = 20;

    /// <summary>Removes the meaning of all marks for colours and links from a player's text: its brackets are replaced by signs that only look like
    /// them.</summary>
    public static string WithoutMarkup(string text) => text.Replace('[', '［').Replace(']', '］').Replace('<', '＜').Replace('>', '＞');

    /// <summary>How many seconds a player must wait between two lines of chat.</summary>
    public static uint Delay(ChatChannel channel, int level) => channel switch
    {
        ChatChannel.World or ChatChannel.Rumour when level >= TrustedLevel => 10,
        ChatChannel.Guild or ChatChannel.Nearby when level >= TrustedLevel => 1,
        ChatChannel.Team => 1,
        ChatChannel.Whisper => 2,
        ChatChannel.Recruiting or ChatChannel.Loudspeaker => 0,
        _ => 60,
    };
}
