namespace Showcase;

static class BuiltContent
{
    public static string Folder => Checkout.FaultOfContent is { } fault ? throw new Trouble(fault) : Checkout.Content;

    /// <summary>No file is being read in the background afterwards.</summary>
    public static void FinishLoads() => Uploads.Advance(all: true);
}
