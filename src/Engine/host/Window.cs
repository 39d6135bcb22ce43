namespace Engine;

/// <summary>The native window and the graphics card behind it.</summary>
sealed class Window : IDisposable
{
    public Window(HostOptions options) => throw new NotImplementedException(options.Title);
    public bool Closing => true;
    public void ReadEvents() { }
    public void WaitForNextFrame() { }
    public void SavePicture(string file) { }
    public void Dispose() { }
}
