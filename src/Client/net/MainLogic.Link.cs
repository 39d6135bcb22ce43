namespace Qinglan;

// What is known of the link, and of the way into the world over it. README.md beside this file tells who sets what, and what follows.
partial class MainLogic
{
    /// <summary>Values of <see cref="getMessageCount"/>; below the first, the answer and the role are awaited.</summary>
    const int AwaitRole = 1, AwaitScene = 2, LoadScene = 3;
    /// <summary>Seconds from choosing a role to the world.</summary>
    const float EnterLimit = 20;

    // ---- the two servers

    /// <summary>The login server, and then the game server, have let the player in.</summary>
    public bool bLSLoginned, bGSLoginned;
    /// <summary>The login server has refused the account.</summary>
    public bool bIsLoginRetError;
    public uint accId;
    /// <summary>Proves to the game server that the login server knows the player.</summary>
    public string verifySign = "";
    /// <summary>Grows with each connection and each way back, so that the time limit of an old one neither ends a new one nor speaks at the title.</summary>
    int loginAttempt;

    // ---- the world

    /// <summary>From entering the world until the connection is given up or the player logs out.</summary>
    public bool isInGame;
    /// <summary>On the way back to the login scene, and there until he logs in again.</summary>
    public bool bRelogin;
    /// <summary>The way back.</summary>
    Routine? leaving;

    /// <summary>How far the way from the list of roles into the world has come. Loading the first scene ends it.</summary>
    public int getMessageCount
    {
        get;
        set
        {
            field = value;
            if (value is 0 or LoadScene) AwaitsWorld = false;
            if (value == LoadScene) ChangeToNormalPing();
        }
    }

    /// <summary>The player has asked for a role, and the server has so long to let him in.</summary>
    public bool AwaitsWorld
    {
        get;
        set
        {
            field = value;
            Cancel(FailToEnter);
            if (value) After(EnterLimit, FailToEnter);
        }
    }

    // ---- its messages

    /// <summary>False while a scene change is under way.</summary>
    public bool _bUpdateNetworkMessage { get; set; } = true;
    /// <summary>In the last frame nothing was left waiting.</summary>
    bool hasTakenAll;
    public DateTime lastPingServerTime;

    // ---- a lost link

    /// <summary>The game waits for the server to be heard again.</summary>
    public bool isReconnecting { get; private set; }
    /// <summary>Asks the player when that takes long.</summary>
    Routine? reconnecting;
    /// <summary>Dials after his answer.</summary>
    Routine? reconnectTime;
    /// <summary>Set by scripts: the player is not asked while the game connects by itself.</summary>
    public bool reconnectServer;
}
