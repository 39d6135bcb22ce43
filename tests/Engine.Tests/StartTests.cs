using System.Diagnostics;
using Rules;

namespace Engine.Tests;

/// <summary>The game must also start where people work on other projects, with other versions of .NET.</summary>
public sealed class StartTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    [Theory]
    [InlineData("")]    // It can only run programs.
    [InlineData("8.0.414 [/sdk]")]
    [InlineData("11.0.100 [/sdk]")]
    [InlineData("10.0.100-rc.2.25502.107 [/sdk]")]
    public void Another_dotnet_in_front_is_passed_over(string sdks)
    {
        string other = Install("other", sdks), right = Install("right", $"{sdks}\n10.0.401 [/sdk]");

        Assert.Equal(right, FirstDotnet($"{other}:{right}"));
        Assert.Equal(right, FirstDotnet($"{right}:{other}"));
    }

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>Makes a program that names these versions of the SDK, and returns its folder.</summary>
    string Install(string name, string sdks)
    {
        string place = Directory.CreateDirectory(Path.Combine(folder, name)).FullName, file = Path.Combine(place, "dotnet");
        File.WriteAllText(file, $"#!/bin/sh\necho '{sdks}'\n");
        File.SetUnixFileMode(file, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        return place;
    }

    /// <summary>Returns the folder whose dotnet the scripts use, if these folders come first in the PATH.</summary>
    static string FirstDotnet(string folders)
    {
        var start = new ProcessStartInfo("bash", ["-c", ". build/setup.sh; find_dotnet; dirname \"$(command -v dotnet)\""])
        {
            WorkingDirectory = Checkout.Root,
            RedirectStandardOutput = true,
        };
        start.Environment["PATH"] = $"{folders}:{start.Environment["PATH"]}";
        using var bash = Process.Start(start)!;
        return bash.StandardOutput.ReadToEnd().Trim();
    }
}
