/*
 * Each overload splits a delegate into its handlers and runs them in the order they were added,
 * each in its own try block. An exception therefore goes to the log instead of the caller, and the
 * next handler still runs.
 */
namespace Engine;

/// <summary>Calls code of the game. An exception is logged, and ends only the handler that has thrown it.</summary>
static class Guard
{
    public static void Call(Action? handlers)
    {
        // Enumerating null yields nothing, so a call without handlers does nothing.
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
            try
            {
                handler();
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
    }

    public static void Call<T>(Action<T>? handlers, T argument)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
            try
            {
                handler(argument);
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
    }

    public static void Call<T1, T2>(Action<T1, T2>? handlers, T1 first, T2 second)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
            try
            {
                handler(first, second);
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
    }
}
