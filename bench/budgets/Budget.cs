using System.Globalization;
using System.Reflection;

namespace Bench;

/// <summary>A figure that must not grow beyond a limit. It is a count, or a ratio of two things measured in the same run:
/// the machine and what else runs on it make no difference. Write a class for each; it is found by itself.</summary>
abstract class Budget(string name, double limit)
{
    protected abstract double Measure(Host host);

    /// <summary>Prints "name value limit" for each; 1 if one is over its limit.</summary>
    public static int PrintAll()
    {
        int result = 0;
        foreach (var type in Assembly.GetExecutingAssembly().GetTypes().Where(t => t.IsSubclassOf(typeof(Budget))))
        {
            var budget = (Budget)Activator.CreateInstance(type)!;
            double value = budget.MeasureOnStage();
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{budget.Name} {value:0.##} {budget.Limit:0.##}"));
            if (value > budget.Limit) result = 1;
        }
        return result;
    }

    string Name => name;
    double Limit => limit;

    double MeasureOnStage()
    {
        string data = Directory.CreateTempSubdirectory("bench-").FullName;
        try
        {
            using var host = new Host(new("bench", ContentFolder(), data, typeof(NetBase).Assembly));
            Log.Written += (kind, text, _) =>
            {
                if (kind != LogKind.Info) Console.Error.WriteLine($"{name}: {text}");
            };
            return Measure(host);
        }
        finally
        {
            Directory.Delete(data, recursive: true);
        }
    }

    /// <summary>The checkout from which this runs has been built by bench/run.</summary>
    static string ContentFolder()
    {
        for (string? folder = AppContext.BaseDirectory; folder is not null; folder = Path.GetDirectoryName(folder))
            if (Directory.Exists(Path.Combine(folder, ".build", "content"))) return Path.Combine(folder, ".build", "content");
        throw new DirectoryNotFoundException("The content is not built: start bench/run");
    }
}
