namespace Qinglan;

// What the client knows of its connection and of the player's way into the world. README.md beside this file tells what sets each value, and what
// follows from it.
partial class MainLogic
{
    /// <summary>Values of <see cref="getMessageCount"/>: the client awaits the role, awaits the map, or loads the map. At 0 it awaits the answer that
    /// lets the player in.</summary>
    const int AwaitRole = 1, AwaitScene = 2, LoadScene = 3;
    /// <summary>How many seconds the server may take to name a map after the player has chosen or created a role, or has come back after a lost
    /// connection.</summary>
    const float EnterLimit = 20;

    // ---- the two servers

    /// <summary>True once the login server, or the game server, has let the player in.</summary>
    public bool bLSLoginned, bGSLoginned;
    /// <summary>The login server has refused the account.</summary>
    public bool bIsLoginRetError;
    public uint accId;
    /// <summary>Proves to the game server that the login server knows the player.</summary>
    public string verifySign = "";
    /// <summary>Counts the connections and the returns to the login scene, so that the time limit of an old connection neither ends a new one nor
    /// shows a message in the login scene.</summary>
    int loginAttempt;

    // ---- the world

    /// <summary>True from entering the world until the connection is given up or the player logs out.</summary>
    public bool isInGame;
    /// <summary>True on the way back to the login scene, and there until the player logs in again.</summary>
    public bool bRelogin;
    /// <summary>The routine that returns to the login scene.</summary>
    Routine? leaving;

    /// <summary>The step that the client has reached on the way from the list of roles into the world. The last step is loading the first
    /// map.</summary>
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

    /// <summary>True from the choice or creation of a role, or from the player's return after a lost connection, until the server has named the map.
    /// After a time limit the attempt is given up.</summary>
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

    /// <summary>False during a change of scene, when messages have to wait.</summary>
    public bool _bUpdateNetworkMessage { get; set; } = true;
    /// <summary>True if no message was left waiting after the last frame.</summary>
    bool hasTakenAll;
    public DateTime lastPingServerTime;

    // ---- a lost link

    /// <summary>True while the game waits for the server to answer again.</summary>
    public bool isReconnecting { get; private set; }
    /// <summary>The routine that asks the player whether to go on waiting if reconnecting takes long.</summary>
    Routine? reconnecting;
    /// <summary>The routine that starts when the player has answered the question by leaving. It ends at once, as he returns to the login
    /// scene.</summary>
    Routine? reconnectTime;
    /// <summary>Set by scripts: while true, the player is not asked as soon as the connection is lost, but only if reconnecting takes long.</summary>
    public bool reconnectServer;
}
