namespace Client.Tests;

public class ReconnectTests
{
    [Fact]
    public void SilentServerIsDialledAgain()
    {
        using var wire = new Wire();
        wire.Connect();
        wire.Main.isInGame = true;
        wire.Main.ChangeToNormalPing();
        wire.Host.StepUntil(() => wire.Dialled > 1, limit: 16);
        Assert.Equal(2, wire.Dialled);
    }

    [Fact]
    public void ServerThatIsHeardIsNot()
    {
        using var wire = new Wire();
        wire.Connect();
        wire.Main.isInGame = true;
        wire.Main.getMessageCount = 4;
        wire.Main.OnEnableUpdateMessages();
        MessageManager.canProcessMessage = true;
        wire.Main.ChangeToNormalPing();
        for (int second = 0; second < 60; second++)
        {
            wire.Server.Send(new FrameWriter(eG2CType.G2C_GSAnswerReferRes).Zeros(5).ToFrame());
            wire.Host.Step(1);
        }
        Assert.Equal(1, wire.Dialled);
    }

    [Fact]
    public void AfterThreeTriesThePlayerIsTold()
    {
        using var wire = new Wire();
        wire.Connect();
        wire.Main.isInGame = true;
        wire.Server.Reset();
        wire.Refuses = true;
        var net = NetBase.GetInstance();
        for (int i = 1; i <= 3; i++)
        {
            net.ReConnect();
            Assert.Equal(i, net.tryReconnectCount);
            Assert.True(wire.Main.isInGame);
        }
        net.ReConnect();
        Assert.False(wire.Main.isInGame);
        Assert.Equal(eDialogSureType.eDisconnect, DialogManager.Instance.SureType);
        Assert.Equal(0, net.tryReconnectCount);
    }

    [Fact]
    public void ReconnectWindowClosesWithTheFirstMessageOrWithADialog()
    {
        using var wire = new Wire();
        wire.Connect();
        wire.Main.isInGame = true;
        wire.Main.getMessageCount = 4;
        wire.Main.OnEnableUpdateMessages();
        wire.Main.Reconnecting();
        wire.Host.Step(10);
        wire.Server.Send(new FrameWriter(40).ToFrame());
        wire.Host.Step();
        wire.Host.Step();
        Assert.False(wire.Main.isReconnecting);
        wire.Host.Step(30);
        Assert.Equal(eDialogSureType.eNone, DialogManager.Instance.SureType);

        wire.Main.Reconnecting();
        wire.Host.Step(29);
        Assert.True(wire.Main.isReconnecting);
        wire.Host.Step(2);
        Assert.Equal(eDialogSureType.eReconnet, DialogManager.Instance.SureType);
    }
}
