namespace Qinglan;

static class Package
{
    /// <summary>Cuts all whole frames off the front of the buffer and queues them. False if the next bytes can't be a frame, as the bytes behind them
    /// can't be trusted either.</summary>
    public static bool Parse(NetBuff buff, MessageManager queue)
    {
        var bytes = buff.GetBuff().AsSpan(0, buff.GetLength());
        int taken = 0;
        bool sound = true;
        while (bytes.Length - taken >= Frame.HeadSize)
        {
            int size = Frame.Size(bytes[taken..]);
            sound = size >= Frame.HeadSize;
            if (!sound || bytes.Length - taken < size) break;
            queue.pushMeassage(bytes.Slice(taken, size).ToArray());
            taken += size;
        }
        buff.DrainBuff(taken);
        return sound;
    }
}
