using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Bench;

/// <summary>What it costs that scripts can replace every method, in nanoseconds a call.</summary>
static class Hooks
{
    const int Seconds = 1, SlotCalls = 20_000, ScriptCalls = 1000;

    /// <summary>How much longer a getter of the game takes than the same getter in a class whose methods scripts cannot replace.</summary>
    public static double Slot() => Stage.Measure(static _ =>
    {
        var (settings, plain) = (new SettingManager(), new Plain());
        return Math.Max(0, Best(() => Sum(settings, SlotCalls), SlotCalls) - Best(() => Sum(plain, SlotCalls), SlotCalls));
    });

    /// <summary>How long a call takes if a script has replaced the method, with the way into the script and back.</summary>
    public static double Replaced() => Stage.Measure(static _ =>
    {
        var settings = new SettingManager();
        LuaHelper.GetInstance().DoString("hook(game.SettingManager, 'get__Quality', function() return 77 end)");
        if (settings._Quality != 77) throw new InvalidOperationException("The method was not replaced");
        return Best(() => Sum(settings, ScriptCalls), ScriptCalls);
    });

    /// <summary>Nanoseconds a call. Only the best of many short times counts, as other programs disturb the others.</summary>
    static double Best(Func<int> run, int calls)
    {
        double best = double.MaxValue;
        for (var clock = Stopwatch.StartNew(); clock.Elapsed.TotalSeconds < Seconds;)
        {
            long begin = Stopwatch.GetTimestamp();
            run();
            best = Math.Min(best, Stopwatch.GetElapsedTime(begin).TotalNanoseconds / calls);
        }
        return best;
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    static int Sum(SettingManager settings, int calls)
    {
        int sum = 0;
        for (int i = 0; i < calls; i++) sum += settings._Quality;
        return sum;
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    static int Sum(Plain plain, int calls)
    {
        int sum = 0;
        for (int i = 0; i < calls; i++) sum += plain.Quality;
        return sum;
    }

    sealed class Plain
    {
        public int Quality { get; set; } = 3;
    }
}
