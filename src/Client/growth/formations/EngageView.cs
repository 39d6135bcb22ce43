/*
 * Draws the formation window from what EngageManager holds. DisZhenFa draws the list and hands the
 * selected formation to ShowLineUpGrade, which fills in the details; later changes of team, level
 * or side redraw only their part. Feeding starts in ShowExpBook: ShowBooks lists the books, and
 * presses come back as messages to the two UpdateExpBook methods. Rows and book cells match the
 * manager's lists by position, so a list must be redrawn when its order or length changes. Changes
 * in the bag arrive through ShowWhatBooksAllow.
 */
namespace Qinglan;

/// <summary>The window of formations: their list, the selected one with its positions and effects, and the books that feed it.</summary>
sealed class EngageView : UIBase
{
    const string Icons = "UI/Texture/zhenfa/", Grade = "lineup/upgrade/lineupgrade/", Books = "lineup/expbook/";
    const float ZhenfaPosY = -124, ZhenFaExpPosX = 180, ZhenFaExpPosY = -130, FirstBookY = 40;
    const int BooksInRow = 4, EffectLines = 5;

    [Child("lineup/list/Grid")] Node rows = null!;
    [Child(Books + "Grid")] Node books = null!;

    static EngageManager Manager => EngageManager.Instance;

    public override ViewMediator Register() => new EngageMediator(this);

    public override void Wake()
    {
        RegistUIButton("lineup/helpSprite", () => ShowRule(true));
        RegistUIButton("lineup/clickArea", () => ShowRule(false));
    }

    public override void OnEnable()
    {
        base.OnEnable();
        FollowWealth(ShowWhatBooksAllow);
    }

    public static bool HasBook(int item) => ViewHelper.CheckIsHave(item, 1, false);

    public void DisZhenFa()
    {
        ViewHelper.FormatTemplate(F("lineup/list/lineuplist"), rows, Manager.zhenfaindex, DrawRow);
        F<ScrollView>("lineup/list").Reset();
        // The rows must be drawn before this, as ShowLineUpGrade sets their selection marks. With
        // nothing selected yet, the first formation is taken.
        if ((Manager.CurrentZhenFa ?? Manager.zhenfaindex.FirstOrDefault()) is { } selected) ShowLineUpGrade(selected);
    }

    public void ZhenFaSelectNotify()
    {
        foreach (var row in rows.Children) row.Find("select").Active = false;
    }

    public void ShowLineUpGrade(ZhenFaVo formation)
    {
        // Set before the drawing, since ShowExperience, ShowDots, ShowTeam and ShowEffectDes read
        // the selection from the manager. ZhenFaId returns to the formation's own level here,
        // whatever level was browsed.
        Manager.CurrentZhenFa = formation;
        Manager.ZhenFaId = formation.id;
        foreach (var (row, listed) in rows.Children.Zip(Manager.zhenfaindex))
            row.Find("select").Active = EngageManager.AreSameFormation(listed.id, formation.id);
        F<Image>(Grade + "icon").Texture = IconOf(formation);
        F<Label>(Grade + "Label").Text = formation.name;
        ShowExperience(Grade + "exp/Slider", Grade + "exp/Labels", formation.Exp);
        UpdateInfo(formation);
        F(Grade + "btn/up").Active = formation.IsActive;
        F(Grade + "btn/learn").Active = !formation.IsActive;
        ShowDots(formation);
        ShowTeam();
        ShowEffectDes(Manager.showeffectdes);
    }

    public void ShowTeam()
    {
        if (Manager.CurrentZhenFa is { ActiveCell: { Count: > 0 } cells }) ShowZhenMoel(cells, TeamManager.Instance.TeamMemList);
    }

    /// <summary>
    /// Takes a row that may be of another level than the selected formation, as when the player
    /// browses. It leaves CurrentZhenFa alone, so experience and buttons keep to the level reached.
    /// </summary>
    public void UpdateInfo(ZhenFaVo formation)
    {
        F<Label>("lineup/info/title/Label").Text = formation.name;
        foreach (var (i, effect) in formation.BuffDes.Take(EffectLines).Index()) F<Label>($"lineup/info/title/order/{i}/info/Label").Text = effect;
    }

    /// <param name="effects">True shows the formation's effects, false the formations that it restrains.</param>
    public void ShowEffectDes(bool effects)
    {
        // The side is stored in the manager, so ShowLineUpGrade shows the same one for the next
        // formation selected.
        F("lineup/info/title").Active = F<Toggle>("lineup/info/btnSprite").On = Manager.showeffectdes = effects;
        F("lineup/info/suppressdes").Active = F<Toggle>("lineup/info/btnSuppress").On = !effects;
        F<Label>("lineup/info/suppressdes/Labeldes").Text = Manager.CurrentZhenFa is { } formation
            ? "当前阵法克制以下阵:\n\n" + string.Concat(formation.SuppressDes.Select(words => words + "\n\n"))
            : "";
    }

    // ---- books

    public void ShowExpBook(bool shown)
    {
        F("lineup/expbook").Active = shown;
        // If no formation is selected when the panel opens, the first of the list becomes the
        // selection.
        if (!shown || (Manager.CurrentZhenFa ??= Manager.zhenfaindex.FirstOrDefault()) is not { } formation) return;
        // The panel opens with no book chosen.
        Manager.ExpBookList.Clear();
        F<Label>(Books + "upgrade/name").Text = formation.name;
        F<Image>(Books + "upgrade/icon").Texture = IconOf(formation);
        ShowBooks(formation);
    }

    void ShowBooks(ZhenFaVo formation)
    {
        // ListBooks makes new book objects and puts them into ExpBookList in place of the old
        // ones. Contains below compares by reference, so it finds the chosen books only after this
        // call.
        Manager.ListBooks(formation.zhenFaBook.Where(HasBook));
        ViewHelper.FormatTemplate(F(Books + "booklist"), books, Manager.BagExpBookList, (book, i, cell) =>
        {
            // Four cells to a row: book 5, counted from 0, goes to x 180, y -90.
            cell.LocalPosition = new(i % BooksInRow * ZhenFaExpPosX, FirstBookY + i / BooksInRow * ZhenFaExpPosY, 0);
            DrawBook(book, cell, withMinus: Manager.ExpBookList.Contains(book));
        });
        F(Books + "empty").Active = Manager.BagExpBookList.Count == 0;
        UpdateExpBook();
    }

    /// <summary>Called when the purse or the bag changes, as a book may have come or gone.</summary>
    void ShowWhatBooksAllow()
    {
        foreach (var (row, formation) in rows.Children.Zip(Manager.zhenfaindex)) row.Find("upgrade").Active = CanLearn(formation);
        if (Manager.CurrentZhenFa is not { } selected) return;
        ShowDots(selected);
        // A hidden panel can wait, as ShowExpBook lists the books anew. In an open one the choices
        // survive, cut to what is still owned.
        if (books.ActiveInTree) ShowBooks(selected);
    }

    void ShowDots(ZhenFaVo formation)
    {
        // GetSelectZfLevelIsfull looks at the manager's selection, so the formation passed in must
        // be CurrentZhenFa.
        F(Grade + "btn/up/notify").Active = formation.IsActive && !Manager.GetSelectZfLevelIsfull() && formation.zhenFaBook.Exists(HasBook);
        F(Grade + "btn/learn/notify").Active = CanLearn(formation);
    }

    /// <summary>Draws the book that was pressed last.</summary>
    public void UpdateExpBook(bool withMinus)
    {
        if (Manager.BagExpBookList.ElementAtOrDefault(Manager.ExpBookIndex) is { } book) DrawBook(book, books.Find($"{Manager.ExpBookIndex}"), withMinus);
    }

    /// <summary>Shows how far the chosen books would bring the formation. Its own book gives more than the others.</summary>
    public void UpdateExpBook()
    {
        if (Manager.CurrentZhenFa is not { } formation) return;
        // With 3 of its own books at a param1 of 50 and 2 others at a param2 of 10, the gain is
        // 170. It is only shown; formation.Exp stays as it is.
        int gain = Manager.ExpBookList.Sum(book => book.Num * (book.id == formation.ActiveCost.FirstOrDefault() ? book.Item.param1 : book.Item.param2));
        ShowExperience(Books + "upgrade/exp/Slider", Books + "upgrade/exp/num", formation.Exp + gain);
    }

    static void DrawBook(ZhenFaBookExp book, Node cell, bool withMinus)
    {
        cell.Get<Label>("name").Text = book.Item.name;
        cell.Get<Image>("ExpBookicon").Texture = SourceManager.Instance.getTextByIconName(book.Item.icon);
        cell.Get<Label>("num").Text = book.MaxNum == 1 ? "1" : $"{book.Num}/{book.MaxNum}";
        cell.Find("decrea").Active = withMinus;
    }

    // ---- parts

    static void DrawRow(ZhenFaVo formation, int index, Node row)
    {
        row.LocalPosition = new(0, index * ZhenfaPosY, 0);
        row.Get<Image>("icon").Texture = IconOf(formation);
        row.Get<Label>("name").Text = formation.name;
        var status = row.Get<Label>("active");
        (status.Text, status.Color) = formation.IsActive ? ("习得", new Color(0, 1, 0)) : ("未习得", new Color(1, 0, 0));
        row.Find("upgrade").Active = CanLearn(formation);
        row.Find("openzf").Active = formation.id == Manager.UseZhenFaId;
    }

    /// <param name="cells">The positions from 1 to 9, in the order of the members.</param>
    void ShowZhenMoel(List<int> cells, List<TeamMemVo> members)
    {
        var grid = F("lineup/upgrade/nineposition");
        for (int cell = 1; cell <= 9; cell++)
        {
            // A cell's place in the list tells which member stands there. With cells 5 and 2 and
            // one member, cell 5 shows his title icon and "1", cell 2 a dark disc and "2号位". A
            // cell that isn't listed gives -1 and is hidden.
            int order = cells.IndexOf(cell);
            var member = members.ElementAtOrDefault(order);
            var position = grid.Get<Image>($"pos{cell}");
            position.Active = order >= 0;
            position.Sprite = member is null
                ? "disc_dark"
                : ZhuangBanManager.Instance.SetCurrentTitleIcon(member.curUsedTitleID, member.careerID, (eUseSex)member.sex);
            position.Node.Get<Label>("engagepos").Text = member is null ? "" : $"{order + 1}";
            position.Node.Get<Label>("vacant").Text = member is null ? $"{order + 1}号位" : "";
        }
    }

    /// <summary>
    /// Needs a selected formation. At the top level, or with experience at or above the need, the
    /// bar is full without a division, so a need of 0 is never divided by. Below the top level the
    /// label isn't capped and can read 350/300.
    /// </summary>
    void ShowExperience(string bar, string label, int experience)
    {
        bool full = Manager.GetSelectZfLevelIsfull();
        int needed = Manager.CurrentZhenFa!.MaxExp;
        F<Slider>(bar).Value = full || experience >= needed ? 1 : (float)experience / needed;
        F<Label>(label).Text = full ? "满级" : $"{experience}/{needed}";
    }

    /// <summary>
    /// clickArea appears along with the rule, so that a press on it can hide both.
    /// </summary>
    void ShowRule(bool shown) => F("lineup/ShowRule").Active = F("lineup/clickArea").Active = shown;

    static bool CanLearn(ZhenFaVo formation) => !formation.IsActive && HasBook(formation.ActiveCost.FirstOrDefault());
    static Texture? IconOf(ZhenFaVo formation) => SourceManager.Instance.getTextByIconName(formation.icon, Icons);
}
