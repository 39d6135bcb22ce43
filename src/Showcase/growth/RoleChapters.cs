/*
 * Plays through the role's window, the rise against the server's level, and renaming. Each chapter
 * enters with a prepared player, acts through the client's controls, and compares what the client
 * shows with the state on the realm. Where a change starts on the realm, the old texts are noted
 * first and the chapter waits until they differ. WearMasterpieces dresses the player before the
 * first chapter begins.
 */
using Realm;
using static Showcase.PreparedOutfit;

namespace Showcase;

static class RoleChapters
{
    [Chapter]
    static void TheRoleWindow(Playing game)
    {
        game.Enter(new(Level: 60, Career: 3, Sex: 1, With: WearMasterpieces)).TapFunction("role");
        var figure = game.See("leftPanel/fazhen").Get<FigureStand>().Figure!;
        // The angle must be read before the drag, because the same figure object is turned in
        // place and keeps no earlier value to compare with.
        float angle = figure.LocalAngles.Y;
        game.Drag("leftPanel/fazhen/touch", "rightPanel/baseTitle").Check(figure.LocalAngles.Y != angle).Picture("has turned the figure");

        game.Tap("suitAttr").Picture("has both bonuses of a whole outfit").Check(IsGreen("LabelA") && IsGreen("LabelB")).Tap("SuitAttrUi");
        game.Tap("starToMoonAttr").Picture("has the first stage of moons").Check(IsGreen("DescGrid/0") && !IsGreen("DescGrid/1"));
        game.Tap("starToMoonAttrUi").Tap("ruleButton").Read("打怪经验").Picture("reads the rule of the server's level");
        game.Tap("leftPanel/fazhen/touch").Gone("RuleTips").Tap("help").Picture("reads what the values mean").Tap("dummyLoad/close");

        // Taking a piece off does not heal the player.
        game.OnRealm.Suffer(game.OnRealm.Hp / 2, game.OnRealm);
        // Both texts are noted after the wound and before the hat comes off, so the wait below
        // ends only when power and defence have both changed.
        string power = game.TextOf("power/num"), defence = game.TextOf("pdNum/Label (3)");
        game.OnRealm.SetPiece(Outfits.PlaceOf(EquipmentRules.RolePlaces, eEquipPart.eHat), null);
        game.Await(() => game.TextOf("power/num") != power && game.TextOf("pdNum/Label (3)") != defence);
        game.Check(CharacterPlayer.character_property is var me && me.getHP() < me.getHPMax());
        // Without the hat the outfit is no longer whole, so its first bonus must lose the green
        // that it had above.
        game.Tap("suitAttr").Check(!IsGreen("LabelA")).Tap("SuitAttrUi");
        game.Tap("bag/title").Gone(PersonaeView.RoleWindow).See("ui_bag/bagPanel");

        bool IsGreen(string label) => game.See(label).Get<Label>().Color is { R: 0, G: 1 };
    }

    [Chapter]
    static void CatchingUpWithTheServer(Playing game)
    {
        game.Enter(new(Level: 30)).Join(new(Level: 80, Name: "白鹿青崖"));
        // On the first day the adjustment leaves 100 at 100. The three days skipped must pass
        // before the level 80 player makes a difference to the level 30 one.
        game.Check(OfHundred() == 100).Skip(TimeSpan.FromDays(3));
        game.TapFunction("role").Tap("ruleButton").Check(OfHundred() > 100).Read($"{OfHundred()}%").Picture("is behind the server");

        // Adjusting exactly 100 makes the result read as a percentage, which is why the window's
        // text can be compared with it directly.
        int OfHundred() => game.Server.Service<ServerLevel>().Adjust(game.OnRealm, 100);
    }

    [Chapter]
    static void Renaming(Playing game)
    {
        game.Enter(new(Level: 20)).Join(new(Name: "白鹿青崖"));
        game.TapFunction("role").Tap("btnSetting").Tap("btnChangeName").Read("是否前往购买").Tap("btn_cancel");
        game.Give(RenamingRules.Card).Tap("btnSetting").Picture("finds the settings").Tap("btnChangeName");
        // Seven characters go beyond the limit. This and the taken name are both refused before
        // the card is spent, so one card is still owned afterwards.
        game.Type("inputText", "一二三四五六七").Confirm().Read("名字太长了");
        game.Type("inputText", "白鹿青崖").Confirm().See("warn");
        game.Picture("is refused a name that is taken").Check(game.OnRealm.Role.Owns(RenamingRules.Card) == 1);

        game.Type("inputText", "云中君").Confirm().Read("改名成功").Picture("has a new name").Confirm().Await(() => !Playing.IsInWorld);
        // The new name is checked after a restart, so it must come from the realm and not from
        // what the client had in memory.
        game.Restart().Check(CharacterPlayer.character_property.nick_name == "云中君" && game.OnRealm.Role.Owns(RenamingRules.Card) == 0);
    }

    static void WearMasterpieces(Player player)
    {
        foreach (var part in EquipmentRules.Parts)
            player.SetPiece(Outfits.PlaceOf(EquipmentRules.RolePlaces, part), Grown(player.Server, Piece(part, player.Level, Purple, career: 3)));
    }
}
