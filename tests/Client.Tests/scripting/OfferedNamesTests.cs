using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace Client.Tests;

/// <summary>Checks that the methods which scripts call by name still exist. If no other code calls them, they look unused, so a list names
/// them.</summary>
public class OfferedNamesTests
{
    const BindingFlags Declared = BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;
    const BindingFlags All = Declared | BindingFlags.NonPublic;

    static readonly byte[] uses = [(byte)OpCodes.Call.Value, (byte)OpCodes.Callvirt.Value, (byte)OpCodes.Newobj.Value, unchecked((byte)OpCodes.Ldftn.Value)];

    [Fact]
    public void What_only_scripts_call_is_still_there()
    {
        string file = Path.Combine(Path.GetDirectoryName(Here())!, "../../../src/Client/scripting/offered-names.txt");
        var methods = typeof(Game).Assembly.GetTypes().Where(type => !type.IsInterface && !type.IsDefined(typeof(CompilerGeneratedAttribute)))
            .SelectMany(type => type.GetMethods(Declared)).Where(method => !ScriptClass.IsHidden(method)).ToList();
        if (Environment.GetEnvironmentVariable("RENEW") is not null)
        {
            var used = typeof(Game).Assembly.GetTypes().SelectMany(type => type.GetMethods(All).Concat<MethodBase>(type.GetConstructors(All)))
                .SelectMany(UsedBy).ToHashSet();
            File.WriteAllLines(file, methods
                .Where(method => !method.IsSpecialName && !method.IsVirtual && !method.IsDefined(typeof(CompilerGeneratedAttribute))
                    && !IsCalledAtMessage(method))
                .Select(NameOf).Where(name => !used.Contains(name)).Distinct().Order(StringComparer.Ordinal));
        }
        string[] gone = [.. File.ReadLines(file).Except(methods.Select(NameOf))];
        Assert.True(gone.Length == 0, $"Scripts may call {string.Join(", ", gone)}. If none does: RENEW=1 ./test OfferedNames");
    }

    static string NameOf(MethodBase method) => $"{method.DeclaringType!.Name}.{method.Name}";

    /// <summary>True if the method handles a message or result of the server. Such a method is found by its attribute, so its name may
    /// change.</summary>
    static bool IsCalledAtMessage(MethodInfo method) => method.IsDefined(typeof(MessageStepAttribute))
        || method.IsDefined(typeof(ResultOfAttribute)) || method.IsDefined(typeof(ResultCodeAttribute));

    /// <summary>Finds the methods that a method calls or passes on, by the opcode before each token.</summary>
    static IEnumerable<string> UsedBy(MethodBase method)
    {
        byte[] code = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        for (int at = 1; at + 4 <= code.Length; at++)
            if (uses.Contains(code[at - 1]) && Resolve(method, BitConverter.ToInt32(code, at)) is { DeclaringType: not null } called)
                yield return NameOf(called);
    }

    static MethodBase? Resolve(MethodBase within, int token)
    {
        try
        {
            return within.Module.ResolveMethod(token, within.DeclaringType!.GetGenericArguments(), within is MethodInfo ? within.GetGenericArguments() : null);
        }
        catch (ArgumentException)
        {
            return null;   // these bytes only look like a call
        }
    }

    static string Here([CallerFilePath] string file = "") => file;
}
