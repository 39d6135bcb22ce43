using System.Diagnostics;
using Rules;

namespace Engine.Tests;

/// <summary>The game must also start where people work on other projects, with other versions of .NET, and after an update.</summary>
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

    /// <summary>Files from an archive keep the date of their last edit, which may lie before the last start.</summary>
    [Fact]
    public void An_update_unpacked_over_the_old_version_is_compiled() => Assert.Equal("changed newer", Run($$"""
        . build/setup.sh; cd '{{folder}}'; settings=''; made=src/Play/obj/Release/net10.0/Play.dll
        mkdir -p ${made%/*}; touch $made stamp; sleep 0.1; touch -d 2020-01-01 src/Play/Program.cs
        fresh stamp src || echo -n 'changed '; renew; [ src/Play/Program.cs -nt $made ] && echo newer
        """));

    /// <summary>The game starts without the title font, which not every system has, and nobody is asked for his password again because of it.</summary>
    [Fact]
    public void What_the_game_can_do_without_is_asked_for_once() => Assert.Equal("asked for some-font", Run($$"""
        . build/setup.sh; cd '{{folder}}'; mkdir -p .build/stamps; needs=''; extras='NoSuchFont.ttf:some-font'; install_packages() { echo "asked for $*"; }
        install_missing; install_missing; extras='bash:some-font'; install_missing
        """));

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>Makes a program that names these versions of the SDK, and returns its folder.</summary>
    string Install(string name, string sdks)
    {
        string place = Directory.CreateDirectory(Path.Combine(folder, name)).FullName;
        Run($"printf '%s\n' '#!/bin/sh' \"echo '{sdks}'\" > '{place}/dotnet'; chmod +x '{place}/dotnet'");
        return place;
    }

    /// <summary>Returns the folder whose dotnet the scripts use, if these folders come first in the PATH.</summary>
    static string FirstDotnet(string folders) => Run($"PATH={folders}:$PATH; . build/setup.sh; find_dotnet; dirname \"$(command -v dotnet)\"");

    /// <summary>Runs a command of the shell in the checkout, and returns what it prints.</summary>
    static string Run(string command)
    {
        using var bash = Process.Start(new ProcessStartInfo("bash", ["-c", command])
        {
            WorkingDirectory = Checkout.Root,
            RedirectStandardOutput = true,
        })!;
        return bash.StandardOutput.ReadToEnd().Trim();
    }
}
