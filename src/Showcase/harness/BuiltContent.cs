namespace Showcase;

static class BuiltContent
{
    public static string Folder => Checkout.FaultOfContent is { } fault ? throw new Trouble(fault) : Checkout.Content;

    /// <summary>Finishes all loading of files in the background.</summary>
    public static void FinishLoads() => Uploads.Advance(all: true);
}
