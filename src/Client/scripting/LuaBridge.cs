using System.Collections;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using System.Text.Unicode;
using KeraLua;

namespace Qinglan;

/// <summary>
/// Carries values between scripts and the game. A script holds an object of the game by a number; the object lives
/// as long as the script refers to it.
/// </summary>
[NoHook]
sealed partial class LuaBridge
{
    const int DeepestTable = 8;

    readonly LuaMachine machine;
    readonly Func<string, byte[]?> findScript;
    readonly List<LuaFunction> functions = [];
    readonly List<object?> objects = [];
    readonly Stack<int> free = new();
    readonly Dictionary<object, int> ids = new(ReferenceEqualityComparer.Instance);
    readonly Dictionary<IntPtr, WeakReference<LuaCallback>> callbacks = [];
    /// <summary>Keys in the registry of the script machine: for the metatable that marks a value as an object of the game, and for the table of all
    /// objects that scripts hold.</summary>
    int meta, held;

    public LuaBridge(LuaMachine machine, Func<string, byte[]?> findScript) => (this.machine, this.findScript) = (machine, findScript);

    /// <summary>Pushes a table with the functions that the boot script needs.</summary>
    public void PushFunctions(Lua lua)
    {
        lua.NewTable();
        Add("start", Start);
        Add("find", lua => Give(lua, findScript(lua.ToString(1))));
        Add("log", lua => Tell(lua, Log.Info));
        Add("missing", lua => Tell(lua, Log.Missing));
        Add("class", lua => Give(lua, ScriptClass.Named(lua.ToString(1))));
        Add("name", lua => Give(lua, ScriptClass.NameOf(Read(lua, 1))));
        Add("count", lua => Give(lua, (Read(lua, 1) as ICollection)?.Count ?? 0));
        Add("free", Free);
        Add("get", Get);
        Add("set", Set);
        Add("call", Call);
        Add("make", Make);
        Add("items", Items);
        Add("hook", Replace);

        void Add(string name, Func<Lua, int> function)
        {
            functions.Add(Guarded(function));   // this list keeps the function alive, as the script machine's own reference does not
            lua.PushCFunction(functions[^1]);
            lua.SetField(-2, name);
        }
    }

    public void Push(Lua lua, object? value)
    {
        switch (value)
        {
            case null: lua.PushNil(); break;
            case bool flag: lua.PushBoolean(flag); break;
            case string text: lua.PushString(text); break;
            case byte[] bytes: lua.PushBuffer(bytes); break;
            case float or double: lua.PushNumber(Convert.ToDouble(value)); break;
            case ulong big: lua.PushInteger(unchecked((long)big)); break;
            case Enum or char or sbyte or byte or short or ushort or int or uint or long: lua.PushInteger(Convert.ToInt64(value)); break;
            case ITuple tuple: PushTuple(lua, tuple); break;
            case LuaCallback callback: lua.RawGetInteger(LuaRegistry.Index, callback.Function); break;
            default: PushObject(lua, value); break;
        }
    }

    /// <summary>Pushes a tuple as a table of its values.</summary>
    void PushTuple(Lua lua, ITuple tuple)
    {
        lua.NewTable();
        for (int i = 0; i < tuple.Length; i++)
        {
            Push(lua, tuple[i]);
            lua.RawSetInteger(-2, i + 1);
        }
    }

    public object?[] Results(Lua lua, int count) => ReadFrom(lua, lua.GetTop() - count + 1);

    object?[] ReadFrom(Lua lua, int first)
    {
        var values = new object?[Math.Max(0, lua.GetTop() - first + 1)];
        for (int i = 0; i < values.Length; i++) values[i] = Read(lua, first + i);
        return values;
    }

    object? Read(Lua lua, int index, int depth = 0) => lua.Type(index) switch
    {
        LuaType.Boolean => lua.ToBoolean(index),
        LuaType.Number => lua.IsInteger(index) ? (object)lua.ToInteger(index) : lua.ToNumber(index),
        LuaType.String => TextOrBytes(lua.ToBuffer(index)),
        LuaType.UserData => objects[Marshal.ReadInt32(lua.ToUserData(index))],
        LuaType.Function => CallbackOf(lua, index),
        LuaType.Table when depth < DeepestTable => ReadTable(lua, index, depth),
        _ => null,
    };

    /// <summary>Gives the object that stands for a script's function. The same function always gives the same object, so that an event can remove it
    /// again.</summary>
    LuaCallback CallbackOf(Lua lua, int index)
    {
        var place = lua.ToPointer(index);
        if (callbacks.TryGetValue(place, out var known) && known.TryGetTarget(out var callback)) return callback;
        callback = new(machine, machine.Keep(lua, index));
        callbacks[place] = new(callback);
        return callback;
    }

    /// <summary>Forgets the functions that the game no longer holds.</summary>
    public void ForgetCallbacks()
    {
        foreach (var (place, callback) in callbacks)
            if (!callback.TryGetTarget(out _)) callbacks.Remove(place);
    }

    static object TextOrBytes(byte[] bytes) => Utf8.IsValid(bytes) ? Encoding.UTF8.GetString(bytes) : bytes;

    List<object?> ReadTable(Lua lua, int index, int depth)
    {
        var items = new List<object?>();
        index = lua.AbsIndex(index);
        lua.CheckStack(2);
        for (long i = 1; lua.RawGetInteger(index, i) != LuaType.Nil; i++)
        {
            items.Add(Read(lua, -1, depth + 1));
            lua.Pop(1);
        }
        lua.Pop(1);
        return items;
    }

    /// <summary>Pushes an object of the game. The same object is the same value each time, so scripts can compare objects and use them as
    /// keys.</summary>
    void PushObject(Lua lua, object value)
    {
        if (!ScriptClass.IsForScripts(value)) throw new NotSupportedException($"{value.GetType().Name} is nothing for scripts");
        lua.RawGetInteger(LuaRegistry.Index, held);
        if (ids.TryGetValue(value, out int id))
        {
            if (lua.RawGetInteger(-1, id) != LuaType.Nil)
            {
                lua.Remove(-2);
                return;
            }
            lua.Pop(1);
        }
        id = ids[value] = Store(value);
        Marshal.WriteInt32(lua.NewUserData(sizeof(int)), id);
        lua.RawGetInteger(LuaRegistry.Index, meta);
        lua.SetMetaTable(-2);
        lua.PushCopy(-1);
        lua.RawSetInteger(-3, id);
        lua.Remove(-2);
    }

    int Store(object value)
    {
        if (free.TryPop(out int id)) objects[id] = value;
        else
        {
            id = objects.Count;
            objects.Add(value);
        }
        return id;
    }

    int Free(Lua lua)
    {
        int id = Marshal.ReadInt32(lua.ToUserData(1));
        if (objects[id] is { } value && ids.GetValueOrDefault(value, -1) == id) ids.Remove(value);
        objects[id] = null;
        free.Push(id);
        return 0;
    }

    /// <summary>Receives two tables from the boot script: the metatable of all objects, and the table that holds the objects weakly.</summary>
    int Start(Lua lua)
    {
        meta = machine.Keep(lua, 1);
        held = machine.Keep(lua, 2);
        return 0;
    }

    int Give(Lua lua, object? value)
    {
        Push(lua, value);
        return 1;
    }

    static int Tell(Lua lua, Action<string> log)
    {
        log(lua.ToString(1));
        return 0;
    }

    /// <summary>Wraps a function that scripts can call. An exception must not pass through the script machine, which is native code. The script gets
    /// false and the exception's text instead.</summary>
    LuaFunction Guarded(Func<Lua, int> function) => state =>
    {
        var lua = machine.At(state);
        try
        {
            return function(lua);
        }
        catch (Exception e)
        {
            e = e.InnerException ?? e;
            lua.SetTop(0);
            lua.PushBoolean(false);
            lua.PushString($"{e.GetType().Name}: {e.Message}");
            return 2;
        }
    };
}
