/*
 * Creates an OpenGL 3.3 core context through GLX and destroys it at once, since only a real
 * attempt shows whether the driver grants it. Answers swaps the error handler, opens the display
 * and leaves the attempt to MakesContext. No display, no GLX or no context all come out as false.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>What the window library will ask the graphics driver for. It would crash if that is refused.</summary>
static unsafe class OpenGl
{
    const int MajorVersion = 0x2091, MinorVersion = 0x2092, ProfileMask = 0x9126, CoreProfile = 1;

    /// <summary>Whether a window can have OpenGL 3.3. Tried on a connection of its own, so that nothing of it stays.</summary>
    public static bool Answers()
    {
        // Without a handler a refusal would end the program.
        nint usual = XSetErrorHandler(&Ignore), display = XOpenDisplay(0);
        try
        {
            return display != 0 && glXQueryExtension(display, out _, out _) != 0 && MakesContext(display);
        }
        catch (DllNotFoundException)
        {
            // The first GLX call loads libGL.so.1, so a machine without that library ends up here.
            return false;
        }
        finally
        {
            if (display != 0) _ = XCloseDisplay(display);
            // The handler counts for the whole process, so it is put back, but only after closing
            // the display, which can still deliver late errors.
            _ = XSetErrorHandler((delegate* unmanaged[Cdecl]<nint, nint, int>)usual);
        }
    }

    static bool MakesContext(nint display)
    {
        var create = (delegate* unmanaged[Cdecl]<nint, nint, nint, int, int*, nint>)glXGetProcAddressARB("glXCreateContextAttribsARB");
        nint* formats = glXChooseFBConfig(display, XDefaultScreen(display), null, out int count);
        if (create == null || formats == null || count == 0) return false;
        // Pairs of name and value, ended by 0: major 3, minor 3, core profile.
        int* wish = stackalloc[] { MajorVersion, 3, MinorVersion, 3, ProfileMask, CoreProfile, 0 };
        // Takes the first format, shares with no other context (0) and asks for direct rendering
        // (1).
        nint context = create(display, formats[0], 0, 1, wish);
        if (context != 0) glXDestroyContext(display, context);
        _ = XFree(formats);
        return context != 0;
    }

    /// <summary>
    /// Xlib goes on once this returns, so a refusal shows only as a context of 0.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Ignore(nint display, nint error) => 0;

    [DllImport("libGL.so.1")]
    static extern int glXQueryExtension(nint display, out int firstError, out int firstEvent);

    [DllImport("libGL.so.1")]
    static extern nint* glXChooseFBConfig(nint display, int screen, int* wish, out int count);

    [DllImport("libGL.so.1")]
    static extern nint glXGetProcAddressARB(string name);

    [DllImport("libGL.so.1")]
    static extern void glXDestroyContext(nint display, nint context);

    [DllImport("libX11.so.6")]
    static extern nint XOpenDisplay(nint name);

    [DllImport("libX11.so.6")]
    static extern int XCloseDisplay(nint display);

    [DllImport("libX11.so.6")]
    static extern int XDefaultScreen(nint display);

    [DllImport("libX11.so.6")]
    static extern nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);

    [DllImport("libX11.so.6")]
    static extern int XFree(void* memory);
}
