namespace Engine;

/// <summary>The desktop's input method, with which Chinese is written.</summary>
static class InputMethod
{
    /// <summary>Where the cursor is, in pixels from the top left of the window.</summary>
    public static void Place(in Frame cursor)
    {
    }
}
