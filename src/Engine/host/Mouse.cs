using SDL;

namespace Engine;

/// <summary>Turns what SDL tells of the mouse into events for the game. Points count from the bottom left, in pixels.</summary>
static class Mouse
{
    /// <param name="density">Pixels for each unit of the window; SDL counts all places in such units.</param>
    public static void Take(in SDL_Event e, float density)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Input.Push(new(InputKind.Move, Point(e.motion.x, e.motion.y, density)));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when KeyOf(e.button.Button) is not Key.None and var key:
                Input.Push(new(e.button.down ? InputKind.Down : InputKind.Up, Point(e.button.x, e.button.y, density), key));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Input.Push(new(InputKind.Wheel, new(e.wheel.x, e.wheel.y)));
                break;
        }
    }

    /// <summary>Reports the pointer's place again after the window has changed its size, as places count from the window's lower edge.</summary>
    public static unsafe void Stay(float density)
    {
        float x, y;
        SDL3.SDL_GetMouseState(&x, &y);
        Input.Push(new(InputKind.Move, Point(x, y, density)));
    }

    static Vector2 Point(float x, float y, float density) => new(x * density, App.ScreenSize.Y - y * density);

    static Key KeyOf(SDLButton button) => button switch
    {
        SDLButton.SDL_BUTTON_LEFT => Key.Pointer,
        SDLButton.SDL_BUTTON_MIDDLE => Key.MiddleButton,
        SDLButton.SDL_BUTTON_RIGHT => Key.RightButton,
        _ => Key.None,
    };
}
