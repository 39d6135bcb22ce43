namespace Qinglan;

/// <summary>
/// Tells an object of a script what happens to an object of the game. Scripts add this component by their own function <c>LuaComponent.Add</c>. That
/// sets the functions below only after the component was enabled, so the first call of luaOnEnable is missing.
/// </summary>
sealed class LuaComponent : Component
{
    /// <summary>Returns the script's object.</summary>
    public LuaCallback? luaTable;
    public LuaCallback? luaStart, luaUpdate, luaFixedUpdate, luaLateUpdate, luaOnEnable, luaOnDisable, luaOnDestroy;

    public override void Start() => luaStart?.Call();
    public override void Update() => luaUpdate?.Call();
    public override void FixedUpdate() => luaFixedUpdate?.Call();
    public override void LateUpdate() => luaLateUpdate?.Call();
    public override void OnEnable() => luaOnEnable?.Call();
    public override void OnDisable() => luaOnDisable?.Call();
    public override void OnDestroy() => luaOnDestroy?.Call();
}
