namespace Rules;

public enum ChatChannel : byte
{
    World = 1, Rumour, Map, Guild, Team, Camp, Recruiting, System, Loudspeaker, Whisper, Announcement, AnnouncementAndSystem, Nearby,
    /// <summary>Shown in passing, and not kept.</summary>
    Floating,
    Top = 17,
}

public static class ChatRules
{
    /// <summary>Rows of the public data: level and price of the world channel; level of most others.</summary>
    public const int WorldSetting = 1018002, LevelSetting = 1018003;
    public const uint Loudspeaker = 5001401, GuildLoudspeaker = 5001402;
    /// <summary>Characters of a line without links.</summary>
    public const int LongestLine = 100;

    const int TrustedLevel = 20;

    /// <summary>What a player writes can neither colour nor link: its brackets become signs that only look like them.</summary>
    public static string WithoutMarkup(string text) => text.Replace('[', '［').Replace(']', '］').Replace('<', '＜').Replace('>', '＞');

    /// <summary>Seconds between two lines of a player.</summary>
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
