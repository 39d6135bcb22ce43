global using Engine;
global using Qinglan;
global using Rules;
global using Showcase;
// Without this line, Task would mean the game's class for quests.
global using Task = System.Threading.Tasks.Task;

// A process can run only one game, so the tests must not run in parallel.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
