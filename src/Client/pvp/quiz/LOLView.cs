namespace Qinglan;

/// <summary>The window of the quiz: one question at a time against the clock, and the awards at the end.</summary>
sealed class LOLView : UIBase
{
    const int SecondsOfResult = 2;
    static readonly Vector3 markPlace = new(105, 0, 0);

    [Child("dati/question")] Label _question = null!;
    [Child("dati/leftchance/Label")] Label _times = null!;
    [Child("dati/curQuestionIndex")] Label _curQuestionIndex = null!;
    [Child("dati/resttime/Label")] Label _remainTime = null!;
    [Child("uiMainBg/Texture")] Image _texture = null!;
    [Child("dati/rightTag")] Node rightTag = null!;
    [Child("dati/wrongTag")] Node wrongTag = null!;
    [Child("award")] Node _award = null!;

    Node[] _answerTick = [];
    /// <summary>The positions of the right and of the chosen answer, from 1; 0 for none.</summary>
    int rightAnswer, chooseAnswer;
    int countdown = QuizRules.SecondsToAnswer;
    /// <summary>True once the player has answered the question.</summary>
    bool click;
    bool timeIsUp;

    static LolManager Quiz => LolManager.Instance;

    public override void Wake()
    {
        _answerTick = [.. Enumerable.Range(1, QuizRules.Answers).Select(position => F($"dati/answer_{position}"))];
        foreach (var answer in _answerTick) RegistUIButton(answer, onSelectAnswer);
        RegistUIButton("dati/button", Submit);
        RegistUIButton("uiMainBg/close_dungeon", AskToQuit);
        RegistUIButton("award/getaward", TakeAward);
        (_times.Text, _curQuestionIndex.Text) = ($"0/{QuizRules.Questions}", "第1题:");
        InitCareerTexture();
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Quiz.View = this;
        Every(1, 1, updateTime);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        // If the right answer is already marked, the player's own answer is sent at once. So he can't answer the question again after closing the
        // window.
        if (rightTag.Active) NextQuestion();
        Quiz.View = null;
        Cancel(updateTime);
        EDispatcher.GetInstance().DialogSure -= DialogSure;
    }

    public void showQuestion(uint questionId, uint rightPosition, uint curIndex, uint rightNumber)
    {
        if (Quiz.getQuestion((int)questionId) is not { answer: [var right, .. var wrong] } row || rightPosition is < 1 or > QuizRules.Answers)
        {
            ViewHelper.DisplayMessage("题目错误");
            return;
        }
        List<string?> answers = [.. wrong];
        answers.Insert((int)rightPosition - 1, right);
        foreach (var (button, answer) in _answerTick.Zip(answers)) button.Get<Label>("Label").Text = answer ?? "";
        (_question.Text, _curQuestionIndex.Text, _times.Text) = (row.question, $"第{curIndex}题:", $"{rightNumber}/{QuizRules.Questions}");
        (rightAnswer, countdown, click, timeIsUp) = ((int)rightPosition, QuizRules.SecondsToAnswer, false, false);
        HideMarks();
        _remainTime.Text = Countdown.Text(countdown);
        Choose(0);
    }

    /// <param name="award">Items and their counts in turn, with commas between.</param>
    public void showAward(bool bIsShow, int count, string award)
    {
        _award.Active = bIsShow && award.Length > 0;
        if (!_award.Active) return;
        int[] numbers = [.. award.Split(',').Select(number => int.TryParse(number, out int value) ? value : 0)];
        if (numbers.Length < 2)
        {
            Quiz.close();
            return;
        }
        click = true;
        F("dati").Active = false;
        _award.Get<Label>("score").Text = $"{count}/{QuizRules.Questions}";
        foreach (var (i, slot) in _award.Find("item").Children.ToArray().Index())
        {
            slot.Active = 2 * i + 1 < numbers.Length;
            if (!slot.Active) continue;
            slot.Get<ItemCell>("item").Show(numbers[2 * i]);
            slot.Get<Label>("itemnum").Text = Global.ItemNumToString(numbers[2 * i + 1], "X");
        }
    }

    void InitCareerTexture()
    {
        var me = CharacterPlayer.character_property;
        bool male = me.getSex() == 1;
        string? picture = me.getCareer() switch
        {
            CHARACTER_CAREER.CC_WUXUAN => male ? Constant.wuxuannan : Constant.wuxuannv,
            CHARACTER_CAREER.CC_JIANXIAN => male ? Constant.jianxiannan : Constant.jianxiannv,
            CHARACTER_CAREER.CC_MOMEI => male ? Constant.momeinan : Constant.momeinv,
            _ => null,
        };
        if (picture is not null) _texture.Texture = BundleMemManager.Instance.loadPictureSyn(picture);
    }

    void onSelectAnswer(Node button)
    {
        if (!click) Choose(Array.IndexOf(_answerTick, button) + 1);
    }

    void Choose(int position)
    {
        chooseAnswer = position;
        foreach (var (i, button) in _answerTick.Index()) button.Find("select").Active = i + 1 == position;
    }

    void Submit()
    {
        if (rightAnswer == 0 || click || timeIsUp) return;
        if (chooseAnswer == 0) ViewHelper.DisplayMessage("请先选择答案");
        else showResult(chooseAnswer == rightAnswer);
    }

    void showResult(bool isRight)
    {
        (click, countdown) = (true, SecondsOfResult);
        Mark(rightTag, rightAnswer);
        if (!isRight) Mark(wrongTag, chooseAnswer);
        After(SecondsOfResult, NextQuestion);
    }

    void Mark(Node tag, int position)
    {
        tag.Attach(_answerTick[position - 1]);
        (tag.LocalPosition, tag.LocalScale, tag.Active) = (markPlace, Vector3.One, true);
    }

    void NextQuestion()
    {
        HideMarks();
        Quiz.sendAnswer(chooseAnswer);
    }

    /// <summary>Hides the marks, and cancels the step to the next question. At midnight a new quiz begins, even while an answer is still
    /// marked.</summary>
    void HideMarks()
    {
        Cancel(NextQuestion);
        rightTag.Active = wrongTag.Active = false;
    }

    /// <summary>Updates the clock. Once the time is up, an answer is sent every second until the next question arrives.</summary>
    void updateTime()
    {
        _remainTime.Text = Countdown.Text(countdown);
        if (countdown > 0)
        {
            countdown--;
            return;
        }
        timeIsUp = true;
        if (!click) Quiz.sendAnswer(chooseAnswer == 1 ? 1 : chooseAnswer - 1);
    }

    void AskToQuit()
    {
        EDispatcher.GetInstance().DialogSure -= DialogSure;
        EDispatcher.GetInstance().DialogSure += DialogSure;
        UIManager.Instance.ShowDialog(eDialogSureType.eNone, "lol_exit", Quiz);
    }

    /// <summary>Ends the quiz if the player has confirmed that he wants to leave it. Answers to other dialogs have the same type, but don't name the
    /// quiz as their sender.</summary>
    static void DialogSure(eDialogSureType purpose)
    {
        if (purpose != eDialogSureType.eNone || DialogManager.Instance.SureParam != Quiz) return;
        Quiz.close();
        Quiz.sendAnswer(LolManager.Quit);
    }

    static void TakeAward()
    {
        Quiz.close();
        Quiz.getAward();
    }
}
