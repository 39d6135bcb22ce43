using System.Diagnostics;

namespace Qinglan;

// Hands the server's messages to the game, on the main thread and in the portions that a frame can bear.
partial class MainLogic
{
    const string LoadingScene = "Loading";

    /// <summary>Of a frame, for messages; the rest follow in the next one. No server can make the window stand still.</summary>
    static readonly TimeSpan longestBatch = TimeSpan.FromMilliseconds(8);

    /// <summary>How many of so many messages a stepped frame takes, since no clock may decide it there. Tests let it take fewer.</summary>
    public static Func<int, int> SteppedBatch { get; set; } = static waiting => waiting;

    readonly List<byte[]> taken = [];
    Routine? pump, voicePump;

    /// <summary>There is one pump, however often it is asked for: two would take twice as much in a frame.</summary>
    public void OnEnableUpdateMessages()
    {
        if (pump is null or { Done: true }) pump = Run(updateMessage());
        if (voicePump is null or { Done: true }) voicePump = Run(updateVoiceMessage());
    }

    public void resumeMessage()
    {
        StopMessages();
        OnEnableUpdateMessages();
    }

    public void StopMessages()
    {
        pump?.Stop();
        voicePump?.Stop();
    }

    IEnumerator updateMessage()
    {
        while (true)
        {
            yield return null;
            update_meassage();
        }
    }

    /// <summary>Voices can wait for two frames.</summary>
    static IEnumerator updateVoiceMessage()
    {
        while (true)
        {
            for (int i = 0; i < 3; i++) yield return null;
            VoiceChatManager.Instance.updateMessage();
        }
    }

    /// <summary>Takes what the phase lets through. A message that fails is logged, and the next one follows.</summary>
    public void update_meassage()
    {
        if (!NetBase.GetInstance().MayTake) return;
        taken.Clear();
        var queue = MessageManager.Instance;
        Take(queue);
        int cleared = queue.TimesCleared;
        long start = Stopwatch.GetTimestamp();
        int most = Time.Stepped ? SteppedBatch(taken.Count) : taken.Count;
        for (int i = 0; i < taken.Count; i++)
        {
            Process(taken[i]);
            if (i + 1 == taken.Count || i + 1 < most && (Time.Stepped || Stopwatch.GetElapsedTime(start) < longestBatch)) continue;
            if (queue.TimesCleared == cleared) queue.PutBack(taken.Skip(i + 1));
            break;
        }
        hasTakenAll = !queue.HasWaiting;
        if (taken.Count == 0)
        {
            if (!Held) NetBase.GetInstance().AllTaken();
            return;
        }
        UIManager.Instance.closeWaitting();
        if (getMessageCount > LoadScene) StopReconnecting();
    }

    /// <summary>The player is in the world, and knew in this frame all that the server had told.</summary>
    public bool IsUpToDate => Global.m_bInGame && bGSLoginned && NetBase.GetInstance().IsConnected && !Held && hasTakenAll;

    /// <summary>A scene is being loaded, so messages would find nobody whom they are about.</summary>
    bool Held => !_bUpdateNetworkMessage || getMessageCount == LoadScene || Scenes.Current == LoadingScene;

    void Take(MessageManager queue)
    {
        if (Held) queue.getPings(taken);
        else if (getMessageCount < AwaitScene) queue.getFirstMessage(taken);
        else if (getMessageCount == AwaitScene) queue.getFirstMessage(taken, (ushort)eG2CType.G2C_RoleChangeScene);
        else queue.getMessage(taken);
    }

    void Process(byte[] frame)
    {
        var id = (eG2CType)Frame.Id(frame);
        bool leadsOn = getMessageCount switch
        {
            < AwaitScene => id is eG2CType.G2C_EnterGameRet or eG2CType.G2C_RoleInfo,
            AwaitScene => id is eG2CType.G2C_RoleChangeScene,
            _ => false,
        };
        try
        {
            MessageManager.Instance.processMessage(frame, (ushort)id);
        }
        catch (Exception e)
        {
            Log.Exception(e);
            if (leadsOn) FailToEnter();
        }
        if (leadsOn) getMessageCount++;
    }

    /// <summary>What was asked on the link before gets no answer any more.</summary>
    public void ExpectNoAnswer()
    {
        loginAttempt++;
        AwaitsWorld = false;
    }

    /// <summary>Nobody is left waiting before a world that does not come.</summary>
    void FailToEnter()
    {
        AwaitsWorld = false;
        BackToLogin("login_busy");
    }
}
