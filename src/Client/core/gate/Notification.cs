namespace Qinglan;

/// <summary>A numbered message from whoever changes something to the windows that show it.</summary>
[NoHook]
sealed class Notification(int notifyId, object? body = null, string? type = null) : INotification
{
    public int notifyId { get; } = notifyId;
    public object? body { get; } = body;
    public string? type { get; } = type;
}
