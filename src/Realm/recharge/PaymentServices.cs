using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Realm;

/// <summary>Gives orders for products and settles them. Both services answer "state" 1, or 0 with a "message".</summary>
static class PaymentServices
{
    const int MostOpenOrders = 8;

    /// <summary>The orders of a player that are not paid yet, the oldest first.</summary>
    sealed class Orders : List<(string Id, int Product)>;

    public static void Map(WebApplication web, Server server)
    {
        // The order's id is the answer's "data".
        web.MapGet("/gmws/charge.php", (HttpRequest request) => Serve(server, request.Query, $"{request.Query["sdk"]}", Order));

        web.MapGet("/game/payment", (HttpRequest request) =>
        {
            var query = request.Query;
            string order = $"{query["app_bill"]}";
            return Serve(server, query, order + query["sdk"] + query["app_id"], (player, product) => Settle(player, product, order));
        });
    }

    /// <summary>Checks what both services have in common: the digest, the role and its account, the product and its price. The request must also hold
    /// the "ticket" of the log-in, as the other numbers can be guessed.</summary>
    static object Serve(Server server, IQueryCollection query, string beginning, Func<Player, ProductRow, object> serve)
    {
        string signed = beginning + query["svr_id"] + query["acc_id"] + query["rol_id"] + query["goods_id"] + query["pay_money"];
        if (!Secrets.Same(AccountServices.Digest(signed + server.Options.SigningKey), $"{query["sign"]}")) return Refused("订单签名无效");
        return server.Ask(() =>
        {
            if (!uint.TryParse(query["rol_id"], out uint role) || server.Roles.PlayerOf(role) is not { Session.Account: { } account } player
                || query["acc_id"] != $"{account.Id}" || !Secrets.Same(account.Ticket, $"{query["ticket"]}")) return Refused("角色不在线，请重新登录");
            if (!int.TryParse(query["goods_id"], out int id) || server.Row<ProductRow>(id) is not { } product
                || query["pay_money"] != $"{product.Yuan}.00") return Refused("商品或价格有误，请更新客户端");
            return Products.Refusal(player, product) is { } reason ? Refused(reason) : serve(player, product);
        });
    }

    static object Order(Player player, ProductRow product)
    {
        var orders = player.Transient<Orders>();
        if (orders.Count == MostOpenOrders) orders.RemoveAt(0);
        orders.Add((Secrets.New(), product.Id));
        return new { state = 1, data = orders[^1].Id };
    }

    static object Settle(Player player, ProductRow product, string order)
    {
        if (!player.Transient<Orders>().Remove((order, product.Id))) return Refused("订单不存在或已经支付");
        Products.Deliver(player, product);
        return new { state = 1 };
    }

    static object Refused(string message) => new { state = 0, message };
}
