global using System.Numerics;
global using Engine;
// "Pack" alone is the namespace of the content tool.
global using AssetPack = Engine.Pack;

// There is one engine per process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
