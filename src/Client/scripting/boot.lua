-- Runs before all scripts. Receives the functions by which scripts reach the game, and returns those that the game calls.
-- The game's functions never raise errors themselves: they return false and a text, and this script raises the error.
local bridge = ...

local loadText = load
local rawget, rawset, error, pcall = rawget, rawset, error, pcall

-- Finds the script and the line that called the function `level` steps up the stack.
local function place(level)
    local _, text = pcall(error, "", level + 2)
    return text
end

-- Scripts may use the game, but not the operating system, so the libraries for it are removed.
for _, name in ipairs { "os", "io", "debug" } do
    _G[name], package.loaded[name] = nil, nil
end
dofile, loadfile, collectgarbage, package.loadlib = nil, nil, nil, nil
package.path, package.cpath = "", ""
package.searchers = {
    package.searchers[1],
    function(name)
        local source = bridge.find(name)
        if not source then return "no script " .. name end
        local chunk, fault = loadText(source, "@" .. name, "t")
        return chunk or error(fault, 0), name
    end,
}

-- Loads source text only, as a compiled chunk could crash the script machine.
function load(chunk, name, _, ...)
    return loadText(chunk, name, "t", ...)
end

function print(...)
    local words = table.pack(...)
    for i = 1, words.n do words[i] = tostring(words[i]) end
    bridge.log(place(2) .. table.concat(words, " "))
end

setmetatable(_G, {
    __index = function(_, name) bridge.missing(place(2) .. "nothing is called " .. tostring(name)) end,
})

-- Scripts call a method of the game as item:Use(3), or without an object as game.Global.inCityMap().
local function results(ok, ...)
    if not ok then error((...), 2) end
    return ...
end

local methods = {}
local function method(id)
    local found = methods[id]
    if not found then
        found = function(...) return results(bridge.call(id, ...)) end
        methods[id] = found
    end
    return found
end

bridge.start({
    __index = function(object, name)
        local ok, value, id = bridge.get(object, name)
        if not ok then error(value, 2) end
        return id and method(id) or value
    end,
    __newindex = function(object, name, value)
        local ok, fault = bridge.set(object, name, value)
        if not ok then error(fault, 2) end
    end,
    __call = function(object, ...)
        local ok, value = bridge.make(object, ...)
        if not ok then error(value, 2) end
        return value
    end,
    __len = function(object) return bridge.count(object) end,
    __tostring = function(object) return bridge.name(object) end,
    __gc = bridge.free,
    __metatable = "the game's",
}, setmetatable({}, { __mode = "v" }))

-- Finds the game's classes by their names, such as game.BagManager. Calling a class creates an object.
_G.game = setmetatable({}, {
    __index = function(classes, name)
        local class = bridge.class(name)
        if class == nil then error("the game has no class " .. tostring(name), 2) end
        rawset(classes, name, class)
        return class
    end,
})

-- Copies a list, array or dictionary of the game into a table: for _, item in ipairs(items(list)).
function items(collection)
    local ok, found = bridge.items(collection)
    if not ok then error(found, 2) end
    return found
end

-- Replaces a method of the game by a function: hook(game.BagManager, "Reset", function(self) end). Without a function, the game's
-- own method is restored. The function may call the method that it replaces.
function hook(class, name, replacement)
    local ok, fault = bridge.hook(class, name, replacement)
    if not ok then error(fault, 2) end
end

-- Finds the functions of a window that a script controls. They stand in the global table that has the window's name.
BaseLuaUIForm = {}
function BaseLuaUIForm:Find(name)
    local form = rawget(_G, name)
    if type(form) ~= "table" then return end
    return form.Awake, form.Start, form.Update, form.OnDestroy
end

-- Binds an object of a script's class to an object of the game. The script's object lives as long, and is told of the other's events.
LuaComponent = {}
function LuaComponent.Add(object, class)
    if not class.ctor then error("Lua function.ctor not find", 2) end
    local made = table.pack(class.ctor(class))
    if made.n ~= 1 then return nil end
    local instance = made[1]
    local component = object:Add(game.LuaComponent)
    component.luaTable = function() return instance end
    component.luaStart = instance.Start and function() instance.Start(instance, object) end
    for _, step in ipairs { "Update", "FixedUpdate", "LateUpdate", "OnEnable", "OnDisable", "OnDestroy" } do
        component["lua" .. step] = instance[step]
    end
    if instance.Awake then instance.Awake(instance, object) end
    return instance
end

function LuaComponent.Get(object, instance)
    for _, component in ipairs(items(object:All(game.LuaComponent, true))) do
        if component.Node == object and component.luaTable() == instance then return instance end
    end
end

function LuaComponent.SetParent(object, parent)
    object.Parent = parent
end

local function receive(id, frame)
    local receiver = rawget(_G, "ReceiveTable")
    if receiver then receiver:ReceiveMsgFromService(id, frame) else bridge.missing("no script defines ReceiveTable") end
end

local function callMethod(name, method, ...)
    local receiver = rawget(_G, name)
    if receiver == nil then error("no script defines " .. name, 0) end
    return receiver[method](receiver, ...)
end

return receive, callMethod
