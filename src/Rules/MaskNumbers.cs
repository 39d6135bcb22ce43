namespace Rules;

// All flags and counters that the server keeps and the client reads by their numbers. A feature adds its numbers here. Numbers that come from a table
// are found by a parameter of the table's row, which has one of these types. build/Check reports numbers that are used twice.

/// <summary>Flags with the numbers 0 to 127, which are cleared each day.</summary>
public enum DayFlag
{
    QuizDone = 0,
    CoupleDungeon = 15,
    SignedIn = 17,
    Prayed = 30,
    /// <summary>Set once the bonfire gives the player nothing more today.</summary>
    WarmedEnough = 40,
}

/// <summary>Counters with the numbers 0 to 127, which are cleared each day. The client sees at most 255.</summary>
public enum DayCounter
{
    SoloActivity = 4,
    QuizAnswers = 9,
}

/// <summary>Flags with the numbers 0 to 127, which are never cleared.</summary>
public enum OnceFlag
{
    FirstChargeGift = 64,
}

/// <summary>Bytes with the numbers 0 to 15, which are never cleared. Byte n shares its memory with the once flags 8n to 8n + 7.</summary>
public enum OnceByte
{
    DragonStoneLevel = 2,
}

/// <summary>The login awards that are due, with the numbers 0 to 63.</summary>
public enum LoginAward;

/// <summary>The login awards that were taken, with the numbers 0 to 63.</summary>
public enum LoginAwardTaken;
