namespace Qinglan;

/// <summary>The window for creating a role: six heroes stand on the stage, and the player chooses one of them and changes its looks.</summary>
sealed class CreateRoleView : UIBase
{
    public const string Window = "ui_role_create";
    const float SecondsBetweenTries = 1;

    static readonly (CHARACTER_CAREER Career, string Name, string Words)[] careers =
    [
        (CHARACTER_CAREER.CC_WUXUAN, "武玄", "重刃开山，一力破万法。\n身先士卒的战士，越战越勇。"),
        (CHARACTER_CAREER.CC_JIANXIAN, "剑仙", "御剑乘风，千里不留行。\n来去如风的剑客，剑出如虹。"),
        (CHARACTER_CAREER.CC_MOMEI, "魔魅", "执杖引星，万象皆随心。\n操弄星火的术士，翻覆天地。"),
    ];

    [Child("careers")] public Node careerTabs = null!;
    [Child("sexes")] public Node sexTabs = null!;
    [Child("about/name")] public Label careerName = null!;
    [Child("about/words")] public Label careerWords = null!;
    [Child("choices")] public SelectHairView choices = null!;
    [Child("bottom/name")] public TextInput nameInput = null!;
    [Child("bottom/btnRandom")] public Node random = null!;
    [Child("bottom/btnCreate")] public Node create = null!;
    [Child("btnBack")] public Node back = null!;

    /// <summary>The last random name. While the player has not changed it, another hero gets another random name.</summary>
    string rolled = "";
    double nextTry, lastEnter = Time.RealNow;

    static CreateRoleManager Choice => CreateRoleManager.Instance;

    public override ViewMediator Register() => new CreateRoleMediator(this);

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        foreach (var (career, _, _) in careers) Bind(careerTabs, $"{(int)career}", () => Choice.Look with { Career = career });
        foreach (int sex in (int[])[Constant.SEX_MALE, Constant.SEX_FEMALE]) Bind(sexTabs, $"{sex}", () => Choice.Look with { Sex = sex });
        RegistUIButton(random, _ => RollName());
        RegistUIButton(create, _ => Create());
        nameInput.Submitted = _ => CreateByEnter();
        RegistUIButton(back, _ => GoBack());
        GCSendCreateRole.createRole = processCreateRole;
        RoleStage.Instance?.Show(RoleLook.Heroes);
        SelectHero(Choice.Look);
    }

    public override void OnDestroy() => GCSendCreateRole.createRole = null;

    /// <summary>Shows another career or sex, with its usual looks.</summary>
    public void SelectHero(RoleLook hero)
    {
        Choice.Look = new RoleLook(hero.Career, hero.Sex).Complete();
        careerTabs.Get<Toggle>($"{(int)hero.Career}").On = true;
        sexTabs.Get<Toggle>($"{hero.Sex}").On = true;
        (_, careerName.Text, careerWords.Text) = careers[(int)hero.Career - 1];
        RoleStage.Instance?.Choose(hero);
        RoleStage.Instance?.Chosen?.Dress(Choice.Look);
        choices.ShowFor(Choice.Look);
        if (nameInput.Text == rolled) RollName();
    }

    /// <summary>Changes the hair, the face or the outfit.</summary>
    public void Wear(RoleLook look)
    {
        Choice.Look = look;
        RoleStage.Instance?.Chosen?.Dress(look);
    }

    public void RollName() => nameInput.Text = rolled = RandomNameManager.GetInstance().RandomName(Choice.Look.Sex);

    public void Create()
    {
        string name = nameInput.Text.Trim();
        if (RoleNames.Fault(name) is { } fault)
        {
            ShowError(LanguageManager.GetText(fault));
            return;
        }
        // A double click must create only one role.
        if (Time.RealNow < nextTry) return;
        nextTry = Time.RealNow + SecondsBetweenTries;
        Choice.Name = name;
        Choice.CheckName();
    }

    /// <summary>Ignores the Enter key if the player presses it repeatedly within a second and has not changed the random name: he is still pressing
    /// it from the last window.</summary>
    void CreateByEnter()
    {
        bool goesOn = Time.RealNow - lastEnter < SecondsBetweenTries;
        lastEnter = Time.RealNow;
        if (!goesOn || nameInput.Text != rolled) Create();
    }

    public void ShowError(string text) => FloatMessage.GetInstance().PlayNewFloatMessage(text, true, UIManager.Instance.getRootTrans(), false);

    /// <summary>Called when the server has accepted the name: plays the story with which a new role begins.</summary>
    public void playeCreateRoleCutScene()
    {
        Choice.bPrepareCutScence = true;
        CutSceneManager.Instance.loadCutScene();
    }

    /// <summary>Called when the server has refused to create the role.</summary>
    void processCreateRole(int code)
    {
        if (code == NetErrorMessage.Success) return;
        CreateRoleManager.ChooseAgain();
        ShowError(LanguageManager.GetText(code.ToString()));
    }

    void GoBack()
    {
        UIManager.Instance.closeWindow(Window);
        if (RoleListManager.Instance.Roles.Count > 0) UIManager.Instance.openWindowUI(ChangeRole.Window, null);
        else MainLogic.sMainLogic!.BackToLogin(null);
    }

    void Bind(Node tabs, string name, Func<RoleLook> hero) => tabs.Find(name).Events.Click = _ =>
    {
        if (!Choice.Look.IsLike(hero())) SelectHero(hero());
    };
}
