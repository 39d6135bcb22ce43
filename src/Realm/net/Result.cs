namespace Realm;

/// <summary>How a request went. The client shows the text that its table of texts holds for the number. A feature declares
/// further ones beside its requests: <c>const Result HasGuild = (Result)(-99999771);</c></summary>
enum Result
{
    /// <summary>Nothing more to say: the messages sent were the answer, or none is due. The client only learns that its button may ask again.</summary>
    Answered = ResultCodes.NothingToSay,
    /// <summary>The client shows nothing for this one, unless it says of such a request that it went well.</summary>
    Done = 0,
    /// <summary>The client shows nothing for this one.</summary>
    Failed = 1,
    /// <summary>For what no window of the client would ask.</summary>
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
    /// <summary>The other still thinks about a question, or has refused one just now: <see cref="Asks"/>.</summary>
    AskedJustNow = -99990023,
    /// <summary>From an instance one sets out for nowhere else: <see cref="Player.Hindrance"/>.</summary>
    LeaveFirst = -99990024,
    TooFast = -99990029,
    /// <summary>Each currency has its own text, at this number minus its <see cref="eGoldType"/>.</summary>
    NotEnoughCurrency = -99990030,
    NotUsableHereNow = -99990165,
}

static class ResultMessage
{
    /// <summary>A request's result is sent by itself; this is for one that must come before other messages, or later.</summary>
    public static FrameWriter Of(eC2GType request, Result result) =>
        new FrameWriter(eG2CType.G2C_ErrorMssage).I32((int)request).I32((int)result).U32(0);
}
