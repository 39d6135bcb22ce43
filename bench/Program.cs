using System.Reflection;
using BenchmarkDotNet.Running;

// dotnet run -c Release --project bench -- --filter '*Messages*'
BenchmarkSwitcher.FromAssembly(Assembly.GetExecutingAssembly()).Run(args);
