namespace Bench;

/// <summary>Two budgets: 200 messages take less than 2 ms and allocate nothing but themselves, and offering one message to the scripts takes less
/// than 2 µs.</summary>
[ShortRunJob, MemoryDiagnoser]
public class Messages
{
    readonly byte[] frame = new FrameWriter(eG2CType.G2C_GSAnswerReferRes).U32(7).U8(1).ToFrame();
    readonly GameMessage dispatcher = new();
    Host host = null!;
    string folder = "";

    [GlobalSetup]
    public void Open()
    {
        folder = Directory.CreateTempSubdirectory("bench-").FullName;
        host = new(new("bench", folder, folder, typeof(NetBase).Assembly, Headless: true));
        LuaHelper.GetInstance().DoString("""
            seen = {}
            ReceiveTable = { on = { [206] = function(frame) seen[1] = string.unpack('<I4', frame, 13) end } }
            function ReceiveTable:ReceiveMsgFromService(id, frame)
                local handle = self.on[id]
                if handle then handle(frame) end
            end
            """);
    }

    [GlobalCleanup]
    public void Close()
    {
        host.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Benchmark]
    public void TwoHundred()
    {
        for (int i = 0; i < 200; i++) dispatcher.OnMessage(206, frame);
    }

    [Benchmark]
    public void OfferOneToScripts() => LuaHelper.GetInstance().LuaEnvDo(206, frame);
}
