/*
 * Checks the plain records that hold a character's numbers, without a stage or any frames. Each
 * test builds a record, calls its setters and reads the result back. Covered are the bounds of
 * health and mana, the sum of speed buffs, attack buffs and their removal, titles packed as bits,
 * and object ids split into kind and number.
 */
using static Rules.eFighintPropertyCate;

namespace Client.Tests;

public class RecordTests
{
    /// <summary>The health may arrive before its maximum, and then exceeds it. The mana never exceeds its maximum.</summary>
    [Theory]
    [InlineData(500, 500, 500, 500, 0.9999f)]
    [InlineData(0, 0, 0, 0, 0.9999f)]
    [InlineData(250, 500, 250, 250, 0.5f)]
    [InlineData(600, 500, 600, 500, 1.2f)]
    [InlineData(-5, 500, 0, 0, 0)]
    [InlineData(900, 0, 900, 900, float.PositiveInfinity)]
    public void Health_and_mana_keep_their_bounds(int value, int max, int hp, int mp, float ratio)
    {
        var record = new CharacterBaseProperty { hp_max = max, mp_max = max };
        record.setHP(value);
        record.setMP(value);
        // Equal values give 0.9999 and not 1, even for 0 of 0. A maximum of 0 does not limit mana,
        // so 900 stays 900, and the ratio of health becomes infinite.
        Assert.Equal((hp, mp, ratio), (record.getHP(), record.getMP(), record.GetHpRatio()));
    }

    [Fact]
    public void Only_the_strongest_haste_and_slowness_count()
    {
        var fight = new CharacterFightProperty();
        fight.SetBuffSpeed(true, 20, 1);
        fight.SetBuffSpeed(true, 30, 2);
        fight.SetBuffSpeed(false, 50, 3);
        // Takes the best haste and the worst slowness: 1 + 0.3 - 0.5 = 0.8. The haste of 20 is
        // ignored.
        Assert.Equal(0.8f, fight.GetBuffSpeed(), 5);
        fight.SetBuffSpeed(false, 95, 3);
        fight.SetBuffSpeed(true, 0, 2);
        fight.SetBuffSpeed(true, 0, 1);
        // With both hastes gone, 1 - 0.95 would be 0.05, but the speed does not fall below 0.1.
        Assert.Equal(0.1f, fight.GetBuffSpeed(), 5);
        // An amount of 0 ends the buff with that id, here the slowness 3, although the call says
        // haste. Ending it twice does no harm.
        fight.SetBuffSpeed(true, 0, 3);
        fight.SetBuffSpeed(true, 0, 3);
        Assert.Equal(1, fight.GetBuffSpeed());
    }

    /// <summary>A buff that changes the lower and the upper limit of an attack must restore both.</summary>
    [Fact]
    public void A_buff_takes_back_what_it_gave()
    {
        var fight = new CharacterFightProperty();
        fight.SetBaseValue(eFPC_PAttackDL, 1001);
        fight.SetBaseValue(eFPC_PAttackUL, 2000);
        fight.AddBuff(BUFF_TYPE.BT_ADD_WUGONG, eFPC_PAttackDL, 15);
        fight.AddBuff(BUFF_TYPE.BT_ADD_WUGONG, eFPC_PAttackUL, -10);
        // 15 percent of 1001 is 150.15, and the fraction is dropped: 1151. The upper limit loses
        // 10 percent of 2000.
        Assert.Equal((1151, 1800), (fight.GetValue(eFPC_PAttackDL), fight.GetValue(eFPC_PAttackUL)));
        fight.RemoveBuff(BUFF_TYPE.BT_ADD_WUGONG);
        Assert.Equal((1001, 2000), (fight.GetValue(eFPC_PAttackDL), fight.GetValue(eFPC_PAttackUL)));
    }

    [Fact]
    public void Titles_come_as_bits_and_the_last_two_are_remembered()
    {
        var record = new CharacterProperty();
        // 0x81 sets bits 0 and 7, counted from the lowest; 32 bytes hold 256 titles.
        record.SetChenghao([0x81, .. new byte[31]]);
        Assert.Equal([0, 7], Enumerable.Range(0, 256).Where(record.GetChenghaoActive));
        Assert.Equal(1, record.GetChenghaoActiveNum());
        record.AddChenghao(5, 0);
        record.AddChenghao(6, 0);
        Assert.Equal([5, 6], record.recentlyChenghao);
        record.AddChenghao(9, 100);
        // With two remembered, the new title goes to the front and the last one, 6, drops out.
        Assert.Equal([9, 5], record.recentlyChenghao);
        Assert.Equal(new ChenghaoState(true, 100), record.GetChenghaoState(9));
    }

    /// <summary>
    /// The upper 32 bits choose the kind and the lower ones are the number: 0x4D is 77. Both 5 and
    /// 9 mean a pet.
    /// </summary>
    [Theory]
    [InlineData(0x1_0000_004D, "Player", 77)]
    [InlineData(0x2_0000_0001, "Monster", 1)]
    [InlineData(0x8_0000_0001, "Clone", 1)]
    [InlineData(0x5_0000_0009, "Pet", 9)]
    [InlineData(0x9_0000_0001, "Pet", 1)]
    public void Ids_name_their_kind(ulong id, string kind, int number) =>
        Assert.Equal((kind, number), (ObjectId.Of(id).Kind.ToString(), ObjectId.Of(id).Number));
}
