/*
 * Checks when the client dials again, when it gives up and when the player sees a dialog. The
 * tests set the state of MainLogic by hand, let the host's clock run, and read the result from
 * Wire.Dialled, the try counter or the dialog's type.
 */
namespace Client.Tests;

public class ReconnectTests
{
    [Fact]
    public void Silent_server_is_dialled_again()
    {
        using var wire = new Wire();
        wire.Connect();
        wire.Main.isInGame = true;
        wire.Main.ChangeToNormalPing();
        // The server never sends anything, so the client has to notice the silence and dial a
        // second time within the limit of 16.
        wire.Host.StepUntil(() => wire.Dialled > 1, limit: 16);
        Assert.Equal(2, wire.Dialled);
    }

    [Fact]
    public void Server_that_is_heard_is_not()
    {
        using var wire = new Wire();
        wire.Connect();
        wire.Main.isInGame = true;
        wire.Main.getMessageCount = 4;
        wire.Main.OnEnableUpdateMessages();
        MessageManager.canProcessMessage = true;
        wire.Main.ChangeToNormalPing();
        // The silence never grows beyond a second. Phase 4 and the started pump are needed for the
        // messages to be handled during these steps.
        for (int second = 0; second < 60; second++)
        {
            wire.Server.Send(new FrameWriter(eG2CType.G2C_GSAnswerReferRes).Zeros(5).ToFrame());
            wire.Host.Step(1);
        }
        Assert.Equal(1, wire.Dialled);
    }

    [Fact]
    public void After_three_tries_the_player_is_told()
    {
        using var wire = new Wire();
        wire.Connect();
        wire.Main.isInGame = true;
        wire.Server.Reset();
        // Refused attempts get no link and do not raise Dialled, so the tries are counted by
        // NetBase alone.
        wire.Refuses = true;
        var net = NetBase.GetInstance();
        for (int i = 1; i <= 3; i++)
        {
            net.ReConnect();
            wire.AwaitConnection();
            Assert.Equal(i, net.tryReconnectCount);
            Assert.True(wire.Main.isInGame);
        }
        // The fourth call makes no further try: it leaves the game, shows the dialog and sets the
        // counter back to 0 for a later loss.
        net.ReConnect();
        Assert.False(wire.Main.isInGame);
        Assert.Equal(eDialogSureType.eDisconnect, DialogManager.Instance.SureType);
        Assert.Equal(0, net.tryReconnectCount);
    }

    [Fact]
    public void Reconnect_window_closes_with_the_first_message_or_with_a_dialog()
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
        // With the 10 seconds before the message this makes 40, more than the window's time limit.
        // So no dialog shows that the message really ended the wait.
        wire.Host.Step(30);
        Assert.Equal(eDialogSureType.eNone, DialogManager.Instance.SureType);

        wire.Main.Reconnecting();
        // After 29 seconds the window still waits, and after 31 the dialog is there. The limit
        // lies between.
        wire.Host.Step(29);
        Assert.True(wire.Main.isReconnecting);
        wire.Host.Step(2);
        Assert.Equal(eDialogSureType.eReconnet, DialogManager.Instance.SureType);
    }
}
