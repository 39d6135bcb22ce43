namespace Rules;

/// <summary>The types of script messages, with which the server tells clients what to show. Scripts may handle further types.</summary>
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
    /// <summary>The next gate of the demon tower, or the box that the present gate gives.</summary>
    ClimbTower = 6,
    /// <summary>What was given to the guild's treasury.</summary>
    TellDonations = 7,
    /// <summary>Whether the guild's demon has left an award.</summary>
    OfferDemonAward = 8,
    /// <summary>The state of the guild's expeditions.</summary>
    TellExpeditions = 9,
    /// <summary>What the NPC with whom the player is talking has to offer.</summary>
    ShowMenu = 10,
    /// <summary>A text that the player's role says to everybody.</summary>
    SpeakToWorld = 12,
    /// <summary>The offerings to a castellan.</summary>
    TellOfferings = 13,
    /// <summary>A line of the system for the guild's chat channel.</summary>
    TellGuild = 16,
    /// <summary>What the NPC with whom the player is talking answers.</summary>
    AnswerTalk = 17,
    Fish = 18,
    /// <summary>A boss appears.</summary>
    BringBoss = 19,
    /// <summary>The quiz's next question.</summary>
    AskQuiz = 20,
    /// <summary>How often activities can still be played today.</summary>
    TellTimesLeft = 21,
    CloseExchange = 22,
    /// <summary>How many floors of the pets' dreamland the player has cleared.</summary>
    ClimbDreamland = 23,
    /// <summary>An activity opens or is about to end.</summary>
    NoticeActivity = 25,
    /// <summary>A team's dungeon begins in a moment.</summary>
    CountDownTeam = 26,
    /// <summary>The time at which a dungeon ends.</summary>
    LimitDungeon = 27,
    ShowWeddingRules = 28,
    ShowEffect = 29,
    /// <summary>How many of the player's answers in the quiz were right.</summary>
    CountQuiz = 31,
    /// <summary>Cards of which the player picks one.</summary>
    DealCards = 32,
    /// <summary>Goods that are offered for sale in a window of their own.</summary>
    OfferQuickly = 33,
    OfferEscort = 34,
    /// <summary>The place to which an escorted cart must go next.</summary>
    WalkEscort = 35,
    ShowGuildActivity = 36,
    TellBossSlain = 37,
    FillWheel = 39,
    StopWheel = 40,
    ShowSoulTower = 41,
    ShowSpecialItem = 42,
    /// <summary>A text, or its key, that is shown only for a moment.</summary>
    Notice = 43,
    FillTurntable = 44,
    StopTurntable = 45,
    /// <summary>Begins the event for the opening of the server. The messages for its pages and their rows follow.</summary>
    BeginOpening = 46,
    AddOpeningPage = 47,
    AddOpeningRow = 48,
    /// <summary>A question that the player answers with yes or no.</summary>
    Ask = 49,
    BeginFestival = 50,
    AddFestivalPage = 51,
    AddFestivalRow = 52,
    /// <summary>An offer to buy strength for a fight.</summary>
    OfferCheering = 53,
    OpenTokenShop = 54,
    OpenGuildShop = 55,
    ShowTournament = 56,
    /// <summary>An item that the player had sold has come back into the bag.</summary>
    AnnounceItem = 57,
    OfferDrinks = 58,
    Emote = 59,
    /// <summary>A question with up to four answers.</summary>
    Choose = 60,
    /// <summary>An item at a place of the bag, which the player is offered to wear or use.</summary>
    OfferItem = 61,
    /// <summary>A gem has been transformed into another one.</summary>
    EndTransforming = 62,
    /// <summary>Opens any window, by its name.</summary>
    OpenWindow = 63,
    /// <summary>The items in a chest, some of which the player may choose.</summary>
    OfferChoice = 64,
    /// <summary>Begins the event after two servers were merged. The messages for its pages and their rows follow.</summary>
    BeginMerge = 65,
    AddMergePage = 66,
    AddMergeRow = 67,
    /// <summary>The shop where players pay with spirit dust.</summary>
    Barter = 68,
    UseTreasureMap = 69,
    ShowActivation = 70,
    ChooseCloneSkills = 71,
    /// <summary>The activities that the player missed yesterday and can make up for.</summary>
    OfferRetrieval = 72,
    /// <summary>Something to show in a level: a <see cref="LevelCue"/>, a column, a row and a room.</summary>
    LeadLevel = 101,
    /// <summary>The skills that are still on cooldown after a login, each with the milliseconds that are left. After a refused cast, only its skill: 0 if
    /// it is ready.</summary>
    TellRests = 1401,
    OfferStory = 1701,
    OpenKillTasks = 1702,
    OpenBounties = 1703,
    /// <summary>The furnace has merged gems.</summary>
    EndMerging = 2001,
    OpenFurnace = 2002,
    /// <summary>The stamina that friends have given each other.</summary>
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
    /// <summary>A countdown after which the player stays in the map, unlike after that of <see cref="LimitDungeon"/>.</summary>
    CountDown = 3117,
    TellArena = 3201,
    /// <summary>Whether the player is in a boss's lair.</summary>
    TellLair = 3202,
    TellGuildActivity = 3301,
    /// <summary>The results of the fight for the city.</summary>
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
