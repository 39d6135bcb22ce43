namespace Qinglan;

/// <summary>
/// The scripts' side of the game: loads them from the content and makes the few calls into what they define. A fault
/// in a script is logged with its place, and the game goes on.
/// </summary>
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

    /// <summary>Runs a script again that may have run before.</summary>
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

    /// <summary>False if the scripts want the player to stop following a task.</summary>
    public bool DoTaskJumpWordPrompt(uint taskID, object? taskInfo) =>
        CallLuaFunction("DoTaskJumpWordPromptLuaClass", "DoTaskJumpWordPrompt", taskID, taskInfo) is not [false, ..];

    /// <summary>Tells the scripts that an item was used.</summary>
    public void ShowOpenInfoToLua(int itemId, int itemType) => CallLuaFunction("ShowOpenInfoByLua", "ShowOpenInfoToLua", itemId, itemType);

    /// <summary>From now on the script with the object's name runs it.</summary>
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

    /// <summary>Scripts lie in one archive, so their file name alone counts. Nothing that was downloaded is run.</summary>
    byte[]? FindScript(string name)
    {
        if (_DicLuaFileArray.TryGetValue(name, out var bytes)) return bytes;
        return _DicLuaFileArray[name] = Pack.Shipped.Load<Text>("LuaScripts/" + Path.GetFileName(name))?.Bytes.ToArray();
    }
}
