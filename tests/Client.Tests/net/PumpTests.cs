namespace Client.Tests;

public class PumpTests
{
    /// <summary>Each case is one frame of the game. It names the IDs of the messages that wait before the frame and after it.</summary>
    [Theory]
    // Until the role is known, one message is handled in each frame. The messages 1 and 2 lead to the next phase.
    [InlineData(0, "2 1 14 5", "1 14 5", 1)]
    [InlineData(1, "1 14 5", "14 5", 2)]
    [InlineData(1, "40 1", "1", 1)]
    // After that only the message that names the map is handled, wherever it stands in the queue. While the map loads, none is handled.
    [InlineData(2, "5 14 7", "5 7", 3)]
    [InlineData(2, "5 7", "5 7", 2)]
    [InlineData(3, "14 5 7", "14 5 7", 3)]
    // In the world all messages are handled, up to a change of scene, or up to the second message that makes characters appear.
    [InlineData(4, "16 8 27 9", "27 9", 4)]
    [InlineData(4, "27 9", "", 4)]
    [InlineData(5, "3 14 4", "4", 5)]
    [InlineData(4, "27 14 16", "16", 4)]
    // Pings are handled in every phase, as a server drops a client that does not answer them.
    [InlineData(3, "5 92 7", "5 7", 3)]
    [InlineData(4, "92 16 92 40", "16 40", 4, "Loading")]
    [InlineData(0, "1 2", "1 2", 0, "Loading")]
    public void Frame_takes_what_the_phase_lets_through(int phase, string before, string after, int next, string scene = "")
    {
        using var wire = new Wire();
        wire.Connect();
        if (scene != "") Scenes.Load(scene);
        wire.Host.Step();
        var main = wire.Main;
        main.getMessageCount = phase;
        Push(before);
        main.update_meassage();
        Assert.Equal(after, string.Join(' ', MessageManager.Instance.Waiting()));
        Assert.Equal(next, main.getMessageCount);
    }

    [Fact]
    public void Scene_change_holds_all_but_pings()
    {
        using var wire = new Wire();
        wire.Connect();
        var main = wire.Main;
        main.getMessageCount = 4;
        main._bUpdateNetworkMessage = false;
        Push("5 92 7");
        main.update_meassage();
        Assert.Equal([5, 7], MessageManager.Instance.Waiting());
    }

    [Fact]
    public void However_often_it_is_started_there_is_one_pump()
    {
        using var wire = new Wire();
        wire.Connect();
        var main = wire.Main;
        for (int i = 0; i < 3; i++) main.OnEnableUpdateMessages();
        main.resumeMessage();
        Push("40 41 42 43");
        wire.Host.Step();
        wire.Host.Step();
        Assert.InRange(MessageManager.Instance.Waiting().Length, 2, 3);
    }

    [Fact]
    public void Message_that_fails_takes_no_other_with_it()
    {
        using var wire = new Wire();
        wire.Connect();
        var faults = new List<string>();
        Log.Written += (kind, text, _) => { if (kind == LogKind.Exception) faults.Add(text); };
        var main = wire.Main;
        main.getMessageCount = 4;
        MessageManager.canProcessMessage = true;
        Push("206");   // without the five bytes of its content
        MessageManager.Instance.pushMeassage(new FrameWriter(eG2CType.G2C_GSAnswerReferRes).U32(1).U8(1).ToFrame());
        LuaHelper.GetInstance().DoString("seen = 0 ReceiveTable = { ReceiveMsgFromService = function() seen = seen + 1 end }");
        main.update_meassage();
        Assert.Contains("GSAnswerReferRes ends after 12 bytes", Assert.Single(faults));
        Assert.Equal([1L], LuaHelper.GetInstance().DoString("return seen"));
    }

    static void Push(string ids)
    {
        foreach (string id in ids.Split(' ')) MessageManager.Instance.pushMeassage(new FrameWriter(ushort.Parse(id)).ToFrame());
    }
}
