using static SDL.SDL3;

namespace Engine;

/// <summary>The system's clipboard; without a window one of our own.</summary>
static class Clipboard
{
    static string own = "";

    public static string Text
    {
        // None while nothing is copied, or a picture is.
        get => Host.Headless ? own : SDL_GetClipboardText() ?? "";
        set
        {
            if (Host.Headless) own = value;
            else SDL_SetClipboardText(value);
        }
    }
}
