global using System.Numerics;
global using Engine;
// Without this line, Pack would mean the namespace of the tool that builds the content.
global using AssetPack = Engine.Pack;

// A process can run only one engine, so the tests must not run in parallel.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
