namespace Qinglan;

/// <summary>
/// Passes each message of the server to the class that reads and applies it, which is found by the message's ID. Some
/// messages need further steps; these stand beside their feature, in other parts of this class.
/// </summary>
sealed partial class GameMessage
{
    readonly Dictionary<ushort, ServerMessage> kept = [];

    /// <summary>An exception in here loses only this message: the caller logs it and goes on with the next one.</summary>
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

    /// <summary>Finds the one object that reads all messages of a class marked as <see cref="ServerMessageAttribute.Kept"/>; null before the first
    /// message.</summary>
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
