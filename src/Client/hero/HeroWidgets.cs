namespace Qinglan;

/// <summary>Helpers for what all windows of the heroes draw in the same way.</summary>
static class HeroWidgets
{
    public static readonly Color White = new(1, 1, 1), Grey = new(0.5f, 0.5f, 0.5f), Red = new(1, 0, 0), Green = new(0, 1, 0);

    public static Texture? CardOf(YXPuXMLData hero) => SourceManager.Instance.getTextByIconName(hero.CardImg, "UI/Texture/YingXiongPuTex/Card/");

    public static void Write(this Label label, string text, Color color) => (label.Text, label.Color) = (text, color);

    /// <summary>Makes a button usable, or grey and without effect.</summary>
    public static void SetUsable(Node button, bool usable)
    {
        button.Get<Image>().Sprite = $"BTN_tongyonganniu_{(usable ? 2 : 4)}_dianjihousuoxiao";
        button.Get<HitBox>().Enabled = usable;
    }

    /// <summary>Creates a visible copy of a template. It stands beside the template, unless it gets another parent.</summary>
    public static Node Copy(Node template, Node? parent = null, Vector3 at = default)
    {
        var copy = template.Clone(parent ?? template.Parent);
        (copy.LocalPosition, copy.Active) = (at, true);
        return copy;
    }

    /// <summary>Puts a mark on a cell or a tab.</summary>
    public static void MoveOnto(this Node mark, Node holder, Vector3 at = default)
    {
        mark.Attach(holder);
        (mark.LocalPosition, mark.Active) = (at, true);
    }

    public static item ShowNamed(this item cell, int itemId)
    {
        cell.SetInfo(itemId);
        cell.SetName();
        return cell;
    }

    public static void ShowAward(this item cell, int itemId, int count, bool bound)
    {
        cell.SetInfo(itemId);
        cell.SetItemNum(count, false);
        cell.SetBind(bound);
    }

    /// <param name="award">The award as "item,count,bound".</param>
    public static void ShowAward(this item cell, string award)
    {
        int[] numbers = Array.ConvertAll(award.Split(','), int.Parse);
        cell.ShowAward(numbers[0], numbers[1], numbers[2] == 1);
    }

    /// <summary>Shows the button that suits the state of an award: not earned, earned or claimed.</summary>
    public static void ShowClaim(Node holder, int state)
    {
        holder.Find("BtnNotGet").Active = state == HeroAward.NotEarned;
        holder.Find("BtnGet").Active = state == HeroAward.Earned;
        holder.Find("BtnGeted").Active = state == HeroAward.Claimed;
    }

    /// <summary>Sorts a list by exchanging entries. Equal entries don't keep their order.</summary>
    public static void SortByExchange<T>(List<T> list, Func<T, T, int> firstStaysBefore)
    {
        for (int i = 0; i < list.Count; i++)
            for (int j = i + 1; j < list.Count; j++)
                if (firstStaysBefore(list[i], list[j]) < 0) (list[i], list[j]) = (list[j], list[i]);
    }
}

/// <summary>The states of a box of draws, a chest of the trial, and the award of a first clear.</summary>
static class HeroAward
{
    public const int NotEarned = 0, Earned = 1, Claimed = 2;
}
