using System.Reflection;
using System.Runtime.Loader;

namespace Showcase;

/// <summary>Another real client in the world of a game, without a window. As a client keeps its state in static fields, this one runs in a second
/// copy of the program's assemblies; both share only the realm and the rules. Whenever one client waits, both advance.</summary>
sealed class SecondClient : IDisposable
{
    const BindingFlags Own = BindingFlags.Static | BindingFlags.NonPublic;

    /// <summary>The only copy of the assemblies: each copy would have to be compiled again and would stay in memory.</summary>
    static readonly Assembly copy = new Copies().LoadFromAssemblyName(typeof(SecondClient).Assembly.GetName());

    readonly Playing first;
    /// <summary>The <see cref="Playing"/> of the copied assemblies.</summary>
    readonly IDisposable game;

    public SecondClient(Playing first)
    {
        this.first = first;
        var start = copy.GetType(typeof(SecondClient).FullName!)!.GetMethod(nameof(Start), Own)!;
        (game, first.StepOther) = ((IDisposable, Action<float>))start.Invoke(null, [first.Server, (Action<float>)first.Host.Step])!;
    }

    /// <summary>Lets the second client perform these steps. They run in the copied assemblies, so they must be a static lambda.</summary>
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
