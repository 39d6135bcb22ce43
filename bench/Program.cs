using System.Reflection;
using Bench;
using BenchmarkDotNet.Running;

// bench/run prints the figures that have a limit.
// bench/run road plays a newcomer to the last level, which takes about an hour.
// dotnet run -c Release --project bench -- --filter '*Messages*' measures one thing closely.
if (args is ["figures", "road"]) return Levelling.Print();
if (args is ["figures", .. var names]) return Figures.Print(names);
if (args is [StartUp.Command]) return StartUp.ReachLogin();
BenchmarkSwitcher.FromAssembly(Assembly.GetExecutingAssembly()).Run(args);
return 0;
