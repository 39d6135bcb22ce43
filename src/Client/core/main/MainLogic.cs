namespace Qinglan;

/// <summary>The main controller: one component that lives as long as the client. It keeps what the whole client must
/// know of its servers and does the work that belongs to no feature.</summary>
sealed partial class MainLogic : Component
{
    /// <summary>The one main controller; null until the start-up object has created it.</summary>
    public static MainLogic? sMainLogic;

    /// <summary>Host of the web services.</summary>
    public string webIP = ClientSettings.Current.WebHost;
    public string gateIP = ClientSettings.Current.LoginHost;
    public int gatePort = ClientSettings.Current.LoginPort;
    public string gameIP = ClientSettings.Current.GameHost;
    public int gamePort = ClientSettings.Current.GamePort;
    public EPlatformID m_ePlatform = EPlatformID.ePlatformID_MARVEK;
    /// <summary>The address to which the log is sent, as given by the chosen server.</summary>
    public string LogUrl = "";

    /// <summary>True while the game is paused.</summary>
    public bool suspend;
    public bool firstInGame = true;
}
