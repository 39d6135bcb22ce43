using System.Reflection;

namespace Client.Tests;

public class MessageFuzzTests
{
    const int Size = 600;

    /// <summary>Whatever the bytes of a message and the counts in them are, its class must read it, or find that it is too short.</summary>
    [Fact]
    public void No_bytes_harm_any_message_class()
    {
        var faults = new List<string>();
        foreach (var type in typeof(ServerMessage).Assembly.GetTypes().Where(t => t.IsDefined(typeof(ServerMessageAttribute))))
            foreach (var (what, frame) in Frames())
            {
                var message = (ServerMessage)Activator.CreateInstance(type)!;
                long bytes = GC.GetAllocatedBytesForCurrentThread();
                var start = Environment.CpuUsage.TotalTime;
                string? fault = null;
                try
                {
                    message.TryRead(frame);
                }
                catch (Exception e)
                {
                    fault = $"{e.GetType().Name}: {e.Message}";
                }
                bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
                if (bytes > 1 << 20) fault ??= $"allocates {bytes >> 10} KB";
                if ((Environment.CpuUsage.TotalTime - start).TotalSeconds > 1) fault ??= "hangs";
                if (fault is null) continue;
                faults.Add($"{type.Name}, {what}: {fault}");
                break;
            }
        Assert.Empty(faults);
    }

    static IEnumerable<(string, byte[])> Frames()
    {
        var random = new Random(1);
        yield return ("zeros", new byte[Size]);
        yield return ("greatest counts", [.. Enumerable.Repeat((byte)255, Size)]);
        // The bytes 01 FF FF 01 FF FF …, in which counts of one byte are small and counts of two bytes are large.
        yield return ("mixed counts", [.. Enumerable.Range(0, Size).Select(i => (byte)(i % 3 == 0 ? 1 : 255))]);
        for (int length = Frame.HeadSize; length < 80; length++) yield return ($"{length} bytes", Noise(length));
        for (int i = 0; i < 20; i++) yield return ($"noise {i}", Noise(Size));

        byte[] Noise(int length)
        {
            var bytes = new byte[length];
            random.NextBytes(bytes);
            return bytes;
        }
    }
}
