namespace Rules;

/// <summary>Numbers of the server's actions for maps, which the client can request.</summary>
public static class SceneActions
{
    public const uint RowToMeadow = 20000951, RowToCity = 20000952, AskFerryman = 20000953,
        SailToForest = 20000954, SailToBamboo = 20000955, SailToAutumn = 20000956,
        TryCave = 20000971, StepIntoSnare = 20000972, TryCaveAsTeam = 37000001,
        LeaveDungeon = 90200001, PassGate = 90260001;
}
