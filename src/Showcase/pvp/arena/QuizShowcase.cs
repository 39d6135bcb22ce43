/*
 * Plays the quiz through its window and compares what the screen shows with the counters, gold and
 * letters of the realm. Begin talks to the NPC and returns when a question is on the screen;
 * Choose selects an answer and sends it. Choose relies on RightPosition, which looks the shown
 * question up in the configuration, so a question must be on the screen before either is called.
 */
using Realm;
using Rules;

namespace Showcase;

static class QuizShowcase
{
    [Sample(LolManager.Window, Stays = true, Refusal = "次数已用完")]
    static void Question(Playing game) => game.Enter(new(Level: 20)).Begin();

    [Chapter]
    static void AnsweringTheQuiz(Playing game)
    {
        game.Open(LolManager.Window).Tap("dati/button").Read("请先选择答案").Choose(right: false).Picture("has answered wrongly", 0.5f).Read("第2题");
        // When the time runs out, the client sends the number before that of the selected answer. This must not count as a right answer.
        game.Tap($"answer_{Math.Min(RightPosition(game) + 1, 4)}").Await(() => Playing.Shows("第3题"), 25).Wait(3).Read("第3题").Read("0/10");
        game.Wait(15).Choose(right: true).Read("第4题").Read("1/10");
        game.Tap("close_dungeon").Confirm().Gone(LolManager.Window).Restart().Begin();
        // Question 3 was the first right answer, so questions 4 to 10 bring the count to eight,
        // the 8/10 that is read below.
        for (int number = 4; number <= QuizRules.Questions; number++) game.Read($"第{number}题").Choose(right: true);

        int gold = game.OnRealm.Role.Owns(eGoldType.gold);
        game.Read("答题完毕").Read("8/10").Picture("sees his award").Tap("getaward").Await(LolManager.Instance.isQuestionOver);
        game.Check(game.OnRealm.Role.Owns(eGoldType.gold) == gold + 4500).TalkTo("温酌言").Answer("参加答题").Read("已经答过");
    }

    [Chapter]
    static void AnsweringUpToTheLastMoment(Playing game)
    {
        game.Open(LolManager.Window).Tap($"answer_{RightPosition(game)}").Await(() => game.TextOf("resttime/Label") == "00:01", 25);
        game.Tap("dati/button").Read("第2题").Read("1/10");
        // The right answer sent at 00:01 has counted. At 00:00 the same tap comes too late, so the
        // count stays at 1.
        game.Tap($"answer_{RightPosition(game)}").Await(() => game.TextOf("resttime/Label") == "00:00", 25).Tap("dati/button").Read("第3题").Read("1/10");
        // The player has already read the right answer, so he gets the next question after he has left and come back.
        game.Wait(1).Choose(right: false).Tap("close_dungeon").Confirm().Gone(LolManager.Window).Begin().Read("第4题").Read("1/10");
        game.Tap($"answer_{RightPosition(game) % 4 + 1}").Await(() => game.TextOf("resttime/Label") == "00:01", 25);
        game.Tap("dati/button").Tap("close_dungeon").Confirm().Gone(LolManager.Window).Begin().Read("第5题").Read("1/10");
    }

    [Chapter]
    static void AnsweringOverMidnight(Playing game)
    {
        // Nine answers are already counted, so the quiz opens at question 10 and is unfinished at
        // midnight.
        game.Enter(new(Level: 20, Date: "2026-01-05 23:50")).OnRealm.Counters[DayCounter.QuizAnswers] = 9;
        game.Begin().Read("第10题").SkipTo("2026-01-05 23:59:55").Read("从头答起").Read("第1题").Picture("is asked the first question of the new day");

        // The screen shows question 1, but with nine answers counted again, the next one is the
        // tenth and ends the quiz.
        game.OnRealm.Counters[DayCounter.QuizAnswers] = 9;
        game.Wait(1).Choose(right: true).Read("答题完毕").SkipTo("2026-01-06 23:59:55").Gone(LolManager.Window).Read("随信送到").Picture("hears of a letter", 0);
        // Single also fails if the award has been sent twice.
        var letter = game.OnRealm.Role.State<Mailbox>().Mails.Single(mail => mail.Title == "青岚问答奖励");
        game.Check(letter.Attachments.Length == 2).Relogin().Begin().Read("第1题");

        // A match takes the player out of the quiz, and at midnight he is elsewhere. So he is not told that the quiz begins again.
        game.OnRealm.Travel(game.Server.Maps.EntranceOf(PreparedRole.Meadow)!);
        // The texts of the first midnight contain the words that must not come now, so the record
        // is emptied first.
        game.Await(() => Playing.IsIn(PreparedRole.Meadow)).Wait(25).Texts.Clear();
        game.SkipTo("2026-01-07 23:59:55").Wait(2).Check(!game.Texts.Exists(text => text.Contains("从头答起")));
    }

    static Playing Begin(this Playing game) => game.TalkTo("温酌言").Answer("参加答题").Await(() => Playing.Find("answer_1") is not null)
        .Await(() => game.TextOf("dati/question").Length > 0);

    /// <summary>
    /// The remainder turns the right position into a wrong one: 1 becomes 2, and 4 becomes 1.
    /// </summary>
    static Playing Choose(this Playing game, bool right) =>
        game.Tap($"answer_{(right ? RightPosition(game) : RightPosition(game) % 4 + 1)}").Tap("dati/button");

    static int RightPosition(Playing game)
    {
        var asked = ConfigDataManager.GetInstance().GetQuestionConfig().getData().Values.Single(row => row.question == game.TextOf("dati/question"));
        // The first answer in the configuration is the right one, wherever the window shows it.
        return Enumerable.Range(1, 4).First(position => game.TextOf($"answer_{position}/Label") == asked.answer![0]);
    }
}
