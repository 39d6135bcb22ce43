namespace Showcase;

/// <summary>Samples that open the role's window and its renaming.</summary>
static class RoleSamples
{
    [Sample("ui_role_new1")]
    static void Role(Playing game) => game.Enter(new(Level: 40, Career: 2)).TapFunction("role");

    [Sample("ui_ChangeInput")]
    static void NewName(Playing game) =>
        game.Enter(new(Level: 20, Items: [(RenamingRules.Card, 1)])).TapFunction("role").Tap("btnSetting").Tap("btnChangeName");
}
