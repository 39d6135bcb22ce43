namespace Engine;

/// <summary>Records on a thread of its own; the game fetches the samples when it likes.</summary>
static class Microphone
{
    /// <summary>Samples of so many seconds wait for the game at most; what is recorded after that is dropped.</summary>
    const int Patience = 60;
    /// <summary>The samples arrive in so many blocks a second.</summary>
    const int Blocks = 50;
    const int MostMilliseconds = 2000;

    static Take? take;

    public static bool Start(int rate)
    {
        Stop();
        if (Host.Headless)
        {
            take = new SilentTake(rate);
            return true;
        }
        var real = new RealTake(rate);
        if (real.Opens())
        {
            take = real;
            return true;
        }
        real.End();
        Log.Info("Nothing is recorded: this computer has no microphone that answers");
        return false;
    }

    public static int Read(Span<short> samples) => take?.Read(samples) ?? 0;

    public static void Stop()
    {
        take?.End();
        take = null;
    }

    abstract class Take
    {
        public abstract int Read(Span<short> samples);
        public virtual void End() { }
    }

    /// <summary>Records silence, for a game without a window: as many zeros as fit the time that has passed.</summary>
    sealed class SilentTake(int rate) : Take
    {
        double read = Time.RealNow;

        public override int Read(Span<short> samples)
        {
            int count = (int)Math.Min(samples.Length, (Time.RealNow - read) * rate + 1e-3);
            read += (double)count / rate;
            samples[..count].Clear();
            return count;
        }
    }

    sealed class RealTake : Take
    {
        readonly Queue<short> waiting = [];
        readonly TaskCompletionSource<bool> opened = new();
        readonly int rate;
        volatile bool ended;

        public RealTake(int rate)
        {
            this.rate = rate;
            new Thread(Listen) { IsBackground = true, Name = "microphone" }.Start();
        }

        /// <summary>Waits until the microphone is open; false if there is none. The wait is limited, as a sound server that hangs must not hold up
        /// the game.</summary>
        public bool Opens() => Task.WaitAny([opened.Task], MostMilliseconds) == 0 && opened.Task.Result;

        public override int Read(Span<short> samples)
        {
            lock (waiting)
            {
                int count = Math.Min(samples.Length, waiting.Count);
                for (int i = 0; i < count; i++) samples[i] = waiting.Dequeue();
                return count;
            }
        }

        /// <summary>Lets the recording thread close the device and end, once it has read its present block.</summary>
        public override void End() => ended = true;

        void Listen()
        {
            nint device = Alsa.OpenMicrophone(rate);
            opened.SetResult(device != 0);
            if (device == 0) return;
            short[] block = new short[Math.Max(rate / Blocks, 1)];
            while (!ended && Alsa.Read(device, block))
                lock (waiting)
                    if (waiting.Count < Patience * rate)
                        foreach (short sample in block) waiting.Enqueue(sample);
            Alsa.Close(device);
        }
    }
}
