/*
 * Plays the divine weapon's path from composing through strengthening, element refining and
 * breakthrough, and then how its avatars look to the player and to others. Weapon and Me read the
 * client's state, so waiting on them also covers the way back from the realm. Strengthen makes one
 * paid attempt and reports its outcome, while Awaken prepares a role whose weapon is already
 * composed. The two chapters enter with roles of their own and don't depend on each other.
 */
using Realm;
using static Showcase.GemSamples;
using static Showcase.ItemSteps;
using static Showcase.PreparedOutfit;

namespace Showcase;

static class DivineWeaponChapters
{
    const int FirstAvatar = 11, FirstModel = 18900011;

    static ShenBingManager Weapon => ShenBingManager.Instance;
    static CharacterProperty Me => CharacterPlayer.character_property;

    [Chapter]
    static void RaisingTheDivineWeapon(Playing game)
    {
        // Two stones are one short of the price of composing, so the first tap is refused.
        game.Enter(new(Level: 32, Gold: 9_000_000, Items: [(Iron, 20), (5000102, 5), (5000103, 1), (18600010, 10), (Stone, 2)]));
        int power = Me.getFightPower();
        game.TapFunction("shenbing").Tap("btn_hechen").Read("不足").Check(!Weapon.bOpen).Picture("lacks one stone");
        game.Give(Stone).Tap("btn_hechen").Await(() => Weapon.bOpen).Tap("btn_shenji").Read("经验不足");
        game.Give(Money.Experience(1).Item, 1500).Tap("btn_shenji").Await(() => Weapon.uLevel2 == 1).Read("升级成功").Picture("has raised it a level");

        // The first steps always succeed, and use up no luck stone. Whether a later step succeeds is up to chance.
        game.Give(SpiritStone, 900).Give(LuckStone, 5).Tap("btn_close").Open("ui_bag").Use(SpiritStone);
        while (Weapon.uLevel1 < 2) Strengthen(game);
        game.Picture("has strengthened it", settle: 0.5f).Tap("sucai_rate_select").Check(game.TextOf("rate/Label") == "100");
        // With the luck stone the chance is 100, so this attempt has to succeed and leaves 4 of 5
        // stones. Deselecting it lets the loop below run into a failure.
        game.Check(Strengthen(game) && Owned(LuckStone) == 4).Tap("sucai_rate_select");
        while (Strengthen(game)) game.Wait(0.2f);
        game.Read("神兵强化失败").Picture("has failed", settle: 0.5f);

        game.Give(BloodCrystal, 27).Give(Essence).Tap("btn_close").Open("ui_bag").Use(BloodCrystal);
        // An element's index is also its place in uLevel3. The breakthrough is tried when only the
        // first element has reached 5, and must be refused.
        foreach (var (type, element) in ShenBingView.Elements.Index())
        {
            game.Tap($"{element.Key}_icon");
            for (int level = 1; level <= 5; level++) game.Tap($"btn_xuelian_{element.Key}").Await(() => Weapon.uLevel3[type] == level).Wait(0.2f);
            if (type == 0) game.Tap("btn_tupo").Read("血炼未满").Picture("has refined metal as far as it goes");
        }
        game.Tap("btn_tupo").Await(() => Weapon.uLevel4 == 1).Wait(0.2f).Check(game.TextOf("txtBgTu/Label") == "物防：0/20");
        // uLevel3 counts on from 5 to 6 across the breakthrough, while the label starts again at 0
        // of 20.
        game.Tap("btn_xuelian_tu").Await(() => Weapon.uLevel3[4] == 6).Picture("has broken through").Check(game.TextOf("txtBgTu/Label") == "物防：4/20");
        game.Check(game.TextOf("ui_shenbing/power/num") == $"{Me.getFightPower() - power}");

        power = Me.getFightPower();
        game.Tap("btn_close").Restart().Check(Weapon is { bOpen: true, uLevel2: 1, uLevel4: 1 } && Me.getFightPower() == power);
    }

    [Chapter]
    static void ShowingAnAvatar(Playing game)
    {
        game.Enter(new(Level: 32, With: Awaken));
        int worn = Me.weapon;
        game.TapFunction("shenbing").Tap("select_huanhua").Tap("Scroll View/1").See("unlock_label");
        // Sent past the page, so the refusal has to come from the realm.
        Weapon.AskShengbing(GCAskShenbing.UseAvatar, FirstAvatar + 1);
        game.Read("还没有解锁").Picture("looks at a locked avatar").Tap("Scroll View/0").Tap("btn_huanhua").Await(() => Me.weapon == FirstModel);
        game.Picture("uses the first").Tap("btn_close").Picture("holds it in the city").Restart().Check(Me.weapon == FirstModel);
        game.TapFunction("shenbing").Tap("select_huanhua").Tap("btn_huanhua_resolve").Await(() => Me.weapon == worn).Tap("btn_close");

        var other = game.Join(new(Level: 32, Name: "乙", With: Awaken));
        game.Await(() => PlayerManager.Instance.getPlayerOther("乙") is not null);
        var seen = PlayerManager.Instance.getPlayerOther("乙")!.SGcharacter_other_property!;
        other.Send(new GCAskShenbing { u8Type = GCAskShenbing.UseAvatar, u32Param1 = FirstAvatar });
        game.Await(() => seen.weapon == FirstModel).Check(Me.weapon == worn);
        other.OnRealm.SetPiece(Outfits.PlaceOf(EquipmentRules.RolePlaces, eEquipPart.eSuit), null);
        // The missing coat shows that the new look has arrived, so the weapon can be checked at
        // once.
        game.Await(() => seen.armor == 0).Check(seen.weapon == FirstModel);
        other.OnRealm.SetPiece(Outfits.PlaceOf(EquipmentRules.RolePlaces, eEquipPart.eGreatSword), new((uint)worn));
        // The look must stay as it is, which leaves nothing to await. The pause gives a wrong
        // change time to appear.
        game.Wait(0.5f).Check(seen.weapon == FirstModel);
        // Without a parameter the request carries 0, which brings back the worn weapon.
        other.Send(new GCAskShenbing { u8Type = GCAskShenbing.UseAvatar });
        game.Await(() => seen.weapon == worn);

        // This avatar is set before the player joins, so it has to come with the first sight of
        // him.
        game.Join(new(Level: 32, Name: "丙", With: player => player.Role.Looks.DivineWeapon = FirstAvatar));
        game.Await(() => PlayerManager.Instance.getPlayerOther("丙")?.SGcharacter_other_property?.weapon == FirstModel);
        game.TapFunction("shenbing").See("yeqian");
    }

    static void Awaken(Player player)
    {
        var weapon = player.Role.State<DivineWeapon>();
        weapon.Composed = true;
        weapon.UnlockAvatars(player.Server, player.Role.Career);
    }

    /// <summary>Pays for one attempt to strengthen the weapon. True if the attempt has succeeded.</summary>
    static bool Strengthen(Playing game)
    {
        var (level, stones) = (Weapon.uLevel1, Owned(SpiritStone));
        // Stones are paid on success and failure alike, whereas a wait for a higher level would
        // not end after a failure.
        game.Tap("btn_qianghua").Await(() => Owned(SpiritStone) < stones).Wait(0.2f);
        return Weapon.uLevel1 > level;
    }
}
