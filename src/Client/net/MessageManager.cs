namespace Qinglan;

/// <summary>Keeps the frames from the server until the main thread handles them. The other parts of this class send the requests of a feature, and
/// receive the messages that were read for it.</summary>
sealed partial class MessageManager
{
    const ushort Enter = (ushort)eG2CType.G2C_EnterGameRet, ChangeScene = (ushort)eG2CType.G2C_RoleChangeScene;
    const ushort RoleAppear = (ushort)eG2CType.G2C_RoleAppear;
    const ushort ObjectAppear = (ushort)eG2CType.G2C_NotifyObjectAppear;
    const ushort Ping = (ushort)eG2CType.GSNotifyPing;

    readonly List<byte[]> message_list = [];
    public readonly GameMessage message = new();

    public static MessageManager Instance => One<MessageManager>.Instance;

    /// <summary>While false, messages are taken from the queue and dropped.</summary>
    public static bool canProcessMessage;

    /// <summary>Adds a frame to the queue. May be called on any thread.</summary>
    public void pushMeassage(byte[] frame)
    {
        lock (message_list) message_list.Add(frame);
    }

    /// <summary>Lists the IDs of the waiting messages, oldest first.</summary>
    public ushort[] Waiting()
    {
        lock (message_list) return [.. message_list.Select(f => Frame.Id(f))];
    }

    public bool HasWaiting
    {
        get
        {
            lock (message_list) return message_list.Count > 0;
        }
    }

    /// <summary>How often the queue has been cleared. Frames that were taken before a clearing must not be put back after it.</summary>
    public int TimesCleared { get; private set; }

    public void ClearMessageList()
    {
        TimesCleared++;
        lock (message_list) message_list.Clear();
    }

    /// <summary>Returns frames that were taken too early to the front of the queue.</summary>
    public void PutBack(IEnumerable<byte[]> frames)
    {
        lock (message_list) message_list.InsertRange(0, frames);
    }

    /// <summary>Takes the messages that one frame of the game can handle: everything up to a new entry into the world or a change of scene, but only
    /// one message that makes characters or objects appear.</summary>
    public void getMessage(List<byte[]> batch)
    {
        lock (message_list)
        {
            int count = 0, appearances = 0;
            for (ushort id = 0; count < message_list.Count && id is not (Enter or ChangeScene); count++)
            {
                id = Frame.Id(message_list[count]);
                if (id is RoleAppear or ObjectAppear && ++appearances == 2) break;
            }
            for (int i = 0; i < count; i++) batch.Add(message_list[i]);
            message_list.RemoveRange(0, count);
        }
    }

    /// <summary>Takes only the server's pings. They are handled during loading screens too, as the client would otherwise count the server as silent
    /// and connect anew.</summary>
    public void getPings(List<byte[]> batch)
    {
        lock (message_list)
            while (TakeFirst(Ping) is { } ping)
                batch.Add(ping);
    }

    /// <summary>Takes the oldest frame of the given ID, or the oldest frame of all if no ID is given.</summary>
    public void getFirstMessage(List<byte[]> batch, ushort? id = null)
    {
        lock (message_list)
            if (TakeFirst(id) is { } frame)
                batch.Add(frame);
    }

    public void processMessage(byte[] frame, ushort id)
    {
        if (canProcessMessage) message.OnMessage(id, frame);
    }

    byte[]? TakeFirst(ushort? id)
    {
        for (int i = 0; i < message_list.Count; i++)
        {
            var frame = message_list[i];
            if (id is not null && Frame.Id(frame) != id) continue;
            message_list.RemoveAt(i);
            return frame;
        }
        return null;
    }
}
