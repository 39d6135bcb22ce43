/*
 * Walks a player through a world with its server and checks by name which sounds are playing. The
 * sounds are packed before Enter brings the player into the first map, and the constructor then
 * waits so that the noise of the arrival does not disturb a test. Tests move the player with
 * Land.Stand or through the server's Travel, or turn switches on the shared AudioManager, and
 * compare the answer of Heard.
 */
namespace Client.Tests;

/// <summary>Tests which sounds are heard where. Every sound is the same second of silence under a name of its own.</summary>
public sealed class AudioTests : IDisposable
{
    static readonly string[] sounds = ["ui/Open", "bg/Map/field", "bg/Map/night", "place/fire", "place/wind", "place/water", "place/birds"];
    /// <summary>
    /// A WAV file built by hand: one channel of 16 bits at 1000 samples a second, so 2000 zero
    /// bytes last one second. The first size is 4 + 24 + 8 + 2000 = 2036, for the word WAVE, the
    /// format chunk, the head of the data chunk and the data. 0x10001 and 0x100002 each pack two
    /// 16-bit fields into one number.
    /// </summary>
    static readonly byte[] second =
        [.. "RIFF"u8, .. Words(2036), .. "WAVEfmt "u8, .. Words(16, 0x10001, 1000, 2000, 0x100002), .. "data"u8, .. Words(2000), .. new byte[2000]];

    readonly World world = new World(stage => Array.ForEach(sounds, path => stage.Add("Sound/" + path, Path.GetFileName(path) + ".wav", second))).Enter();

    /// <summary>Waits until the sounds of the player's arrival have ended.</summary>
    public AudioTests() => world.Until(() => false, 3);

    static AudioManager Manager => AudioManager.Instance;

    public void Dispose() => world.Dispose();

    [Fact]
    public void Each_map_has_its_music_and_each_place_its_sound()
    {
        Assert.Equal(["field"], Heard());
        // Near the fire its sound joins the music; farther off it must end while the music goes
        // on.
        Land.Stand(PathGrid.Center(34, 9));
        Assert.Equal(["field", "fire"], Heard());
        Land.Stand(PathGrid.Center(60, 30));
        Assert.Equal(["field"], Heard());

        // The sound of the wind belongs to the whole cave, and the player arrives in the middle of it.
        world.Server.Players.Values.Single().Travel(new(100000021, 201, 40, 36));
        Assert.True(world.Until(() => SceneManager.Instance.currentMapID == 100000021 && Global.m_bInGame));
        world.Until(() => false, 3);
        // Leaves out the opening sound, which the arrival may have caused.
        Assert.Equal(["night", "wind"], Heard().Except(["Open"]));
    }

    [Fact]
    public void Music_that_was_off_during_a_journey_begins_with_its_switch()
    {
        // SetMusic turns the switch over: this call silences the music, and the one after the
        // journey brings it back.
        SettingManager.Instance.SetMusic();
        world.Server.Players.Values.Single().Travel(new(100000021, 201, 40, 36));
        Assert.True(world.Until(() => SceneManager.Instance.currentMapID == 100000021 && Global.m_bInGame));
        world.Until(() => false, 3);
        Assert.DoesNotContain("night", Heard());
        // The piece that begins must be that of the new map, although the map was entered in
        // silence.
        SettingManager.Instance.SetMusic();
        Assert.Contains("night", Heard());
    }

    [Fact]
    public void A_map_without_a_loading_screen_has_its_own_music_too()
    {
        world.Server.Players.Values.Single().Travel(new(100000050, 101, 40, 36));
        // Waits for the data of the map, because no loading screen marks this arrival.
        Assert.True(world.Until(() => SceneManager.Instance.GetCurMapData()?.id == 100000050));
        Assert.Contains("night", Heard());
    }

    [Fact]
    public void A_blow_is_heard_from_where_it_falls()
    {
        Assert.True(world.Until(MonsterManager.Instance.IsThereMonster));
        var monster = MonsterManager.Instance.getAllMonsterList()[0];
        // Plays the same sound at the monster from three distances. The position is read anew in
        // each round, since the monster may have walked on.
        float[] heard = [.. ((float[])[0.5f, 3, 8]).Select(tiles =>
        {
            Land.Stand(monster.mirroPos + new System.Numerics.Vector3(tiles, 0, 0));
            world.Until(() => false, 0.1f);
            Manager.PlayAudio(monster.Node, Manager.ChoiceAudio(UIMusicEffect_Type.UIMusicType_Open), true);
            return monster.Node.Get<Sound>().Loudness;
        })];
        // Half a tile away the sound is at full strength, at three tiles it is weaker, and at
        // eight it is silent.
        Assert.Equal(1, heard[0]);
        Assert.InRange(heard[1], 0.1, 0.7);
        Assert.Equal(0, heard[2]);
    }

    [Fact]
    public void Music_and_sounds_have_a_switch_each()
    {
        Land.Stand(PathGrid.Center(34, 9));
        (bool, bool, string)[] turns = [(false, true, "fire"), (false, false, ""), (true, false, "field"), (true, true, "field fire")];
        // Goes through all four settings in one run, so sounds must also come back after both
        // switches were off.
        foreach (var (music, effects, heard) in turns)
        {
            (Manager.MusicActive, Manager.AudioActive) = (music, effects);
            Assert.Equal(heard, string.Join(' ', Heard()));
        }
    }

    [Fact]
    public void A_sound_of_the_interface_that_has_gone_is_fetched_again()
    {
        // The manager still remembers the clip but its object is gone; playing it must load it
        // again instead of staying silent.
        Manager.ChoiceAudio(UIMusicEffect_Type.UIMusicType_Open)!.Destroy();
        Manager.PlayUIAudio(UIMusicEffect_Type.UIMusicType_Open);
        Assert.Contains("Open", Heard());
    }

    [Fact]
    public void Shared_sounds_go_after_five_minutes_unless_they_are_repeated()
    {
        var speaker = new Node("speaker").Add<Sound>();
        var fire = Manager.GetCommonAudio("Sound/place/fire")!;
        (speaker.Clip, speaker.Loop) = (fire, true);
        Manager.PlayOneShot(speaker, fire, "Sound/place/fire");
        // Game time stands still, yet the sounds must go on ageing.
        Time.Scale = 0;
        // After 290 seconds both sounds are there; after 301 the water has gone, while the fire
        // stays for the speaker that repeats it. Asking for the water in the first round must not
        // have made it young again.
        foreach (var (seconds, kept) in ((float, bool)[])[(290, true), (11, false)])
        {
            world.Stage.Host.Step(seconds);
            Manager.UnloadCommonAudio();
            Assert.Equal((true, kept), (Manager.GetCommonAudio("Sound/place/fire").Exists, Manager.GetCommonAudio("Sound/place/water").Exists));
        }
    }

    string[] Heard()
    {
        // Gives sounds a moment to start or stop before they are counted.
        world.Until(() => false, 0.3f);
        // The music comes first, then the player, then the places, and the expected names follow
        // this order.
        Node[] places = [Scenes.Search("Music")!, CharacterPlayer.sPlayerMe!.Node, .. SceneSpecialAudioManager.Instance._audioObjects];
        // A Sound that plays without a clip of its own is reported as "Open", the one sound of the
        // interface in these tests.
        return [.. places.Select(node => node.GetOrNull<Sound>()).Where(sound => sound is { Playing: true }).Select(sound => sound!.Clip?.Name ?? "Open")];
    }

    /// <summary>
    /// Lays the numbers out as four bytes each. WAV wants the lowest byte first, which is what
    /// BitConverter gives on little-endian machines.
    /// </summary>
    static byte[] Words(params int[] numbers) => [.. numbers.SelectMany(BitConverter.GetBytes)];
}
