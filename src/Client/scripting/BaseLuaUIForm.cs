namespace Qinglan;

/// <summary>A window, or a part of one, that a script controls. The script's functions stand in the global table that has the same name as the
/// window.</summary>
sealed class BaseLuaUIForm : Component
{
    LuaCallback? luaStart, luaUpdate, luaDestroy;

    public override void Wake()
    {
        string name = Node.Name.Split("(Clone)", StringSplitOptions.RemoveEmptyEntries) is [var first, ..] ? first : "";
        var found = LuaHelper.GetInstance().CallLuaFunction(nameof(BaseLuaUIForm), "Find", name);
        if (found is not [var awake, var start, var update, var destroy]) return;
        (luaStart, luaUpdate, luaDestroy) = (start as LuaCallback, update as LuaCallback, destroy as LuaCallback);
        (awake as LuaCallback)?.Call(Node);
    }

    public override void Start() => luaStart?.Call(Node);
    public override void Update() => luaUpdate?.Call(Node);

    public override void OnDestroy()
    {
        luaDestroy?.Call(Node);
        luaStart = luaUpdate = luaDestroy = null;
    }
}
