/*
 * Checks equipment from the realm's records to the client's display. The constructor logs in,
 * creates a role and waits for its bag, so a test starts with a client that knows its goods. One
 * test changes a worn piece on the realm and reads power and score on the client, another has the
 * realm's rules make pieces, and the last two call client functions directly with tables of cases.
 */
using Realm;
using static Rules.eFighintPropertyCate;

namespace Client.Tests;

public sealed class EquipmentTests : IDisposable
{
    const uint Sword = 10110510;

    readonly World world = new();

    public EquipmentTests()
    {
        world.Login();
        world.CreateRole("青岚");
        world.Until(() => ItemManager.GetInstance().IsFristGetBagItems);
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_grown_piece_arrives_whole_and_its_score_is_what_it_adds_to_the_power()
    {
        var player = world.Server.Players.Values.Single();
        ushort place = Outfits.PlaceOf(EquipmentRules.RolePlaces, eEquipPart.eGreatSword);
        player.SetPiece(place, null);
        // The role's own weapon has to be gone on the client before the bare power is read, or
        // each difference below would be too small.
        world.Until(() => CharacterPlayer.character_property.weapon == 0);
        long bare = Power();

        var plain = EquipmentRecord.New(world.Server, Sword);
        EquipmentRecord[] records =
        [
            plain,
            plain with { StrengthenLevel = 7 },
            plain with { StarLevel = 9, Moons = [10, 7, 4, 0, 0, 0, 0, 0, 0] },
            plain with { StrengthenLevel = 12, StarLevel = 3, Sharpening = 125 },
            plain with { Refinements = [new(4, 12), new(9, 24, Locked: true)], Maker = "雷大锤" },
        ];
        // Each record replaces the one before in the same place, so their growth does not add up.
        // Neighbouring records must differ in power, since the wait below ends only when the power
        // changes.
        foreach (var record in records)
        {
            long before = Power();
            player.SetPiece(place, new(Sword) { Equipment = record });
            world.Until(() => Power() != before);
            int score = StrengThenManager.Instance.getEuipPingFen(Worn());
            // The two values may differ a little, as the realm rounds each attribute and the client only their sum.
            Assert.InRange(Power() - bare, score * 0.97 - 1, score * 1.03 + 1);
        }
        // The last record is still worn here, so its maker and its two rows, the second of them
        // locked, can be read back.
        Assert.Equal("雷大锤", Worn().szMakeRoleName);
        Assert.Equal([(12, 0), (24, 1)], Worn().RefineAtrb.Select(slot => (slot.Value, (int)slot.IsLock)));

        static long Power() => CharacterPlayer.character_property.getFightPower();
        static EquipmentStruct Worn() => BagManager.Instance.GetEquipByPart(eEquipPart.eGreatSword)!;
    }

    /// <summary>
    /// The rows are compared in order and may repeat an attribute, as the sword of quality 5 does.
    /// Quality alone does not settle their number: at quality 5 the ring has four rows and the suit
    /// three.
    /// </summary>
    [Fact]
    public void New_pieces_have_all_their_rows_and_none_that_their_career_wastes()
    {
        (int Career, eEquipPart Part, int Quality, eFighintPropertyCate[] Rows)[] cases =
        [
            (1, eEquipPart.eGreatSword, 3, [eFPC_PAttackUL, eFPC_Precise]),
            (1, eEquipPart.eGreatSword, 5, [eFPC_PAttackUL, eFPC_Precise, eFPC_Knowing, eFPC_PAttackUL]),
            (3, eEquipPart.eRing, 5, [eFPC_MaxMP, eFPC_MAttackUL, eFPC_Precise, eFPC_MaxMP]),
            (3, eEquipPart.eSuit, 5, [eFPC_MaxHP, eFPC_PDefense, eFPC_MDefense]),
        ];
        foreach (var (career, part, quality, rows) in cases)
        {
            var piece = Refining.WithAllRows(world.Server, new(Dressing.PieceFor(career, part, level: 20, quality)));
            Assert.Equal(rows, piece.Equipment!.Refinements.Select(row => (eFighintPropertyCate)row.Attribute));
        }
    }

    /// <summary>
    /// The bounds pair up in either order and with another attribute between them, but only within
    /// the same kind of attack. In the last case 12 therefore stands alone, while 3 and 4 become
    /// "3~4".
    /// </summary>
    [Fact]
    public void Both_bounds_of_an_attack_share_a_line()
    {
        (List<AttributeValue> Attributes, string[] Values)[] cases =
        [
            ([new(eFPC_PAttackDL, 100), new(eFPC_PAttackUL, 150)], [": 100~150"]),
            ([new(eFPC_MAttackUL, 9), new(eFPC_MaxHP, 40), new(eFPC_MAttackDL, 5)], [":  40", ": 5~9"]),
            ([new(eFPC_PAttackUL, 12), new(eFPC_MAttackDL, 3), new(eFPC_MAttackUL, 4)], [":  12", ": 3~4"]),
        ];
        foreach (var (attributes, values) in cases) Assert.Equal(values, AttributeItem.Lines(attributes, false, true).Select(line => line.Value));
    }

    /// <summary>
    /// Two to six characters are accepted. An empty name has a fault of its own, apart from that of
    /// a single character.
    /// </summary>
    [Fact]
    public void A_new_name_is_checked_before_it_is_sent()
    {
        (string Name, string? Fault)[] cases =
        [
            ("", "nick_default"), ("云", "nick_shortof"), ("云中", null), ("一二三四五六", null), ("一二三四五六七", "nick_outof"),
            ("云 中", "nick_Space_UnlawFul"), ("云中[君]", "nick_Symbol_Unlawful"),
        ];
        Assert.Equal(cases, cases.Select(one => (one.Name, ChangeInputView.Fault(one.Name))));
    }
}
