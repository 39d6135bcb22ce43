using static SDL.SDL3;

namespace Engine;

/// <summary>The system's clipboard. Without a window, the game has a clipboard of its own.</summary>
static class Clipboard
{
    static string own = "";

    public static string Text
    {
        // SDL gives no text while nothing is copied, or a picture is.
        get => Host.Headless ? own : SDL_GetClipboardText() ?? "";
        set
        {
            if (Host.Headless) own = value;
            else SDL_SetClipboardText(value);
        }
    }
}
