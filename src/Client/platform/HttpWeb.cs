using System.Net;

namespace Qinglan;

/// <summary>Addresses of the web services.</summary>
static class HttpWeb
{
    /// <summary>The host of the web services. The parameter has no effect.</summary>
    public static string GetWebIP(int i) => ClientSettings.Current.WebHost;

    /// <summary>The beginning of all addresses of the web services, except the one that keeps the accounts. As passwords are sent there, the
    /// connection is encrypted, except to a server on this machine.</summary>
    public static string GetWebAddressPrefix => Prefix(MainLogic.sMainLogic?.webIP ?? GetWebIP(0));

    public static string GetAllXieYiWebAddressPrefix => GetWebAddressPrefix + "/xieyi.html";

    public static string Prefix(string host) => (IsHere(host) ? "http://" : "https://") + host;

    static bool IsHere(string host) => Uri.TryCreate("http://" + host, UriKind.Absolute, out var address)
        && (address.IsLoopback || (IPAddress.TryParse(address.Host, out var ip) && IPAddress.IsLoopback(ip)));
}
