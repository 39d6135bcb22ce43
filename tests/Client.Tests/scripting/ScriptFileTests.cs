/*
 * Checks which files scripts can load from and reach. Two tests run Lua in a `ClientStage`: one
 * sets a downloaded script archive against the program's own, the other tries to read, change or
 * delete a file outside the data folder. The last test runs nothing, but searches the compiled
 * code of both assemblies for methods that use the file classes, with `CallsOf` reading the calls
 * out of the IL.
 */
using System.Reflection;
using System.Reflection.Emit;

namespace Client.Tests;

public class ScriptFileTests
{
    const BindingFlags Declared = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static
        | BindingFlags.DeclaredOnly;

    /// <summary>
    /// Compared with the simple name of the declaring type, whatever its namespace. Calls named
    /// `Exists` are let through for each of these classes.
    /// </summary>
    static readonly string[] fileClasses = ["File", "Directory", "FileStream", "FileInfo", "DirectoryInfo", "ZipFile"];

    [Fact]
    public void Scripts_come_from_the_program_whatever_was_downloaded()
    {
        using var stage = new ClientStage();
        const string archive = "assets/resources/luascripts.trove";
        stage.Add("luascripts", "who.lua", "return 'downloaded'");
        // Copies the archive while it still holds the downloaded version; the next `Add` then
        // changes only the stage's own archive.
        Files.Write(archive, File.ReadAllBytes(Path.Combine(stage.Folder, archive)));
        stage.Add("luascripts", "who.lua", "return 'own'");
        Pack.UpdateFolder = Files.Folder;
        Assert.Equal("own", LuaHelper.GetInstance().DoString("return require 'who'")[0]);
    }

    [Theory]
    [InlineData("game.Loger.init() game.LZMAHelper.Compress(game.Loger.outpath, path)")]
    [InlineData("return game.AssetBundleUtility.GetMd5(path)")]
    [InlineData("game.Loger.init() game.Loger.outpath = path game.Loger.log('more')")]
    [InlineData("local cache = game.CacheManager.GetInstance() cache:setAppFile(path) cache:removeAllFile()")]
    public void A_script_leaves_files_outside_the_data_folder_alone(string chunk)
    {
        using var stage = new ClientStage();
        string file = Path.Combine(stage.Folder, "diary.txt");
        File.WriteAllText(file, "dear diary");
        // Long brackets keep the backslashes of a Windows path from being read as escapes. The
        // result must be empty even for the chunk that returns a digest.
        Assert.Empty(LuaHelper.GetInstance().DoString($"local path = [[{file}]] {chunk}"));
        Assert.Equal("dear diary", File.ReadAllText(file));
        _ = stage.Complaints;
    }

    /// <summary>If a method is reported here, it must use <see cref="Files"/> instead, or be marked with
    /// <see cref="NotForScriptsAttribute"/>.</summary>
    [Fact]
    public void What_opens_files_stays_in_the_data_folder_or_is_hidden_from_scripts() => Assert.Empty(
        from type in typeof(Game).Assembly.GetTypes().Concat(typeof(Frame).Assembly.GetTypes())
        from method in type.GetMethods(Declared).Concat<MethodBase>(type.GetConstructors(Declared))
        let calls = CallsOf(method).ToList()
        where calls.Exists(call => fileClasses.Contains(call.DeclaringType?.Name) && call.Name != nameof(File.Exists))
        where !calls.Exists(call => call.DeclaringType == typeof(Files) && call.Name == nameof(Files.Inside))
        where !ScriptClass.IsHidden(method)
        select $"{type.Name}.{method.Name}");

    /// <summary>Finds the calls into other assemblies, by their opcode and the table of their token.</summary>
    static IEnumerable<MethodBase> CallsOf(MethodBase method)
    {
        const byte memberReferences = 0x0A;
        byte[] code = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        // An instruction is one opcode byte and a 4-byte little-endian token, whose last byte
        // names the table. Every offset is tried, so operands can look like calls too.
        for (int at = 0; at + 4 < code.Length; at++)
            if ((code[at] == OpCodes.Call.Value || code[at] == OpCodes.Newobj.Value) && code[at + 4] == memberReferences
                && Resolve(method.Module, BitConverter.ToInt32(code, at + 1)) is { } called)
                yield return called;
    }

    static MethodBase? Resolve(Module module, int token)
    {
        try
        {
            return module.ResolveMethod(token);
        }
        catch (Exception e) when (e is ArgumentException or BadImageFormatException)
        {
            // The token names a member of a generic class, or the bytes only look like a call.
            return null;
        }
    }
}
