using System.Diagnostics;

namespace Qinglan;

// Handles the server's messages on the main thread, in each frame as many as there is time for.
partial class MainLogic
{
    const string LoadingScene = "Loading";

    /// <summary>How much time of a frame messages may take; the rest wait for the next frame. So no server can freeze the window.</summary>
    static readonly TimeSpan longestBatch = TimeSpan.FromMilliseconds(8);

    /// <summary>How many of the waiting messages a frame handles in tests, which advance the game frame by frame and must not depend on the clock.
    /// Some tests set a smaller number.</summary>
    public static Func<int, int> SteppedBatch { get; set; } = static waiting => waiting;

    readonly List<byte[]> taken = [];
    Routine? pump, voicePump;

    /// <summary>Starts the routines that handle messages unless they already run: two of a kind would handle twice as much in a frame.</summary>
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

    /// <summary>Handles voice messages in every third frame only, as they are less urgent.</summary>
    static IEnumerator updateVoiceMessage()
    {
        while (true)
        {
            for (int i = 0; i < 3; i++) yield return null;
            VoiceChatManager.Instance.updateMessage();
        }
    }

    /// <summary>Handles the messages that are allowed in the current step of the login. A message that fails is logged, and the next one
    /// follows.</summary>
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

    /// <summary>True if the player is in the world and all messages of the server had been handled in the last frame.</summary>
    public bool IsUpToDate => Global.m_bInGame && bGSLoginned && NetBase.GetInstance().IsConnected && !Held && hasTakenAll;

    /// <summary>True while a scene is loading. Messages wait then, as the characters and objects that they concern don't exist yet.</summary>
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

    /// <summary>Called when a connection is replaced or given up: requests that were sent on it get no answer any more.</summary>
    public void ExpectNoAnswer()
    {
        loginAttempt++;
        AwaitsWorld = false;
    }

    /// <summary>Returns to the login scene if the server does not let the player into the world, so that he does not wait in vain.</summary>
    void FailToEnter()
    {
        AwaitsWorld = false;
        BackToLogin("login_busy");
    }
}
