namespace Qinglan;

// A purchase takes two steps: the web service creates an order, and the payment service of the platform settles it.
partial class ShopManager
{
    const int Refused = 0, Accepted = 1, LianXiangProducts = 4178;
    /// <summary>The least seconds for which the waiting screen stays open, as it would only flicker otherwise.</summary>
    const float WaitSeconds = 0.6f, FailureSeconds = 2;

    static EPlatformID Platform => MainLogic.sMainLogic!.m_ePlatform;

    public void GetOrderID(RechargeItem buyItem, int payType) => MainLogic.sMainLogic!.Run(GetOrderID_Routine(buyItem, payType));

    public string GetProductID(RechargeItem buyItem) =>
        $"{buyItem.m_nID + (Platform == EPlatformID.ePlatformID_LianXiang ? LianXiangProducts : 0)}";

    public void SendToSDK(string orderID, RechargeItem buyItem, int payType)
    {
        if (Platform == EPlatformID.ePlatformID_QUICK) CommonSDKManager.instance.onPay(buyItem.m_nID, buyItem.m_sName, buyItem.m_nPay, orderID);
        else if (Platform == EPlatformID.ePlatformID_MARVEK) MainLogic.sMainLogic!.Run(Pay(PaymentQuery(orderID, new(buyItem), payType)));
    }

    IEnumerator GetOrderID_Routine(RechargeItem buyItem, int payType)
    {
        var order = new OrderValues(buyItem);
        string sdk = $"{(int)Platform}";
        Log.Info("   请求订单");
        var request = HttpRequest.Get($"{HttpWeb.GetWebAddressPrefix}/gmws/charge.php?sdk={sdk}&svr_id={order.Server}&acc_id={order.Account}"
            + $"&rol_id={order.Role}&goods_id={order.Goods}&pay_money={order.Money}&sign={order.Sign(sdk)}&ticket={order.Ticket}");
        yield return request;
        if (request.Result is null) Log.Error("请求订单失败:the service has not answered");
        if (WebAnswer.Read(request.Result) is not { } answer || !IsAccepted(answer)) yield break;
        Log.Info("   请求订单成功");
        SendToSDK(answer.Text("data"), buyItem, payType);
    }

    static string PaymentQuery(string orderID, OrderValues order, int payType)
    {
        string sdk = $"{Platform}", app = $"{(int)Platform}";
        return $"sdk={sdk}&svr_id={order.Server}&acc_id={order.Account}&app_id={app}&rol_id={order.Role}&goods_id={order.Goods}"
            + $"&pay_money={order.Money}&sign={order.Sign(orderID + sdk + app)}&app_bill={Uri.EscapeDataString(orderID)}&pay_id={payType}"
            + $"&username={Uri.EscapeDataString(SDKManager.Instance.GetUserName())}&ticket={order.Ticket}";
    }

    /// <summary>Sends the payment to the pay page of the web service, as a desktop computer has no application for paying.</summary>
    static IEnumerator Pay(string query)
    {
        var windows = UIManager.Instance;
        windows.openWindowUI(RechargeWaitView.Window, null);
        yield return Wait.Seconds(WaitSeconds);
        var request = HttpRequest.Get($"{HttpWeb.GetWebAddressPrefix}/game/payment?{query}");
        yield return request;
        if (WebAnswer.Read(request.Result) is not { } answer)
        {
            windows.ViewOf<RechargeWaitView>(RechargeWaitView.Window)?.ShowLabel();
            yield return Wait.Seconds(FailureSeconds);
        }
        else if (IsAccepted(answer)) windows.closeWindow(PayView.Window);
        windows.closeWindow(RechargeWaitView.Window);
    }

    /// <summary>Whether the web service has accepted the request. If not, the player is told its reason.</summary>
    static bool IsAccepted(WebAnswer answer)
    {
        if (answer.Number("state") != Refused) return answer.Number("state") == Accepted;
        FloatMessage.GetInstance().PlayNewFloatMessage($"[F90202FF]{answer.Text("message")}[-]", true, UIManager.Instance.getRootTrans(), false);
        return false;
    }

    sealed class OrderValues(RechargeItem product)
    {
        public string Server { get; } = $"{ServerManager.Instance.CurrentVo?.ServerId ?? 0}";
        public string Account { get; } = $"{CharacterPlayer.character_property.getAccountID()}";
        public string Role { get; } = $"{CharacterPlayer.character_property.getRoleID()}";
        public string Goods { get; } = $"{product.m_nID}";
        public string Money { get; } = $"{product.m_nPay:F2}";
        /// <summary>Proves to the web service that the request comes from the player who is logged in.</summary>
        public string Ticket { get; } = Uri.EscapeDataString(MainLogic.sMainLogic!.verifySign);

        public string Sign(string beginning) => Global.GetMd5Hash(beginning + Server + Account + Role + Goods + Money + Constant.SECRETKEY);
    }
}
