/*
 * Leads the newcomer from the agreement through registration and the creation of a role to the
 * meadow, and later through a logout back into the same role. Arrival needs a freshly started
 * game. Farewell comes last, because its final wait expects the player in the city with potions,
 * as Town leaves him. Between taps both methods wait for controls or for the game's own state.
 */
using static Showcase.Playing;
using static Showcase.PreparedRole;

namespace Showcase;

// The newcomer's first way into the world, his logout and his second login.
static partial class Journey
{
    const string Account = "qinglanke", Password = "secret_7";

    static void Arrival(Playing game)
    {
        game.See("SureBtn/Sprite");
        game.Picture("reads the agreement");

        game.Tap("SureBtn/Sprite");
        game.Await(() => Scenes.Current == "CreateRole");
        game.See("btnEnter");
        game.Picture("accepts it");

        game.Tap("btnEnter");
        game.See("btnRegister");
        game.Picture("is asked for an account");

        game.Tap("btnRegister");
        game.Type("register/account", Account);
        game.Type("register/password", Password);
        game.Type("register/again", Password);
        game.Picture("fills in a new one");

        game.Tap("register/buttons/btnSure");
        game.Gone("ui_account");
        // The closed account window does not yet show that a server is set, so this is awaited
        // separately before he enters.
        game.Await(() => ServerManager.Instance.CurrentVo is not null);
        game.Picture("registers and finds a server");

        game.Tap("btnEnter");
        game.See("btnCreate");
        game.Tap("careers/2");
        game.Type("bottom/name", "青岚客");
        game.Picture("creates a role");

        game.Tap("btnCreate").Read("青岚山下").Picture("hears how it began");
        game.Read("光暗了").Picture("sees the light fade").Tap("btnSkipCreateRole");
        game.Await(() => IsIn(Meadow));
        game.Wait(3);
        game.Picture("enters the world");
    }

    static void Farewell(Playing game)
    {
        game.Tap("top_right/system");
        game.Tap("Music/music_open");
        game.Await(() => !AudioManager.Instance.MusicActive);
        game.Picture("turns the music off");

        // Taken before the logout, because the last wait compares the role's level with it.
        // Together with the map and the potions it shows that he has come back with what he had.
        int levelAtLogout = Record.getLevel();
        game.Tap("Button_ReLogin");
        game.See("ui_dialog");
        game.Picture("is asked before he logs out");

        game.Tap("btn_sure");
        game.See("btnEnter");
        game.Picture("returns to the login");

        game.Tap("btnEnter");
        game.See("ui_role_list");
        game.Picture("finds his role again");

        game.Tap("button_enter");
        game.Await(() => IsIn(City) && Record.getLevel() == levelAtLogout && Potions > 0);
        game.Wait(2);
        game.Picture("plays on where he was");
    }
}
