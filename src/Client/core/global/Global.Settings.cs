namespace Qinglan;

// Limits, widths and times that features share. They stay the same while the game runs, unless their comment says otherwise.
sealed partial class Global
{
    public static int FrameRate = 60;
    /// <summary>Not used by the game: width to height of the screen for which the interface was drawn.</summary>
    public static float ScreenResolution = 16 / 9f;
    /// <summary>In a full crowd, players beyond this distance are hidden to make room for others.</summary>
    public static int ClientViewRange = 9;
    /// <summary>Milliseconds after which an asset that nothing uses is unloaded.</summary>
    public static uint COMMON_DELAY_TIME = 180000;
    public static uint AUDIO_DELAY_TIME = 300000, TEXTURE_DELAY_TIME = 300000;
    public static string CACHE_USER_INFO_FILE = "UserInfo.txt";
    public static string streamAssetsPath = "";
    public static bool isLoadByResoucesPath = true;
    /// <summary>Not used by the game, which reads <see cref="ClientSettings.ResourceAddress"/> itself.</summary>
    public static string resourceUrl = ClientSettings.Current.ResourceAddress;
    public static string logUrl = ClientSettings.Current.LogAddress;
    public static string strUnhandledException = "~~~UnhandledException~~~";
    public static string userInputPassword = "";

    // widths of text fields on the wire, in bytes; and how many goals of teaching a message contains
    public static int NameLength = 20;
    public static int BlessWordsLength = 46;
    public static int GMTalkContentsLength = 256;
    public static int VerifySignLen = 64;
    public static int GameIPLen = 64;

    public static int c_u32MasterATeachMaxNum = 20;
    /// <summary>Not used by the game: the main window shows as many lines of the chat as fit into its strip.</summary>
    public static int TalkMsgNum_Default = 10, TalkMsgNum_More = 50;
    /// <summary>Not used by the game: a report of movement always contains a single step.</summary>
    public static int m_synchGridNum = 2;
    /// <summary>Seconds until the waiting window shows its spinner and its text. Every login in the login scene sets them to 10 and 14.</summary>
    public static int uiWattingSpShowTime = 1, uiWattingLabShowTime = 3;

    /// <summary>For scripts: the cooldown of their medicine buttons, in seconds. The server tells that of the potions.</summary>
    public static float drupCoolDownTime = 3;
    /// <summary>Seconds until a fallen pet rises again.</summary>
    public static float m_DieFuhuoTime = 10;
    /// <summary>Outside the arena, players below this level cannot be attacked, except by those who strike back in peace mode.</summary>
    public static int m_Pk_LimiteLevel = 30;
    /// <summary>Not used by the game: how far windows are moved out of view.</summary>
    public static float transDistance = 10000;
    /// <summary>Seconds after the last blow until a fight counts as over.</summary>
    public static float FightStateAllTime = 15;
    public static float pursueDelayLoadLevel = 0.8f;
    public static float beHitEffectTime = 0.2f;
    public static float m_ChangeDirSpeed = 15;
    /// <summary>For <see cref="GetBornDiamond"/>: the price of the first paid revival, and the number of the next one.</summary>
    public static int bornBaseDiamond = 10, requestBornNum = 1;
    public static int DrummerOneID = 1, DrummerTwoID = 2;
    public static Vector3 m_disBianShenZhanShiScale = Vector3.One;
    public static float m_fCamDistFightH = 4.6f, m_fCamDistFightV = 5.5f;
    public static float playerCameraHeight = 10;
    public static float _ShadowSize = 0.5f;
}
