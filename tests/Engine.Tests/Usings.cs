global using System.Numerics;
global using Engine;

// There is one engine per process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
