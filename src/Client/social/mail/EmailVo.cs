namespace Qinglan;

enum EmailState { NotRead, Read, Receive, NotReceive, Overdue }

enum EmailType { Not_Restrict_Time, Restrict_Time }

sealed class EmailVo
{
    public int Id { get; set; }
    public string Title { get; set; } = "";
    public string Content { get; set; } = "";
    /// <summary>The attachments: item, count, and 1 if the item is bound.</summary>
    public List<IdStruct> AwardItems { get; } = [];
    /// <summary>Whether the player has read the mail. An expired mail becomes overdue when the window is next drawn.</summary>
    public EmailState State { get; set; }
    /// <summary>Whether the attachments were taken.</summary>
    public EmailState AwardState { get; set; }
    public uint CreateTime { get; set; }
    /// <summary>The server time at which the mail expires; 0 if it never does.</summary>
    public uint EndTime { get; set; }

    public EmailType Type => EndTime == 0 ? EmailType.Not_Restrict_Time : EmailType.Restrict_Time;

    public bool HasExpired => Type == EmailType.Restrict_Time && ViewHelper.getEndTime(EndTime) == 0;

    /// <summary>Whether there are attachments to take. Those of an expired mail are lost.</summary>
    public bool IsHaveAward => !HasExpired && AwardItems.Count > 0 && AwardState != EmailState.Receive && AwardItems.TrueForAll(award => award.Id != 0);
}
