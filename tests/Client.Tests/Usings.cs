global using Engine;
global using Qinglan;
global using Rules;
global using Showcase;
// The game's own Task is a quest.
global using Task = System.Threading.Tasks.Task;

// The game is one per process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
