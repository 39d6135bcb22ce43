/*
 * Operates the settings window on a stage without a screen and checks the managers behind it, the
 * saved file UserInfo.txt and the start with odd values in that file. Open prepares the window and
 * makes the cache manager first, so that saved settings are read before the window shows them.
 * Click taps a control between two steps of the host. The tests then read the settings from the
 * singletons, which is why the same checks serve before and after a restart.
 */
using System.Text;

namespace Client.Tests;

public class SettingTests
{
    [Fact]
    public void What_the_player_sets_in_the_window_holds_at_once_and_after_a_restart()
    {
        using var stage = new ClientStage();
        var window = Open(stage);
        var people = new List<object?>();
        // The mediator has to be registered before the slider moves, or it would miss the message.
        Gate.instance.registerMediator(new Ear(people));

        // The slider runs from 0 to 1 and the setting counts in hundredths: 0.12 becomes 12, in
        // the message as well as on the label.
        window.Get<Slider>("setting/left/PeopleNum/PeopleSlider/slider").Value = 0.12f;
        window.Get<Slider>("setting/left/Sound/VolumeSlider/slider").Value = 0.4f;
        Click(stage, window, "setting/left/Music/open/music_open");
        // The number in the node's name is not the stored value: quality_2 gives quality 1.
        Click(stage, window, "setting/left/Pic_quality/quality_2");
        Click(stage, window, "setting/right/ShowSet/NPC/npc_name");
        Click(stage, window, "setting/right/ShowSet/SkillEffect");
        Click(stage, window, "setting/left/ScenceEffect/effect_close");
        stage.Host.Step();

        // One move of the slider must send one message, not one for each later step.
        Assert.Equal([12], people);
        Assert.Equal("12", window.Get<Label>("setting/left/PeopleNum/PeopleSlider/slider/Label/num").Text);
        Check();
        Assert.Equal(1, App.Quality);

        stage.Restart();
        // The instance is asked for only because making it reads the saved file. Without that,
        // Check would see the defaults.
        _ = CacheManager.GetInstance();
        Check();
        Assert.False(CacheManager.GetInstance().GetCacheInfo().mapEffect);

        // Reads only singletons and nothing of the window, because the window from before the
        // restart is gone at the second call.
        static void Check()
        {
            var settings = SettingManager.Instance;
            Assert.Equal((12, 1, false, true, false),
                (settings._People_Num, settings._Quality, settings._Npc_Name_Show, settings._Player_Name_Show, settings._Other_Effect_Show));
            Assert.Equal((0.4f, false, true), (AudioManager.Instance.Volume, AudioManager.Instance.MusicActive, AudioManager.Instance.AudioActive));
        }
    }

    [Fact]
    public void Opening_the_window_changes_nothing()
    {
        using var stage = new ClientStage();
        // The file is written before Open, which makes the cache manager that reads it. It leaves
        // out Volume on purpose, as the check below depends on that.
        Files.Write("UserInfo.txt", "{\"quality\":5,\"peoplenum\":7,\"MusicActive\":false,\"Npc_name\":false}"u8.ToArray());
        Open(stage);
        stage.Host.Step();
        UIManager.Instance.closeWindow("ui_setting");
        // Filling the controls with saved values could fire their change handlers and save the
        // file again. A Volume in the file would betray such a save.
        Assert.DoesNotContain("Volume", Encoding.UTF8.GetString(Files.Read("UserInfo.txt")!));
        Assert.Equal((5, 7, false), (SettingManager.Instance._Quality, SettingManager.Instance._People_Num, AudioManager.Instance.MusicActive));
    }

    [Fact]
    public void Values_that_make_no_sense_do_not_keep_the_game_from_starting()
    {
        using var stage = new ClientStage();
        Files.Write("UserInfo.txt", "{\"quality\":-9,\"peoplenum\":-5,\"Volume\":2147483647}"u8.ToArray());
        var window = Open(stage);
        // The raw number -9 from the file is handed on, as at a start of the game, and must not
        // throw.
        SettingManager.Instance.SetQuality(CacheManager.GetInstance().GetCacheInfo().quality);
        stage.Host.Step();
        // Values are brought to the nearest end of their range: -5 people become 0, and the huge
        // volume becomes 1.
        Assert.Equal((0, 1f), (SettingManager.Instance._People_Num, AudioManager.Instance.Volume));
        // Exactly one of the two buttons must be on, so a senseless quality leaves the choice
        // neither empty nor double.
        Assert.Single([0, 2], quality => window.Get<Toggle>($"setting/left/Pic_quality/quality_{quality}").On);
    }

    [Theory]
    [InlineData("Button_ReLogin", "eReturnLogin")]
    [InlineData("Button_Exit", "eApplicationExit")]
    public void Leaving_is_asked_first(string button, string question)
    {
        using var stage = new ClientStage();
        var window = Open(stage);
        new Node("main").Add<MainLogic>();
        Click(stage, window, "setting/bottom/buttons/" + button);
        // The kind of question is compared as text, so that the rows above can give it by name.
        Assert.Equal(question, $"{DialogManager.Instance.SureType}");
    }

    [Fact]
    public void Each_role_has_its_potions_and_each_map_its_crowd()
    {
        using var stage = new ClientStage();
        var settings = SettingManager.Instance;
        settings._EatMpMedicineID = 9;
        // No role has entered, so entries without a RoleId are the ones that match. Of those the
        // first wins, which gives 2 and not 3. The list for mana has only an entry of role 8, so
        // the 9 set before stays.
        settings.ReadAutoEatHpMedicineCache([new() { RoleId = 8, MedicineID = 1 }, new() { MedicineID = 2 }, new() { MedicineID = 3 }]);
        settings.ReadAutoEatMpMedicineCache([new() { RoleId = 8, MedicineID = 1 }]);
        Assert.Equal((2u, 9u), (settings._EatHpMedicineID, settings._EatMpMedicineID));
        // Older files name a first potion for each role that the player has not chosen himself. It must be ignored.
        settings.ForgetPotions();
        // The default health potion without ByHand is passed over and leaves 0. The mana potion on
        // the next line is a default too, but it is marked ByHand and is taken. ForgetPotions
        // comes first, because a value that is passed over would otherwise leave the old 2
        // standing.
        settings.ReadAutoEatHpMedicineCache([new() { MedicineID = Rules.Medicines.HealthPotion }]);
        settings.ReadAutoEatMpMedicineCache([new() { MedicineID = Rules.Medicines.ManaPotion, ByHand = true }]);
        Assert.Equal((0u, (uint)Rules.Medicines.ManaPotion), (settings._EatHpMedicineID, settings._EatMpMedicineID));

        Assert.Null(settings.CurDisplayVo);
        // The entry under key 0 serves maps that have none of their own: map 1000 finds entry 4,
        // while map 1 falls back to the one with Id 0.
        settings.DisplayHash[0] = new();
        settings.DisplayHash[4] = new() { Id = 4, MapId = 1000 };
        Assert.Equal((4, 0), (settings.FindSettingVoByMapId(1000)!.Id, settings.FindSettingVoByMapId(1)!.Id));
    }

    /// <summary>
    /// The cache manager must exist before the window opens, because the window shows what it has
    /// loaded.
    /// </summary>
    static Node Open(ClientStage stage)
    {
        var windows = stage.OpenRoot();
        _ = CacheManager.GetInstance();
        windows.openWindowUI("ui_setting", null);
        return windows.getUIFromMemory("ui_setting")!;
    }

    /// <summary>
    /// The step before the tap lets a window that was just opened or changed settle, and the one
    /// after it lets the click take effect. Tap gives false if nothing was hit, and the path then
    /// names the control in the failure.
    /// </summary>
    static void Click(ClientStage stage, Node window, string path)
    {
        stage.Host.Step();
        Assert.True(stage.Host.Tap(window.Find(path)), path);
        stage.Host.Step();
    }

    /// <summary>
    /// Keeps the body of each message about the number of people, in the order of arrival, in a
    /// list that the test owns.
    /// </summary>
    sealed class Ear(List<object?> heard) : ViewMediator(9999)
    {
        public override List<int> listReferNotification() => [MsgConstant.MSG_SETTING_PeopleNum];
        public override void handleNotification(INotification notification) => heard.Add(notification.body);
    }
}
