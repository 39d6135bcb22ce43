/*
 * Checks how Lua tables follow the life of game nodes, both for windows matched to a table by name
 * and for objects that LuaComponent.Add attaches to a node. The scripts append a word to the
 * global told whenever one of their functions is called. The C# side then steps the host, switches
 * nodes on and off or destroys them, and compares the whole text, so a missing, doubled or
 * misplaced call fails the test.
 */
namespace Client.Tests;

/// <summary>Tests objects of the game that scripts control.</summary>
public class ScriptedObjectTests
{
    [Fact]
    public void A_window_is_run_by_the_functions_of_its_name()
    {
        using var stage = new ClientStage();
        var lua = LuaHelper.GetInstance();
        // Each function adds its word and the length of the node's name. BagPanel(Clone) has 15
        // characters and Ticker 6, so the text shows that the table is found without the suffix
        // while the window keeps its full name.
        lua.DoString("""
            told = ""
            local function tell(word) return function(window) told = told .. word .. #window.Name .. " " end end
            BagPanel = { Awake = tell "awake", Start = tell "start", OnDestroy = tell "end" }
            Ticker = { Update = tell "tick" }
            """);
        // No table is called Nobody, and such a window must pass without a call or an error.
        Node bag = new("BagPanel(Clone)"), ticker = new("Ticker"), nobody = new("Nobody");
        foreach (var window in new[] { bag, ticker, nobody }) lua.AddBaseLuaUIForm(window);
        stage.Host.Step();
        // Ticker goes before the second step, so tick6 appears once. Its table has no OnDestroy,
        // and nothing is told for its end.
        ticker.Destroy();
        bag.Destroy();
        stage.Host.Step();

        Assert.Equal("awake15 start15 tick6 end15 ", lua.DoString("return told")[0]);
    }

    [Fact]
    public void An_object_of_a_script_hears_of_the_life_of_its_node()
    {
        using var stage = new ClientStage();
        var lua = LuaHelper.GetInstance();
        // The constructor gets the class and returns a fresh table, which becomes self in the
        // later calls. Awake and Start also get the node, so they write mao from the table and 1
        // from the node's name.
        lua.DoString("""
            told = ""
            Pet = {}
            function Pet.ctor(class)
                local pet = { name = "mao" }
                for _, step in ipairs { "Update", "LateUpdate", "OnEnable", "OnDisable", "OnDestroy" } do
                    pet[step] = function() told = told .. step .. " " end
                end
                pet.Awake = function(self, node) told = told .. "Awake " .. self.name .. node.Name .. " " end
                pet.Start = function(self, node) told = told .. "Start " .. self.name .. node.Name .. " " end
                return pet
            end
            node = game.Node("1")
            pet = LuaComponent.Add(node, Pet)
            """);
        var node = (Node)lua.DoString("return node")[0]!;
        stage.Host.Step();
        // Switching off and on tells OnDisable and OnEnable, and destroying an active node tells
        // OnDisable again before OnDestroy. The first enabling is not told: the expected text has
        // no OnEnable after Awake.
        node.Active = false;
        node.Active = true;
        node.Destroy();
        stage.Host.Step();

        Assert.Equal("Awake mao1 Start mao1 Update LateUpdate OnDisable OnEnable OnDisable OnDestroy ", lua.DoString("return told")[0]);
    }

    /// <summary>
    /// The global node already carries one object when the chunk runs. A constructor that returns
    /// two tables is refused with nil, and the count of 1 shows that the refused object left no
    /// component behind. Get compares by identity, so another empty table finds nothing. In the
    /// last row select(2, ...) drops the status of pcall and keeps the text.
    /// </summary>
    [Theory]
    [InlineData("return LuaComponent.Get(node, pet) == pet and LuaComponent.Get(node, {}) == nil", true)]
    [InlineData("return LuaComponent.Add(node, { ctor = function() return {}, {} end }) == nil and #items(node:All(game.LuaComponent, true)) == 1", true)]
    [InlineData("LuaComponent.SetParent(node, game.Node('room')) return node.Parent.Name", "room")]
    [InlineData("return select(2, pcall(LuaComponent.Add, node, {}))", "Lua function.ctor not find")]
    public void Scripts_find_and_move_their_objects(string chunk, object result)
    {
        using var stage = new ClientStage();
        var lua = LuaHelper.GetInstance();
        lua.DoString("node = game.Node('a') pet = LuaComponent.Add(node, { ctor = function() return {} end })");
        Assert.Equal(result, lua.DoString(chunk)[0]);
    }
}
