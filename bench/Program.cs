using System.Reflection;
using Bench;
using BenchmarkDotNet.Running;

// bench/run prints the figures that have a limit.
// bench/run road plays a newcomer to the last level, which takes about an hour.
// bench/run instances plays an ordinary player through all fights that can be entered, or through those named.
// dotnet run -c Release --project bench -- --filter '*Messages*' measures one thing closely.
if (args is ["figures", "road"]) return Levelling.Print();
if (args is ["figures", "instances", .. var fights]) return Instances.Print(fights);
if (args is ["figures", .. var names]) return Figures.Print(names);
if (args is [StartUp.Command, var data]) return StartUp.ReachLogin(data);
if (args is [StartUp.PlainCommand]) return StartUp.CompileMethods();
BenchmarkSwitcher.FromAssembly(Assembly.GetExecutingAssembly()).Run(args);
return 0;
