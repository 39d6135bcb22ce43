namespace Rules;

/// <summary>What the realm's actions say to the client: the type of a script message. Scripts may answer further ones.</summary>
public enum ScriptType : uint
{
    /// <summary>The cards of a treasure map's chest.</summary>
    DealTreasure = 1,
    /// <summary>The gate that is being swept.</summary>
    ShowSweep = 2,
    /// <summary>What came out of the magic boxes.</summary>
    ShowBoxPrizes = 3,
    /// <summary>How an instance has ended.</summary>
    EndInstance = 4,
    /// <summary>The way up in the demon tower.</summary>
    ClimbTower = 6,
    /// <summary>What was given to the guild's treasury.</summary>
    TellDonations = 7,
    /// <summary>Whether the guild's demon has left an award.</summary>
    OfferDemonAward = 8,
    /// <summary>The state of the guild's expeditions.</summary>
    TellExpeditions = 9,
    /// <summary>What whom the player talks to has to offer.</summary>
    ShowMenu = 10,
    /// <summary>A text that the player's role says to all.</summary>
    SpeakToWorld = 12,
    /// <summary>The offerings to a castellan.</summary>
    TellOfferings = 13,
    /// <summary>A text for the player's guild.</summary>
    TellGuild = 16,
    /// <summary>What whom the player talks to answers.</summary>
    AnswerTalk = 17,
    Fish = 18,
    /// <summary>A boss enters.</summary>
    BringBoss = 19,
    /// <summary>The quiz's next question.</summary>
    AskQuiz = 20,
    /// <summary>How often activities can still be played today.</summary>
    TellTimesLeft = 21,
    CloseExchange = 22,
    /// <summary>How high the pet has come in its dreamland.</summary>
    ClimbDreamland = 23,
    /// <summary>An activity opens or is about to end.</summary>
    NoticeActivity = 25,
    /// <summary>A team's dungeon begins in a moment.</summary>
    CountDownTeam = 26,
    /// <summary>When a dungeon ends.</summary>
    LimitDungeon = 27,
    ShowWeddingRules = 28,
    ShowEffect = 29,
    /// <summary>How many answers were right.</summary>
    CountQuiz = 31,
    /// <summary>Cards of which the player picks one.</summary>
    DealCards = 32,
    /// <summary>Goods in a window of their own.</summary>
    OfferQuickly = 33,
    OfferEscort = 34,
    /// <summary>Where the cart is to go.</summary>
    WalkEscort = 35,
    ShowGuildActivity = 36,
    TellBossSlain = 37,
    FillWheel = 39,
    StopWheel = 40,
    ShowSoulTower = 41,
    ShowSpecialItem = 42,
    /// <summary>A text, or its key, in passing.</summary>
    Notice = 43,
    FillTurntable = 44,
    StopTurntable = 45,
    /// <summary>The days after the world has opened, their pages and their rows.</summary>
    BeginOpening = 46,
    AddOpeningPage = 47,
    AddOpeningRow = 48,
    /// <summary>A question with yes and no.</summary>
    Ask = 49,
    BeginFestival = 50,
    AddFestivalPage = 51,
    AddFestivalRow = 52,
    /// <summary>Strength for a fight, for money.</summary>
    OfferCheering = 53,
    OpenTokenShop = 54,
    OpenGuildShop = 55,
    ShowTournament = 56,
    /// <summary>An item has come back into the bag.</summary>
    AnnounceItem = 57,
    OfferDrinks = 58,
    Emote = 59,
    /// <summary>A question with up to four answers.</summary>
    Choose = 60,
    /// <summary>What lies at a place of the bag, to be worn or used.</summary>
    OfferItem = 61,
    /// <summary>A gem has become another.</summary>
    EndTransforming = 62,
    /// <summary>Any window, by its name.</summary>
    OpenWindow = 63,
    /// <summary>The items of which a chest gives some.</summary>
    OfferChoice = 64,
    /// <summary>The days after two worlds have become one.</summary>
    BeginMerge = 65,
    AddMergePage = 66,
    AddMergeRow = 67,
    /// <summary>The shop for dust.</summary>
    Barter = 68,
    UseTreasureMap = 69,
    ShowActivation = 70,
    ChooseCloneSkills = 71,
    /// <summary>What was missed yesterday.</summary>
    OfferRetrieval = 72,
    /// <summary>A <see cref="LevelCue"/>, a column, a row and a room.</summary>
    LeadLevel = 101,
    /// <summary>The skills that still rest after a log-in, each with its milliseconds.</summary>
    TellRests = 1401,
    OfferStory = 1701,
    OpenKillTasks = 1702,
    OpenBounties = 1703,
    /// <summary>The furnace has merged gems.</summary>
    EndMerging = 2001,
    OpenFurnace = 2002,
    /// <summary>What friends have given each other.</summary>
    TellStamina = 2201,
    BeginOwnWedding = 2211,
    EndWedding = 2212,
    RankCouples = 2213,
    TellMarriageOfOther = 2214,
    OpenCoupleDungeon = 2215,
    OpenDreamland = 2301,
    BeginRun = 3101,
    EndRun = 3102,
    StopSweep = 3103,
    ShowChapters = 3104,
    ShowPlots = 3105,
    ShowMaze = 3106,
    OpenTower = 3111,
    EndTower = 3112,
    RankTower = 3113,
    OpenGoblins = 3114,
    BeginGoblins = 3115,
    EndGoblins = 3116,
    /// <summary>The player stays at its end, unlike that of <see cref="LimitDungeon"/>.</summary>
    CountDown = 3117,
    TellArena = 3201,
    /// <summary>Whether the player is in a boss's lair.</summary>
    TellLair = 3202,
    TellGuildActivity = 3301,
    /// <summary>What a siege has brought.</summary>
    OpenBalance = 3401,
    TellWarPoints = 3402,
    TellMerit = 3403,
    TellVip = 3601,
    EndPayment = 3602,
    TellAllowance = 3603,
    TellSevenDays = 3604,
    OpenCalendar = 3701,
    OpenPandora = 3702,
    TellActivityPoints = 3703,
    EndEvent = 3801,
    PlayFestival = 3802,
    OfferBoxes = 3803,
    OfferSeeds = 3901,
    TellCourtStyle = 3902,
    OpenHomeConsole = 3903,
}
