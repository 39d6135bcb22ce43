/*
 * Checks the chat: how tokens become links, how whispers and voices are kept, and what links do
 * when they are tapped. In most tests a running game has the realm or a second player send
 * something, and the test waits until TalkManager holds what the client made of it. TalkManager is
 * one shared instance, so a test that looks for a single line must clear or count what is there.
 * The link of a piece and the packing of a clip are tested without a game.
 */
using Qinglan;
using Realm;
using Showcase;

namespace Client.Tests;

public sealed class ChatTests
{
    [Fact]
    public void Tokens_become_links_and_voices_get_a_slot()
    {
        (ChatChannel Channel, string Sent, string Kept, int? Links)[] cases =
        [
            (ChatChannel.World, "a<6_12_毛球>[u]b", "a[url=6_12_毛球][0099cc][毛球][/u][-][/url]b", 1),
            (ChatChannel.World, "a<7_1_(2,3)_4>b", "ab", 0),
            (ChatChannel.World, "<v_5_6_7>", "<v_0_7>", 0),
            (ChatChannel.World, "a<x_5_6_7>", "a", 0),
            (ChatChannel.Loudspeaker, "<6_12_毛球>[u]", "[url=6_12_毛球][1de81d][u]毛球[/u][-][/url][u]", null),
            (ChatChannel.Announcement, "<7_1_(2,3)_4>", "[url=7_1_(2,3)_4][0099cc][u](2,3)[/u][-][/url]", null),
        ];
        using var game = Playing.As(new(Level: 20));
        var talk = TalkManager.Instance;
        foreach (var (channel, sent, kept, links) in cases)
        {
            // Emptied for each case, as Single below would fail if the line of the case before
            // were still there.
            talk.Contents.Clear();
            game.OnRealm.Tell(sent, channel);
            game.Await(() => talk.Contents.Exists(line => line.Id == 0));
            var line = talk.Contents.Single(line => line.Id == 0);
            // For Links, null means that the line has no list at all, while 0 asks for an empty
            // one.
            Assert.Equal((kept, links), (line.Content, line.LinkList?.Count));
        }
        // The third case filled this slot: in <v_5_6_7> the key 5_6 gave way to its slot 0, which
        // left <v_0_7>.
        Assert.Equal("5_6", talk.getVoiceKey(0));
    }

    /// <summary>With each bound of the mount, the rider's head comes close to the buttons of the HUD.</summary>
    [Fact]
    public void What_a_galloping_rider_says_stays_in_sight()
    {
        using var game = Playing.As(new(Level: 40, With: MountSteps.Owning(MountSteps.Dragon)));
        game.Host.Resize(1024, 768);
        // Six characters taken eight times make a line of 48, which gives a tall bubble over the
        // head.
        game.MountUp().OnRealm.Say(ChatChannel.Nearby, string.Concat(Enumerable.Repeat("别忘了带药，", 8)));
        // The key goes down and is not released, so he rides on through all the frames below.
        Engine.Input.Push(new(Engine.InputKind.Down, Key: Engine.Key.D));
        game.Wait(0.5f);
        // Looks at each of 60 frames, two seconds in all, because a bubble that fades for a moment
        // would be missed by one look at the end.
        for (int frame = 0; frame < 60; frame++)
            Assert.Equal(1, game.Wait(1 / 30f).Me.Node.Get<TalkHubble>().headPanel!.Get<Engine.Image>("chat").Alpha);
    }

    /// <summary>The connection was held up for a while, so several lines are sent before the first answer.</summary>
    [Fact]
    public void Each_of_several_lines_under_way_has_its_own_answer()
    {
        using var game = Playing.As(new(Level: 30));
        foreach (string name in (string[])["甲", "乙"]) game.Join(new(Name: name));
        var talk = TalkManager.Instance;
        talk.OpenWindow();
        game.HasNetwork = false;
        foreach (var (channel, partner) in new[]
                 {
                     (EChatChanel.eChatChannel_Person, "甲"), (EChatChanel.eChatChannel_Team, "甲"), (EChatChanel.eChatChannel_Person, "乙"),
                 })
        {
            (talk.SendType, talk.WhisperName) = (channel, partner);
            Assert.True(talk.SendMsg($"{partner}在吗", typed: true));
            game.Wait(1.1f);
        }
        game.HasNetwork = true;
        game.Await(() => talk.WhisperContents.Count == 2).Wait(0.5f);
        Assert.Equal([("甲在吗", "甲"), ("乙在吗", "乙")], talk.WhisperContents.Select(line => (line.Content, line.Receiver!)));
        // The line to the team is the one that does not appear among the whispers. Its text must
        // be in the input again, and not 乙在吗, which was sent last.
        Assert.Equal("甲在吗", game.TextOf("Send/public/Input"));
    }

    [Fact]
    public void A_whispered_voice_stands_for_the_same_clip_in_the_next_run()
    {
        using var game = Playing.As(new(Level: 20));
        var other = game.Join(new(Name: "乙", Level: 30)).OnRealm;
        for (int i = 1; i <= 2; i++) other.Whisper(game.OnRealm, $"<v_{other.Role.Id}_{i}_3>");
        game.Await(() => TalkManager.Instance.WhisperContents.Count == 2);
        // Only the second clip is left for the next run, so its slot there may be another one. The
        // test therefore reads the slot from the line, where <v_0_3> would give 0, and asks which
        // key it stands for.
        TalkManager.Instance.WhisperContents.RemoveAt(0);
        game.Wait(1.5f).Restart();
        string slot = TalkManager.Instance.WhisperContents.Single().Content.Split('_')[1];
        Assert.Equal($"{other.Role.Id}_2", TalkManager.Instance.getVoiceKey(int.Parse(slot)));
    }

    [Fact]
    public void Roles_of_two_servers_share_no_whispers()
    {
        using var game = Playing.As(new(Level: 20));
        ChatSerializeClass.Instance.WriteFile([new() { Content = "在吗" }], "10001");
        // Shows that the file is there, so that the null below comes from the change of server and
        // not from a file that was never written.
        Assert.Single(ChatSerializeClass.Instance.ReadFile("10001")!);
        ClientSettings.Current = ClientSettings.Current with { IsOwnWorld = false };
        Assert.Null(ChatSerializeClass.Instance.ReadFile("10001"));
    }

    [Fact]
    public void Links_that_make_no_sense_do_nothing()
    {
        using var game = Playing.As(new(Level: 20));
        // The links fail in different ways: some have no number where one belongs, 2_99999999999
        // is too large for an int, and 7_1_(2)_4 has one coordinate in place of two.
        foreach (string link in (string[])["", "甲", "甲_乙", "1_0", "1_x", "2_99999999999", "4_1", "4_-1_1", "5_0", "6_", "7_1_(2)_4", "9_1"])
            TalkManager.Instance.GetURLLink(link);
        game.Wait(1);
        Assert.Null(Playing.Find("ui_tips"));
    }

    [Fact]
    public void A_forged_link_to_a_piece_opens_without_a_fault()
    {
        using var game = Playing.As(new(Level: 20));
        // The values lie at the edges of the number types. One field takes only the low byte, so
        // -1 and 65535 both give 255 there.
        foreach (int n in (int[])[0, -1, 255, 65535, int.MaxValue])
        {
            TipsManager.Instance._hitOtherEquip = true;
            TalkManager.Instance.GetURLLink($"4_10310130_{n}_{n}_甲_{n}_{n}_|1/{n}|{n & 255}/1_{n},{n}_{n}_{n}_{n}_{n}");
            game.See("ui_tips");
            // The tips must be gone before the next value, or See would be content with the old
            // window.
            game.Press(Key.Escape).Gone("ui_tips");
        }
    }

    [Fact]
    public void The_link_of_a_piece_is_filled_up_to_two_refined_attributes()
    {
        var piece = new EquipmentStruct
        {
            templateId = 301, intensifyLevel = 5, starLevel = 3, szMakeRoleName = "Ann", u32Durability = 100, fiveElement = 2,
            RefineAtrb = [new((eFighintPropertyCate)1, 50)], starToMoon = [],
        };
        // After the 4 come templateId, intensifyLevel, starLevel and the maker's name. The only
        // refined attribute gives |1/50, and zeros stand between it and the 2 of fiveElement.
        Assert.Equal("4_301_5_3_Ann_0_100_|1/50_0_0_0_2_0_0", BtnTalkSendTipsMsg.LinkOf(piece));
    }

    [Fact]
    public void A_clip_gives_its_packets_back_and_ends_at_damage()
    {
        // Each packet is filled with its own number, from 1 to 10, so packets in the wrong order
        // would be noticed.
        byte[][] packets = [.. Enumerable.Range(1, 10).Select(n => Enumerable.Repeat((byte)n, 37).ToArray())];
        byte[] clip = VoiceClip.Pack(packets);
        Assert.Equal(400, clip.Length);
        Assert.Equal(packets[..7], VoiceClip.Unpack(clip));
        clip[81] = 0xFF;
        // The damage at byte 81 leaves the first two packets. Unpacking ends there and does not
        // search for the next whole packet.
        Assert.Equal(packets[..2], VoiceClip.Unpack(clip));
    }

    [Fact]
    public void The_voice_server_keeps_only_new_clips_under_the_senders_id_and_only_so_many()
    {
        using var game = Playing.As(new(Level: 20));
        var (voices, server, me) = (VoiceChatManager.Instance, game.Server.Service<VoiceServer>(), game.OnRealm.Role.Id);
        game.Await(() => voices._voiceNet.IsConnected);
        uint now = game.Server.UnixTime, other = game.Join(new(Name: "乙")).Id;
        (long Role, string Name, byte Content, byte[]? Kept)[] cases =
        [
            (7, $"7_{now}", 1, null), (me, $"{other}_{now}", 1, null), (other, $"{other}_{now}", 1, null),
            (me, $"{me}_{now + 600}", 1, null), (me, $"{me}_{now}", 1, [1]), (me, $"{me}_{now}", 2, [1]),
        ];
        // The order matters, as the server keeps what earlier cases stored. The first four must
        // leave nothing: a foreign role, two names with the other player's id and a time 600
        // seconds ahead. The fifth is kept, and the sixth must not replace it.
        foreach (var (role, name, content, kept) in cases)
        {
            // Login and clip are cut into pieces of seven bytes regardless of where a message
            // ends, so the server has to put the messages together again.
            foreach (byte[] piece in new LoginVoice(role, 1, name).ToBytes().Concat(new SendVoiceFile([content]).ToBytes()).Chunk(7))
                voices.send(piece);
            game.Wait(0.1f);
            Assert.Equal(kept, server.Find(name));
        }
        // Eight clips of this size fill the store, so the ninth must push out the oldest, big0,
        // but not big1.
        for (int i = 0; i < 9; i++) server.Keep($"big{i}", new byte[VoiceServer.MostBytes / 8]);
        Assert.True(server.Find("big0") is null && server.Find("big1") is not null);
    }
}
