/*
 * Runs Lua chunks in the game's script machine and compares what comes back, or what is logged,
 * with the expected value. Most tests make a Scripts object, which starts a client stage without a
 * window, and send their text through Run. A chunk that yields no result gives the last log line
 * instead, so the fault tests read their error text the same way as a value. Other tests go in
 * from the C# side, through node events, GameMessage or LuaHelper, and look at what the scripts
 * did. The log lines gathered in Lines serve as the second result of a test.
 */
namespace Client.Tests;

public class ScriptTests
{
    /// <summary>
    /// The trailing space matters, because rows put the rest of their chunk directly behind this
    /// text.
    /// </summary>
    const string Row = "local row = game.FastOpenVo() ";

    /// <summary>
    /// Integers come back from Lua as long, hence the L on the expected numbers. Fields keep their
    /// C# width: 300 in _byVersion wraps to 300 - 256 = 44, and -1 in _mack becomes 4294967295. A
    /// frame has a header of 12 bytes, so one byte plus a text of 5 gives 18. ToObject reads
    /// _assistantCmd from the bytes 255 and 1, low byte first: 255 + 256 = 511. Lists keep their
    /// zero-based index, so all[#all] = row appends, and doing it twice leaves 2 items. With 5
    /// columns, cell 13 lies at 13 % 5 = 3 and 13 / 5 = 2.
    /// </summary>
    [Theory]
    [InlineData("return 1 + 1", 2L)]
    [InlineData("local head = game.NetHead() head._byVersion = 300 return head._byVersion", 44L)]
    [InlineData("local head = game.NetHead() head._mack = -1 return head._mack", 4294967295L)]
    [InlineData("return game.eC2GType.C2G_GCAction", 128L)]
    [InlineData("return #game.FrameWriter(game.eC2GType.C2G_GCAction):U8(7):Text('岚', 5):ToFrame()", 18L)]
    [InlineData("local head = game.NetHead() head:ToObject('\\0\\0\\3\\0\\0\\0\\255\\1\\0\\0\\0\\0') return head._assistantCmd", 511L)]
    [InlineData(Row + "local all = game.FastOpenManager.Instance.FastOpenHash all[3] = row return all[3] == row and all[4] == nil", true)]
    [InlineData(Row + "local all = game.FastOpenManager.Instance.FastOpenList all[#all] = row all[#all] = row return #items(all)", 2L)]
    [InlineData("local node = game.Node('a') game.Node('b', node):GetOrAdd(game.Label) return node:Get(game.Label, 'b').Node.Name", "b")]
    [InlineData("return tostring(game.Node('a'))", "Node")]
    // Scripts can call a method on its class or on an object of the class. Arguments that the method does not take are ignored.
    [InlineData("local hub = game.EDispatcher.GetInstance() return hub:GetInstance() == hub", true)]
    [InlineData("local on, times = game.LeftView.CalculateClickTimesFunction(true, 4, 'more') return tostring(on) .. times", "true5")]
    [InlineData("local grid = game.AStarAlgorithm.GetInstance() grid.m_nColumnNum = 5 return table.concat({ grid:ConvertOneCoord2XZCoord(13) }, ' ')", "3 2")]
    [InlineData("return game.AStarAlgorithm.GetInstance():GamePointToServerPoint(game.Vector3(0, 0, 0), game.Global.MoveGrid()).nIndexZ", 0L)]
    [InlineData("local order = game.MonsterRewardVo() order.NumList = { 7, 9 } return order:Item(game.MonsterRewardNumType.Item, nil)", 7L)]
    [InlineData("return game.ToolFunc.GetDateTime(0):AddDays(1).Day", 2L)]
    [InlineData("local f = game.Global.stringBuilder return f('a') .. f('b{0}', 7) .. f('{1}{0}', 'c', 2) .. f('{0}{1}', { 3, 'd' })", "ab72c3d")]
    [InlineData("return game.GloryEndView.PlaceOf({ 1, 3, 2 }, 2)", 1L)]
    [InlineData("return game.FunctionName.Star", 900406L)]
    [InlineData("return game.Cells.Numbered('box7')[2]", 7L)]
    // A script can remove from an event the function that it has added.
    [InlineData("""
        local heard, hub = 0, game.EDispatcher.GetInstance()
        local function hear(level) heard = heard + level end
        hub:add_SelectFightLevel(hear)
        hub:OnSelectFightLevel(2)
        hub:remove_SelectFightLevel(hear)
        hub:OnSelectFightLevel(2)
        return heard
        """, 2L)]
    [InlineData("return type(os) .. type(package.loaded.io) .. type(load(string.dump(function() end)))", "nilnilnil")]
    public void Scripts_work_with_the_game(string chunk, object result)
    {
        using var scripts = new Scripts();
        // Both sides are boxed objects, so the type must match as well as the number: 2L equals a
        // Lua integer, while a plain 2 would fail.
        Assert.Equal(result, scripts.Run(chunk));
    }

    [Theory]
    [InlineData("\nlocal x = nil\nx.y = 1", "chunk:3: attempt to index a nil value")]
    [InlineData("\ngame.NetHead().nothing = 1", "chunk:2: MissingMemberException: NetHead has no nothing")]
    [InlineData("\ngame.NetHead().ToObject()", "chunk:2: ArgumentException: call ToObject with a colon")]
    [InlineData("\ngame.NetHead():ToObject(true)", "chunk:2: ArgumentException: ToObject takes no such arguments")]
    [InlineData("\ngame.FrameWriter(1):Text('a', -1)", "chunk:2: ArgumentOutOfRangeException")]
    [InlineData("\nwhile true do end", "stopped")]
    [InlineData("\nwhile true do pcall(function() while true do end end) end", "stopped")]
    [InlineData("\nlocal function f() return f() + 1 end f()", "chunk:2: stack overflow")]
    [InlineData("x = = 1", "chunk:1: unexpected symbol")]
    [InlineData("error({})", "table")]
    [InlineData("require 'nowhere'", "no script nowhere")]
    // Scripts can't reach what belongs to the operating system and not to the game.
    [InlineData("game.Node('a'):GetType()", "Node has no GetType")]
    [InlineData("return game.Process", "the game has no class Process")]
    [InlineData("game.Pack.Open('/etc/passwd')", "Pack has no Open")]
    [InlineData("return game.MessageTable.Find(62).Constructor", "nothing for scripts")]
    [InlineData("getmetatable(game.Node('a')).__gc(game.Node('b'))", "attempt to")]
    public void Fault_is_logged_with_its_place(string chunk, string text)
    {
        using var scripts = new Scripts();
        // This must follow the constructor of Scripts, which sets Patience to 30 seconds. The
        // short limit is kept to the rows that loop forever, so slow machines don't stop the
        // others.
        if (text == "stopped") LuaMachine.Patience = TimeSpan.FromSeconds(0.2);
        // A faulty chunk has no result, so Run gives the last line of the log, and that is the
        // text searched here.
        Assert.Contains(text, (string?)scripts.Run(chunk));
        // The same machine must still run scripts after the fault.
        Assert.Equal(2L, scripts.Run("return 2"));
    }

    [Fact]
    public void Missing_name_is_told_once_with_its_place()
    {
        // The script is stored as Typo but required with a folder in front. The message carries
        // the path that was required, and the loop reads the unknown name three times to show that
        // it is reported once.
        using var scripts = new Scripts(("Typo", "local a = 1\nfor i = 1, 3 do local b = Tpyo end"));
        scripts.Run("require 'Some/Folder/Typo'");
        Assert.Equal(["Some/Folder/Typo:2: nothing is called Tpyo"], scripts.Lines);
    }

    [Fact]
    public void Script_functions_serve_as_handlers()
    {
        using var scripts = new Scripts();
        // The semicolon before (nil)() is needed: without it Lua would read who.Name(nil)() as a
        // call of the name. Since clicked is set before the fault, the test can tell that the
        // handler ran up to that point.
        scripts.Run("""
            node = game.Node('button')
            node.Events.Click = function(who) clicked = who.Name; (nil)() end
            """);
        var node = (Node)scripts.Run("return node")!;
        // From here only the node's event holds the C# side of the handler. Collecting now shows
        // that the Lua function stays callable as long as the event refers to it.
        GC.Collect();
        GC.WaitForPendingFinalizers();
        // The handler's error must end up in the log and not be thrown at the C# caller, or this
        // line would fail the test.
        node.Events.Click!(node);
        Assert.Contains("attempt to call a nil value", scripts.Lines.Last());
        Assert.Equal("button", scripts.Run("return clicked"));
    }

    [Fact]
    public void Objects_of_the_game_are_freed_with_the_scripts_that_hold_them()
    {
        using var scripts = new Scripts();
        // Comparing h with itself counts only if both reads of the variable give equal objects, so
        // the result is 100000 only when that holds each time.
        Assert.Equal(100_000L, scripts.Run("local n = 0 for i = 1, 100000 do local h = game.NetHead() if h == h then n = n + 1 end end return n"));
        // These tables are garbage that drives Lua's collector, which then also meets the heads
        // dropped by the loop before. The next line shows that a new head still works after that.
        scripts.Run("for i = 1, 200000 do local s = {} end");
        Assert.Equal(100L, scripts.Run("local h = game.NetHead() return h._assistantCmd"));
    }

    [Fact]
    public void Frames_reach_the_scripts_table()
    {
        using var scripts = new Scripts();
        // The number 77 is the first value behind the 12 bytes of header. Lua counts from 1, so
        // the script unpacks it at position 13, and 387 + 77 = 464.
        var frame = new FrameWriter(eG2CType.G2C_GSNotifyShowDebug).I32(77).ToFrame();
        var game = new GameMessage();
        game.OnMessage(387, frame);
        // A frame that arrives before ReceiveTable exists is reported and dropped without an
        // exception, and the next one finds the table.
        Assert.Equal(["no script defines ReceiveTable"], scripts.Lines);
        scripts.Run("ReceiveTable = { ReceiveMsgFromService = function(self, id, frame) got = id + string.unpack('<i4', frame, 13) end }");
        game.OnMessage(387, frame);
        Assert.Equal(464L, scripts.Run("return got"));
    }

    [Fact]
    public void Scripts_of_the_game_run()
    {
        var all = Scripts.OfTheGame();
        using var scripts = new Scripts(all);
        var lua = LuaHelper.GetInstance();
        lua.DoString("require 'MainLogic/ConfigDataManager'");
        // Reload takes bare names, as OfTheGame strips folder and extension. Two scripts with the
        // same file name in different folders would therefore collide.
        foreach (var (name, _) in all) lua.Reload(name);
        // Twelve zero bytes make a frame of header length with nothing behind it.
        lua.LuaEnvDo(16, new byte[12]);
        Assert.Equal(true, lua.CallLuaFunction("DoTaskJumpWordPromptLuaClass", "DoTaskJumpWordPrompt", 5u, null).Single());
        Assert.Empty(lua.CallLuaFunction("ShowOpenInfoByLua", "ShowOpenInfoToLua", 1, 2));
        // Unknown names and faults are written to the log, so an empty list vouches for all the
        // scripts loaded above.
        Assert.Empty(scripts.Lines);
    }

    [Fact]
    public void The_examples_do_what_they_say()
    {
        using var scripts = new Scripts(Scripts.OfTheGame());
        // The hook has to be in place before the frame below is heard, since it records in sent
        // what the examples hand to sendAction: 700 + 7 = 707.
        scripts.Run("require 'MainLogic/ConfigDataManager' hook(game.LuaAction, 'sendAction', function(action, first) sent = action + first end)");
        // The piece before the first fence is prose and is skipped. Each other piece is cut at its
        // closing fence, and a missing one makes IndexOf give -1, which throws. The examples share
        // one machine, so the globals of one remain for the next and for the asserts.
        foreach (string example in File.ReadAllText(Path.Combine(Scripts.Folder(), "README.md")).Split("```lua").Skip(1))
            scripts.Run(example[..example.IndexOf("```", StringComparison.Ordinal)]);
        byte[] frame = ScriptMessageTests.Message(5, 700, 7, text: "你好").ToFrame();
        new GameMessage().OnMessage(Frame.Id(frame), frame);
        // The asserts on Stopwatch and kite count on exactly these two steps.
        scripts.Step();
        scripts.Step();
        Assert.Equal("<hello> 你好 707", scripts.Run("return marked .. ' ' .. greeting .. ' ' .. sent"));
        Assert.Equal("hello", LanguageManager.GetText("hello"));
        Assert.Equal("2", Scenes.Search("Stopwatch")!.Get<Label>("face").Text);
        Assert.Equal(2, Scenes.Search("kite")!.LocalPosition.Y);
    }
}
