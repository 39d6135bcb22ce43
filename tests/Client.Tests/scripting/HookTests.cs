/*
 * Runs real methods of the game before, while and after a Lua script has replaced them through
 * `hook`. Each entry of `shapes` names a method, the body of the replacing function, a delegate
 * that calls the method, and the results expected with and without the hook. The theory looks an
 * entry up by name, and `Scripts` is the environment that is disposed after each run. Separate
 * tests cover the refusals and the state left for the next game.
 */
using System.Collections;
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Client.Tests;

/// <summary>Tests that scripts can replace methods of the game with all kinds of parameters and results.</summary>
public class HookTests
{
    /// <summary>
    /// `Own` is the result without the hook and `Replaced` the one with it; a null `Own` is not
    /// checked. Equal values mean that the hook must not take effect, as for a base method that is
    /// overridden or a call from another thread. A script that fails gives the default result, 0.
    /// </summary>
    static readonly Dictionary<string, (string Class, string Method, string Script, Func<object?> Call, object? Own, object? Replaced)> shapes = new()
    {
        ["getter"] = ("SettingManager", "get__Quality", "return 77", () => SettingManager.Instance._Quality, 3, 77),
        ["nothing given"] = ("CacheManager", "SetQuality", "", () =>
        {
            CacheManager.GetInstance().SetQuality(5);
            return CacheManager.GetInstance().GetCacheInfo().quality;
        }, 5, 3),
        ["struct"] = ("MapCameras", "Figure", "return game.Vector3(1, 2, 3)", () => MapCameras.Figure(default, 7).Y, 13f, 2f),
        ["ref"] = ("LeftView", "CalculateClickTimesFunction", "local on, times = ... return true, times + 40", () =>
        {
            int times = 2;
            return (LeftView.CalculateClickTimesFunction(false, ref times), times);
        }, (false, 0), (true, 42)),
        ["out"] = ("AStarAlgorithm", "ConvertOneCoord2ServerIndexXY", "return 8, 9", () =>
        {
            ((AStarAlgorithm)RuntimeHelpers.GetUninitializedObject(typeof(AStarAlgorithm))).ConvertOneCoord2ServerIndexXY(0, out int x, out int y);
            // The object was made without its constructor. As `Own` is null, the game's code never
            // runs on it, and 8 and 9 come from the script's two results in order.
            return (x, y);
        }, null, (8, 9)),
        ["override"] = ("AccountMediator", "listReferNotification", "return { 1, 2 }",
            () => new AccountMediator(null!).listReferNotification().Count, 11, 2),
        ["base of the called one"] = ("ViewMediator", "listReferNotification", "return { 1, 2 }",
            () => new AccountMediator(null!).listReferNotification().Count, 11, 11),
        ["routine"] = ("SettingManager", "ClearData", "", () => SettingManager.Instance.ClearData().GetType().Namespace, "Qinglan", "System"),
        ["itself"] = ("SettingManager", "get__People_Num", "return (...)._People_Num * 2", () => SettingManager.Instance._People_Num, 30, 60),
        ["faulty script"] = ("SettingManager", "get__Quality", "error 'oh'", () => SettingManager.Instance._Quality, 3, 0),
        ["hot caller"] = ("SettingManager", "get__Quality", "return 1", () => Sum(SettingManager.Instance), 30_000, 10_000),
        ["another thread"] = ("SettingManager", "get__Quality", "return 77", () =>
        {
            int quality = 0;
            var thread = new Thread(() => quality = SettingManager.Instance._Quality);
            thread.Start();
            // `quality` may be read only after the thread has written it.
            thread.Join();
            return quality;
        }, 3, 3),
    };

    public static TheoryData<string> Shapes => [.. shapes.Keys];

    [Theory]
    [MemberData(nameof(Shapes))]
    public void A_method_is_replaced_and_given_back(string shape)
    {
        var (type, method, script, call, own, replaced) = shapes[shape];
        using var scripts = new Scripts();
        for (int i = 0; i < 3; i++) Check(own);
        // The case "nothing given" has just set 5. From 3, its empty replacement leaves 3, which
        // shows that the game's code did not run.
        scripts.Run("game.CacheManager.GetInstance():SetQuality(3)");
        scripts.Run($"hook(game.{type}, '{method}', function(...) {script} end)");
        Assert.Equal(replaced, call());
        scripts.Run($"hook(game.{type}, '{method}')");
        // Without a function, `hook` gives the method back, so the first result must return.
        Check(own);

        void Check(object? expected)
        {
            if (expected is not null) Assert.Equal(expected, call());
        }
    }

    [Theory]
    [InlineData("hook(game.GuildManager, 'get_Instance', print)", "GuildManager.get_Instance cannot be replaced")]
    [InlineData("hook(game.SettingManager, 'Nothing', print)", "SettingManager has no method Nothing of its own")]
    [InlineData("hook(game.Node, 'Destroy', print)", "a class of the game is needed")]
    public void What_cannot_be_replaced_is_told(string chunk, string fault)
    {
        using var scripts = new Scripts();
        // A refused hook is reported in the value that `Run` returns.
        Assert.Contains(fault, (string?)scripts.Run(chunk));
    }

    [Fact]
    public void Nothing_stays_replaced_in_the_next_game()
    {
        // The hook is left in place on purpose, so only disposing `scripts` can remove it before
        // `next` starts.
        using (var scripts = new Scripts()) scripts.Run("hook(game.SettingManager, 'get__Quality', function() return 77 end)");
        using var next = new Scripts();
        Assert.Equal(3, SettingManager.Instance._Quality);
    }

    /// <summary>The attribute makes the compiler optimise this method at once, together with the methods that it calls.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static int Sum(SettingManager settings)
    {
        int sum = 0;
        // Without the hook this adds 10,000 times 3, with it 10,000 times 1.
        for (int i = 0; i < 10_000; i++) sum += settings._Quality;
        return sum;
    }
}
