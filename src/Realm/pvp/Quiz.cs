namespace Realm;

[Table("Question")]
sealed record QuestionRow(int Id);

/// <summary>The award of a quiz. The row's ID is one more than the number of right answers.</summary>
[Table("QuestionAward")]
sealed record QuizAwardRow(uint ItemId1, int Num1, uint ItemId2, int Num2)
{
    public Goods[] Goods => [new(ItemId1, Num1), new(ItemId2, Num2)];
}

/// <summary>A quiz of ten questions a day. A player who leaves before the end continues later with the question that he has not answered.</summary>
sealed class Quiz(Player player)
{
    const int Activity = 41;
    const uint Ready = 0, Leaves = 5;
    /// <summary>Seconds since a question was asked. No real answer comes before the first value. From the second on the client's time may be up, and
    /// after the third it surely is.</summary>
    const double Earliest = 1, Late = QuizRules.SecondsToAnswer - 1.5, TooLate = QuizRules.SecondsToAnswer + 4;
    /// <summary>Seconds after which a late answer counts as real. A client whose time is up sends an answer every second, while a real answer comes
    /// only once.</summary>
    const double RepeatSeconds = 1.5;
    const Result DoneToday = (Result)(-99993205);

    static readonly Counter right = Counter.Daily("quiz.right");
    /// <summary>The row of the award that the player has earned on whatever day and not taken yet; 0 for none.</summary>
    static readonly Counter unclaimed = Counter.Lifetime("quiz.unclaimed");

    /// <summary>When the present question was asked; null while no question waits for its answer.</summary>
    double? askedAt;
    int rightPosition;
    /// <summary>The answer that came when the client's time may already have been up; null if there was none.</summary>
    uint? lateAnswer;

    int Answered => player.Counters[DayCounter.QuizAnswers];
    Goods[] Award => player.Server.Row<QuizAwardRow>(player.Counters[right] + 1)?.Goods ?? [];

    [Performs(PvpActions.BeginQuiz)]
    public static Result Begin(Player player, uint first, uint second)
    {
        const uint window = 3;
        if (player.Counters.Has(DayFlag.QuizDone)) return DoneToday;
        if (Activities.Refusal(player, Activity) is { } refusal) return refusal;
        player.Send(ScriptMessages.Of(ScriptType.AnswerTalk, window, text: "ui_lol"));
        return Result.Answered;
    }

    [Performs(PvpActions.AnswerQuiz)]
    public static Result Answer(Player player, uint position, uint second)
    {
        var quiz = player.Transient<Quiz>();
        if (position == Leaves) quiz.Leave();
        else if (position != Ready) quiz.Hear(position);
        else if (Activities.Refusal(player, Activity) is { } refusal) return refusal;
        else quiz.GoOn();
        return Result.Answered;
    }

    [Performs(PvpActions.ClaimQuiz)]
    public static Result Claim(Player player, uint first, uint second)
    {
        var quiz = player.Transient<Quiz>();
        if (quiz.Answered < QuizRules.Questions) return Result.Invalid;
        if (player.Claim(DayFlag.QuizDone, quiz.Award) is { Refused: true } refusal) return refusal;
        player.Counters[unclaimed] = 0;
        player.Finish(Deed.Activity, Activity);
        return Result.Answered;
    }

    [OnNewDay]
    public static void BeginDay(Player player)
    {
        const string closesWindow = "0";
        if (player.Server.Row<QuizAwardRow>(player.Counters[unclaimed]) is { } award)
        {
            player.Counters[unclaimed] = 0;
            player.Server.SendMail(player.Role, "青岚问答奖励", "昨日的题你都答完了，奖励却还没有领取，现随信送上。", award.Goods);
            player.Send(ScriptMessages.Of(ScriptType.AskQuiz, text: closesWindow, fourth: 1));
            player.Send(ScriptMessages.Notice("昨日的问答奖励已随信送到"));
        }
        // A question that was asked too long ago belongs to a player who was called away from his quiz, of which the realm is not told.
        if (player.Transient<Quiz>() is not { askedAt: { } asked } quiz || player.Server.Timers.Now - asked > TooLate) return;
        player.Send(ScriptMessages.Notice("午夜已过，今天的题从头答起"));
        quiz.GoOn();
    }

    void Hear(uint position)
    {
        if (askedAt is not { } asked || player.Server.Timers.Now - asked is var seconds && seconds < Earliest) return;
        if (seconds < Late) Count(position == rightPosition);
        else if (lateAnswer is not null || seconds > TooLate) Count(false);
        else
        {
            lateAnswer = position;
            player.Server.Timers.After(RepeatSeconds, () =>
            {
                if (askedAt == asked && player.IsOnline) Count(position == rightPosition);
            });
        }
    }

    /// <summary>Interrupts the quiz. An answer from the last moment counts at once, since the player has seen whether it was right.</summary>
    void Leave()
    {
        if (askedAt is not null && lateAnswer is { } position) Count(position == rightPosition);
        askedAt = null;
    }

    void Count(bool isRight)
    {
        player.Counters.Add(DayCounter.QuizAnswers);
        if (isRight) player.Counters.Add(right);
        if (Answered == QuizRules.Questions) player.Counters[unclaimed] = player.Counters[right] + 1;
        GoOn();
    }

    void GoOn()
    {
        uint score = (uint)player.Counters[right];
        (askedAt, lateAnswer) = (Answered < QuizRules.Questions ? player.Server.Timers.Now : null, null);
        player.Send(ScriptMessages.Of(ScriptType.CountQuiz, score));
        if (askedAt is null)
        {
            player.Send(ScriptMessages.Of(ScriptType.AskQuiz, 0, score, string.Join(',', Award.Select(goods => $"{goods.Item},{goods.Count}")), fourth: 1));
            return;
        }
        rightPosition = Dice.Shared.Next(QuizRules.Answers) + 1;
        player.Send(ScriptMessages.Of(ScriptType.AskQuiz, (uint)TodaysQuestions()[Answered].Id, (uint)rightPosition, third: (uint)Answered + 1));
    }

    /// <summary>Returns the player's questions of today. They stay the same all day, so that leaving the quiz brings no easier ones.</summary>
    QuestionRow[] TodaysQuestions()
    {
        var rows = player.Server.Rows<QuestionRow>().ToArray();
        new Random(player.Server.Today.DayNumber ^ (int)player.Role.Id << 16).Shuffle(rows);
        return rows;
    }
}
