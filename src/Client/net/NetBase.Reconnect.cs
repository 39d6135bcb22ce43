namespace Qinglan;

// Notices a server that no longer answers, and connects again.
partial class NetBase
{
    public const int maxTryReconnectCount = 3;
    /// <summary>How many seconds the game reconnects to a silent server before it asks the player whether to go on. If the connection has ended,
    /// it asks at once.</summary>
    public const float maxTryReconnectTime = 30;
    const int reconnectPingCount = 2;

    /// <summary>Any message proves that the server still answers, so the count of silent checks starts anew.</summary>
    public void OnRecvNetMessage(ushort id, byte[] frame) => pingCount = 0;

    public void AddPingCount()
    {
        // A connection that has ended is not replaced before its last messages have been handled, as they can tell the reason.
        if (closing || ++pingCount <= reconnectPingCount) return;
        Loger.LogWarning($"The server has been silent for {pingCount} pings");
        pingCount = 0;
        ReConnect();
    }

    /// <summary>Connects to the same server again. If three attempts have failed, the next call tells the player that the connection is lost. Only
    /// scripts get that far: the game itself repeats a failed attempt by <see cref="resetReconnect"/>, which forgets the earlier ones.</summary>
    public void ReConnect()
    {
        var main = MainLogic.sMainLogic!;
        // Automatic play remembers its target for later. This must happen before the player's path is cancelled below.
        AutoPlay.Keep();
        if (CharacterPlayer.sPlayerMe?.PathFinding is { } way)
        {
            way.StopPathFinding(false);
            way.m_ChangingScene = false;
        }
        if (tryReconnectCount >= maxTryReconnectCount)
        {
            tryReconnectCount = 0;
            if (!main.isInGame) return;
            main.Disconnected(7);
            main.isInGame = false;
        }
        else if (main.isInGame && !isConnecting)
        {
            main.TellReconnecting();
            clientDisconnect = true;
            tryReconnectCount++;
            Connect(_ip, _port, false, true);
        }
    }

    /// <summary>Forgets the earlier attempts and tries once more to connect.</summary>
    public void resetReconnect()
    {
        isConnecting = false;
        tryReconnectCount = 0;
        ReConnect();
    }

    public void ResetReconnectCount() => tryReconnectCount = 0;
}
