/*
 * Feeds messages of the server's scripts to the client and checks two effects: what the feature's
 * manager then holds, and which notifications went out. A case is written as lines of words, which
 * `Hear` turns into a frame and hands straight to `NotifyClientLuaMsg`, without a connection.
 * `Ear` is registered as a mediator beforehand and records the notifications as text. Another test
 * compares the handled types with the expected numbers, and the last one follows a chat line
 * through a stage with a realm.
 */
using System.Collections;
using System.Text;

namespace Client.Tests;

/// <summary>Tests that the messages of the server's scripts reach the features that they concern.</summary>
public class ScriptMessageTests
{
    /// <summary>Each case has messages in the form "type p2 p3 p4 p5 text", what the feature knows afterwards, and the notifications with their
    /// bodies.</summary>
    static readonly Dictionary<string, (string[] Messages, Func<object?> Known, string Expected, string Told)> cases = new()
    {
        ["nine boxes are one"] = (["3 0 0 0 0 1,2,3,4,5,6,7,8,9"], () => TransferManager.Instance.AddItemList.Select(item => item.tempId), "1",
            "6703=DiamondNormolButton"),
        ["ten boxes"] = (["3 0 0 0 0 7", "3 0 0 0 0 1,2,3,4,5,6,7,8,9,10"], () => TransferManager.Instance.AddItemList.Count, "10",
            "6703=DiamondNormolButton 6703=DiamondTenButton"),
        ["no box"] = (["3 0 0 0 0"], () => TransferManager.Instance.AddItemList, "", ""),
        ["a donation"] = (["7 1 500 30 5", "7 2 400 45 5"],
            () => TalkManager.Instance.Contents.Where(line => line.Content.Contains("37E532")).Select(line => line.Content.Split('×')[1]),
            "30 500 15", "5501 4108 2916 5503 5501 4108 2916 5503"),
        ["all expeditions"] = (["9 0 0 0 0 1,2,3,4,5,6"], Expeditions, "6 15", "2931"),
        ["one expedition"] = (["9 1 3 0 0", "9 99 1 0 0", "9 0 2 0 0"], Expeditions, "0 3", "2931 2931"),
        ["times left"] = (["21 0 0 0 0 4,2;9,1", "21 0 0 0 0 4,1"],
            () => ActivitysManager.Instance.ActiveRMTimes.ToDictionary(count => count.Key, count => count.Value.Time), "[4, 1] [9, 1]", ""),
        ["an instance that is over"] = (["27 300 2 0 0"],
            () => (FightManager.Instance.MapID, FightManager.Instance.type, FightManager.Instance.time), "(300, 2, 0)", ""),
        ["an instance that runs"] = (["27 300 2 4000000000 0"], () => FightManager.Instance.time + Global.getServetTime(), "4000000000", "1151"),
        ["the next floor"] = (["6 0 12 0 0"], () => Global.cur_TowerId, "12", "908"),
        ["a boss is dead"] = (["37 4001 1 0 0", "36 1 0 0 0", "36 2 0 0 0"], () => "", "", "3709=True/4001 1155=True"),
        ["the dial is filled once"] = (["39 1 1 0 0 5,6", "39 1 1 0 0 7", "39 1 2 0 0 8"],
            () => SevenDayDialManager.Instance.dialList.Select(prize => prize.Id), "5 6", "4920 4920"),
        ["the turntable"] = (["44 9 0 0 0 5,2,0|6,1,1"], () => TreasureTurnTableDialManager.Instance.treasureTurnTableDial.Select(e =>
            (e.Id, e.Value, e.Value2)), "(5, 2, 0) (6, 1, 1)", "4925=eTurnTableAward"),
        ["five turns and the next"] = ([.. Enumerable.Range(1, 6).Select(n => $"45 5 {n} {n}0 0")],
            () => TreasureTurnTableDialManager.Instance.awardIDs.Append(TreasureTurnTableDialManager.Instance.LuckyValue), "6 50", "4928=False"),
        ["a page comes twice"] = (["47 1 2 0 7 甲", "47 3 4 0 7 甲", "47 5 6 0 8 甲"],
            () => KaiFuYouLiManager.Instance.kaiFuYouLiStruct.Select(page =>
                page.Id).Append((int)KaiFuYouLiManager.Instance.requestBuyItemActionID), "7 8 6", ""),
        ["a new festival"] = (["52 100 1 1 1 old", "50 77 0 0 0"],
            () => (JieRiHuoDongManager.Instance.jieRiHuoDongJieRiLiBao.Count, FastOpenManager.Instance.IsLogin_JieRiHuoDong),
            "(0, True)", "8662 1216 8662"),
        ["a choice of what exists"] = (["64 8 3 0 0 6100001|99|6100002"], () => ChestManager.instance.selectItems.Select(item => item.id),
            "6100001 6100002", ""),
        ["nothing meant"] = ([.. new[] { 0, 5, 11, 14, 15, 24, 30, 38, 57, 61, 73 }.Select(type => $"{type} 1 1 1 1 1")], () => "", "", ""),
    };

    /// <summary>
    /// Only the names are passed to the theory, as the cases hold delegates; the test looks the
    /// rest up.
    /// </summary>
    public static TheoryData<string> Cases => [.. cases.Keys];

    /// <summary>
    /// The body is five 32-bit numbers, then the length of the text in 16 bits, then the text. The
    /// length counts UTF-8 bytes and not characters: 甲 is one character but has length 3. Longer
    /// texts than 65,535 bytes do not fit.
    /// </summary>
    public static FrameWriter Message(uint type, uint p2 = 0, uint p3 = 0, uint p4 = 0, uint p5 = 0, string text = "") =>
        new FrameWriter(eG2CType.GS_NotifyClientLuaMsg).U32(type).U32(p2).U32(p3).U32(p4).U32(p5)
            .U16((ushort)Encoding.UTF8.GetByteCount(text)).Bytes(Encoding.UTF8.GetBytes(text));

    [Theory]
    [MemberData(nameof(Cases))]
    public void The_feature_learns_and_windows_are_told(string name)
    {
        var (messages, known, expected, told) = cases[name];
        using var world = new World();
        var ear = new Ear();
        // Must come before the first message, since `Ear` records only what is sent while it is
        // registered.
        Gate.instance.registerMediator(ear);
        // Words are parted by single spaces, so the text, being the sixth word, cannot contain one
        // itself.
        foreach (string[] words in messages.Select(message => message.Split(' ')))
        {
            // All five numbers must be present, even if they are 0. They are unsigned, as
            // 4000000000 would not fit an int.
            uint[] n = Array.ConvertAll(words[..5], uint.Parse);
            Hear(n[0], n[1], n[2], n[3], n[4], words.ElementAtOrDefault(5) ?? "");
        }
        // Lists are joined by spaces, so an empty one gives an empty text. A string is a sequence
        // too and is excluded, or it would be split into characters.
        Assert.Equal(expected, known() is IEnumerable list and not string ? string.Join(' ', list.Cast<object>()) : $"{known()}");
        // Order and repetition count: a feature that notifies twice must appear twice.
        Assert.Equal(told, string.Join(' ', ear.Heard));
    }

    /// <summary>
    /// Of 1 to 72, nine numbers are left out, so 63 types must each have exactly one entry; a
    /// second entry for a type fails as well. The same nine, with 0 and 73, are sent in the case
    /// "nothing meant".
    /// </summary>
    [Fact]
    public void Every_type_with_a_meaning_has_its_feature() => Assert.Equal(
        Enumerable.Range(1, 72).Except([5, 11, 14, 15, 24, 30, 38, 57, 61]),
        Entries<ScriptMessage>.OfAllFeatures().Select(entry => (int)entry.Type).Where(type => type < (int)ScriptType.LeadLevel).Order());

    [Fact]
    public void What_a_script_has_the_player_say_comes_back_as_his_own_plain_line()
    {
        using var stage = new FightStage();
        stage.OnRealm.Role.Level = 5;
        stage.OnRealm.Give(Realm.Money.Gold(10));
        // The colour and bold marks must vanish, while the brackets of `[1]` must come back as
        // full-width ones, so that they remain text.
        Hear(12, text: "[ff0000][b]我[/b][-]来了[1]");
        // The line does not arrive within the call, so the world has to run until it is there, up
        // to the given limit.
        Assert.True(stage.World.Until(() => TalkManager.Instance.Contents.Any(line => line is { Sender: "青岚", Content: "我来了［1］" }), 1));
    }

    static void Hear(uint type, uint p2 = 0, uint p3 = 0, uint p4 = 0, uint p5 = 0, string text = "") =>
        new NotifyClientLuaMsg().ToObject(Message(type, p2, p3, p4, p5, text).ToFrame());

    /// <summary>
    /// Reads positions 0 and 1, which must exist. The numbers 1 to 6 give the states 6 and 15, the
    /// sums of the first and the last three.
    /// </summary>
    static object Expeditions() => Enumerable.Range(0, 2).Select(position => (int)GuildManager.Instance.getAnabasisiDataByID(position)!.state);

    sealed class Ear() : ViewMediator(9999)
    {
        public readonly List<string> Heard = [];

        /// <summary>
        /// Notifications with other ids are not recorded, so a case that expects a new id needs it
        /// here too.
        /// </summary>
        public override List<int> listReferNotification() => [908, 1151, 1155, 1216, 2916, 2931, 3709, 4108, 4920, 4925, 4928, 5501, 5503, 6703, 8662];

        /// <summary>
        /// Body and type are written only if present: id 3709 with body true and type "4001"
        /// becomes `3709=True/4001`.
        /// </summary>
        public override void handleNotification(INotification n) =>
            Heard.Add($"{n.notifyId}{(n.body is null ? "" : "=" + n.body)}{(string.IsNullOrEmpty(n.type) ? "" : "/" + n.type)}");
    }
}
