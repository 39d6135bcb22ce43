namespace Rules;

/// <summary>Results that the client also shows without asking the server, or for which it does more than show their text.</summary>
public static class ResultCodes
{
    /// <summary>A result that the client ignores, whatever it has asked for.</summary>
    public const int NothingToSay = -99999923;
    public const int BagFull = -99999927, NameTaken = -99999662, NameRefused = -99999567, ChapterAwardTaken = -99999846, TeamListChanged = 99999859;
    public const int DivineWeaponStrengthened = -99999293, DivineWeaponNotStrengthened = -99999292;
    public const int CityAwardTaken = -99999308, GuildStoreChanged = -99999319, ProductLost = -99999531;
    public const int NoSuchItem = -99990016;
    public const int DropGone = -99999752, NoTaskToGather = -99999753;
}
