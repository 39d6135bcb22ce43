/*
 * Follows a potion from the key or button to the realm and back: how long medicine rests, which
 * potion is picked, and how a lasting one works. The tests put goods into the bag on the realm,
 * lower the player's health there, press or tap, and compare what the client shows with what the
 * realm holds. The waits between these steps are needed because messages take game time to arrive.
 */
using static Client.Tests.HudStage;

namespace Client.Tests;

/// <summary>Tests the potions that the player drinks from his bag on the realm.</summary>
public sealed class MedicineTests : IDisposable
{
    const string Buttons = "ui_shortcut/Bottom_Right/Skill_Function/Skll_blood/";
    const uint Small = 2100001, Middle = 2100002, Large = 2100003, Lasting = 2100031, Wine = 23022001;

    readonly HudStage stage = new();

    /// <summary>
    /// The stage is built before this body runs, as field initializers come first, so both switches
    /// are set on a client that is already in the world.
    /// </summary>
    public MedicineTests() => OnHookSettingManager.Instance.IsOpenHp = OnHookSettingManager.Instance.IsOpenMp = false;

    public void Dispose() => stage.Dispose();

    static string Count => Text(Buttons + "BtnMedicineItem_HP/number");

    [Fact]
    public void A_key_drinks_once_until_the_medicine_has_rested()
    {
        Assert.Equal("30", Count);
        stage.Press(Key.Q);
        Assert.True(stage.Told("HP_Is_Full"));

        Hurt();
        stage.Press(Key.Q);
        stage.Wait(0.2f);
        Assert.Equal(("29", stage.OnRealm.Hp), (Count, Me.getHP()));
        // Hurt leaves one point and the small potion restores 180, so 181 is the least that can be
        // seen here.
        Assert.InRange(Me.getHP(), 181, 250);
        Assert.InRange(int.Parse(Text(Buttons + "BtnMedicineItem_HP/cdtime")), 11, 13);

        Hurt();
        // The medicine still rests for about twelve seconds, so this press is refused. The wait of
        // 12.5 seconds below outlasts the rest.
        stage.Press(Key.Q);
        Assert.True(stage.Told("-99999718"));
        stage.Wait(12.5f);
        Assert.Equal("", Text(Buttons + "BtnMedicineItem_HP/cdtime"));
        Hurt();
        stage.Tap(Find(Buttons + "BtnMedicineItem_HP"));
        Assert.Equal("28", Count);
    }

    /// <summary>The requests are those of a client that checks nothing itself.</summary>
    [Fact]
    public void The_realm_gives_nothing_out_of_turn()
    {
        stage.OnRealm.Give(new Realm.Goods(Large, 1));
        Hurt();
        // None of these requests may take anything, neither those for places outside the filled
        // ones nor those for goods that he may not drink now.
        foreach (int place in (int[])[0, 39, ushort.MaxValue, 2, 3]) BuffManager.Instance.SendAskUseMedicament(place);
        stage.Wait(0.2f);
        Assert.Equal([30, 20, 1], stage.OnRealm.Role.Bag.Stacks.Values.Select(stack => stack.Count));
        // Of two requests in a row the first is granted and the second falls into the rest, so one
        // potion goes.
        BuffManager.Instance.SendAskUseMedicament(1);
        BuffManager.Instance.SendAskUseMedicament(1);
        stage.Wait(0.2f);
        Assert.Equal(29, stage.OnRealm.Role.Owns(Small));
    }

    [Fact]
    public void A_long_press_chooses_another_and_what_is_left_stands_in_until_there_is_more_of_it()
    {
        stage.Rise(10);
        stage.OnRealm.Give(new Realm.Goods(Large, 5));
        stage.OnRealm.Give(new Realm.Goods(Middle, 1));
        stage.Wait(0.2f);
        var button = Find(Buttons + "BtnMedicineItem_HP").Get<BtnMedicineItem>();
        button.OnPress(true);
        stage.Wait(1.2f);
        var rows = Find(Buttons + "MediciPanel/List/Grid").Children;
        Assert.Equal(["30", "1", "5", ""], rows.Take(4).Select(row => row.Get<Label>("num").Text));
        // The large potion is in the bag but needs a level above 10. The refusal leaves the list
        // open for the next tap.
        stage.Tap(rows[2]);
        Assert.True(stage.Told("msg_use_not_enough_level"));
        stage.Tap(rows[1]);
        Assert.Equal((Middle, false), (SettingManager.Instance._EatHpMedicineID, Find(Buttons + "MediciPanel").Active));

        Hurt();
        stage.Press(Key.Q);
        stage.Wait(0.2f);
        // The last middle potion is gone. It stays chosen, while the button counts the 30 small
        // ones that stand in for it.
        Assert.Equal((0, Middle, "30"), (stage.OnRealm.Role.Owns(Middle), button.Chosen, Count));
        stage.OnRealm.Give(new Realm.Goods(Middle, 7));
        stage.Wait(0.2f);
        Assert.Equal("7", Count);
    }

    [Fact]
    public void Without_a_choice_he_drinks_the_weakest_that_restores_enough()
    {
        stage.Rise(20);
        stage.OnRealm.Give(new Realm.Goods(Lasting, 1));
        stage.Wait(0.2f);
        // The small potion is drunk although the lasting medicine is in the bag too: that one is
        // not picked by itself.
        Drink(Small);
        stage.Wait(12.5f);
        foreach (uint potion in (uint[])[Middle, Large]) stage.OnRealm.Give(new Realm.Goods(potion, 5));
        stage.Wait(0.2f);
        // Enough means a quarter of full health. With 2000 points that is 500: the small potion's
        // 180 falls short and the middle one's 600 reaches it, so the large one is not needed.
        Assert.True(Me.getHPMax() is > 4 * 180 and <= 4 * 600);
        Drink(Middle);
        // A choice goes before the rule of the quarter, and middle potions that arrive later do
        // not undo it.
        Gate.instance.sendNotification(MsgConstant.MSG_DISPLAY_BTN_MEDICINE, new MedicineItemData { id = Small, num = 30 });
        stage.OnRealm.Give(new Realm.Goods(Middle, 1));
        stage.Wait(12.5f);
        Drink(Small);

        void Drink(uint potion)
        {
            int before = stage.OnRealm.Role.Owns(potion);
            Hurt();
            stage.Press(Key.Q);
            stage.Wait(0.2f);
            Assert.Equal(before - 1, stage.OnRealm.Role.Owns(potion));
        }
    }

    [Fact]
    public void A_lasting_medicine_heals_by_steps_and_keeps_others_away_until_it_wears_off()
    {
        stage.Rise(16);
        stage.OnRealm.Give(new Realm.Goods(Lasting, 1));
        stage.OnRealm.Give(new Realm.Goods(Wine, 1));
        Hurt();
        BuffManager.Instance.UseMedicineItem(ItemManager.GetInstance().GetItemByTempId((int)Lasting)!);
        int anger = Me.GetAngerValue();
        stage.Press(Key.R);
        stage.Wait(5.2f);
        Assert.InRange(Me.getHP(), 500, Me.getHPMax());
        Assert.InRange(Me.GetAngerValue() - anger, 30, 100);
        stage.AddBuff(1011, 3);
        stage.Tap(Find("ui_main_new/top_left/FightBuff"));
        stage.Wait(10);
        stage.Fight.Me.ClearBuff(1011);
        Assert.Equal("药力", Assert.Single(Find("ui_buff_tips/grid").Children).Get<Label>("name").Text);
        // More than 15 seconds have passed since the medicine was taken, longer than a small
        // potion rests, so the refusal comes from the effect that is still at work.
        Hurt();
        stage.Press(Key.Q);
        Assert.True(stage.Told("Already_useItem"));
        Assert.True(stage.World.Until(() => BuffManager.Instance.BuffDatas.Count == 0, 50));
        Assert.False(Find("ui_main_new/top_left/FightBuff").Active);
        Assert.True(stage.World.Until(() => !UIManager.Instance.isWindowOpen(BuffTipsView.Window), 2));
    }

    /// <summary>
    /// Takes all but one point of health on the realm. The message and the wait bring this to the
    /// client, which refuses a potion as long as it believes the health to be full.
    /// </summary>
    void Hurt()
    {
        stage.OnRealm.Suffer(stage.OnRealm.Hp - 1, stage.OnRealm);
        stage.OnRealm.Send(Realm.FightMessages.Health(stage.OnRealm, 1));
        stage.Wait(0.1f);
    }
}
