/*
 * Maps a message ID to one MessageHandler, which joins the message's class with its Before and
 * After steps. The static constructor fills the table by reflection, first with the marked classes
 * of the assembly, then with the marked static methods of GameMessage. Both go through Of, so an
 * ID can have a class, steps or both. Find then only reads the array.
 */
using System.Reflection;

namespace Qinglan;

/// <summary>The class and the further steps that handle the messages of one ID.</summary>
sealed class MessageHandler
{
    /// <summary>
    /// Null if the ID has steps but no class; Make then returns null.
    /// </summary>
    public ConstructorInvoker? Constructor;
    public bool Kept;
    public Action? Before;
    public Func<ServerMessage?, bool>? After;

    public ServerMessage? Make() => (ServerMessage?)Constructor?.Invoke();
}

/// <summary>Finds all message classes and further steps by their attributes, once at the start.</summary>
static class MessageTable
{
    static readonly MessageHandler?[] handlers = new MessageHandler?[1024];

    static MessageTable()
    {
        foreach (var type in typeof(MessageTable).Assembly.GetTypes())
            if (type.GetCustomAttribute<ServerMessageAttribute>() is { } mark)
                AddClass(type, mark);
        foreach (var method in typeof(GameMessage).GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            if (method.GetCustomAttribute<MessageStepAttribute>() is { } mark)
                AddStep(method, mark);
    }

    public static MessageHandler? Find(ushort id) => id < handlers.Length ? handlers[id] : null;

    /// <summary>
    /// Creates the entry on first use. An ID of 1024 or more throws here and so fails the static
    /// constructor, while Find answers it with null.
    /// </summary>
    static MessageHandler Of(eG2CType id) => handlers[(int)id] ??= new();

    static void AddClass(Type type, ServerMessageAttribute mark)
    {
        var handler = Of(mark.Id);
        if (handler.Constructor is not null) Log.Error($"{type.Name} claims message {mark.Id}, which has its class");
        else if (type.GetConstructor(Type.EmptyTypes) is not { } constructor) Log.Error($"{type.Name} needs a constructor without arguments");
        else (handler.Constructor, handler.Kept) = (ConstructorInvoker.Create(constructor), mark.Kept);
    }

    static void AddStep(MethodInfo method, MessageStepAttribute mark)
    {
        // Before steps add up and run in the order found; After holds one step, the last one
        // found.
        if (mark.Before) Of(mark.Id).Before += method.CreateDelegate<Action>();
        else Of(mark.Id).After = Caller(method);
    }

    /// <summary>Wraps a step in a common form. A step is a method that takes its message or nothing, and returns bool or nothing.</summary>
    static Func<ServerMessage?, bool> Caller(MethodInfo method)
    {
        bool answers = method.ReturnType == typeof(bool);
        // Matches exactly one parameter. A method with two also enters this branch, where
        // CreateDelegate throws because it does not fit Action.
        if (method.GetParameters() is not [var parameter])
        {
            if (answers) throw new NotSupportedException($"{method.Name} must take its message");
            var act = method.CreateDelegate<Action>();
            return _ => { act(); return true; };
        }
        // The message type is known only at run time, so reflection closes the generic method over
        // it once: a step that takes GSNotifyPing and returns bool goes through Asking with T =
        // GSNotifyPing. Later calls need no reflection.
        string caller = answers ? nameof(Asking) : nameof(Telling);
        return (Func<ServerMessage?, bool>)typeof(MessageTable).GetMethod(caller, BindingFlags.Static | BindingFlags.NonPublic)!
            .MakeGenericMethod(parameter.ParameterType).Invoke(null, [method])!;
    }

    static Func<ServerMessage?, bool> Asking<T>(MethodInfo method) where T : ServerMessage
    {
        var step = method.CreateDelegate<Func<T, bool>>();
        return message => step((T)message!);
    }

    static Func<ServerMessage?, bool> Telling<T>(MethodInfo method) where T : ServerMessage
    {
        var step = method.CreateDelegate<Action<T>>();
        return message =>
        {
            step((T)message!);
            return true;
        };
    }
}
