namespace Qinglan;

/// <summary>Gives the game access to its scripts: loads them from the content and calls the functions that they define. A fault in a script is logged
/// with its place, and the game goes on.</summary>
[NoHook]
sealed class LuaHelper
{
    readonly Dictionary<string, byte[]?> _DicLuaFileArray = [];
    readonly LuaMachine _luaEnv;

    public LuaHelper()
    {
        _luaEnv = new(FindScript);
        One.AtEnd(() =>
        {
            Hook.Clear();
            _luaEnv.Dispose();
        });
    }

    public static LuaHelper GetInstance() => One<LuaHelper>.Instance;

    public LuaMachine GetLuaEnv() => _luaEnv;

    public object?[] DoString(string chunk, string chunkName = "chunk") => Guarded(() => _luaEnv.Run(chunk, chunkName));

    public object?[] CallLuaFunction(string luaScriptName, string luaMethodName, params object?[] args) =>
        Guarded(() => _luaEnv.Call(luaScriptName, luaMethodName, args));

    /// <summary>Runs a script again, even if it has already run.</summary>
    public void Reload(string script) => DoString($"package.loaded['{script}'] = nil require '{script}'");

    /// <summary>Offers a server message to the scripts, after the game's own handling.</summary>
    public void LuaEnvDo(int type, byte[] bytesData)
    {
        try
        {
            _luaEnv.Receive(type, bytesData);
        }
        catch (ScriptException e)
        {
            Log.Error(e.Message);
        }
    }

    /// <summary>Asks the scripts whether the player may follow a task; false if he has to stop.</summary>
    public bool DoTaskJumpWordPrompt(uint taskID, object? taskInfo) =>
        CallLuaFunction("DoTaskJumpWordPromptLuaClass", "DoTaskJumpWordPrompt", taskID, taskInfo) is not [false, ..];

    /// <summary>Tells the scripts that an item was used.</summary>
    public void ShowOpenInfoToLua(int itemId, int itemType) => CallLuaFunction("ShowOpenInfoByLua", "ShowOpenInfoToLua", itemId, itemType);

    /// <summary>Lets a script control the object. The script must have the same name as the object.</summary>
    public void AddBaseLuaUIForm(Node obj)
    {
        if (obj.GetOrNull<BaseLuaUIForm>() is not null) Log.Info($"{obj.Name} is run by a script already");
        obj.Add<BaseLuaUIForm>();
    }

    static object?[] Guarded(Func<object?[]> call)
    {
        try
        {
            return call();
        }
        catch (ScriptException e)
        {
            Log.Error(e.Message);
            return [];
        }
    }

    /// <summary>Finds a script by its file name alone, as all scripts lie in one archive. Only the archive that came with the program counts, so that
    /// no downloaded script is run.</summary>
    byte[]? FindScript(string name)
    {
        if (_DicLuaFileArray.TryGetValue(name, out var bytes)) return bytes;
        return _DicLuaFileArray[name] = Pack.Shipped.Load<Text>("LuaScripts/" + Path.GetFileName(name))?.Bytes.ToArray();
    }
}
