namespace Rules;

/// <summary>Numbers of the server's actions for maps, which the client can request.</summary>
public static class SceneActions
{
    public const uint TryCave = 20000971, StepIntoSnare = 20000972, TryCaveAsTeam = 37000001,
        LeaveDungeon = 90200001, PassGate = 90260001;
}
