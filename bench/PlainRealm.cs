using System.Text.Json;

namespace Bench;

/// <summary>The least that a server of many players does, without any rules. What it costs tells how fast the machine is at the moment.</summary>
sealed class PlainRealm
{
    const int Figures = 1000, Watchers = 100, Walkers = 400, Steps = 60, Width = 40, Near = 8;

    readonly Dictionary<uint, Figure> figures = Enumerable.Range(0, Figures).ToDictionary(id => (uint)id, id => new Figure((uint)id, id % Width, id / Width));
    byte[] saved = [];
    int step;

    /// <summary>Plays a sixtieth of a second. Once in a second, each figure looks for others near it, and each one that walks reports its place to
    /// the watchers.</summary>
    public void Step()
    {
        List<byte[]> sent = [];
        step = (step + 1) % Steps;
        foreach (uint id in figures.Keys)
        {
            if (id % Steps != step) continue;
            var figure = figures[id];
            figure.Seen = figures.Values.Count(other => Math.Abs(other.X - figure.X) + Math.Abs(other.Z - figure.Z) < Near);
            if (id >= Walkers) continue;
            figure.X = (figure.X + 1) % Width;
            for (int i = 0; i < Watchers; i++) sent.Add(figure.ToFrame());
        }
    }

    /// <summary>Writes all figures as JSON and looks whether they have changed.</summary>
    public void Save()
    {
        byte[] now = JsonSerializer.SerializeToUtf8Bytes(figures.Values);
        if (!now.AsSpan().SequenceEqual(saved)) saved = now;
    }

    sealed class Figure(uint id, int x, int z)
    {
        public uint Id => id;
        public string Name { get; } = $"figure {id}";
        public int X { get; set; } = x;
        public int Z { get; set; } = z;
        public int Seen { get; set; }

        public byte[] ToFrame()
        {
            using var memory = new MemoryStream();
            using var writer = new BinaryWriter(memory);
            writer.Write(Id);
            writer.Write(X);
            writer.Write(Z);
            return memory.ToArray();
        }
    }
}
