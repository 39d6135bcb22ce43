namespace Qinglan;

// Requests for other maps, to be written.
partial class MessageManager
{
    /// <param name="bTransport">Not by the map window.</param>
    public void sendMessageReturnCity(bool bTransport) { }
}
