/*
 * Checks what reaches the player and the windows after an answer from the server, and after a cut
 * connection. Shown texts are caught through Log.Written, and notifications through Ear, a
 * mediator registered at the Gate. The first test hands its frame straight to NetErrorMessage; the
 * second runs the pump of MainLogic over a Wire.
 */
namespace Client.Tests;

public class ResultTests
{
    /// <summary>Each case tells what the player reads after the answer to a request, and which notification the windows get.</summary>
    [Theory]
    [InlineData(eC2GType.C2G_SaleGoods, 0, "msg_sell_goods_success", 4926)]
    [InlineData(eC2GType.C2G_SaleGoods, -99999111, "-99999111", 0)]
    [InlineData(eC2GType.C2G_Login, 0, "", 4926)]
    [InlineData(eC2GType.C2G_AskChat, 1, "", 0)]
    [InlineData(eC2GType.C2G_ReportBug, -99999567, "-99999567", 1307)]
    [InlineData(eC2GType.C2G_ReportBug, -99999662, "", 1307)]
    [InlineData(eC2GType.C2G_AskBuyShopItem, 0, "", 4926, 3101)]
    [InlineData(eC2GType.C2G_AskBuyShopItem, -99999839, "-99999839", 0)]
    [InlineData(eC2GType.C2G_AskCombineGem, -99999111, "", 0)]
    [InlineData(eC2GType.c2s_449, -99999111, "", 0)]
    [InlineData(eC2GType.c2s_449, -99999273, "-99999273", 0)]
    public void Result_is_told(eC2GType request, int code, string text, int notification, int second = 0)
    {
        using var wire = new Wire();
        var texts = new List<string>();
        Log.Written += (_, line, _) => texts.Add(line);
        var ear = new Ear();
        Gate.instance.registerMediator(ear);
        // The content is the request, its result code and a further number. ToObject reads and
        // handles it at once, so no pump has to run.
        new NetErrorMessage().ToObject(new FrameWriter(eG2CType.G2C_ErrorMssage).I32((int)request).I32(code).U32(0).ToFrame());
        Assert.Equal(text == "" ? [] : [text], texts);
        // A 0 in a case means no notification. The order counts too: a successful purchase gives
        // 4926 first and then 3101.
        Assert.Equal(new[] { notification, second }.Where(n => n != 0), ear.Heard);
    }

    /// <summary>A dialog about the lost connection would close together with the loading screen, and nobody would ask the player again. So it must
    /// open only after that.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Connection_cut_while_loading_ends_afterwards(bool reset)
    {
        using var wire = new Wire();
        var texts = new List<string>();
        Log.Written += (_, line, _) => texts.Add(line);
        wire.Connect();
        wire.Main.getMessageCount = 4;
        // This flag holds back messages as during a change of scene. The end of the connection
        // must wait behind it as well, so the client still counts as connected after the first
        // update.
        wire.Main._bUpdateNetworkMessage = false;
        MessageManager.canProcessMessage = true;
        if (reset) wire.Server.Reset();
        else wire.Server.Close();
        wire.Main.update_meassage();
        Assert.True(NetBase.GetInstance().IsConnected);
        wire.Main._bUpdateNetworkMessage = true;
        // Two updates are allowed for the held end to take effect. Only a reset is told to the
        // player as a text; an orderly close ends the connection without it.
        wire.Main.update_meassage();
        wire.Main.update_meassage();
        Assert.False(NetBase.GetInstance().IsConnected);
        Assert.Equal(reset, texts.Contains("client_disconnected"));
    }

    sealed class Ear() : ViewMediator(9999, null)
    {
        /// <summary>
        /// Notification IDs in the order of their arrival.
        /// </summary>
        public readonly List<int> Heard = [];
        /// <summary>
        /// Lists the notifications this mediator asks for; a case with another ID needs it added
        /// here.
        /// </summary>
        public override List<int> listReferNotification() => [4926, 1307, 3101];
        public override void handleNotification(INotification notification) => Heard.Add(notification.notifyId);
    }
}
