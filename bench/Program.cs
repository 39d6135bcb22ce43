using System.Reflection;
using Bench;
using BenchmarkDotNet.Running;

// dotnet run -c Release --project bench -- --filter '*Messages*'
// dotnet run -c Release --project bench -- figures
if (args is ["figures"]) return Figures.Print();
BenchmarkSwitcher.FromAssembly(Assembly.GetExecutingAssembly()).Run(args);
return 0;
