namespace Qinglan;

/// <summary>Passes the daily quiz's questions and answers between the server and the window.</summary>
sealed class LolManager
{
    public const string Window = "ui_lol";
    /// <summary>Sent in place of an answer when the player leaves the quiz.</summary>
    public const int Quit = 5;

    public static LolManager Instance => One<LolManager>.Instance;

    /// <summary>The window of the quiz; null while it is not shown.</summary>
    public LOLView? View;

    public void open() => reqQuestion();
    public void close() => UIManager.Instance.closeWindow(Window);

    public void reqQuestion() => LuaAction.sendAction(LuaAction.ACTION_GET_LOL_REQUEST, 0, 0);
    public void sendAnswer(int index) => LuaAction.sendAction(LuaAction.ACTION_GET_LOL_SET_ANSWER, unchecked((uint)index), 0);
    public void getAward() => LuaAction.sendAction(LuaAction.ACTION_GET_LOL_GET_AWARD, 0, 0);

    /// <param name="answerIndex">The position at which the right answer is shown, from 1.</param>
    /// <param name="rightAnswer">How many questions the player has answered rightly so far.</param>
    public void questionBack(uint questionId, uint answerIndex, uint index, uint rightAnswer) =>
        View?.showQuestion(questionId, answerIndex, index, rightAnswer);

    public void answerRes(uint res, byte cout, string award) => View?.showAward(true, cout, award);

    public QuestionData? getQuestion(int id) =>
        ConfigDataManager.GetInstance().GetQuestionConfig().getBagData(id) is { answer: not null } row ? row : null;

    // All questions of the quiz. The game itself does not use this list, but scripts can ask further questions from it.
    public List<QuestionData> Question => field ??= [.. ConfigDataManager.GetInstance().GetQuestionConfig().getData().Values];
    public QuestionAward? getQuestionAward(int id) => ConfigDataManager.GetInstance().GetAwardConfig().getData().GetValueOrDefault(id);

    public bool isQuestionOver() => Global.getDayMask((int)DayFlag.QuizDone);
}

[ServerMessage(eG2CType.G2C_GSQuestionRes)]
sealed class GSQuestionRes : ServerMessage
{
    uint question;
    byte rightPosition, number;

    protected override void Read(ref FrameReader r) => (question, rightPosition, number) = (r.U32(), r.U8(), r.U8());
    protected override void Apply() => LolManager.Instance.questionBack(question, rightPosition, number, 0);
}
