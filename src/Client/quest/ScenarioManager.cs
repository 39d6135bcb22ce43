namespace Qinglan;

/// <summary>Holds the dialogues of the table for now.</summary>
[Unbuilt]
sealed class ScenarioManager
{
    readonly Dictionary<uint, List<Scenario>> scenariosByTask = [];

    public static ScenarioManager Instance => One<ScenarioManager>.Instance;

    public Dictionary<uint, Scenario> ScenarioHash { get; } = [];

    public void addTaskIndex(uint task, Scenario scenario)
    {
        if (!scenariosByTask.TryGetValue(task, out var scenarios)) scenariosByTask.Add(task, scenarios = []);
        scenarios.Add(scenario);
    }

    public bool passGateSuccess;

    /// <param name="ended">Called at once if the task has no dialogue for that moment.</param>
    [Unbuilt] public void showScenario(Task? task, eTriggerType moment, Action ended) => ended();

    // Called at the logout.
    [Unbuilt] public void clearAllPlaying() { }
}
