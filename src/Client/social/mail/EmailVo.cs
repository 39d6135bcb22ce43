namespace Qinglan;

enum EmailState { NotRead, Read, Receive, NotReceive, Overdue }

enum EmailType { Not_Restrict_Time, Restrict_Time }

sealed class EmailVo
{
    public int Id { get; set; }
    public string Title { get; set; } = "";
    public string Content { get; set; } = "";
    /// <summary>Item, count, and 1 if it is bound.</summary>
    public List<IdStruct> AwardItems { get; } = [];
    /// <summary>Read or not; overdue once the window has drawn it after its end.</summary>
    public EmailState State { get; set; }
    /// <summary>Whether the attachments were taken.</summary>
    public EmailState AwardState { get; set; }
    public uint CreateTime { get; set; }
    /// <summary>0 for a mail that does not expire.</summary>
    public uint EndTime { get; set; }

    public EmailType Type => EndTime == 0 ? EmailType.Not_Restrict_Time : EmailType.Restrict_Time;

    public bool HasExpired => Type == EmailType.Restrict_Time && ViewHelper.getEndTime(EndTime) == 0;

    /// <summary>What an expired mail held is gone.</summary>
    public bool IsHaveAward => !HasExpired && AwardItems.Count > 0 && AwardState != EmailState.Receive && AwardItems.TrueForAll(award => award.Id != 0);
}
