namespace Realm;

/// <summary>The tasks of the imperial board.</summary>
[Unbuilt]
static class OfficeBoard
{
    public static Result Refresh(Player player) => Result.NotOpen;
}
