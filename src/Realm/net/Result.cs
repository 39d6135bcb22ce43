namespace Realm;

/// <summary>How a request went. The client shows the text that its table of texts holds for the number. A feature declares further results beside its
/// requests: <c>const Result HasGuild = (Result)(-99999771);</c></summary>
enum Result
{
    /// <summary>There is nothing more to say: the messages already sent were the answer, or none is due. The client only learns that its button may
    /// ask again.</summary>
    Answered = ResultCodes.NothingToSay,
    /// <summary>The request has succeeded. The client shows no text, except for requests whose success it always reports.</summary>
    Done = 0,
    /// <summary>The request has failed, and the client shows no text.</summary>
    Failed = 1,
    /// <summary>The request is one that no window of the client would send.</summary>
    Invalid = -99999999,
    NameTaken = ResultCodes.NameTaken,
    NameRefused = ResultCodes.NameRefused,
    BagFull = ResultCodes.BagFull,
    NotEnoughExperience = -99999952,
    NotEnoughSkillPoints = -99999956,
    TooFar = -99990002,
    LevelTooLow = -99990010,
    LimitReached = -99990011,
    AlreadyClaimed = -99990012,
    NotOpen = -99990013,
    AtMaximum = -99990014,
    NotEnoughItems = -99990015,
    NoSuchItem = ResultCodes.NoSuchItem,
    ItemExpired = -99990017,
    PurseFull = -99990018,
    NoSuchMail = -99990019,
    MailHasAward = -99990020,
    RoleUnreadable = -99990021,
    NotAllowed = -99990022,
    /// <summary>The other player still thinks about a question, or has just refused one: <see cref="Asks"/>.</summary>
    AskedJustNow = -99990023,
    /// <summary>The player must leave his present instance before he can set out for another place: <see cref="Player.Hindrance"/>.</summary>
    LeaveFirst = -99990024,
    TooFast = -99990029,
    /// <summary>The player has too little of a currency. Each currency has a result of its own: this number minus its
    /// <see cref="eGoldType"/>.</summary>
    NotEnoughCurrency = -99990030,
    NotUsableHereNow = -99990165,
}

static class ResultMessage
{
    /// <summary>Writes the result of a request. Results are sent automatically after the answer; this is for a result that must come before other
    /// messages, or later.</summary>
    public static FrameWriter Of(eC2GType request, Result result) =>
        new FrameWriter(eG2CType.G2C_ErrorMssage).I32((int)request).I32((int)result).U32(0);
}
