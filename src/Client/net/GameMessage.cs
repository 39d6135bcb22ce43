namespace Qinglan;

/// <summary>
/// The one place where server messages enter the game. Each has its class, found by its id, which reads it and
/// applies it; the steps that some messages need beyond that lie beside their feature as parts of this class.
/// </summary>
sealed partial class GameMessage
{
    readonly Dictionary<ushort, ServerMessage> kept = [];

    /// <summary>A failure in here costs this message alone: whoever takes frames out of the queue goes on with the next.</summary>
    public void OnMessage(ushort op, byte[] bytesData)
    {
        NetBase.GetInstance().OnRecvNetMessage(op, bytesData);
        try
        {
            if (MessageTable.Find(op) is { } handler && !Handle(handler, op, bytesData)) return;
            LuaHelper.GetInstance().LuaEnvDo(op, bytesData);
        }
        catch (Exception e)
        {
            throw new InvalidDataException($"Message {e}");
        }
    }

    /// <summary>The one object of a class that reads all its messages; null before the first.</summary>
    public T? Kept<T>() where T : ServerMessage => kept.Values.OfType<T>().FirstOrDefault();

    bool Handle(MessageHandler handler, ushort id, byte[] frame)
    {
        handler.Before?.Invoke();
        var message = handler.Kept ? Kept(id, handler) : handler.Make();
        message?.ToObject(frame);
        return handler.After is null || handler.After(message);
    }

    ServerMessage? Kept(ushort id, MessageHandler handler)
    {
        if (!kept.TryGetValue(id, out var message) && handler.Make() is { } made) kept[id] = message = made;
        return message;
    }
}
