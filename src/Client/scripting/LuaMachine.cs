using System.Collections.Concurrent;
using System.Diagnostics;
using System.Reflection;
using System.Text;
using KeraLua;

namespace Qinglan;

/// <summary>Runs scripts, on the main thread only. Every call into a script runs as a coroutine, because a script that never ends can only be stopped
/// by making it yield. An error raised from outside would destroy the stack, in which calls of the game and of scripts alternate.</summary>
[NoHook]
sealed class LuaMachine : IDisposable
{
    const int StepsBetweenLooks = 1_000_000;

    readonly Lua main = new() { Encoding = Encoding.UTF8 };
    readonly LuaBridge bridge;
    readonly LuaHookFunction look;
    /// <summary>The coroutines for the current calls. There can be several, as a script can call the game, which calls a script again.</summary>
    readonly List<Lua> runners = [];
    readonly int receive, callMethod;
    readonly ConcurrentQueue<int> released = new();
    int depth;
    long started;

    /// <summary>The longest time that a call into a script may take before it is stopped.</summary>
    public static TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(2);

    /// <param name="findScript">Finds the text of a script by the name that other scripts use in require.</param>
    public LuaMachine(Func<string, byte[]?> findScript)
    {
        look = StopIfEndless;
        bridge = new(this, findScript);
        var lua = Begin();
        Load(lua, Boot(), "@boot");
        bridge.PushFunctions(lua);
        Finish(lua, 1);
        callMethod = lua.Ref(LuaRegistry.Index);
        receive = lua.Ref(LuaRegistry.Index);
        End();
    }

    /// <summary>Passes a message of the server to the scripts.</summary>
    public void Receive(int id, byte[] frame)
    {
        var lua = Begin();
        try
        {
            lua.RawGetInteger(LuaRegistry.Index, receive);
            lua.PushInteger(id);
            lua.PushBuffer(frame);
            Finish(lua, 2);
        }
        finally
        {
            End();
        }
    }

    public object?[] Run(string chunk, string name)
    {
        var lua = Begin();
        try
        {
            Load(lua, Encoding.UTF8.GetBytes(chunk), "=" + name);
            return bridge.Results(lua, Finish(lua, 0));
        }
        finally
        {
            End();
        }
    }

    /// <summary>Calls a function of a global table, with the table itself as first argument.</summary>
    public object?[] Call(string table, string method, params ReadOnlySpan<object?> arguments)
    {
        var lua = Begin();
        try
        {
            lua.RawGetInteger(LuaRegistry.Index, callMethod);
            lua.PushString(table);
            lua.PushString(method);
            foreach (object? argument in arguments) bridge.Push(lua, argument);
            return bridge.Results(lua, Finish(lua, 2 + arguments.Length));
        }
        finally
        {
            End();
        }
    }

    /// <summary>Calls a function that a script has handed to the game.</summary>
    public object?[] Call(int function, ReadOnlySpan<object?> arguments)
    {
        var lua = Begin();
        try
        {
            lua.RawGetInteger(LuaRegistry.Index, function);
            foreach (object? argument in arguments) bridge.Push(lua, argument);
            return bridge.Results(lua, Finish(lua, arguments.Length));
        }
        finally
        {
            End();
        }
    }

    public int Keep(Lua lua, int index)
    {
        lua.PushCopy(index);
        return lua.Ref(LuaRegistry.Index);
    }

    /// <summary>Releases a function of a script before the next call into a script. Can be called on any thread.</summary>
    public void Release(int function) => released.Enqueue(function);

    /// <summary>Finds the coroutine for a native pointer. Coroutines that a script has created itself are not in the list.</summary>
    public Lua At(IntPtr state) => depth > 0 && runners[depth - 1].Handle == state ? runners[depth - 1] : Lua.FromIntPtr(state);

    public void Dispose() => main.Dispose();

    Lua Begin()
    {
        if (depth++ == 0)
        {
            started = Stopwatch.GetTimestamp();
            if (!released.IsEmpty) bridge.ForgetCallbacks();
            while (released.TryDequeue(out int function)) main.Unref(LuaRegistry.Index, function);
        }
        if (depth > runners.Count)
        {
            var runner = main.NewThread();
            main.Ref(LuaRegistry.Index);   // keeps the coroutine from being collected
            runner.SetHook(look, LuaHookMask.Count, StepsBetweenLooks);
            runners.Add(runner);
        }
        return runners[depth - 1];
    }

    void End()
    {
        depth--;
        runners[depth].SetTop(0);
    }

    /// <summary>Runs the function that lies below its arguments on the stack, and returns how many results lie there afterwards.</summary>
    int Finish(Lua lua, int arguments)
    {
        var status = lua.Resume(depth > 1 ? runners[depth - 2] : main, arguments, out int results);
        if (status == LuaStatus.OK) return results;
        string fault = status == LuaStatus.Yield ? "stopped: it went on for too long, or yielded to nobody" : lua.ToString(-1) ?? "?";
        lua.Traceback(lua, fault, 0);
        fault = lua.ToString(-1);
        lua.ResetThread();
        throw new ScriptException(fault);
    }

    void StopIfEndless(IntPtr state, IntPtr _)
    {
        if (Stopwatch.GetElapsedTime(started) < Patience) return;
        var lua = At(state);
        if (lua.IsYieldable) lua.Yield(0);
    }

    static void Load(Lua lua, byte[] source, string name)
    {
        if (lua.LoadBuffer(source, name, "t") != LuaStatus.OK) throw new ScriptException(lua.ToString(-1));
    }

    static byte[] Boot()
    {
        using var stream = Assembly.GetExecutingAssembly().GetManifestResourceStream("boot.lua")!;
        var source = new byte[stream.Length];
        stream.ReadExactly(source);
        return source;
    }
}
