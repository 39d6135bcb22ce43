using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>On Wayland, SDL speaks with the desktop's input method, which gets all keys as long as SDL is asked for text. So SDL is asked for text
/// only while a text field has the keys.</summary>
sealed unsafe class WaylandText(SDL_Window* window)
{
    (ITakesKeys? Field, bool Secret) last;
    Frame placed;

    /// <param name="density">Pixels for each unit of the window.</param>
    /// <param name="anew">Whether the input method must drop the word that it is composing.</param>
    public void Follow(ITakesKeys? field, float density, bool anew)
    {
        var now = (field, field is { Secret: true });
        if (now != last || anew)
        {
            last = now;
            placed = default;
            SDL_StopTextInput(window);
            if (field is not null) Start(secret: now.Item2);
        }
        if (field is null || Input.Cursor == placed) return;
        placed = Input.Cursor;
        var place = new SDL_Rect
        {
            x = (int)(placed.Left / density), y = (int)(placed.Top / density), w = 1, h = (int)(placed.Height / density),
        };
        SDL_SetTextInputArea(window, &place, 0);
    }

    /// <summary>The text of a key that was pressed before SDL was asked for text, such as one right behind the Enter that opens a text field. SDL
    /// does not report this text itself.</summary>
    public string Missing(in SDL_Event e)
    {
        const uint Unwritten = 1u << 30 | 1u << 29;
        if (last.Field is not null || e.Type != SDL_EventType.SDL_EVENT_KEY_DOWN) return "";
        uint letter = (uint)SDL_GetKeyFromScancode(e.key.scancode, e.key.mod, false);
        bool writes = letter >= ' ' && letter != 127 && (letter & Unwritten) == 0
            && (e.key.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_ALT | SDL_Keymod.SDL_KMOD_GUI)) == 0;
        return writes ? char.ConvertFromUtf32((int)letter) : "";
    }

    void Start(bool secret)
    {
        var kind = SDL_CreateProperties();
        SDL_SetNumberProperty(kind, SDL_PROP_TEXTINPUT_TYPE_NUMBER,
            (long)(secret ? SDL_TextInputType.SDL_TEXTINPUT_TYPE_TEXT_PASSWORD_HIDDEN : SDL_TextInputType.SDL_TEXTINPUT_TYPE_TEXT));
        SDL_StartTextInputWithProperties(window, kind);
        SDL_DestroyProperties(kind);
    }
}
