using System.Reflection;
using System.Runtime.Loader;

namespace Showcase;

/// <summary>
/// Another real client in a game's world, without a window. A client keeps its state in statics, so this one runs in a second copy
/// of the program's assemblies; only the realm and the rules are shared. Whoever waits steps both clients.
/// </summary>
sealed class SecondClient : IDisposable
{
    const BindingFlags Own = BindingFlags.Static | BindingFlags.NonPublic;

    /// <summary>Each copy is compiled anew and stays in memory, so there is only one.</summary>
    static readonly Assembly copy = new Copies().LoadFromAssemblyName(typeof(SecondClient).Assembly.GetName());

    readonly Playing first;
    /// <summary>A <see cref="Playing"/> of the copy.</summary>
    readonly IDisposable game;

    public SecondClient(Playing first)
    {
        this.first = first;
        var start = copy.GetType(typeof(SecondClient).FullName!)!.GetMethod(nameof(Start), Own)!;
        (game, first.StepOther) = ((IDisposable, Action<float>))start.Invoke(null, [first.Server, (Action<float>)first.Host.Step])!;
    }

    /// <summary>Has him play. The steps run in the copy, so they must be a static lambda.</summary>
    public SecondClient Does(Action<Playing> steps)
    {
        var method = copy.ManifestModule.ResolveMethod(steps.Method.MetadataToken)!;
        object? target = method.IsStatic ? null : Activator.CreateInstance(method.DeclaringType!);
        try
        {
            method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, [game], null);
        }
        catch (Exception e)
        {
            throw new Trouble($"The second client: {e}");
        }
        return this;
    }

    public void Dispose()
    {
        first.StepOther = null;
        game.Dispose();
    }

    static (IDisposable, Action<float>) Start(Realm.Server server, Action<float> stepFirst)
    {
        var game = new Playing(new() { Realm = server }) { StepOther = stepFirst };
        return (game, seconds => game.Host.Step(seconds));
    }

    sealed class Copies : AssemblyLoadContext
    {
        static readonly Assembly[] copied = [typeof(Host).Assembly, typeof(Game).Assembly, typeof(Playing).Assembly];

        protected override Assembly? Load(AssemblyName name) =>
            Array.Find(copied, one => one.GetName().Name == name.Name) is { } original ? LoadFromAssemblyPath(original.Location) : null;
    }
}
