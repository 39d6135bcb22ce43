using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Lets the window fill its screen as the player wants, and leads it back.</summary>
sealed unsafe class FullScreen(SDL_Window* window)
{
    /// <summary>How much of a screen's width and height a window takes if its own size does not suit there.</summary>
    const float ShareOfWindow = 0.75f;

    bool full;

    /// <summary>Some window managers take such a window for one in full screen, and never let go of it.</summary>
    public bool IsFilledBy(int width, int height)
    {
        var whole = Screen;
        return width >= whole.w && height >= whole.h;
    }

    public void TakePart()
    {
        var whole = Screen;
        SDL_SetWindowSize(window, (int)(whole.w * ShareOfWindow), (int)(whole.h * ShareOfWindow));
    }

    public void Follow()
    {
        if (App.FullScreen == full) return;
        full = App.FullScreen;
        SDL_SetWindowFullscreen(window, full);
    }

    /// <summary>The one on which most of the window lies.</summary>
    SDL_Rect Screen
    {
        get
        {
            SDL_Rect bounds;
            SDL_GetDisplayBounds(SDL_GetDisplayForWindow(window), &bounds);
            return bounds;
        }
    }
}
