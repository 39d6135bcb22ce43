namespace Qinglan;

/// <summary>A numbered message which tells windows that something they show has changed.</summary>
[NoHook]
sealed class Notification(int notifyId, object? body = null, string? type = null) : INotification
{
    public int notifyId { get; } = notifyId;
    public object? body { get; } = body;
    public string? type { get; } = type;
}
