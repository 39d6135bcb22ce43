namespace Qinglan;

/// <summary>
/// A message from the server: <see cref="Read"/> takes the bytes apart, <see cref="Apply"/> hands the result to the
/// feature's manager. The game finds the classes by their attribute:
/// <code>
/// [ServerMessage(eG2CType.GSNotifyPing)]
/// sealed class GSNotifyPing : ServerMessage
/// {
///     public uint u32Time;
///     protected override void Read(ref FrameReader r) => u32Time = r.U32();
///     protected override void Apply() => Global.SetServerTime(u32Time);
/// }
/// </code>
/// </summary>
abstract class ServerMessage : NetHead
{
    /// <summary>Reads every field in the order of the wire, and changes nothing outside the message.</summary>
    protected virtual void Read(ref FrameReader r) { }

    /// <summary>Applies the message. It is called only if the frame held all that <see cref="Read"/> asked for.</summary>
    protected virtual void Apply() { }

    public sealed override void ToObject(byte[] frame)
    {
        if (!TryRead(frame)) throw new EndOfStreamException($"{GetType().Name} ends after {frame.Length} bytes");
        Apply();
    }

    /// <summary>False if the frame ends before the message does.</summary>
    public bool TryRead(ReadOnlySpan<byte> frame)
    {
        var r = new FrameReader(frame);
        ReadHead(ref r);
        Read(ref r);
        if (r.Left > 0) Frame.TellOfMismatch?.Invoke($"{GetType().Name} leaves {r.Left} bytes of its message unread");
        return !r.Short;
    }
}

/// <param name="id">The message that the class reads.</param>
[AttributeUsage(AttributeTargets.Class)]
sealed class ServerMessageAttribute(eG2CType id) : Attribute
{
    public eG2CType Id => id;
    /// <summary>True if one object reads all messages of this ID, so that its state grows with them, or because they arrive many times a second.
    /// Other code must not keep a reference to that object.</summary>
    public bool Kept { get; init; }
}

/// <summary>Marks a static method of <see cref="GameMessage"/> that runs after a message was read. The method takes the message or nothing; if it
/// returns false, scripts don't get the frame.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class MessageStepAttribute(eG2CType id) : Attribute
{
    public eG2CType Id => id;
    /// <summary>True if the method runs before the message is read. It then takes no message.</summary>
    public bool Before { get; init; }
}
