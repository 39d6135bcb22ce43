namespace Rules;

// The register of the flags and counters that the realm keeps and the client reads by number. A feature adds its numbers here;
// those that a table gives out are registered by a row parameter of one of these types. build/Check finds collisions.

/// <summary>0 to 127, cleared each day.</summary>
public enum DayFlag
{
    QuizDone = 0,
    CoupleDungeon = 15,
    SignedIn = 17,
    Prayed = 30,
    /// <summary>The bonfire gives nothing more.</summary>
    WarmedEnough = 40,
}

/// <summary>0 to 127, cleared each day. The client sees at most 255.</summary>
public enum DayCounter
{
    SoloActivity = 4,
    QuizAnswers = 9,
}

/// <summary>0 to 127, never cleared.</summary>
public enum OnceFlag
{
    FirstChargeGift = 64,
}

/// <summary>0 to 15, never cleared. Byte n takes the place of the once flags 8n to 8n + 7.</summary>
public enum OnceByte
{
    DragonStoneLevel = 2,
}

/// <summary>0 to 63: the login awards that are due.</summary>
public enum LoginAward;

/// <summary>0 to 63: the login awards that were taken.</summary>
public enum LoginAwardTaken;
