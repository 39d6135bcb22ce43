namespace Qinglan;

/// <summary>Tells an object of a script what happens to an object of the game. Scripts add it by their own function
/// <c>LuaComponent.Add</c>, which sets the functions only then: the first enabling is over before.</summary>
sealed class LuaComponent : Component
{
    /// <summary>Gives the script's object.</summary>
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
