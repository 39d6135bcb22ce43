namespace Bench;

/// <summary>Budgets: a method costs at most 1 ns more for its slot, and a replaced one less than 1 µs.</summary>
[ShortRunJob]
public class Hooks
{
    readonly SettingManager settings = new();
    readonly Plain plain = new();
    Host host = null!;
    string folder = "";

    [GlobalSetup]
    public void Open()
    {
        folder = Directory.CreateTempSubdirectory("bench-").FullName;
        host = new(new("bench", folder, folder, typeof(NetBase).Assembly, Headless: true));
        LuaHelper.GetInstance().DoString("hook(game.SettingManager, 'get__MapEffect', function() return true end)");
    }

    [GlobalCleanup]
    public void Close()
    {
        host.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Benchmark(Baseline = true)]
    public int WithoutSlot() => plain.Quality;

    [Benchmark]
    public int WithSlot() => settings._Quality;

    [Benchmark]
    public bool Replaced() => settings._MapEffect;

    sealed class Plain
    {
        public int Quality { get; set; } = 3;
    }
}
