using System.Buffers.Binary;
using System.IO.Compression;
using System.Net;

namespace RealmTests;

/// <summary>A client for tests that writes and reads its messages byte by byte, without using the code of the game's client.</summary>
sealed class Visitor
{
    readonly Server server;
    readonly bool packed;
    readonly List<byte> received = [];
    readonly Link link;

    public Visitor(Server server, int port)
    {
        this.server = server;
        packed = port == server.GamePort;
        link = server.Dial(new(IPAddress.Loopback, port))!;
        link.Listen(bytes => received.AddRange(bytes), _ => SentAway = true);
    }

    /// <summary>Lets a new role of a new account enter the world.</summary>
    public static Visitor Enter(Server server, uint id, string name)
    {
        var account = server.Accounts.Add(name, "secret");
        account.Roles.Add(new() { Id = id, Name = name, Career = 1, Sex = 1 });
        return Enter(server, account);
    }

    /// <summary>Lets the first role of an account enter the world.</summary>
    public static Visitor Enter(Server server, Account account)
    {
        var known = server.Sessions.ToHashSet();
        var visitor = new Visitor(server, server.GamePort);
        server.Step();
        var session = server.Sessions.Except(known).Single();
        session.Account = account;
        Player.Enter(session, account.Roles[0]);
        return visitor;
    }

    public bool SentAway { get; private set; }
    public uint Number { get; set; }

    public void Send(FrameWriter request) => SendBytes(Pack(request.ToFrame(Number++)));

    /// <summary>Sends a request several times before the realm can answer the first one.</summary>
    public void SendMany(FrameWriter request, int count)
    {
        byte[] frame = request.ToFrame();
        for (int i = 0; i < count; i++)
        {
            Frame.Stamp(frame, Number++);
            link.Send(Pack(frame));
        }
        server.Step();
    }

    public void SendBytes(byte[] bytes)
    {
        link.Send(bytes);
        server.Step();
    }

    /// <summary>Reads all messages since the last call, except results that tell nothing.</summary>
    public List<(eG2CType Id, byte[] Body)> Read()
    {
        var messages = new List<(eG2CType, byte[])>();
        for (int at = 0; at < received.Count;)
        {
            var frame = received.Skip(at).Take(received[at] + (received[at + 1] << 8) + 2).ToArray();
            messages.Add(((eG2CType)Frame.Id(frame), frame[Frame.HeadSize..]));
            at += frame.Length;
        }
        received.Clear();
        messages.RemoveAll(one => one.Item1 == eG2CType.G2C_ErrorMssage && BitConverter.ToInt32(one.Item2, 4) == ResultCodes.NothingToSay);
        return messages;
    }

    public void Leave() => link.Close();

    byte[] Pack(byte[] frame)
    {
        if (!packed) return frame;
        using var stream = new MemoryStream();
        using (var zlib = new ZLibStream(stream, CompressionLevel.SmallestSize, leaveOpen: true)) zlib.Write(frame);
        var size = new byte[2];
        BinaryPrimitives.WriteUInt16LittleEndian(size, (ushort)stream.Length);
        return [.. size, .. stream.ToArray()];
    }
}
