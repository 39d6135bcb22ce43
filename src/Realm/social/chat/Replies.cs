namespace Realm;

/// <summary>Answers a player's chat line: one of the residents who hear it replies.</summary>
static class Replies
{
    /// <summary>The topics on which residents have an answer. The first topic with a word that occurs in the line is used. {0} stands for the
    /// player's name.</summary>
    static readonly (string[] Words, string[] Answers)[] topics =
    [
        (["<v_"], ["听到啦，声音不错！", "这边太吵，我再听一遍。", "收到收到#002"]),
        (["[url=4_", "<4_"], ["好东西！哪里打的？", "真叫人羡慕#006", "卖不卖？价钱好商量。"]),
        (["<6_"], ["这只养得真精神！", "好可爱，让我摸摸#006", "我的那只还在睡觉#008"]),
        (["好", "嗨", "在吗"], ["{0}，你好呀#001", "幸会幸会！", "来啦？今天去哪儿练功？"]),
        (["谢"], ["客气什么，都是江湖中人。", "小事一桩#007"]),
        (["组", "队", "一起", "带"], ["等我理完包袱就来！", "算我一个#007", "去哪儿？我带药。"]),
        (["救", "帮"], ["撑住，先喝药！", "打不过就跑，不丢人#009"]),
        (["再见", "告辞", "下了"], ["慢走，江湖再见！", "明天见#001"]),
        (["？", "?", "吗", "怎么", "哪"], ["跟着主线任务走，准没错。", "点小地图看看，能自动寻路。", "我也想知道#011"]),
    ];

    static readonly string[] anything = ["哈哈哈#002", "{0}说得在理。", "路过，凑个热闹#007", "今天真热闹。"];
    static readonly string[] rumours = ["真的假的？#005", "我也听说了，可别说是我说的。", "此事必有蹊跷#011"];

    public static void Prompt(Player speaker, ChatChannel channel, Player? whisperedTo, string words)
    {
        if (channel == ChatChannel.Recruiting) return;
        var listeners = whisperedTo is null ? Chat.Listeners(speaker, channel) ?? [] : [whisperedTo];
        if (Dice.Any(listeners.Where(one => one.Resident is { IsSociable: true })) is not { } other) return;
        string[] fitting = channel == ChatChannel.Rumour
            ? rumours
            : topics.FirstOrDefault(topic => topic.Words.Any(words.Contains)).Answers ?? anything;
        string answer = Dice.Any(fitting)!.Replace("{0}", speaker.Role.Name);
        other.Resident!.AfterThinking(() =>
        {
            if (channel == ChatChannel.Whisper) other.Whisper(speaker, answer);
            else other.Say(channel == ChatChannel.Loudspeaker ? ChatChannel.World : channel, answer);
        });
    }
}
