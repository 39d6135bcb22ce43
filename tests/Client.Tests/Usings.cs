global using Engine;
global using Qinglan;
global using Rules;

// The game is one per process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
