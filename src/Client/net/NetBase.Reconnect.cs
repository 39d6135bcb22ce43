namespace Qinglan;

// Notices a server that has fallen silent, and dials again.
partial class NetBase
{
    public const int maxTryReconnectCount = 3;
    /// <summary>Seconds.</summary>
    public const float maxTryReconnectTime = 30;
    const int reconnectPingCount = 2;

    /// <summary>Whatever the server sends is a sign of life.</summary>
    public void OnRecvNetMessage(ushort id, byte[] frame) => pingCount = 0;

    public void AddPingCount()
    {
        // The last messages of a link that has ended may still say why.
        if (closing || ++pingCount <= reconnectPingCount) return;
        Loger.LogWarning($"The server has been silent for {pingCount} pings");
        pingCount = 0;
        ReConnect();
    }

    /// <summary>Dials the same server again; after too many tries the player is told.</summary>
    public void ReConnect()
    {
        var main = MainLogic.sMainLogic!;
        // Before his way there ends.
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

    /// <summary>Begins to count afresh, and tries once.</summary>
    public void resetReconnect()
    {
        isConnecting = false;
        tryReconnectCount = 0;
        ReConnect();
    }

    public void ResetReconnectCount() => tryReconnectCount = 0;
}
