using System.Net;

namespace Qinglan;

/// <summary>Addresses of the web services.</summary>
static class HttpWeb
{
    /// <summary>The public host, and the one for the makers' own network.</summary>
    public static string GetWebIP(int i) => ClientSettings.Current.WebHost;

    /// <summary>Passwords travel to these services, so that only a server on this machine may do without encryption.</summary>
    public static string GetWebAddressPrefix => Prefix(MainLogic.sMainLogic?.webIP ?? GetWebIP(0));

    public static string GetAllXieYiWebAddressPrefix => GetWebAddressPrefix + "/xieyi.html";

    public static string Prefix(string host) => (IsHere(host) ? "http://" : "https://") + host;

    static bool IsHere(string host) => Uri.TryCreate("http://" + host, UriKind.Absolute, out var address)
        && (address.IsLoopback || (IPAddress.TryParse(address.Host, out var ip) && IPAddress.IsLoopback(ip)));
}
